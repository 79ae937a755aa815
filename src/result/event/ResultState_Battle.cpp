/*
 * Plays the result of a battle league event. Prepare collects the result, the emblems and the coin
 * callbacks in one struct, loads the panel and hands the struct to it. Proc counts up the scores
 * and then, unless the event is over, shows who has won, the league points and, if the league has
 * changed, the rank-up with its rewards. Without a complete result or a panel, the step confirms
 * itself at once. The screen's skip flag is shared by all of this and is cleared between sections,
 * so that one skip doesn't run through the rest.
 */
#include "result/event/ResultState_Battle.h"
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "events/framework/data/BattleEventData.h"
#include "model/event/EventItemResult.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"

namespace Orbwell {

using Part = BattleResultPanelBase::Part;
using Figure = BattleResultPanelBase::Figure;

constexpr float DAMAGE_COUNT_SECONDS = 0.5f;
constexpr float SWITCH_WAIT_TIME = 0.5f;
constexpr float FOG_SECONDS = 0.33f;
constexpr float BETWEEN_DETAILS = 0.2f, BETWEEN_FIGURES = 0.33f, FIGURE_SECONDS = 0.6f, POINTS_HOLD = 3;
constexpr int WIN_BONUS = 1, STANDBY_BONUS = 4;  // kinds of league points

static void ChangeLight(SceneLightType type) {
    if (const auto light = LightManager::I()) light->ChangeSceneLight(type);
}

static void SetBool(const Ref<Animator>& animator, std::string_view name, bool value) {
    if (animator) animator->SetBool(name, value);
}

static void SwitchOff(const Ref<Animator>& animator) {
    if (animator) animator->SetEnabled(false);
}

// ---- Loading

Routine ResultState_Battle::Prepare() {
    const auto result = battle.result = Result().EventResult ? Result().EventResult->BattleEventResult : nullptr;
    // Later steps dereference both statuses unchecked. Returning here leaves the panel empty,
    // which Proc and OnExit take as the sign to do nothing of their own.
    if (!result || !result->UserBattleEventStatus || !result->BeforeUserBattleEventStatus) co_return;
    battle.data = (co_await LoadOptional<EventBattleResultUIData>(EditionBundle("event_resultui", EventId()))).value;
    if (battle.data) co_await LoadIntoPanel(battle.data->BattleEventResultPanelAbString);
    panel = FindInPanel<BattleResultPanelBase>();
    if (!panel) co_return;

    co_await LoadEmblem(result->BeforeBattleEventLeague, false);
    co_await LoadEmblem(result->BattleEventLeague, true);
    const int coins = Result().Coin;
    // The two bonuses follow each other on one label: with 100 coins, 30 for the win and 20 for
    // the score, the first callback counts from 100 to 130 and the second from 130 to 150.
    battle.countUpWinBonusCoin = {this, [=, this](float seconds) { CountUpCoins(coins, result->WinCoin, seconds); }};
    battle.countUpScoreBonusCoin = {
        this, [=, this](float seconds) { CountUpCoins(coins + result->WinCoin, result->ScoreBonusCoin, seconds); }};
    // Setup takes the struct by value, so the emblems and callbacks must be in it by now; later
    // changes to the member wouldn't reach the panel.
    co_await panel->Setup(battle);
    co_await LoadRewardSEs();
    co_await panel->LoadAllAnimationPlaySE();
}

// Without a league the emblem stays empty. Otherwise its three pictures are loaded one after the
// other into the current or the next emblem.
Routine ResultState_Battle::LoadEmblem(Shared<Net::BattleEventLeague> league, bool isNext) {
    if (!league) co_return;
    LeagueSpritesDto& emblem = isNext ? battle.nextLeague : battle.currentLeague;
    emblem.LeagueFlag = (co_await LoadOptional<Sprite>(league->IconBackgroundFlagAsset)).value;
    emblem.LeagueIcon = (co_await LoadOptional<Sprite>(league->IconAsset)).value;
    emblem.GradeIcon = (co_await LoadOptional<Sprite>(league->IconBackgroundAsset)).value;
}

// ---- The scores

Routine ResultState_Battle::Proc() {
    UIResultControl& screen = Owner();
    if (!panel) co_return screen.OnClickOk();
    const Net::BattleEventResult& result = *battle.result;
    // With the event over and no reward to be had, the rival, the points and the rank-up are all
    // passed over.
    const bool isEventFinished = !Result().CanAquireReward() && Result().IsEventEnd();
    ChangeLight(SceneLightType::BattleEvent);
    ShowPanel();
    SetBool(panel->AnimatorPanelRoot, "IsEventFinished", isEventFinished);
    co_await WaitFromToAnimation(panel->AnimatorPanelRoot, "Begin", "End");
    SwitchOff(panel->AnimatorPanelRoot);

    // Starts each count as a routine of its own without waiting, so the labels run side by side.
    const auto count = [&](Ref<Label> text, int to, std::uint32_t finishSEId, bool withLoopSound = false) {
        screen.StartRoutine(CountUp(text, 0, to, finishSEId, DAMAGE_COUNT_SECONDS, true, withLoopSound));
    };
    count(panel->TextScoreSelf, Result().BaseScore, SE_ID::RESULT_FINISH_SCORE_COUNT, true);
    count(panel->TextComboCountSelf, Finish().MaxCombo, SE_ID::RESULT_FINISH_POP_COUNT);
    // A finished event plays no win or score clips, so both bonuses go into the total here: 100
    // coins with bonuses of 20 and 30 count up to 150.
    const int bonus = isEventFinished ? result.ScoreBonusCoin + result.WinCoin : 0;  // else the panel's clips add it
    count(panel->TextCoin, Result().Coin + bonus, SE_ID::RESULT_FINISH_COIN_COUNT);
    if (isEventFinished) {
        panel->ShowFinished(MessageManager::I()->GetSubMessage("40000_LEAGUE_RESULT_EVENT_END"));
    } else {
        const auto& rival = result.BeforeUserBattleEventStatus->Rival;
        // Without a rival the target is 0, and CountUp writes the 0 and ends without a tween.
        count(panel->TextScoreRival, rival ? rival->Score : 0, SE_ID::RESULT_FINISH_SCORE_COUNT);
        co_await ProcDecidedTheGame();
    }
    screen.ShowOkButton(false);
}

// Writes the start value first, or the target if the player has skipped. A target that isn't above
// the start ends it there, with no tween and no finish sound.
Routine ResultState_Battle::CountUp(Ref<Label> text, int from, int to, std::uint32_t finishSEId, float duration,
                                    bool isSkippable, bool withLoopSound) {
    const bool isSkipped = isSkippable && Owner().IsSkip();
    text->text = Utility::FormatNumber(isSkipped ? to : from);
    if (isSkipped || to <= from) co_return;
    AnimCountUp(from, to, text, duration, finishSEId, withLoopSound);
    co_await WaitTween(isSkippable);
}

// Called from the panel's animations, which can't wait, hence the routine. It ignores the skip
// flag, and the clip sets the duration.
void ResultState_Battle::CountUpCoins(int from, int bonus, float duration) {
    Owner().StartRoutine(
        CountUp(panel->TextCoin, from, from + bonus, SE_ID::RESULT_FINISH_COIN_COUNT, duration, false, true));
}

// ---- Who has won, and the points

Routine ResultState_Battle::ProcDecidedTheGame() {
    // The status from before gives the starting figures, the present one tells whether the league
    // has changed.
    const Net::BattleEventResult& result = *battle.result;
    const Net::UserBattleEventStatus &before = *result.BeforeUserBattleEventStatus,
                                     &now = *result.UserBattleEventStatus;
    const Ref<Animator> animator = panel->AnimatorBattleEventPanel;
    co_await CreatePointDetailElements();
    // The whole gauge is what the player had plus what was still required: 30 points with 70 to go
    // make 100.
    panel->InstantUpdate(before.LeaguePoint, before.RequiredLeaguePoint,
                         before.LeaguePoint + before.RequiredLeaguePoint);
    // A skip meant for the scores must not carry over into the points.
    Owner().SetSkip(false);
    // Set before the clip starts, so that the animator already knows the outcome when it plays.
    SetBool(animator, "HasScoreBonus", result.IsScoreBonus);
    SetBool(animator, "IsVictory", result.IsWin);

    co_await Seconds(SWITCH_WAIT_TIME);
    panel->SwitchPommAnimation();
    co_await Animate(animator, result.IsWin ? "win" : "lose", result.IsWin ? "end_win" : "end_lose");

    const bool isSameLeague = before.CurrentLeagueId == now.CurrentLeagueId;
    // A player who stays in a league that requires no more points has no gauge to fill, so the
    // points are left out. As this implies the same league, the method then ends below.
    const bool isRankUpSuppressed = isSameLeague && now.CurrentLeagueId >= 1 && now.RequiredLeaguePoint <= 0;
    if (!isRankUpSuppressed) {
        panel->SetActive(Part::VS, false);
        co_await Animate(animator, "panel_switch", "end_panel_switch");
        co_await panel->ShowFog(FOG_SECONDS);
        // With no points gained or lost the fog still comes and goes, but no figures run.
        if (result.ResultLeaguePoint != 0) co_await ShowPoints();
        SwitchOff(animator);
        panel->SetActive(Part::PointDetailLayout, false);
        co_await panel->HideFog(FOG_SECONDS);
    }
    if (isSameLeague) co_return;

    // Takes no time: the full gauge is emptied at once before the rank-up begins.
    co_await panel->TweenAsync(Figure::GaugeFill, 1, 0, 0);
    co_await LeagueRankUp();
    co_await OpenItemGetDialog();
    // LeagueRankUp has hidden both; they return after the last reward is closed.
    panel->SetActive(Part::Pomms, true);
    panel->SetActive(Part::Win, true);
}

// Makes one element for each source of points, and ShowPoints later reveals them in this order. A
// source whose pattern can't be loaded is left out, so there may be fewer elements than sources.
Routine ResultState_Battle::CreatePointDetailElements() {
    for (const Net::BattleEventResultLeaguePointData& source : battle.result->ResultLeaguePointData) {
        // Kinds other than 1 and 4 share the common pattern.
        const char* kind = source.Type == STANDBY_BONUS ? "StandbyBonus"
                           : source.Type == WIN_BONUS   ? "WinBonus"
                                                        : "Common";
        const auto pattern = co_await LoadOptional<GameObject>(fmt::format("BattleEvent_PointDetailElement_{}", kind));
        if (!pattern.value) continue;
        Ref<Sprite> icon;
        const auto own = Data<CharaData>().Get(GlobalDataManager::I()->User().CharaId);
        if (own && source.Type == STANDBY_BONUS)
            icon = (co_await LoadOptional<Sprite>(own->SpriteLowAssetName())).value;
        GameObject& element = Utility::InstantiateSceneObject(*pattern.value, Panel(), false);
        // An element without this component still joins the list, but gets no caption or points.
        if (const auto detail = element.GetComponent<IBattlePointDetailElement>())
            detail->Setup(source.Caption, source.Point, icon);
        pointDetails.push_back(element);
    }
}

Routine ResultState_Battle::ShowPoints() {
    const Net::UserBattleEventStatus& before = *battle.result->BeforeUserBattleEventStatus;
    const float earned = float(battle.result->ResultLeaguePoint), had = float(before.LeaguePoint);
    // The lower bound of 1 prevents a division by zero when the player had no points and none are
    // required. With 30 points, 70 required and 20 earned, the gauge runs from 0.3 to 0.5 and the
    // required points fall from 70 to 50.
    const float required = float(before.RequiredLeaguePoint), whole = std::max(had + required, 1.f);

    co_await Animate(panel->AnimatorBattleEventPanel, "detail", "end_detail");
    co_await panel->ShowDetailSequentialAsync(pointDetails, BETWEEN_DETAILS);
    co_await Seconds(BETWEEN_FIGURES);
    co_await panel->TweenAsync(Figure::EarnedPoint, 0, earned, FIGURE_SECONDS);
    co_await Seconds(BETWEEN_FIGURES);
    co_await panel->TweenAsync(Figure::UserPoint, had, had + earned, FIGURE_SECONDS);
    co_await Seconds(BETWEEN_FIGURES);
    // Not awaited, so the required points fall while the gauge fills. Both take equally long, and
    // waiting for the gauge covers the two. More points than required stop the figure at 0.
    Owner().StartRoutine(
        panel->TweenAsync(Figure::RequirePoint, required, std::max(required - earned, 0.f), FIGURE_SECONDS));
    co_await panel->TweenAsync(Figure::GaugeFill, had / whole, (had + earned) / whole, FIGURE_SECONDS);
    co_await Utility::SkipableWait(POINTS_HOLD);
}

// Whoever is called away finds it over. What its clip tells on the way is told all the same.
Routine ResultState_Battle::Animate(Ref<Animator> animator, std::string start, std::string end) {
    // Advances by what is left of the clip: at 0.75 of a 2 second clip that is 0.5 seconds. The
    // animator is tested because it may be gone by the time the app pauses.
    Owner().SetOnAppPauseAction([animator] {
        if (!animator) return;
        const AnimatorState now = animator->CurrentState();
        animator->Advance(now.length * (1 - now.normalizedTime));
    });
    co_await WaitFromToAnimation(animator, std::move(start), std::move(end));
    // Otherwise a later pause would push on an animator whose clip is already over.
    Owner().SetOnAppPauseAction({});
    SwitchOff(animator);
}

// ---- Into another league

Routine ResultState_Battle::LeagueRankUp() {
    const Ref<Animator> animator = panel->AnimatorLeagueDirectionRoot;
    Owner().SetSkip(false);
    co_await panel->PlayRankUpEffect();
    panel->SetActive(Part::LeagueDialog, true);
    panel->SetActive(Part::Pomms, false);
    panel->SetActive(Part::Win, false);
    co_await WaitFromToAnimation(animator, "Start_RankUp", "End_RankUp");
    // Sits between the two halves of the animation, so the second half waits for the player's
    // answer. If there is nothing to share, it follows directly.
    co_await TryShowKoloTimeLineShareDialog();
    co_await WaitFromToAnimation(animator, "Start_RankUp_2", "End_RankUp_2");
    SwitchOff(animator);
    panel->SetActive(Part::LeagueDialog, false);
}

Routine ResultState_Battle::TryShowKoloTimeLineShareDialog() {
    const Net::BattleEventResult& result = *battle.result;
    if (!CanShareOnKolo(result.KoloTimeline)) co_return;
    // This move belongs to sharing and is left out when nothing can be shared.
    co_await WaitFromToAnimation(panel->AnimatorLeagueDirectionRoot, "Start_MoveUp", "End_MoveUp");
    const MessageManager& texts = *MessageManager::I();
    // The second text takes the name of the new league, or an empty one if the result has no
    // league.
    const std::string body = result.IsUpgradedAtTop()
                                 ? texts.GetSubMessage("40000_LEAGUE_KOLO_SHARE_UPGRADED_AT_TOP")
                                 : texts.GetSubMessage("40000_LEAGUE_KOLO_SHARE_UPGRADED_AT_TOP_FIRST",
                                                       result.BattleEventLeague ? result.BattleEventLeague->Name : "");
    // Holds the routine until the share dialog replies.
    co_await Ask<>([&](Reply<std::monostate> answered) { ShareOnKolo(*result.KoloTimeline, body, answered); });
}

Routine ResultState_Battle::OpenItemGetDialog() {
    const Net::BattleEventResult& result = *battle.result;
    // Rewards are shown one at a time, each waiting for the one before, with a frame in between.
    for (const Net::Item& item : result.RewardItems) {
        co_await Owner().GetRewardEffect(
            item, result.ResultCharas,
            {.headerText = result.RewardDescription, .headerSprite = panel->SpriteItemGetDialogHeader});
        co_await NextFrame();
    }
    // Raises the count of presents by the number of items, so an empty list adds 0.
    Badges().AddUserPresentCount(int(result.RewardItems.size()));
}

void ResultState_Battle::OnExit(IState*) {
    // Without a panel Proc has left the light alone, so there is nothing to put back.
    if (!panel) return;
    for (const Part part : {Part::RivalInfo, Part::VS, Part::PointDetailLayout, Part::PointLayout})
        panel->SetActive(part, false);
    ChangeLight(SceneLightType::UI);
}

}
