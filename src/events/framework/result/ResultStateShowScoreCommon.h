#pragma once
#include "events/framework/result/EventResultManagerStateBase.h"

namespace Orbwell {

// Score, highest combo and coins count up, one after the other, and stay.
class ResultStateShowScoreCommon : public EventResultManagerStateBase {
public:
    void CheckSkip() override {}

protected:
    std::vector<std::uint32_t> UseSeArray() const override;
    bool isHideUiWhenExit() const override { return false; }
    void OnAwake() override;
    Routine OnExecuting() override;

    Ref<Label> scoreText, comboText, coinText;

    REFLECT(ResultStateShowScoreCommon, EventResultManagerStateBase, scoreText, comboText, coinText)
};

}
