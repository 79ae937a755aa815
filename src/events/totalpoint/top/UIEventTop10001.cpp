/*
 * Turns presses on the screen into names for the view model and puts up the texts, badge and
 * scenery it is given. A press goes through Tell, which drops it unless isEscapeEnabled is set;
 * the flag starts false, so the view model must switch it on before a key does anything.
 * Backgrounds gather in bgObjects under the screen's parent. While hidingUI runs, only the scenery
 * is meant to be seen, and the back key ends that instead of leaving.
 */
#include "events/totalpoint/top/UIEventTop10001.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "events/framework/scenes/EventTopViewModelBase.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/bar/CountBadge.h"
#include "tutorial/TutorialManager.h"
#include "ui/effect/UIFooterButton.h"

namespace Orbwell {

// The back key counts here from the start, and asks each time whether it does now.
void UIEventTop10001::Init() {
    if (const auto hub = OutGameUI::I()) CachedCanvas()->camera = hub->UiCamera();
    CommonUIManager::I()->AddEscapeUI(this);
}

void UIEventTop10001::OnDestroyAction() {
    // The check covers a teardown in which the manager has gone first.
    if (CommonUIManager::IsValid()) CommonUIManager::I()->RemoveEscapeUI(this);
}

// ---- What it shows

// The keys keep their colours: this also happens while the player watches.
void UIEventTop10001::SetInputEnabled(bool enabled) {
    // Both are switched, as the back key doesn't go through the canvas but asks isEscapeEnabled.
    CachedCanvasGroup()->blocksTouches = enabled;
    SetEscapeEnabled(enabled);
}

void UIEventTop10001::SetupExpire(bool isEnd) {
    OpendRoot->SetActive(!isEnd);
    FinishedRoot->SetActive(isEnd);
}

void UIEventTop10001::SetEndDate(const std::string& text) { eventLimitDataText->text = text; }

void UIEventTop10001::SetTotalPointText(const std::string& text) {
    // Both labels are filled whichever root is active, so this and SetupExpire can come in either
    // order.
    totalPointText->text = finishedTotalPointText->text = text;
}

void UIEventTop10001::SetBadgeCount(int count) {
    if (badge) badge->Show(count);
}

void UIEventTop10001::SetHideButtonEnable(bool enabled) { SetActiveCheck(hideUIButton, enabled); }
void UIEventTop10001::SetEventFinishCompleteIcon(bool active) { SetActiveCheck(eventFinishCompleteIcon, active); }

void UIEventTop10001::CreatePlayEffect() {
    if (footerButton->Object().IsActiveInHierarchy()) footerButton->PlayCreateEffect();
}

// ---- The scenery

void UIEventTop10001::SetBackGround(GameObject& background) {
    // The exchange empties bgObjects before the old ones are destroyed, so the new background gets
    // index 0. With keepsBackgrounds nothing is removed, and the third one given has index 2.
    if (!keepsBackgrounds)
        for (const auto& old : std::exchange(bgObjects, {})) Utility::DestroySceneObject(old, true);
    background.SetParent(Get3DRoot(), Keep::WorldPlacement);
    bgObjects.push_back(background);
}

// Null for an index outside the list, as before the first background is set.
Ref<GameObject> UIEventTop10001::GetBackgroundObject(int index) const {
    return HasIndex(bgObjects, index) ? bgObjects[std::size_t(index)] : nullptr;
}

void UIEventTop10001::SetBackGroundActive(int index, bool active) {
    SetActiveCheck(GetBackgroundObject(index), active);
}

// ---- Its keys

void UIEventTop10001::Tell(const std::string& click, std::uint32_t sound) {
    // A dropped press makes no sound either.
    if (!isEscapeEnabled) return;
    if (sound != SILENT) PlaySE(sound);
    if (listener) listener->OnClick(click);
}

void UIEventTop10001::OnClickPlay() { Tell("Play", SE_ID::TAP_FOOTER_MENU); }

// Without a function set, only the flag counts.
bool UIEventTop10001::AllowClickBack() const {
    return isEscapeEnabled && (!allowClickBackFunc || allowClickBackFunc());
}

// Where a lesson waits on the map, that is where the player goes.
void UIEventTop10001::OnClickBack() {
    if (AllowClickBack()) Tell(TutorialManager::I()->CheckEventTutorial() ? "BackMap" : "Back", SE_ID::TAP_CLOSE);
}

void UIEventTop10001::EscapeClose() {
    if (hidingUI.IsRunning()) LeaveHideUI();
    else OnClickBack();
}

// ---- Only the scenery, until the next touch or the back key

void UIEventTop10001::OnClickHideUIButton() {
    // A second press during the wait would otherwise restart it and send HideUI again.
    if (isEscapeEnabled && listener && !hidingUI.IsRunning()) RestartRoutine(hidingUI, HideUIUntilTouch());
}

Routine UIEventTop10001::HideUIUntilTouch() {
    Tell("HideUI", SE_ID::TAP_CLOSE);
    OnHideUI();
    co_await Until([] { return Input::I().IsPointerDown(); });
    LeaveHideUI();
}

// Reached by the touch and by the back key. Stopping the routine keeps a touch after the back key
// from sending ShowUI twice. ShowUI passes the same gate in Tell, so isEscapeEnabled must still be
// set for the view model to hear it.
void UIEventTop10001::LeaveHideUI() {
    Tell("ShowUI");
    hidingUI.Stop();
}

}
