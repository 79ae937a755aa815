/*
 * Turns touches into swaps at the bench and shots from the launch pad. Each frame either begins a
 * touch or follows the one in progress, and the touched pad tells which. A touch on the player
 * pulls the pomm directly, while one elsewhere in the field aims in a second mode that mirrors the
 * finger through the pad. Letting go ends in EndTouch with the last place; Reset gives up the
 * touch.
 */
#include "ingame/player/InputManager.h"
#include "core/Constant.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics2D.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "ingame/field/FieldManager.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/player/BenchChara.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/LaunchSite.h"
#include "ingame/player/PlayerManager.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

// In units of the design, from its bottom left.
constexpr float TouchPosYRange = 80;                    // below it every touch is a plain one
constexpr Rect BESIDE_THE_BENCH{{134, 0}, {186, 136}};  // a finger that has missed the bench takes no aim

void InputManager::Reset() {
    // The pad is forgotten before it is told, so a call that comes back here finds no touch in
    // progress.
    if (const auto pad = std::exchange(touchedPad, nullptr)) pad->ResetTouch();
    isNewAttackMode = false;
}

Vec2 InputManager::OnField(Vec2 screen) const { return GameManager::I()->UICamera()->ScreenToWorld({screen, 0}); }

// The sling stands in the middle of the design, whatever the screen shows besides.
static Vec2 InDesign(Vec2 place) {
    const Vec2 foot = FieldManager::I()->SpaceTrans().WorldPosition();
    // The horizontal origin follows the sling, the vertical one is measured from the middle of the
    // world. A place right on this corner comes out as (0, 0).
    const Vec2 corner(foot.x - Constant::SCREEN_SIZE_BASE.x / Canvas::UNITS / 2,
                      -Constant::SCREEN_SIZE_BASE.y / Canvas::UNITS / 2);
    return (place - corner) * Canvas::UNITS;
}

// The bench may stand on either side of the sling.
static bool IsBesideTheBench(Vec2 design) {
    const bool isRight = PlayerManager::I()->Site()->Bench()->Object().Transform().position.x > 0;
    // The area is laid out for a bench on the left. For one on the right, x is counted from the
    // other edge instead.
    return BESIDE_THE_BENCH.Contains({isRight ? Constant::SCREEN_SIZE_BASE.x - design.x : design.x, design.y});
}

// A lesson may want the player to do one thing only.
static bool IsLockedByTutorial(bool (TutorialManager::*isLocked)() const) {
    const auto tutorials = TutorialManager::I();
    return tutorials && ((*tutorials).*isLocked)();
}

bool InputManager::IsBlocked() const {
    const auto common = CommonUIManager::I();
    return GameManager::I()->IsTimeOver() || MissionManager::I()->ProgressRecorder().HasRequestError() ||
           (common && common->IsOpenNetworkErrorDialog()) ||
           std::ranges::any_of(blockers, [](const auto& blocks) { return blocks(); });
}

void InputManager::OnFrame() {
    // Holds for one frame after a finger was lost, in which a press does not begin a new touch. It
    // is taken before the early returns so that it cannot linger.
    const bool isDisturbance = std::exchange(hasLostFinger, false);
    if (!GameManager::I()->IsShootable()) return;
    // A block drops the touch in progress, while a moment that is merely not shootable leaves it
    // as it is.
    if (IsBlocked()) return Reset();
    const Input& input = Input::I();
    // Only the pad is let go. A new touch may still begin below, because the bench has a lock of
    // its own.
    if (IsLockedByTutorial(&TutorialManager::IsTutorialLockingLaunchPad)) Reset();
    if (touchedPad) Track(OnField(input.PointerPosition()));
    else if (input.IsPointerDown() && !isDisturbance && !EventSystem::I().IsOverUi(input.touches.front().id))
        Begin(OnField(input.PointerPosition()));
}

void InputManager::Begin(Vec2 place) {
    PlayerManager& players = *PlayerManager::I();
    const auto pad = players.GetCurrentLaunchPad();
    bool isClickPlayer = false;
    for (const auto& collider : Physics2D::I().OverlapPoint(place)) {
        const std::string& tag = collider->Object().tag;
        // This gives up the whole touch, even if the player was found among the earlier colliders.
        if (tag == Constant::TAG_NAME_WALL || tag == Constant::TAG_NAME_CEIL) return;  // beside the field
        // ChangeNextChara stands last because asking it makes the swap, which must not happen
        // while the bench is locked. If it refuses, the search goes on.
        if (tag == Constant::TAG_NAME_TOUCH_BENCH &&
            !IsLockedByTutorial(&TutorialManager::IsTutorialLockingBenchChara) && players.ChangeNextChara())
            return players.Site()->Bench()->PlayChangeIconAnimation();
        // Gathered with or, so that a later collider does not undo an earlier hit on the player.
        isClickPlayer |= tag == Constant::TAG_NAME_TOUCH_PLAYER && pad->IsTouchable();
    }
    // Asked after the loop, so that a lesson can lock the pad and still let the bench be tapped.
    if (IsLockedByTutorial(&TutorialManager::IsTutorialLockingLaunchPad)) return;
    const Vec2 design = InDesign(place);
    // Aiming from afar needs a pomm on the pad, and a touch on the player takes precedence over
    // it.
    isNewAttackMode =
        !isClickPlayer && pad->RidingBubbleChara() && design.y > TouchPosYRange && !IsBesideTheBench(design);
    if (!isClickPlayer && !isNewAttackMode) return;
    touchedPad = pad;
    pad->StartTouch();
}

void InputManager::Track(Vec2 place) {
    // Mirrors the finger through the pad: with the pad at (0, -3), a finger at (1, 1) counts as a
    // pull to (-1, -7). Below the line the place is taken as it is.
    if (isNewAttackMode && InDesign(place).y > TouchPosYRange)
        place = 2.f * Vec2(touchedPad->Object().Transform().WorldPosition()) - place;
    // With DragNewModeOpen off, the second mode skips the drag until the finger is lifted. A drag
    // that the pad refuses ends the touch.
    if ((DragNewModeOpen || !isNewAttackMode) && !touchedPad->Drag(place)) return Reset();
    if (Input::I().IsPointerHeld()) return;
    // A lost finger is not a lifted one: the touch is dropped without EndTouch, and the next frame
    // is warned.
    hasLostFinger = Input::I().IsPointerLost();
    if (hasLostFinger) return Reset();
    isNewAttackMode = false;
    // The pad is cleared before EndTouch runs, so the touch is already over for whatever that call
    // sets off.
    std::exchange(touchedPad, nullptr)->EndTouch(place);
}

}
