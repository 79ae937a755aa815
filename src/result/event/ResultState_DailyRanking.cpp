/*
 * Plays the daily ranking result on a panel that the event's resource may name. Proc counts score,
 * combo and coins, adds the mission points if missions were achieved, and ends with the enemy's
 * animation. Daily and EnemyWidget read the result anew at each call, so Prepare and Proc choose
 * the enemy by the same rule. Once the ranking is fixed, the notice of its end is shown, and the
 * high score update and the enemy are left out.
 */
#include "result/event/ResultState_DailyRanking.h"
#include "assets/AssetBundleLoader.h"
#include "core/animation/AnimationEvents.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EditionBundle.h"
#include "events/framework/data/RankingEventData.h"
#include "model/event/EventItemResult.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "result/event/EventResultParts.h"

namespace Orbwell {

constexpr float MISSION_HOLD_SECONDS = 2;

// Empties the labels, so it has to run before they are filled in.
void UIResultDailyMissionAchieve::Init() {
    SetShown(false);
    for (const auto& label : {RewardRankingPointText, TotalRankingPointText, AddRankingPointText}) label->text.clear();
}

void UIResultDailyMissionAchieve::SetShown(bool isShown) {
    totalRankingPointUI->SetActive(isShown);
    rewardRankingPointUI->SetActive(isShown);
}

void UIResultDailyRankingPanel::Prepare(const EventRankingResultResource& resource) {
    Utility::DrawSprite(*wholeScoreFrameImage, resource.ScoreFrameWholeSprite);
    wholeScoreFrameImage->Rectangle().position.y = resource.ScoreFrameOffsetY;
    // Only the height is replaced; x and z stay as the layout has them.
    Object().Transform().position.y = resource.WholeOffsetY;
    resource.ScoreTextConfig.Apply(*scoreText);
    resource.ComboTextConfig.Apply(*comboText);
    resource.CoinTextConfig.Apply(*coinText);
}

Shared<Net::DailyRankingEventResult> ResultState_DailyRanking::Daily() const {
    return Result().EventResult ? Result().EventResult->DailyRankingEventResult : nullptr;
}

// Null without a daily result, after the ranking is fixed, without an enemy, or when the enemy is
// complete. Callers then skip the enemy altogether. A stacked enemy uses the RankingCraft object,
// any other the RankingBattleEnemy object.
Ref<IRankingBattleEnemy> ResultState_DailyRanking::EnemyWidget() const {
    const auto enemy = Daily() && !Daily()->IsRankingFix() ? Daily()->DailyRankingEventEnemy : nullptr;
    if (!enemy || enemy->IsComplete) return nullptr;
    const auto& widget = enemy->IsStacked ? panel->param.RankingCraft : panel->param.RankingBattleEnemy;
    return widget->GetComponent<IRankingBattleEnemy>();
}

Routine ResultState_DailyRanking::Prepare() {
    co_await LoadRewardSEs();
    const auto resource =
        co_await LoadOptional<EventRankingResultResource>(EditionBundle("event_ranking_result_resource", EventId()));
    if (resource.value) co_await LoadIntoPanel(resource.value->DailyRankingEventResultPanelAbString);
    panel = FindInPanel<UIResultDailyRankingPanel>();
    // Proc checks the panel again and moves on at once if there is none.
    if (!panel) co_return;

    InitParam(panel->param.numbers);
    // These parts start out hidden whatever the layout says. The mission part is switched on again
    // only by AchieveDailyUserMission.
    panel->param.DailyMissionUI->Object().SetActive(false);
    panel->param.RankingBattleEnemy->SetActive(false);
    panel->param.RankingCraft->SetActive(false);
    if (resource.value) panel->Prepare(*resource.value);
    if (const auto widget = EnemyWidget())
        co_await widget->Setup(EventId(), Result().BaseScore, Daily()->DailyRankingEventEnemy, resource.value);
}

Routine ResultState_DailyRanking::Proc() {
    if (!panel || !Result().ScoreAttackResult) co_return Owner().OnClickOk();
    const bool isRankingFix = Daily() && Daily()->IsRankingFix();
    ShowPanel();
    panel->SetEnableRankingEventFinishedObject(isRankingFix);
    co_await ScoreCountUp();
    if (!isRankingFix) co_await ShowUpdateHighScore();
    co_await ComboCountUp();
    co_await CoinCountUp();
    if (Daily() && !Daily()->AchievedMissions.empty()) co_await AchieveDailyUserMission();
    co_await Rest();
    if (const auto widget = EnemyWidget()) co_await widget->PlayBattleEnemyAnimation();
    panel->SetEnableRankingEventFinishedObject(false);
    Owner().OnClickOk();
}

Routine ResultState_DailyRanking::AchieveDailyUserMission() {
    co_await HideUpdateHighScore();
    UIResultDailyMissionAchieve& missions = *panel->param.DailyMissionUI;
    const int gained = Daily()->TotalMissionAchievePoint();
    // The total already contains the gained points, so the count starts below it. With
    // RankingPoint 900, AdditionalRankingPoint 300 and 200 gained, the label starts at 1,000,
    // "+200" is shown beside it, and the count ends at 1,200.
    const int total = Daily()->RankingPoint + Daily()->AdditionalRankingPoint;
    missions.Object().SetActive(true);
    missions.Init();
    missions.RewardRankingPointText->text = missions.AddRankingPointText->text = "+" + Utility::FormatNumber(gained);
    missions.TotalRankingPointText->text = Utility::FormatNumber(total - gained);
    // The animation calls this at its cue, outside this routine, so the numbers and the label are
    // captured by value. It cannot await the count and starts it as a routine of its own.
    const auto countUp = [=, this, text = missions.TotalRankingPointText](const std::string&) {
        Owner().StartRoutine(CommonCountUp(total - gained, total, text, SE_ID::RESULT_FINISH_POP_COUNT, 0));
    };
    // Set before the animation starts, or its cue could come with nothing to answer it.
    missions.EventReceiver->SetTrigger({this, countUp});

    const auto animator = missions.MissionUIPointUpAnimator;
    co_await WaitFromToAnimation(animator, "MissionEffectStart", "MissionEffectEnd");
    co_await Owner().IEUpdateForText(MISSION_HOLD_SECONDS, {});
    // A layout without this state just keeps the mission part open. The closing is not awaited.
    if (animator->HasState("MissionCloseUI")) animator->Play("MissionCloseUI");
}

}
