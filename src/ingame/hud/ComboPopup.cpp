/*
 * Carries a new combo value from the field to the counter. Show places the popup and starts its
 * wait, Egress sends it off, and on arrival it reports the combo, extends the combo's time and
 * goes idle for its next use. Whoever calls Egress should first see IsWait turn false.
 */
#include "ingame/hud/ComboPopup.h"
#include "core/time/Time.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"

namespace Orbwell {

constexpr float FARTHEST = 200;
constexpr float FLIGHT_SECONDS = 0.5f;
constexpr float ABOVE_COUNTER = 0.5f;
constexpr float END_SCALE = 0.2f;
constexpr int COMBOS_A_BAND = 5;
constexpr const char* PRAISE[] = {"", "不错!", "很棒!", "厉害!", "超赞!", "完美!"};

void ComboPopup::Show(const ComboEvaluation& evaluation, float waitTime) {
    shown = evaluation;
    isIdle = false;
    isWait = true;
    restTime = FLIGHT_SECONDS;

    // Five combos make a band, and the last one has no upper end: 4 gives 0 and no praise, 7 gives
    // 1, 25 and more give 5.
    const auto band = std::min<std::size_t>(evaluation.combo / COMBOS_A_BAND, std::size(PRAISE) - 1);
    const bool praises = evaluation.isEvaluationShown && band > 0;
    countText->text = fmt::format("{}连击", evaluation.combo);
    praiseText->text = praises ? PRAISE[band] : evaluation.isQuick ? "快速奖励" : "";
    Object().SetActive(true);

    Engine::Transform& transform = Object().Transform();
    transform.SetWorldPosition(evaluation.position);
    const Vec3 place = transform.LocalPosition();
    transform.SetLocalPosition({std::clamp(place.x, -FARTHEST, FARTHEST), place.y, 0});
    PunchScale(transform, Vec3(praises ? 1 : 0.5f), 0.4f, 1).SetId(Ref<ComboPopup>(this));
    StartRoutine(Wait(waitTime));
}

Routine ComboPopup::Wait(float seconds) {
    co_await Seconds(seconds);
    isWait = false;
}

Routine ComboPopup::EgressAnimation() {
    KillTweens(Ref<ComboPopup>(this), true);
    Engine::Transform& transform = Object().Transform();
    const Vec3 target = UIManager::PositionOf(UIManager::I()->comboAnchor) + Vec3(0, ABOVE_COUNTER, 0);
    MoveTo(transform, target, restTime).SetId(Ref<ComboPopup>(this));
    ScaleTo(transform, Vec3(END_SCALE), restTime).SetId(Ref<ComboPopup>(this));
    // Counted down by hand beside the tweens, so that GetRestTime can tell how far the flight is.
    for (; restTime > 0; restTime -= Time::DeltaTime()) co_await NextFrame();
    UIManager::I()->SetCombo(shown.combo, shown.comboSerialNumber);
    RepairCombo();
    // Comes last, since the popup may be shown again once idle, and Show overwrites the values
    // used above.
    Idle();
}

void ComboPopup::RepairCombo() const {
    GameManager& game = *GameManager::I();
    if (game.CurrentCombo() <= 0) return;
    float seconds = game.RepairComboExpireTime;
    const auto& bonus = game.RepairComboExpireTimeChainBonus;
    // With a threshold of 5 and three bonuses, a chain of 5 earns the first, 7 the third, and 10
    // still the third.
    const int beyond = shown.connectCount - game.RepairComboExpireTimeChainBonusThreshold;
    if (beyond >= 0 && !bonus.empty()) seconds += bonus[std::min<std::size_t>(beyond, bonus.size() - 1)];
    if (shown.isQuick) seconds += game.RepairComboExpireTimeQuickBonus;
    if (game.CurrentComboExpireTime() <= 0) seconds += game.StartComboExpireTime;
    game.ExtendComboExpireTime(seconds);
}

void ComboPopup::Idle() {
    KillTweens(Ref<ComboPopup>(this), true);
    Object().Transform().scale = Vec3(1);
    isIdle = true;
    Object().SetActive(false);
}

}
