/*
 * Clears the tower's screen of its keys and the header, and brings them back at the tap of a key
 * that shows only meanwhile.
 */
#include "events/totalpoint/edition10009/UIEventTop10009.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"

namespace Orbwell {

// What hasn't been there doesn't come back.
void UIEventTop10009::OnClickHideUIButton() {
    if (!HasEscapeClose()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Must be filled before ShowKeys, which switches just these parts both ways.
    hidden = hideGroup;
    std::erase_if(hidden, [](const auto& part) { return !part->IsActive(); });
    ShowKeys(false);
}

void UIEventTop10009::OnClickShowUIButton() { ShowKeys(true); }

void UIEventTop10009::ShowKeys(bool areShown) {
    Utility::SetActiveAllSceneObject(hidden, areShown);
    showButton->SetActive(!areShown);
    const auto header = OutGameUI::I()->Header();
    areShown ? header->Show() : header->Hide();
}

}
