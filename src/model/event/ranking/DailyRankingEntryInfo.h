/*
 * Carries a daily ranking's opened and entry flags, rank and expiry.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct DailyRankingEntryInfo : Model<DailyRankingEntryInfo> {
    bool IsOpened = false;
    bool IsEntry = false;
    int Rank = 0;
    DateTime ExpireAt;
};

}
