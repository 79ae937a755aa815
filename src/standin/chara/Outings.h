#pragma once
#include "model/town/RequestCharaQuest.h"

namespace Orbwell {

// The pomms that are with friends.
struct Outings : Net::Model<Outings> {
    static Outings& I();

    Net::List<Net::RequestCharaQuest> Away;

    void End(int charaId);
};

}
