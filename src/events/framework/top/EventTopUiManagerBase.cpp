/*
 * Holds the one layout that an event's top shows, and opens, closes and replaces it together with
 * header and footer. SetUp builds the first layout and leaves it hidden. ShowAllUI and HideAllUI
 * set showWithFade and go through Open and Close to OpenAction and CloseAction, which fade or
 * switch at once accordingly. ChangeUiLayoutAsync strings together exit, hiding, unloading,
 * loading and showing. Input, clicks and badges are passed on to the current layout and come to
 * nothing while there is none.
 */
#include "events/framework/top/EventTopUiManagerBase.h"
#include "core/resource/ResourceManager.h"
#include "data/GlobalDataManager.h"
#include "events/framework/top/EventTopDataBase.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/player/Badge.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/loading/UIShield.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

constexpr int DIALOG_ORDER = 60;  // above header and footer

// ---- Making the first layout

Routine EventTopUiManagerBase::SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) {
    UnsetAssets();
    eventTopResponse = std::move(response);
    eventTopResource = resource;
    // UnsetAssets clears the listeners only if there was a layout; this also drops those left by
    // anything else.
    UiEventNotificationCenter::I().RemoveAllEventListener();
    Prepare();
    co_await LoadUiLayout(PrepareLayoutData());
    co_await OnSetUp();
    // A missing layout is only logged here and the field stays null, whereas a failed change of
    // layout leaves for the map.
    if (!currentUiLayout) {
        LogError("[EventTop - UiManager] CurrentUiLayout is null.");
        co_return;
    }
    SetUpHeaderFooter();
    // The layout's SetUp starts its sounds without waiting for them, hence the loop that follows.
    co_await currentUiLayout->SetUp(eventTopResponse, eventTopResource);
    while (!currentUiLayout->IsLoadSeOver()) co_await NextFrame();
    currentUiLayout->Hide();
}

// If End has the value 1 in the kind's enum, an ended event gets 1 when the data name a path for
// it, else 0.
int EventTopUiManagerBase::PrepareLayoutData() {
    const bool isEnded = eventTopResponse && eventTopResponse->Event && eventTopResponse->Event->IsEnded;
    const int end = int(EventTopUiLayoutEnumType().ValueOf("End").value_or(0));
    return isEnded && eventTopResource && !eventTopResource->GetUiLayoutAssetPath(end).empty() ? end : 0;
}

Routine EventTopUiManagerBase::LoadUiLayout(int layoutIndex) {
    const std::string path = eventTopResource ? eventTopResource->GetUiLayoutAssetPath(layoutIndex) : "";
    // Leaves currentUiLayout as it was. Callers empty it first with UnsetAssets, so null
    // afterwards means that nothing could be loaded.
    if (path.empty()) co_return;
    currentUiLayout = (co_await EventUtilityBase::LoadModel<EventTopUiLayoutBase>(Object(), path)).value;
    if (currentUiLayout) currentUiLayout->SetUiLayoutEnumIndex(layoutIndex);
}

void EventTopUiManagerBase::UnsetAssets() {
    if (!currentUiLayout) return;
    // Must precede the destruction, because the listeners point at parts that die with the layout.
    currentUiLayout->Release();
    std::exchange(currentUiLayout, nullptr)->Object().DestroyNow();
    ResourceManager::UnloadUnusedAssets();
}

// Whatever still runs here belongs to the layout that goes.
void EventTopUiManagerBase::Release(bool showsHeaderFooter) {
    // Lets Close hide everything at once; a fade would be cut off by StopRoutines.
    showWithFade = false;
    Close();
    StopRoutines();
    OnRelease();
    // Comes after Close, which has just hidden both bars. ShowAllButton undoes the HideAllButton
    // of SetUpHeaderFooter.
    if (const auto hub = OutGameUI::I(); hub && showsHeaderFooter) {
        hub->Footer()->ShowAllButton();
        hub->Header()->Show();
        hub->Footer()->Show();
    }
    UnsetAssets();
    OnChangeUiLayoutAction.RemoveAll();
}

// ---- Showing

void EventTopUiManagerBase::ShowAllUI(bool fadeIn, Action<> onComplete) {
    // Unless the UI is closed, nothing is opened and the caller is answered at once.
    if (!IsClosed()) return onComplete();
    showWithFade = fadeIn;
    const auto hub = OutGameUI::I();
    // The shield is held while the UI opens and given back with the completion. Without a hub an
    // empty guard takes its place.
    Open(GivingBack(hub ? hub->Shield()->Hold() : Guard(), std::move(onComplete)));
}

void EventTopUiManagerBase::HideAllUI(bool fadeOut, Action<> onComplete) {
    if (!IsOpened()) return onComplete();
    showWithFade = fadeOut;
    const auto hub = OutGameUI::I();
    Close(GivingBack(hub ? hub->Shield()->Hold() : Guard(), std::move(onComplete)));
}

void EventTopUiManagerBase::OpenAction(Action<> onComplete) {
    UpdateHeaderFooter(ShouldShowHeaderFooterOnOpen());
    // Shown before the fade, which would otherwise have nothing to reveal.
    if (currentUiLayout) currentUiLayout->Show();
    if (showWithFade) return FadeIn(std::move(onComplete));
    // An earlier fade out may have left the group transparent.
    SetGroupAlpha(1);
    onComplete();
}

void EventTopUiManagerBase::CloseAction(Action<> onComplete) {
    UpdateHeaderFooter(false);
    // The layout is switched off only after the fade, so that it stays visible while it fades.
    const Action<> hide = {this, [this, onComplete] {
                               if (currentUiLayout) currentUiLayout->Hide();
                               onComplete();
                           }};
    showWithFade ? FadeOut(hide) : hide();
}

// ---- Header and footer

bool EventTopUiManagerBase::IsShowFooter() const { return !eventTopResource || !eventTopResource->IsTeamEvent; }

void EventTopUiManagerBase::SetUpHeaderFooter() {
    const auto hub = OutGameUI::I();
    if (!hub) return;
    // The player's badges take over the answer's counts before the header refreshes its own.
    if (eventTopResponse->Badge) Badges() = *eventTopResponse->Badge;
    hub->Header()->UpdateMenuBadge();
    hub->Footer()->HideAllButton();
}

void EventTopUiManagerBase::UpdateHeaderFooter(bool show) {
    const auto hub = OutGameUI::I();
    if (!hub) return;
    const auto update = [this](SlidingBar& bar, bool isWanted) {
        // A bar that already stands as wanted is left alone, so it doesn't slide again.
        if (bar.IsShow() == isWanted) return;
        if (showWithFade) isWanted ? bar.Show() : bar.Hide();
        else isWanted ? bar.ShowImmediate() : bar.HideImmediate();
    };
    update(*hub->Header(), show && IsShowHeader());
    // In a team event IsShowFooter is false by default, so opening the UI shows no footer and
    // hides one that is there.
    update(*hub->Footer(), show && IsShowFooter());
}

// ---- Another layout

int EventTopUiManagerBase::GetLayoutState() const {
    return currentUiLayout ? currentUiLayout->GetUiLayoutEnumIndex() : -1;
}

void EventTopUiManagerBase::ChangeUiLayout(int layoutIndex, bool withFade, Action<> onComplete) {
    // A call during a running change is dropped, together with its onComplete.
    if (!changeUiLayoutRoutine.IsRunning())
        RestartRoutine(changeUiLayoutRoutine, ChangeUiLayoutAsync(layoutIndex, withFade, std::move(onComplete)));
}

Routine EventTopUiManagerBase::ChangeUiLayoutAsync(int layoutIndex, bool withFade, Action<> onComplete) {
    // Without a path the present layout stays, and only the completion is called.
    if (eventTopResource && !eventTopResource->GetUiLayoutAssetPath(layoutIndex).empty()) {
        co_await PlayExitDirection();
        // Needed again, since PlayExitDirection turns input back on when it ends.
        SetInputEnabled(false);
        co_await Ask<>([&](auto hidden) { HideAllUI(withFade, hidden); });
        UnsetAssets();
        co_await NextFrame();

        co_await LoadUiLayout(layoutIndex);
        // The top is left for the map, and onComplete isn't called.
        if (!currentUiLayout) {
            LogError("[EventTop - UiManager] CurrentUiLayout is null.");
            co_return EventTopManagerBase::LeaveForMap();
        }
        co_await currentUiLayout->SetUp(eventTopResponse, eventTopResource);
        // Listeners find the new layout set up, but before ShowAllUI and its opening direction.
        OnChangeUiLayoutAction();
        co_await Ask<>([&](auto shown) { ShowAllUI(withFade, shown); });
        // The flag lives in the layout, and a new one starts with input disabled.
        SetInputEnabled(true);
        co_await PlayOpenDirection();
    }
    changeUiLayoutRoutine = {};  // whoever is called may want the next one
    onComplete();
}

// ---- What is passed on

Routine EventTopUiManagerBase::PlayOpenDirection() {
    if (!currentUiLayout) co_return;
    SetInputEnabled(false);
    co_await currentUiLayout->PlayOpenDirection();
    // Input is on afterwards, even if it was off before the call.
    SetInputEnabled(true);
}

Routine EventTopUiManagerBase::PlayExitDirection() {
    if (!currentUiLayout) co_return;
    SetInputEnabled(false);
    co_await currentUiLayout->PlayExitDirection();
    SetInputEnabled(true);
}

void EventTopUiManagerBase::PlayGameStartAnimation(Action<> onComplete) {
    if (currentUiLayout) currentUiLayout->PlayGameStartAnimation(std::move(onComplete));
    else onComplete();
}

bool EventTopUiManagerBase::IsInputEnabled() const { return currentUiLayout && currentUiLayout->InputEnable(); }

void EventTopUiManagerBase::SetInputEnabled(bool enabled) {
    if (currentUiLayout) currentUiLayout->SetInputEnabled(enabled);
}

void EventTopUiManagerBase::UpdateMissionBadge(int count) {
    if (currentUiLayout) currentUiLayout->UpdateMissionBadge(count);
}

void EventTopUiManagerBase::OnUpdateCharacter() {
    if (currentUiLayout) currentUiLayout->OnUpdateCharacter();
}

void EventTopUiManagerBase::ClickUI(const std::string& key, const UiEventNotification& notification) {
    if (currentUiLayout) currentUiLayout->ClickUI(key, notification);
}

void EventTopUiManagerBase::EscapeClose() {
    if (currentUiLayout) currentUiLayout->EscapeClose();
}

// ---- Dialogs

Ref<RectTransform> EventTopUiManagerBase::EventTopDialogRoot() const {
    return currentUiLayout ? currentUiLayout->EventTopDialogRoot() : nullptr;
}

GameObject& EventTopUiManagerBase::DialogParent() const {
    const auto root = EventTopDialogRoot();
    // A layout without a dialog root, or no layout, puts dialogs under the manager itself.
    return root ? root->Object() : Object();
}

void EventTopUiManagerBase::Adopt(UI_Base& dialog) const {
    Canvas& canvas = *dialog.CachedCanvas();
    canvas.overrideSorting = true;
    // Only ever raises the order: 10 becomes 60, while 75 stays.
    canvas.sortingOrder = std::max(canvas.sortingOrder, DIALOG_ORDER);
}

static Action<> Destroying(GameObject& object, Action<> onClosed) {
    return [object = Ref(object), onClosed = std::move(onClosed)] {
        // The dialog may already have gone along with its parent, so it is tested first; onClosed
        // is called in either case.
        if (object) object->Destroy();
        onClosed();
    };
}

bool EventTopUiManagerBase::OpenOnce(DialogBase& dialog, Action<> onClosed) {
    // The dialog's object is destroyed when it closes, so it must not be kept for a second
    // opening.
    return dialog.OpenDialog(true, {}, Destroying(dialog.Object(), std::move(onClosed)));
}

bool EventTopUiManagerBase::OpenOnce(ListDialogMotion& dialog, Action<> onClosed) {
    return dialog.OpenDialogPopUp(true, {}, Destroying(dialog.Object(), std::move(onClosed)));
}

}
