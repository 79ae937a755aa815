#pragma once
#include "result/ResultState.h"

namespace Orbwell {

class ITeamStageResult;

// A stage of a guide event that the pomms of a team play in turns. After the last turn they all drop out of the stars.
class ResultState_TeamStageResult : public ResultState {
public:
    struct Param {
        Ref<GameObject> coinRoot;
        Ref<Label> coinText;

        FIELDS(coinRoot, coinText)
    };

    explicit ResultState_TeamStageResult(UIResultControl& owner) : ResultState(owner, ResultStateId::TeamStageResult) {}
    Routine Prepare() override;
    void OnExit(IState*) override;  // the turn is over

private:
    Routine Proc() override;
    Routine DropCharas();
    Routine ShowSpecialReward();

    Ref<ITeamStageResult> teamStageResult;
};

}
