/*
 * Drives three result steps of a team match: the score board takes on the look of the match, the
 * gain on the high score counts up, and the challenge board slides in. The look is cast from the
 * manager's result resource wherever it is needed, and a step that finds none leaves its parts as
 * they are. For the challenge, OnSetUp fills the texts and decides whether the team's value
 * follows, PrepareExecute makes the panels transparent, and the executing routines slide them in.
 * OnExecuting relies on the flag that OnSetUp has left.
 */
#include "events/framework/result/TeamMatchStates.h"
#include "core/sound/PlaySE.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/teammatch/challenges/UIEventTeamMatchChallengeBoard.h"
#include "model/event/EventItemResult.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventResult.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/number/CountUp.h"

namespace Orbwell {

// Both callers test the result before they use it, since the resource may be absent or of another
// kind.
static Ref<EventTeamMatchInGameData> LookOfMatch(const EventResultManagerBase& manager) {
    return Ref<EventTeamMatchInGameData>::From(manager.ResultResource());
}

// ---- Score

Routine ResultStateTeamMatchEventShowScore::OnSetUp() {
    const auto look = LookOfMatch(OwnerManager());
    if (!look) return {};
    // A look without a sprite of its own keeps the one already there; the offsets and text
    // settings below apply either way.
    if (look->scoreFrameWholeSprite) scoreBoardImage->sprite = look->scoreFrameWholeSprite;
    // Both offsets are assigned and not added, so a second set-up would not move the board
    // further.
    scoreBoardImage->Rectangle().position.y = look->scoreFrameOffsetY;
    root->Transform().position.y = look->wholeOffsetY;
    if (const auto text = Ref<RichLabel>::From(scoreText)) look->scoreTextConfig.Apply(*text);
    look->coinTextConfig.Apply(*coinText);
    look->comboTextConfig.Apply(*comboText);
    return {};
}

// ---- High score

std::vector<std::uint32_t> ResultStateTeamMatchEventHighScore::UseSeArray() const {
    return {SE_ID::SCOREATTACK_RESULT_HIGHSCORE, SE_ID::RESULT_SCORE_OR_COIN_COUNT, SE_ID::RESULT_FINISH_SCORE_COUNT};
}

void ResultStateTeamMatchEventHighScore::OnAwake() { highScoreUpText->text.clear(); }

void ResultStateTeamMatchEventHighScore::PrepareExecute() {
    // The effect object doubles as the mark of a first entry: coming here again neither makes a
    // second effect nor repeats the sound.
    if (highScoreEffectObj.WasSet()) return;
    highScoreEffectObj = highScoreEffectResource.Instantiate(*highScoreEffectRoot);
    PlaySE(SE_ID::SCOREATTACK_RESULT_HIGHSCORE);
}

Routine ResultStateTeamMatchEventHighScore::OnExecuting() {
    highScoreObj->SetActive(true);
    const auto score = ResultData().ScoreAttackResult;
    // Without a score attack result the object is visible, but its text stays as empty as OnAwake
    // left it.
    if (!score) co_return;
    // What counts up is the gain and not the score: 1200 after a former best of 1000 counts to
    // 200.
    co_await CountUpSkippable(
        highScoreUpText, {.to = score->Score - score->PrevHighScore, .finishSEId = SE_ID::RESULT_FINISH_SCORE_COUNT});
}

// ---- The challenge

std::vector<std::uint32_t> ResultStateTeamMatchEventShowChallengeResult::UseSeArray() const {
    return {SE_ID::EVENT_RESULT_TEAMMATCH_SHOW_CHALLENGE_BOARD,
            SE_ID::EVENT_RESULT_TEAMMATCH_SHOW_REMAIN_CHALLENGE_VALUE};
}

Routine ResultStateTeamMatchEventShowChallengeResult::OnSetUp() {
    const auto look = LookOfMatch(OwnerManager());
    const auto match = EventResult()->TeamMatchEventResult;
    // Leaving here keeps isShowTeamValue false, so OnExecuting then ends at once.
    if (!look || !match || !match->ChallengeMission || !challengeBoard) co_return;
    const Net::TeamMatchEventChallengeMission& mission = *match->ChallengeMission;
    const std::string unit = mission.StageMission ? mission.StageMission->UnitText : "";
    const int bonus = match->ChallengeStandbyBonus;
    myValueText->text = Format(look->myChallengeValueFormat, std::to_string(match->MyChallengeValue), unit);
    // The bonus goes behind the player's value in the same label, and a bonus of 0 adds nothing.
    if (bonus > 0) myValueText->text += Format(look->challengeStandbyBonusFormat, std::to_string(bonus), unit);
    // With no current step left in the mission there is nothing to show for the team.
    isShowTeamValue = bool(mission.CurrentMissionStep());

    co_await challengeBoard->SetUp(match->ChallengeMission, look->challengeBoardDataABString,
                                   match->ChallengeBadgeAsset);
    // This comes after the wait, when the board has finished its own set-up.
    challengeBoard->UpdateStandbyBonus(bonus > 0);
}

void ResultStateTeamMatchEventShowChallengeResult::PrepareExecute() {
    HideOkButton();
    // SlideIn fades these two in later; without this they would be seen at their places before
    // they slide.
    challengeBoardCanvasGroup->alpha = 0;
    teamValueCanvasGroup->alpha = 0;
}

// From the right edge of its own place.
Routine ResultStateTeamMatchEventShowChallengeResult::SlideIn(Ref<CanvasGroup> group) const {
    // A panel 600 wide starts at x = 600 and ends at 0, with its height on the screen unchanged.
    // OutBack carries it a little past 0 before it settles. The move is not awaited itself: the
    // returned fade takes equally long, so whoever awaits that has waited for both.
    RectTransform& place = RectOf(group->Object());
    place.SetAnchoredPosition({place.Size().x, place.AnchoredPosition().y});
    AnchoredMoveTo(place, {0, place.AnchoredPosition().y}, showDuration).SetEase(Ease::OutBack);
    return FadePanel(group, true, showDuration);
}

Routine ResultStateTeamMatchEventShowChallengeResult::OnExecuteStart() {
    PlaySE(SE_ID::EVENT_RESULT_TEAMMATCH_SHOW_CHALLENGE_BOARD);
    co_await SlideIn(challengeBoardCanvasGroup);
    co_await EventResultManagerStateBase::OnExecuteStart();
}

Routine ResultStateTeamMatchEventShowChallengeResult::OnExecuting() {
    if (!isShowTeamValue) co_return;
    co_await AskForOk();
    HideOkButton();
    PlaySE(SE_ID::EVENT_RESULT_TEAMMATCH_SHOW_REMAIN_CHALLENGE_VALUE);
    challengeBoard->UpdateStandbyBonus(false);
    // Not awaited, so the player's value fades out while the team's slides in, both over
    // showDuration.
    TweenField(*myValueCanvasGroup, myValueCanvasGroup->alpha, 0, showDuration);
    co_await SlideIn(teamValueCanvasGroup);
}

}
