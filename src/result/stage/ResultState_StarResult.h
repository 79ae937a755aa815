#pragma once
#include "result/ResultState.h"
#include "result/stage/ClearStar.h"

namespace Orbwell {

// The stars of a stage light up one after the other, and the player's pomm drops out of the first.
class ResultState_StarResult : public ResultState {
public:
    struct Param {
        std::vector<ClearStar> clearStars;
        Ref<GameObject> clearLogo, failedLogo;

        bool IsMoving() const { return std::ranges::any_of(clearStars, &ClearStar::IsMoving); }

        FIELDS(clearStars, clearLogo, failedLogo)
    };

    explicit ResultState_StarResult(UIResultControl& owner);
    Shared<IState> Update() override;

private:
    Routine Proc() override;
    void OnSkip();
    std::span<ClearStar> EarnedStars() const;

    Param& param;
};

}
