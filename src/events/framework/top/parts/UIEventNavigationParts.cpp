/*
 * Turns taps into calls elsewhere: help and back are dispatched to the event top's scene, while
 * hiding runs a routine on the screen that hides the UI, waits for a touch and shows it again.
 */
#include "events/framework/top/parts/UIEventNavigationParts.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "engine/device/Input.h"
#include "events/framework/top/EventTopUiManagerBase.h"

namespace Orbwell {

void UIEventHelpParts::OnClick(const UiEventNotification&) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SceneManager::I()->Dispatch(SceneType::EventTop, "OpenHelp");
}

void UIEventBackToMapParts::OnClick(const UiEventNotification&) {
    PlaySE(SE_ID::TAP_CLOSE);
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map);
}

static Routine ShowAgainOnTouch(Ref<EventTopUiManagerBase> screen) {
    // Each step waits for the one before, so a tap that begins and ends during the fade doesn't
    // bring the UI back.
    co_await Ask<>([&](auto hidden) { screen->HideAllUI(true, hidden); });
    co_await Until([] { return Input::I().IsPointerDown(); });
    co_await Ask<>([&](auto shown) { screen->ShowAllUI(true, shown); });
}

// The screen waits: this part is asleep meanwhile.
void UIEventHideUiParts::OnClick(const UiEventNotification& notification) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // A second routine would wait for the same touch and show everything twice.
    if (waiToTap.IsRunning()) return LogError("[UiParts - HideUi] All UI has been hidden.");
    if (notification.sender) waiToTap = notification.sender->StartRoutine(ShowAgainOnTouch(notification.sender));
}

}
