/*
 * Runs the steps that frame the result screen: setting it up under the stage's curtain, handing
 * over rewards, and leaving. The first step asks the screen which step shows something, makes that
 * step's panels ready while they are still covered, and switches to it once the fade is over. The
 * reward step closes what the earlier panels left open when it exits. The last step only calls the
 * screen's `Leave`.
 */
#include "result/CommonStates.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "ingame/scene/SceneInGame.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "model/treasure/ResultTreasure.h"
#include "model/treasure/UserTreasure.h"
#include "result/UIResultControl.h"
#include "tutorial/LocalTutorials.h"

namespace Orbwell {

using State = ResultStateId;

constexpr float SCORE_ATTACK_Y_WITH_TRAINING = 40;
constexpr float BEFORE_BUTTONS = 0.4f;

// Those of the score attack and the daily ranking stay behind the ranking.
constexpr State PANELS_ENDING_WITH_REWARD[] = {State::StarResult,         State::StageResult, State::TotalScoreEvent,
                                               State::TeamStageResult,    State::BattleEvent, State::BingoEvent,
                                               State::GlobalRankingEvent, State::PartyEvent,  State::JigsawEvent};

Routine ResultState_Prepare::Proc() {
    UIResultControl& screen = Owner();
    screen.InstantiateTreasures();
    screen.InstantiateFirstRewards();
    screen.SetOkButtonActive(false, false);

    // Chosen before the curtain goes, so that the matching panel is already there when the stage
    // fades away.
    const State next = screen.DecideNextState();
    // `Reward` as the first step means that no known kind of stage matched. It is logged, and the
    // player still gets the rewards.
    if (next == State::Reward) LogError(Format("unsupported InGameType: {0}", screen.InGameType()));
    screen.StarCanvas()->Object().SetActive(next == State::StarResult || screen.IsTeamStageFinal());
    // The object may be active by now, but its canvas stays off.
    screen.StarCanvas()->SetEnabled(false);
    if (next == State::StarResult) {
        screen.SetActivePanel(State::StarResult, true);
        // `StageResult` follows `StarResult`, so both panels are opened together.
        screen.SetActivePanel(State::StageResult, true);
    } else if (next == State::ScoreAttack) {
        if (const auto& attack = Result().ScoreAttackResult; attack && attack->FriendCharaTrainingResult)
            screen.scoreAttackParam.Root->Transform().position.y = SCORE_ATTACK_Y_WITH_TRAINING;
        screen.SetActivePanel(State::ScoreAttack, true);
    }

    // The routine waits here until the fade has replied. Without a running stage scene there is
    // nothing to wait for.
    if (const auto host = SceneInGame::Current())
        co_await Ask<>([&](Reply<std::monostate> uncovered) { host->HideFade(uncovered); });
    screen.SetState(next);
}

Routine ResultState_Reward::Proc() {
    if (Owner().IsGetRewards()) {
        Owner().SetActiveRewards(true);
        // With rewards on show the player may go on at once. The retry is offered only after the
        // wait below.
        Owner().ShowOkButton(false);
    }
    Owner().SetActiveGetTreasures(true);
    co_await Seconds(BEFORE_BUTTONS);
    const auto treasure = Result().Treasure;
    if (treasure &&
        std::ranges::count(treasure->GetTreasures, Net::TreasureType::DefinedChara, &Net::UserTreasure::Type))
        co_await LocalTutorials::PlayOnce("outgame_openmypommbbl");
    // Where treasures open, the last of them offers the retry.
    Owner().ShowOkButton(!Result().IsOpenTreasure() && Owner().CanRetry());
    // Has to come after `ShowOkButton`, because each change of the button row hides the share
    // button again.
    Owner().OfferShare();
}

void ResultState_Reward::OnExit(IState*) {
    // The routine may still be waiting when the player goes on. Stopped first, it can't bring the
    // buttons back after this clean-up.
    process.Stop();
    UIResultControl& screen = Owner();
    screen.SetActiveRewards(false);
    Utility::SetActiveSceneObject(screen.totalpointUI, false);
    for (const State panel : PANELS_ENDING_WITH_REWARD) screen.SetActivePanel(panel, false);
    screen.stageResultParam.stageResultPanel->SetEnabled(false);
    screen.StarCanvas()->SetEnabled(false);
    Utility::SetActiveAllSceneObject(screen.stageResultParam.clearStarEffect, false);
    screen.SetSkip(false);
}

void ResultState_ToOutGame::OnEnter(IState*) { Owner().Leave(); }

}
