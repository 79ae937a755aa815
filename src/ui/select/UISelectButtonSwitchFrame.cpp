#include "ui/select/UISelectButtonSwitchFrame.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

void UISelectButtonSwitchFrame::OnButtonClicked() {
    if (!nextButton) return;
    nextButton->SetButtonSelected(true);
    OnButtonSelected(nextButton->index);
    if (SoundManager::IsValid()) SoundManager::I()->PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

}
