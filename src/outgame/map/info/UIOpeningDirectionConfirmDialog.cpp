/*
 * Raises the footer by the screen's bottom safe inset, and lets a press close the dialog only
 * while it is open.
 */
#include "outgame/map/info/UIOpeningDirectionConfirmDialog.h"
#include "core/sound/SE_ID.h"
#include "core/util/Utility.h"

namespace Orbwell {

void UIOpeningDirectionConfirmDialog::OnInit() { footerRoot->position.y += Utility::SafeArea().bottom; }

void UIOpeningDirectionConfirmDialog::OnClickAction() {
    if (!IsOpened()) return;
    PlayOpenSE(SE_ID::APPEAR_MENU_WINDOW);
    CloseDialog();
}

}
