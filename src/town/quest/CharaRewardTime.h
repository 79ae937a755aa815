#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// While a window is about the player's partner: when what was bought for him last brings its reward.
class CharaRewardTime : public Behaviour {
    void OnFrame() override;

    Ref<Label> charaRewardTimeText;

    REFLECT(CharaRewardTime, Behaviour, charaRewardTimeText)
};

}
