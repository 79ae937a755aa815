/*
 * Shows either next or receiveOrClose, and gives the closing its own copy of the link, which
 * doesn't depend on the dialog's lifetime.
 */
#include "outgame/map/info/UICompletedMissionDirectionConfirmDialog.h"
#include "outgame/web/UrlUtil.h"

namespace Orbwell {

void UICompletedMissionDirectionConfirmDialog::SetIsLastDirection(bool isLast) {
    receiveOrClose->SetActive(isLast);
    next->SetActive(!isLast);
}

void UICompletedMissionDirectionConfirmDialog::OnClickReceiveAction() {
    if (!IsOpened()) return;
    PlayOpenSE();
    CloseDialog({}, [url = ActionUrl] { UrlUtil::DoUrlAction(url); });
}

}
