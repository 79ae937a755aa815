/*
 * Runs what passes over the field during a stage. Init fills the popup pools, and PrepareStage
 * makes the hidden signals and the failure dialog, so it has to come before these are shown.
 * Signals and start directions are routines whose end the caller can await. Popups come from the
 * pools, and the combo ones also pass through a shared queue, from which a single routine sends
 * them off spaced in time.
 */
#include "ingame/hud/UIGameActive.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "ingame/SE_ID.h"
#include "ingame/dialog/UIFailDialog.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/party/MultiUserClearConditionProgress.h"
#include "ingame/hud/popup/ComboPopups.h"
#include "ingame/hud/popup/SingleUnitScore.h"
#include "ingame/hud/progress/ClearConditionProgress.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventPrepares.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell {

constexpr int DEFAULT_POOL_COUNT = 5;  // of each popup, made before play
constexpr float BEFORE_START = 0.4f;
constexpr float SIGNAL_SECONDS = 2;
constexpr float BETWEEN_ARRIVALS = 0.2f;

// ---- Preparation

void UIGameActive::Init() {
    CachedCanvas()->camera = UIManager::I()->CameraUI();
    for (int i = 0; i < DEFAULT_POOL_COUNT; ++i) {
        singleUnitScoreList.push_back(singleUnitScoreTemplate.Instantiate(*singleUnitScoreTransform));
        comboEvaluationList.push_back(comboEvaluationTemplate.Instantiate(*comboEvaluationTransform));
        comboQuickBonusList.push_back(comboQuickBonusTemplate.Instantiate(*comboEvaluationTransform));
    }
    GameManager::I()->onBoostComboGauge.Add(this, &UIGameActive::ShowComboGaugeEffect);
}

void UIGameActive::PrepareStage(const InGameParam& param) {
    InitSignal(param.inGameData->InGameType);
    clearConditionProgress->Init(*param.inGameData);
    // Without an event, or with one that has no party part, the lobby info passed on is null.
    const auto party = param.eventParam ? param.eventParam->partyEventPrepare : nullptr;
    multiUserClearConditionProgress->Init(*param.inGameData, party ? party->PartyLobbyInfo : nullptr);
}

void UIGameActive::InitSignal(Net::InGameType stageType) {
    const auto makeHidden = [this](const Template<GameObject>& pattern) -> GameObject& {
        GameObject& signal = Copy(*pattern, Object());
        signal.SetActive(false);
        return signal;
    };
    // This is where the flag is cleared; the end of a signal sets it, the start signal included.
    completeShowSignal = false;
    gameStartSignal = makeHidden(gameStartSignalTemplate);
    finishObject = makeHidden(finishObjectTemplate);
    // A range test, so it relies on the order of the enumerators: a kind added between these two
    // counts as a score stage.
    const bool isForScore =
        stageType >= Net::InGameType::ScoreAttack && stageType <= Net::InGameType::FixedTermRankingEvent;
    // A stage played for score gets no clear signal from here; ShowSignal copes with a null one.
    if (!isForScore) clearObject = makeHidden(clearObjectTemplate);
    failedDialog = failedObjectTemplate.Instantiate(Object());
}

// ---- Start directions. Some remove themselves.

static std::vector<Ref<StartDirectionControl>> Directions() {
    // The list is returned by value, so the callers' loops hold their own copy while directions
    // remove themselves.
    const auto resources = InGameResourceManager::I();
    return resources ? resources->startDirections.List() : std::vector<Ref<StartDirectionControl>>();
}

void UIGameActive::InGameDirectionAllEventStart() {
    for (const auto& direction : Directions())
        if (direction) Protect(*direction, [&] { direction->OnStartDirectionEventStart(); });
}

Routine UIGameActive::WaitIngameDirection() {
    // One direction plays to its end before the next begins. The reference is tested again in each
    // frame, since a direction that removes itself while playing counts as ended.
    for (const auto& direction : Directions()) {
        if (direction) direction->Play(Object());
        while (direction && !direction->IsPlayEnd()) co_await NextFrame();
    }
}

void UIGameActive::InGameDirectionToResult() {
    for (const auto& direction : Directions())
        if (direction) Protect(*direction, [&] { direction->ToResult(); });
}

// ---- Signals

Routine UIGameActive::ShowSignal(Ref<GameObject> signalObject) {
    // Returns at once for a signal that was not made, and leaves completeShowSignal as it was.
    if (!signalObject) co_return;
    // Moved behind its siblings in order, so that it is drawn over them.
    signalObject->SetAsLastSibling();
    signalObject->SetActive(true);
    co_await Seconds(SIGNAL_SECONDS);
    signalObject->SetActive(false);
    completeShowSignal = true;
}

Routine UIGameActive::ShowGameStartSignal() {
    co_await Seconds(BEFORE_START);
    PlaySE(SE_ID::PUZZLE_START_LETSGO);
    co_await ShowSignal(gameStartSignal);
}

Routine UIGameActive::ShowClearSignal() {
    PlaySE(SE_ID::MISSION_CLEAR);
    co_await ShowSignal(clearObject);
}

Routine UIGameActive::ShowFinishSignal() {
    PlaySE(SE_ID::MISSION_CLEAR);
    co_await ShowSignal(finishObject);
}

// Without failure data just the music changes; with it the routine goes on once the dialog has
// replied.
Routine UIGameActive::ShowFailedDialog(Shared<Net::AttractionFailed> failed) {
    if (const auto sound = SoundManager::I()) sound->PlayBGM(BGM_ID::PUZZLE_FAILED);
    if (failed)
        co_await Ask<>([&](Reply<std::monostate> closed) { failedDialog->OpenFailed(*failed, true, {}, closed); });
}

// ---- Popups. An idle one is used again.

template<class T>
static T& TakeIdle(std::vector<Ref<T>>& pool, const Template<T>& pattern, GameObject& parent) {
    // When all are busy the pool grows by one, and it does not shrink again. The result refers to
    // the popup itself and not to its slot in the vector, so later growth leaves it valid.
    const auto idle = std::ranges::find_if(pool, [](const Ref<T>& popup) { return popup->IsIdle(); });
    return idle != pool.end() ? **idle : *pool.emplace_back(pattern.Instantiate(parent));
}

void UIGameActive::ShowSingleUnitScore(Vec3 factorPosition, int unitScore, float waitTime) {
    TakeIdle(singleUnitScoreList, singleUnitScoreTemplate, *singleUnitScoreTransform)
        .ShowMove(factorPosition, unitScore, waitTime);
}

bool UIGameActive::ExistsMovingSingleUnitScore() const {
    // True while at least one score is on its way, so a caller can hold back until the last has
    // landed.
    return std::ranges::any_of(singleUnitScoreList, [](const auto& popup) { return popup->IsMoving(); });
}

void UIGameActive::ShowComboEvaluation(Vec3 factorPosition, int combo, int comboSerialNumber, int chainCount,
                                       bool isShowEvaluation, float waitTime) {
    ComboEvaluation& popup = TakeIdle(comboEvaluationList, comboEvaluationTemplate, *comboEvaluationTransform);
    popup.Show(factorPosition, combo, comboSerialNumber, chainCount, isShowEvaluation, waitTime);
    // Evaluations and quick bonuses share the queue, and so leave in the order in which they were
    // shown.
    Enqueue(popup);
}

void UIGameActive::ShowComboQuickBonus(Vec3 factorPosition, float waitTime) {
    ComboQuickBonus& popup = TakeIdle(comboQuickBonusList, comboQuickBonusTemplate, *comboEvaluationTransform);
    popup.Show(factorPosition, waitTime);
    Enqueue(popup);
}

void UIGameActive::Enqueue(IComboNode& popup) {
    comboEvaluationQueue.push_back(popup);
    // A running routine picks up the new entry by itself. A second one would send popups off
    // without regard to the first.
    if (!comboEvaluationRoutine.IsRunning()) comboEvaluationRoutine = StartRoutine(ComboEvaluationEgressRoutine());
}

// They leave one after the other, so that no two arrive at once.
Routine UIGameActive::ComboEvaluationEgressRoutine() {
    while (!comboEvaluationQueue.empty()) {
        const auto popup = comboEvaluationQueue.front();
        // Taken out before the waits, so that the front is then the next popup, which the spacing
        // below looks at.
        comboEvaluationQueue.pop_front();
        // A popup whose wait is long holds back those behind it, even if theirs is already over.
        co_await Until([&] { return !popup->IsWait(); });
        popup->Egress();
        // With flights of 0.5 seconds, the next may go once this one has less than 0.3 left, and
        // so lands about 0.2 later. The queue is looked at anew on each test, so a popup added
        // meanwhile counts too. With an empty queue the routine stays until this one has arrived.
        co_await Until([&] {
            return popup->IsIdle() || popup->IsWait() ||  // the latter: it has arrived, and is in use again
                   (!comboEvaluationQueue.empty() &&
                    popup->GetRestTime() < comboEvaluationQueue.front()->GetRestTime() - BETWEEN_ARRIVALS);
        });
    }
}

void UIGameActive::ShowComboGaugeEffect(bool isRecover) {
    // Read at the time of the effect, so it follows the gauge if that has moved.
    const Vec3 place = comboGauge->Transform().WorldPosition();
    if (isRecover) EffectManager::I()->PlayComboGaugeIncreaseEffect(place);
    else EffectManager::I()->PlayComboGaugeDecreaseEffect(place);
}

bool UIGameActive::IsUpdatingMissionProgressBar() const {
    return clearConditionProgress->IsUpdatingMissionProgressBar();
}

}
