#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "engine/flow/Routine.h"
#include "engine/template/Templates.h"

namespace Engine {
class Animator;
}
namespace Orbwell {

class LoginBonusGetItemAdditive;

// The look of a login bonus. It is "NAME" in the bundle "NAME_asset".
class LoginBonusData : public Asset {
public:
    // Comes in with "In" and rests in the state "Wait"; goes with "Out", and is gone in "End".
    Template<Animator> loginBonusObj;
    Template<LoginBonusGetItemAdditive> loginBonusGetAdditiveObj;
    std::uint32_t inSE = 0, outSE = 0, stampSE = 0;
    Color pageTextColor = WHITE, pageTextBgColor = WHITE;
    float stampDuration = 0;  // to look at a board that is new

    REFLECT(LoginBonusData, Asset, loginBonusObj, Optional(loginBonusGetAdditiveObj), inSE, outSE, stampSE,
            pageTextColor, pageTextBgColor, stampDuration)
};

namespace LoginBonusSequence {

// Where a bonus is due: fetches it, stamps the day on each of its boards, and shows what that gives.
Routine Proc();

}

}
