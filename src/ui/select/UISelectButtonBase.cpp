/*
 * Holds the selected flag of a button and calls ShowSelected when it changes; a tap also raises
 * OnButtonSelected, which setting the flag from code doesn't.
 */
#include "ui/select/UISelectButtonBase.h"
#include "core/sound/PlaySE.h"

namespace Orbwell {

void UISelectButtonBase::Init(int newIndex) {
    index = newIndex;
    // Removing first keeps a repeated Init from handling each tap twice.
    button->onClick.Remove(this, &UISelectButtonBase::OnButtonClicked);
    button->onClick.Add(this, &UISelectButtonBase::OnButtonClicked);
    selected = false;
    // Called directly, because SetButtonSelected skips an unchanged value.
    ShowSelected(false);
}

void UISelectButtonBase::SetButtonSelected(bool isSelected) {
    if (std::exchange(selected, isSelected) != isSelected) ShowSelected(isSelected);
}

void UISelectButtonBase::SetButtonSprite(Ref<Sprite> sprite) {
    if (const auto image = Object().GetComponent<Image>()) image->sprite = sprite;
}

void UISelectButtonBase::OnButtonClicked() {
    if (selected) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SetButtonSelected(true);
    OnButtonSelected(index);
}

}
