/*
 * Shows and hides an optional button and lets a routine wait for its click. Showing it clears the
 * click flag and registers this part for the back key; hiding or clicking takes it off again, and
 * WaitOkButtonClick waits on the flag.
 */
#include "events/framework/result/UIWithOkKey.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"

namespace Orbwell {

void UIWithOkKey::Init() {
    SetState(UIState::Opened);
    Active(true);
    HideOkButton();
}

void UIWithOkKey::ShowOkButton() {
    if (!okButton) return;
    isOkButtonClicked = false;
    okButton->Object().SetActive(true);
    okButton->Object().Transform().scale = Vec3(1);
    if (const auto common = CommonUIManager::I()) common->AddEscapeUI(this);
}

void UIWithOkKey::HideOkButton() {
    if (!okButton) return;
    Vanish(okButton->Object().Transform());
    okButton->Object().SetActive(false);
    if (const auto common = CommonUIManager::I()) common->RemoveEscapeUI(this);
}

void UIWithOkKey::OnClickOkButton() {
    // The exchange comes last, so a click on a missing or hidden button leaves the flag alone. A
    // second click finds it true and returns, so the sound plays once per showing.
    if (!okButton || !okButton->Object().IsActive() || std::exchange(isOkButtonClicked, true)) return;
    if (const auto common = CommonUIManager::I()) common->RemoveEscapeUI(this);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

Routine UIWithOkKey::WaitOkButtonClick() {
    if (okButton) co_await Until([this] { return isOkButtonClicked; });
}

Routine UIWithOkKey::AskForOk(float afterSeconds) {
    co_await Seconds(afterSeconds);
    ShowOkButton();
    co_await WaitOkButtonClick();
}

void UIWithOkKey::Vanish(Transform& part) {
    KillTweens(RefBase(&part));
    part.scale = Vec3(0);
}

}
