/*
 * Leads through the result of a total-point edition and lets a touch cut its steps short. `Set`
 * has to come first: it keeps the screen and the result and starts loading, while `Proc` counts
 * score, combo and coins, waits for the loading and gives way to the edition's `ShowPointUp`.
 * Steps go through `Play`, which keeps the current one in `step`, where `OnFrame` can stop it.
 * `Release` ends whatever is left and gives the sounds back.
 */
#include "events/totalpoint/result/UIEventResultGaugeBase.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/HoldSE.h"
#include "core/time/Time.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "model/event/EventItemResult.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/number/CountUp.h"

namespace Orbwell {

constexpr float BEFORE_POINTS = 1;

void UIEventResultGaugeBase::Init() {
    UIWithOkKey::Init();
    for (const Ref<Label>& text : {scoreText, comboText, coinText}) text->text = "";
    HideGauge();
}

// Valid only after `Set`, because it goes through `owner`.
const Net::AttractionResult& UIEventResultGaugeBase::Stage() const { return *owner->SceneParam->Result; }
int UIEventResultGaugeBase::EventId() const {
    return owner->SceneParam->eventData ? owner->SceneParam->eventData->Id : 0;
}

Shared<Net::TotalPointEventReward> UIEventResultGaugeBase::NextReward() const {
    return Find(Result().Rewards, [this](const auto& each) { return each.Id == Result().NextRewardId; });
}

Shared<Net::TotalPointEventReward> UIEventResultGaugeBase::MissionBehind(const PointWalk& way) const {
    // Looks at the reward after the one just reached: with `row` 2 that is `Rewards[3]`. It has to
    // be a challenge whose points the player already has; otherwise the answer is null.
    const auto row = std::size_t(way.row) + 1;
    if (!way.isReached || row >= Result().Rewards.size()) return nullptr;
    const auto reward = Result().Rewards.Share(row);
    const bool isOpen =
        reward->RewardType == Net::TotalPointEventRewardType::Challenge && reward->Point <= Result().Point;
    return isOpen ? reward : nullptr;
}

// ---- Getting ready

void UIEventResultGaugeBase::Set(UIResultControl& screen) {
    owner = screen;
    totalResult = Stage().EventResult ? Stage().EventResult->TotalPointEventResult : nullptr;
    // Without a total-point result nothing is loaded, and `Proc` ends after the three counts.
    if (!totalResult) return;
    SetPoint();
    loading = StartRoutine(Load());
}

Routine UIEventResultGaugeBase::Load() {
    co_await LoadSEsFor(sounds, UsedSE());
    co_await PrepareSync();
}

// ---- The way through

Routine UIEventResultGaugeBase::Proc() {
    co_await CountUp(scoreText, Stage().BaseScore, SE_ID::RESULT_FINISH_SCORE_COUNT);
    co_await CountUp(comboText, owner->SceneParam->MaxCombo, SE_ID::RESULT_FINISH_POP_COUNT);
    co_await CountUp(coinText, Stage().Coin, SE_ID::RESULT_FINISH_COIN_COUNT);
    if (!totalResult) co_return;
    co_await Seconds(BEFORE_POINTS);
    // Loading has run since `Set`, so this waits just for what remains of it.
    co_await loading;
    co_await ShowPointUp();
}

Routine UIEventResultGaugeBase::CountUp(Ref<Label> text, int value, std::uint32_t finishSEId) {
    // No step runs during these counts, so `OnFrame` leaves the skip flag alone and it can be read
    // here.
    co_await CommonCountUp(text, {.to = value, .seconds = CountUpDuration(), .finishSEId = finishSEId},
                           [this] { return owner->IsSkip(); });
}

void UIEventResultGaugeBase::Release() {
    // The step goes first, so that what its Guards hold is gone before the gauge is hidden and the
    // sounds are given back.
    step.Stop();
    HideOkButton();
    HideGauge();
    sounds.GiveBack();
}

Routine UIEventResultGaugeBase::Play(Routine story, Action<> showEnd, bool canBeCutShort) {
    // Set before the step starts, so that the rule of the previous step doesn't apply to it.
    SetCanSkip(canBeCutShort);
    RestartRoutine(step, std::move(story));
    co_await step;
    // Reached whether the step ran out or was stopped, so the end picture is the same either way.
    showEnd();
}

void UIEventResultGaugeBase::SetCanSkip(bool canBeCutShort, float afterSeconds) {
    // With a delay of 1.5 set at second 20, touches work from 21.5 on. The largest double is a
    // time that never comes.
    canSkipFrom = canBeCutShort ? Time::Now() + afterSeconds : std::numeric_limits<double>::max();
}

// A touch counts for the step that it meets, even if that can't be cut short.
void UIEventResultGaugeBase::OnFrame() {
    // The order matters: before `Set` there is no owner, but no step either, so the owner isn't
    // touched.
    if (!step.IsRunning() || !owner->IsSkip()) return;
    // Cleared even if the step can't be stopped yet, or the touch would end a later one.
    owner->SetSkip(false);
    if (Time::Now() >= canSkipFrom) step.Stop();
}

static Routine PassTime(float seconds) { co_await Seconds(seconds); }
// Never ends by itself, so it must be played as a step that can be cut short.
static Routine PassForEver() {
    co_await Until([] { return false; });
}

Routine UIEventResultGaugeBase::Rest(float seconds) { return Play(PassTime(seconds)); }
Routine UIEventResultGaugeBase::WaitForTouch() {
    Utility::SetActiveSceneObject(touchHint, true);
    co_await Play(PassForEver());
    Utility::SetActiveSceneObject(touchHint, false);
}

Routine UIEventResultGaugeBase::CountAloud(std::uint32_t soundId, double from, double to,
                                           std::function<void(double)> show) {
    // Lives as long as this routine, so the ticking stops when the count is over or cut off.
    const Guard ticking = PlayCountUpSound(soundId);
    co_await RunNumber(this, from, to, CountUpDuration(), std::move(show));
}

Routine UIEventResultGaugeBase::CountChange(double from, double to, std::function<void(double)> show) {
    // An unchanged value takes just as long, but silently, so the pace of the steps stays the
    // same.
    return from == to ? RunNumber(this, from, to, CountUpDuration(), std::move(show))
                      : CountAloud(SE_ID::RESULT_SCORE_OR_COIN_COUNT, from, to, std::move(show));
}

Routine UIEventResultGaugeBase::GiveReward(std::size_t index, RewardEffect effect) {
    if (index >= Result().ResultRewards.size()) co_return;
    // Holds a share of the entry, as the effect is awaited for some time.
    const auto won = Result().ResultRewards.Share(index);
    if (won->Reward && won->Reward->Item)
        co_await owner->GetRewardEffect(*won->Reward->Item, won->ResultCharas, std::move(effect));
}

}
