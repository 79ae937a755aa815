#pragma once
#include "events/framework/result/ResultStateShowScoreCommon.h"

namespace Orbwell {

class UIEventTotalPointResult;

// The numbers of the play count up, and its score turns into points of the event. What they bring
// follows, one by one.
class ResultStateShowIngameResult : public ResultStateShowScoreCommon {
    Routine OnSetUp() override;
    Routine OnExecuting() override;
    Routine ShowPoints(int before, int gained, int now);

    Ref<UIEventTotalPointResult> panel;

    REFLECT(ResultStateShowIngameResult, ResultStateShowScoreCommon, panel)
};

}
