#include "events/framework/result/EventResultManagerBase.h"
#include "model/event/EventItemResult.h"
#include "model/event/teammatch/TeamMatchEventResult.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"

namespace Orbwell {

// Leads through the result of a play: its score, a new record, and what it has done for the challenge.
class EventTeamMatchResultManager : public EventResultManagerBase {
public:
    MEMBER_ENUM(ResultManagerState, int, None = -1, ShowScore, HighScore, ShowChallengeResult, ShowOkButton, Max)

private:
    const EnumInfo& EventResultManagerStateType() const override { return InfoOf(ResultManagerState()); }

    // ---- What its graph asks

    bool IsHighScore() const {
        const auto score = ResultData().ScoreAttackResult;
        return score && score->IsHighScore();
    }

    bool IsShowChallengeResult() const {
        const auto event = ResultData().EventResult;
        return event && event->TeamMatchEventResult && event->TeamMatchEventResult->ChallengeMission;
    }

    REFLECT(EventTeamMatchResultManager, EventResultManagerBase)
    CONDITIONS(IsHighScore, IsShowChallengeResult)
};

}
