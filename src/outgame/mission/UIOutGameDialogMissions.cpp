/*
 * Runs a visit to the missions as one routine: it hides the hub's view, asks for the list, brings
 * the dialog and waits until it is closed. Then it destroys the dialog, restores the view and
 * follows the link the dialog may have left. The routine's handle lets one visit run at a time.
 * The functions at the end find the dialog anew at each call, so they also work when there is
 * none.
 */
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Text.h"
#include "model/mission/GameMission.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/mission/MissionDialog.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/web/UrlUtil.h"
#include "ui/loading/Waiting.h"

// How the hub opens the missions, and what others ask about them.
namespace Orbwell {

// A player who has come from the preparation of a stage goes back there with the missions' own key.
static Guard HideWayBackFromStage() {
    const auto map = OutGameUI::ShownMap();
    const Ref<UIMapStageSelect> preparation = map ? map->MapStageSelect() : nullptr;
    // Without a preparation to return to, the guard is empty and restores nothing.
    if (!preparation) return {};
    preparation->HideBackButton();
    return Guard({preparation.Get(), &UIMapStageSelect::ShowBackButton});
}

void UIOutGameDialog::OpenMissionDialog(bool isFromMissionButton, UIMissionType type, int eventId,
                                        Action<int> updateMissionBadgeAction) {
    // A request during a running visit is dropped, along with its tab, event and badge callback.
    if (missions.IsRunning()) return;
    missions = StartRoutine(ShowMissions(isFromMissionButton, type, eventId, std::move(updateMissionBadgeAction)));
}

void UIOutGameDialog::OpenMissionTab(std::string_view wanted) {
    // Upper and lower case don't matter: "daily" opens Daily. A name that matches no member opens
    // nothing.
    for (const auto& [name, value] : InfoOf(UIMissionType()).members)
        if (ToLower(name) == ToLower(wanted)) OpenMissionDialog(false, UIMissionType(value));
}

void UIOutGameDialog::OpenMissionDialogForEvent(int eventId, Action<int> updateMissionBadgeAction) {
    OpenMissionDialog(false, UIMissionType::Event, eventId, std::move(updateMissionBadgeAction));
}

Routine UIOutGameDialog::ShowMissions(bool isFromMissionButton, UIMissionType type, int eventId,
                                      Action<int> updateMissionBadgeAction) {
    // Both guards are locals, so the early returns below also bring back the view and the back
    // button.
    Guard view = OutGameView{.mapButtons = true}.Hide();
    Guard wayBack = isFromMissionButton ? Guard() : HideWayBackFromStage();
    const auto header = OutGameUI::I()->Header();
    header->UpdateMissionCheckTime();

    Net::GameMissionListApi api;
    const auto list = co_await WaitForApi(api, &Waiting::Shielded);
    if (!list) co_return;
    const auto made = co_await Brought<MissionDialog>("missions");
    if (!made) co_return;
    const Ref<MissionDialog> dialog = made.value;
    dialog->SetUpdateMissionBadgeAction(std::move(updateMissionBadgeAction));
    Data().onChangeMissionBadge.Add(dialog.Get(), &MissionDialog::DoUpdateMissionBadgeAction);
    // The closing callback is set before the dialog opens, and the routine goes on only once it is
    // called.
    co_await Ask<>([&](auto closed) {
        dialog->SetOnClosedOpenAction(closed);
        dialog->OpenRequest(list.value, type, eventId, isFromMissionButton);
    });

    // LeadsTo returns a reference into the dialog, so the link is copied before the dialog is
    // destroyed.
    const std::string link = dialog->LeadsTo();
    dialog->Object().Destroy();
    view.GiveBack();
    wayBack.GiveBack();
    header->UpdateMissionBadge();
    // This routine is still running here, and OpenMissionDialog would refuse the link's request if
    // the handle still said so.
    missions = {};  // a link may lead to another tab of them
    if (!link.empty() && UrlUtil::DoUrlAction(link)) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// ---- While they are open

void UIOutGameDialog::UpdateMissionDialogMissions(const Net::List<Net::Mission>& changed) {
    const auto dialog = Find<MissionDialog>();
    // An empty list leaves the open dialog untouched.
    if (dialog && !changed.empty()) dialog->UpdateMissions(changed);
}

bool UIOutGameDialog::IsItemGetDialogOpened() const {
    // The first check also makes sure that Find has a dialog to return.
    return IsOpenedMissionDialog() && Find<MissionDialog>()->IsItemGetDialogOpened();
}

bool UIOutGameDialog::IsOpenedMissionDialog() const {
    const auto dialog = Find<MissionDialog>();
    return dialog && dialog->IsOpened();
}

bool UIOutGameDialog::IsClosedMissionDialog() const {
    const auto dialog = Find<MissionDialog>();
    // A dialog that doesn't exist counts as closed.
    return !dialog || dialog->IsClosed();
}

}
