/*
 * Opens and closes a set of order buttons with a popping motion. SetOpen changes isOpen and starts
 * Animate anew; Animate locks the buttons, starts a Pop for each and, after opening, unlocks those
 * that can be paid for. Animate and Pop both read isOpen for their direction, so it must change
 * before they start.
 */
#include "ingame/fever/OrderFan.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr float SHORTEST_GAP = 0.01f, LONGEST_GAP = 0.08f;  // between two buttons that open
constexpr float FADE_SECONDS = 0.2f;

// As a button opens, with the seconds from each scale to the next. It closes the other way round.
constexpr std::array SCALES{0.7f, 1.1f, 0.9f, 1.05f, 1.f};
// One entry fewer than SCALES: step i leads from SCALES[i] to SCALES[i + 1].
constexpr std::array STEP_SECONDS{0.15f, 0.1f, 0.1f, 0.02f};

void OrderFan::Init(Action<MagicInstructManager::InstrcuType> onOrder) {
    for (const Order& order : orders) {
        order.cost->text = std::to_string(MagicInstructManager::CostLayer(order.type));
        order.button->onClick.Add([onOrder, type = order.type] { onOrder(type); });
        order.button->Object().SetActive(false);
    }
}

void OrderFan::SetOpen(bool open) {
    if (std::exchange(isOpen, open) == open) return;
    // Stops a half-done Animate along with its pops, or two would work on the same buttons.
    StopRoutines();
    animation = StartRoutine(Animate());
}

Routine OrderFan::Animate() {
    for (const Order& order : orders) order.button->isInteractable = false;
    Random random = Utility::NewRandom();
    RoutineHandle last;
    for (const Order& order : orders) {
        if (isOpen) co_await Seconds(random.Range(SHORTEST_GAP, LONGEST_GAP));
        last = StartRoutine(Pop(order.button->Object()));
    }
    // Pops take equally long, so the one started last also ends last.
    co_await last;
    // Asked once per opening: points gained while the fan is open don't unlock a button until it
    // opens again.
    for (const Order& order : orders)
        order.button->isInteractable = isOpen && MagicInstructManager::I()->CanRealese(order.type);
}

Routine OrderFan::Pop(Ref<GameObject> button) {
    if (isOpen) {
        PlaySE(SE_ID::BUBBLES_APPEAR);
        button->SetActive(true);
    }
    CanvasGroup& group = *button->GetComponent<CanvasGroup>();
    group.alpha = isOpen ? 0 : 1;
    button->Transform().scale = Vec3(isOpen ? SCALES.front() : SCALES.back());
    // Finds an interrupted motion by the id that is set below; it would otherwise go on scaling
    // the button.
    KillTweens(button);
    Sequence motion;
    motion.SetId(button);
    for (std::size_t i = 0; i < STEP_SECONDS.size(); ++i) {
        // Opening takes steps 0 to 3, to the scales 1.1, 0.9, 1.05 and 1. Closing takes 3 to 0, to
        // 1.05, 0.9, 1.1 and 0.7.
        const std::size_t step = isOpen ? i : STEP_SECONDS.size() - 1 - i;
        motion.Append(
            ScaleTo(button->Transform(), Vec3(SCALES[step + isOpen]), STEP_SECONDS[step]).SetEase(Ease::Linear));
    }
    motion.Insert(0, TweenField(group, group.alpha, isOpen ? 1.f : 0.f, FADE_SECONDS));
    co_await motion;
    button->SetActive(isOpen);
}

}
