#include "ingame/hud/UIGameActive.h"
#include "core/sound/PlaySE.h"
#include "ingame/hud/ClearConditionProgress.h"
#include "ingame/hud/ComboPopup.h"
#include "ingame/hud/ScoreCounter.h"
#include "ingame/hud/UIManager.h"
#include "ingame/stage/InGameParam.h"

namespace Orbwell {

constexpr int POPUPS = 5;  // made before play
constexpr float BEFORE_START = 0.4f;
constexpr float SIGNAL_SECONDS = 2;
constexpr float COMBO_WAIT = 0.8f;
constexpr float BETWEEN_ARRIVALS = 0.2f;

void UIGameActive::Init() {
    CachedCanvas()->camera = UIManager::I()->CameraUI();
    while (singleUnitScoreList.size() < POPUPS)
        singleUnitScoreList.push_back(Engine::Instantiate<SingleUnitScore>(*popupSpace));
    while (comboEvaluationList.size() < POPUPS)
        comboEvaluationList.push_back(Engine::Instantiate<ComboPopup>(*popupSpace));
}

void UIGameActive::PrepareStage(const InGameParam&) {
    completeShowSignal = false;
    clearConditionProgress->PrepareStage();
}

// ---- Signals

Routine UIGameActive::ShowSignal(Ref<GameObject> signal, float duration) {
    signal->SetActive(true);
    co_await Seconds(duration);
    signal->SetActive(false);
    completeShowSignal = true;
}

Routine UIGameActive::ShowGameStartSignal() {
    co_await Seconds(BEFORE_START);
    PlaySE(SE_ID::PUZZLE_START_LETSGO);
    co_await ShowSignal(gameStartSignal, SIGNAL_SECONDS);
}

Routine UIGameActive::ShowClearSignal() {
    PlaySE(SE_ID::MISSION_CLEAR);
    co_await ShowSignal(clearObject, SIGNAL_SECONDS);
}

Routine UIGameActive::ShowFinishSignal() {
    PlaySE(SE_ID::MISSION_CLEAR);
    co_await ShowSignal(finishObject, SIGNAL_SECONDS);
}

// ---- Popups. An idle one is used again.

template<class T, class IsFree>
static T& TakeFree(std::vector<Ref<T>>& pool, GameObject& space, IsFree isFree) {
    const auto free = std::ranges::find_if(pool, isFree);
    if (free != pool.end()) return **free;
    pool.push_back(Engine::Instantiate<T>(space));
    return *pool.back();
}

void UIGameActive::ShowSingleUnitScore(Vec3 factorPosition, int unitScore, float waitTime) {
    auto& popup = TakeFree(singleUnitScoreList, *popupSpace, [](const auto& popup) { return !popup->IsMoving(); });
    const auto total = std::int64_t(GameManager::I()->Score()) + unitScore;
    popup.ShowMove(factorPosition, unitScore, int(std::min<std::int64_t>(total, GameManager::ScoreUpperLimit)),
                   waitTime);
}

bool UIGameActive::ExistsMovingSingleUnitScore() const {
    return std::ranges::any_of(singleUnitScoreList, [](const auto& popup) { return popup->IsMoving(); });
}

void UIGameActive::ShowComboEvaluation(const ComboEvaluation& evaluation) {
    auto& popup = TakeFree(comboEvaluationList, *popupSpace, [](const auto& popup) { return popup->IsIdle(); });
    popup.Show(evaluation, COMBO_WAIT);
    comboEvaluationQueue.push_back(popup);
    if (!comboEvaluationRoutine.IsRunning()) comboEvaluationRoutine = StartRoutine(ComboEvaluationEgressRoutine());
}

// They leave one after the other, so that no two arrive at once.
Routine UIGameActive::ComboEvaluationEgressRoutine() {
    while (!comboEvaluationQueue.empty()) {
        const auto popup = comboEvaluationQueue.front();
        comboEvaluationQueue.pop_front();
        co_await Until([&] { return !popup->IsWait(); });
        popup->Egress();
        co_await Until([&] {
            return popup->IsIdle() ||
                   (!comboEvaluationQueue.empty() &&
                    popup->GetRestTime() < comboEvaluationQueue.front()->GetRestTime() - BETWEEN_ARRIVALS);
        });
    }
}

bool UIGameActive::IsUpdatingMissionProgressBar() const {
    return clearConditionProgress->IsUpdatingMissionProgressBar();
}

}
