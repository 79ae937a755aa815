/*
 * Plays the sequence that follows a play, with balloons that start from the teams' earlier points.
 * OnSetUp has to finish first, as it spreads the balloons, feeds the point animation and loads the
 * sounds. ShowResultDirectionAsync then leads the screen's parts by sending keys over the
 * notification bus and mostly waits for each answer before the next step. The last answer comes
 * when the player confirms, and then the whole top is reloaded.
 */
#include "core/sound/PlaySE.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "events/teammatch/SE_ID.h"
#include "events/teammatch/directions/EventTeamMatchBalloonsController.h"
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionBase.h"
#include "events/teammatch/ranking/UIEventTeamMatchResultRankingDialog.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "events/teammatch/top/UIEventTeamMatchResultTextParts.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "result/SE_ID.h"

namespace Orbwell {

// What a play has changed: the ranking, the points of both teams, and how they stand now.
class EventTeamMatchTopModelDirectionCommon_Result : public EventTeamMatchTopModelDirectionBalloonBase {
public:
    Routine PlayDirection() override {
        co_await EventTeamMatchTopModelDirectionBalloonBase::PlayDirection();
        // Started and not awaited, so PlayDirection ends while the result sequence still runs.
        StartRoutine(ShowResultDirectionAsync());
    }

protected:
    Routine OnSetUp() override {
        co_await EventTeamMatchTopModelDirectionBalloonBase::OnSetUp();
        Balloons().SetSpreadPositions(*BgCamera(), BgCamera()->Object().Transform().WorldPosition(),
                                      Screen()->CachedCanvas()->ViewSize().x);
        const auto own = Match().GetMyTeamType();
        // Index 0 is the player's own team and 1 the opponent. Heights and point animation rely on
        // the same order.
        const std::array teams{own, Match().GetOpponentTeamType(own)};
        std::array<int, 2> before{};
        for (std::size_t i = 0; i < teams.size(); ++i) {
            before[i] = Match().GetTeamTotalPoint(teams[i], Match().PrevRankUsers);
            // Current total first, then the earlier one: a team that went from 300 to 450 passes
            // 450 and 300.
            SetupUpPointAnimationParameter(int(i), Match().GetTeamTotalPoint(teams[i]), before[i]);
        }
        // The earlier points set the heights, because the gain is only performed later, in
        // PlayUpPointPerform.
        Balloons().SetBalloonsHeightFromPoints(before[0], before[1], false);
        co_await LoadSe(SOUNDS);
    }
    // Takes the same list as the loading in OnSetUp, so the two must stay in step.
    void OnRelease() override { UnloadSe(SOUNDS); }

private:
    static inline const std::vector<std::uint32_t> SOUNDS{SE_ID::EVENT_TOPRESULT_TEAMMATCH_SHOW_RANKING,
                                                          SE_ID::RESULT_SCORE_OR_COIN_COUNT,
                                                          SE_ID::RESULT_FINISH_SCORE_COUNT};

    static Ref<EventTeamMatchTopUiManager> Screen() { return EventTeamMatchTopManager::I()->EventTopUiManager(); }

    // The parts of the screen do most of it. One that isn't there is passed over.
    Routine ShowResultDirectionAsync() {
        using Ranking = UIEventTeamMatchResultRankingDialog;
        using Texts = UIEventTeamMatchResultTextParts;
        auto& bus = UiEventNotificationCenter::I();
        co_await Until([] { return Screen()->IsOpened(); });
        Balloons().PlaySituationEffect();
        co_await Seconds(1);

        Balloons().SpreadBalloons();
        bus.Dispatch(Texts::SetResultTextKey, Said({BalloonUIFollowTarget(0), BalloonUIFollowTarget(0), BgCamera()}));
        PlaySE(SE_ID::EVENT_TOPRESULT_TEAMMATCH_SHOW_RANKING);
        // UIEventTeamMatchResultRankingParts answers as soon as its dialog opens, not when it
        // closes. The dialog can then take the next key.
        co_await bus.DispatchAndWait("ResultRanking", Said({}, EventTopUiPartsBase::OnClickFuncName));
        co_await bus.DispatchAndWait(Ranking::ShowRankingKey, Said());
        co_await Seconds(1);

        co_await bus.DispatchAndWait(Texts::ShowUpPointTextKey, Said());
        co_await PlayUpPointPerform();
        co_await bus.DispatchAndWait(Texts::ShowTeamStateTextKey, Said());
        PlayRiders();
        Balloons().PlaySituationEffect();
        // Answered only when the player presses OK, so the reload can't cut the ranking short.
        co_await bus.DispatchAndWait(Ranking::ShowOKButtonKey, Said());
        EventTeamMatchTopManager::I()->ReloadAll(false);
    }

    REFLECT(EventTeamMatchTopModelDirectionCommon_Result, EventTeamMatchTopModelDirectionBalloonBase)
};

}
