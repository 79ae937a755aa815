/*
 * Holds the score bonus of one theme, with a captain and an assist value for main, event and
 * castle.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct YbThemeScorePlus : Model<YbThemeScorePlus> {
    int ThemeId = 0;
    int MainCaptain = 0;
    int MainAssist = 0;
    int EventCaptain = 0;
    int EventAssist = 0;
    int CastleCaptain = 0;
    int CastleAssist = 0;
};

}
