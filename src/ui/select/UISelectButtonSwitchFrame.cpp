/*
 * A tap selects the next button and reports that one's index, so the group unselects this one.
 */
#include "ui/select/UISelectButtonSwitchFrame.h"
#include "core/sound/PlaySE.h"

namespace Orbwell {

void UISelectButtonSwitchFrame::OnButtonClicked() {
    if (!nextButton) return;
    nextButton->SetButtonSelected(true);
    OnButtonSelected(nextButton->index);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

}
