/*
 * Opens a portal in one routine: it closes an earlier one, hides the hub's view, asks the server,
 * loads the portal's look, then sets up and opens the dialog. A failure at any of the loading
 * steps ends the routine, which drops its hold on the hidden view.
 */
#include "assets/AssetBundleLoader.h"
#include "model/banner/MiniBanner.h"
#include "model/banner/PortalTop.h"
#include "net/call/WaitForApi.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/portal/PortalSettings.h"
#include "outgame/portal/UIPortalDialog.h"
#include "ui/loading/Waiting.h"

// How the hub opens a portal.
namespace Orbwell {

void UIOutGameDialog::OpenPortalDialog(int portalId) {
    // Calls made while a portal is still being opened are dropped, even for another portal.
    if (!portalOpening.IsRunning()) portalOpening = StartRoutine(OpenPortalAsync(portalId));
}

void UIOutGameDialog::ClosePortalDialog() {
    const auto portal = Find<UIPortalDialog>();
    if (portal && !portal->IsState(UIState::Closing)) portal->CloseDialog();
}

bool UIOutGameDialog::IsOpenPortalDialog() const {
    const auto portal = Find<UIPortalDialog>();
    // A portal that is still closing counts as open, so OpenPortalAsync waits until its motion is
    // over.
    return portal && !portal->IsClosed();
}

// The view comes back as the portal begins to close, so that a link that it has led to finds it whole.
Routine UIOutGameDialog::OpenPortalAsync(int portalId) {
    ClosePortalDialog();
    while (IsOpenPortalDialog()) co_await NextFrame();
    Release<UIPortalDialog>();  // one that never opened
    // Shared with the action for closing below, which is still needed after this routine has
    // ended.
    const auto view = std::make_shared<Guard>(OutGameView{.mapButtons = true, .slidesBack = false}.Hide());

    Net::PortalTopApi api;
    api.Param.PortalId = portalId;
    const auto top = co_await WaitForApi(api, &Waiting::Shielded);
    // The request may fail, or succeed without a portal in the answer.
    if (!top || !top.value.Portal) co_return;
    const auto settings = co_await AssetBundleLoader::I()->LoadSync<PortalSettings>(top.value.Portal->AssetName);
    if (!settings.value) co_return;
    const auto portal = co_await Brought<UIPortalDialog>("portal");
    if (!portal) co_return;

    // Comes after the last step that can fail, so the badge stays if the portal can't be opened.
    OutGameUI::I()->MiniBanner()->HideBadgeOfPortal(portalId);
    portal.value->SetUp(top.value, *settings.value);
    portal.value->SetOnCloseStart([view] { view->GiveBack(); });
    co_await Ask<>([&](auto opened) {
        // The routine lasts until the dialog reports that it is open, and until then
        // OpenPortalDialog starts no other.
        portal.value->OpenDialog(true, {}, {this, &UIOutGameDialog::Release<UIPortalDialog>}, opened);
    });
}

}
