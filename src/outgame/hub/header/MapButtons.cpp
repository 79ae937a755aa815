/*
 * Hands one flag to the header's entrances for the map; true permits the clearance, treasure and
 * switch buttons without forcing them, as their setters add conditions.
 */
#include "outgame/hub/header/MapButtons.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"

namespace Orbwell {

void ShowMapButtons(bool shown) {
    UIGlobalHeader& header = *OutGameUI::I()->Header();
    if (shown) header.ShowClearStar();
    else header.HideClearStar();
    header.ShowSwitchAttractionBtn(shown);
    header.SetActiveMissionButton(shown);
    header.SetActiveClearanceButton(shown);
    header.showTreasureBtn(shown);
}

}
