/*
 * Carries the egg's status: icon, red dot, stage and chara.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct YbUserEggStatus : Model<YbUserEggStatus> {
    bool IconShow = false;
    std::int16_t ReddotNum = 0;
    std::int16_t StageNum = 0;
    int CharaId = 0;
};

}
