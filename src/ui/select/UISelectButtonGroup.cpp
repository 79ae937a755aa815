/*
 * Numbers the buttons, listens to them and unselects the old one when another is chosen, by a tap
 * or from code.
 */
#include "ui/select/UISelectButtonGroup.h"
#include "ui/select/UISelectButtonBase.h"

namespace Orbwell {

void UISelectButtonGroup::SetUp(int selectedIndex) {
    // With three buttons, both -1 and 3 fall back to 0.
    currentSelectIndex = selectedIndex >= 0 && selectedIndex < int(GroupButtons.size()) ? selectedIndex : 0;
    for (int i = 0; i < int(GroupButtons.size()); ++i) {
        UISelectButtonBase& button = *GroupButtons[i];
        button.Init(i);
        button.OnButtonSelected.Remove(this, &UISelectButtonGroup::OnSelected);
        button.OnButtonSelected.Add(this, &UISelectButtonGroup::OnSelected);
        button.SetButtonSelected(i == currentSelectIndex);
    }
    SetInteractable(interactable);
}

void UISelectButtonGroup::UpdateGroup(int index) {
    if (index == currentSelectIndex) return;
    // An index out of range throws here, before currentSelectIndex has changed.
    GroupButtons.at(index)->SetButtonSelected(true);
    GroupButtons.at(std::exchange(currentSelectIndex, index))->SetButtonSelected(false);
}

// The button has selected itself already.
void UISelectButtonGroup::OnSelected(int index) {
    if (index == currentSelectIndex) return;
    // If 0 is selected and 2 is tapped, the exchange stores 2 and returns 0, the button to
    // unselect. Listeners then read the new index.
    GroupButtons.at(std::exchange(currentSelectIndex, index))->SetButtonSelected(false);
    OnSelectChanged();
}

void UISelectButtonGroup::SetInteractable(bool isInteractable) {
    interactable = isInteractable;
    for (const Ref<UISelectButtonBase>& button : GroupButtons) button->SetInteractable(interactable);
}

}
