#include "ingame/player/InputManager.h"
#include "core/Constant.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics2D.h"
#include "engine/ui/EventSystem.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"

namespace Orbwell {

constexpr float BOTTOM_STRIP = 80;  // in units of the design; there every touch is a plain one

void InputManager::Reset() {
    if (const auto pad = std::exchange(touchedPad, nullptr)) pad->ResetTouch();
    isFromAfar = false;
}

Vec2 InputManager::OnField(Vec2 screen) const {
    const auto camera = GameManager::I()->MainCamera();
    return camera ? Vec2(camera->ScreenToWorld({screen, 0})) : screen;
}

void InputManager::OnFrame() {
    if (std::ranges::any_of(blockers, [](const auto& blocks) { return blocks(); })) return Reset();
    if (!GameManager::I()->IsShootable()) return;
    const Input& input = Input::I();
    const Vec2 screen = input.PointerPosition();
    if (touchedPad) Track(screen, OnField(screen));
    else if (input.IsPointerDown() && !EventSystem::I().IsOverUi()) Begin(screen, OnField(screen));
}

static float DesignHeight(Vec2 screen) { return screen.y * Constant::SCREEN_SIZE_BASE.y / Device::I().screenSize.y; }

void InputManager::Begin(Vec2 screen, Vec2 place) {
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    bool isTaken = false;
    for (const auto& collider : Physics2D::I().OverlapPoint(place)) {
        const std::string& tag = collider->Object().tag;
        if (tag == Constant::TAG_NAME_TOUCH_BENCH && PlayerManager::I()->ChangeNextChara()) return;
        isTaken |= tag == Constant::TAG_NAME_TOUCH_PLAYER;
    }
    if (!pad || !pad->IsTouchable()) return;
    isFromAfar = !isTaken && DesignHeight(screen) > BOTTOM_STRIP;
    if (!isTaken && !isFromAfar) return;
    touchedPad = pad;
    pad->StartTouch();
}

void InputManager::Track(Vec2 screen, Vec2 place) {
    if (isFromAfar && DesignHeight(screen) > BOTTOM_STRIP)
        place = 2.f * Vec2(touchedPad->Object().Transform().WorldPosition()) - place;
    if (!touchedPad->Drag(place)) return Reset();
    if (Input::I().IsPointerHeld()) return;
    const auto pad = std::exchange(touchedPad, nullptr);
    isFromAfar = false;
    pad->EndTouch(place);
}

}
