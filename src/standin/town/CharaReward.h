#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct YbUserCharaReward;
}

namespace Orbwell {

// What a purchase for the partner brings after a while.
struct CharaReward : Net::Model<CharaReward> {
    static CharaReward& I();

    Shared<Net::YbUserCharaReward> Reward;

    Shared<Net::YbUserCharaReward> Begin();  // one that has begun goes on
};

}
