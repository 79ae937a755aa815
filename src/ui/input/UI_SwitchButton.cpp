#include "ui/input/UI_SwitchButton.h"
#include "engine/ui/Label.h"
#include "ui/appearance/OutlineAndShadow.h"

namespace Orbwell {

void UI_SwitchButton::Init(int selectIndex) {
    outlineAndShadowScript = buttonText->Object().GetComponent<OutlineAndShadow>();
    Show(selectIndex);
}

// The screen that owns the button sets it up each time it opens, and still wants to hear of a click once.
void UI_SwitchButton::SetOnButtonClickEvent(Action<int> onClick) {
    ButtonClicked.Remove(listener);
    listener = ButtonClicked.Add(std::move(onClick));
}

void UI_SwitchButton::OnButtonClick() {
    if (stateList.empty()) return;
    Show((selectIndex + 1) % int(stateList.size()));
    ButtonClicked(selectIndex);
}

void UI_SwitchButton::Show(int index) {
    const ButtonState& state = stateList.at(index);
    selectIndex = index;
    buttonText->text = state.stateText;
    buttonText->color = state.stateTextColor;
    iconImage->sprite = state.stateSprite;
    if (!outlineAndShadowScript) return;
    outlineAndShadowScript->OutlineColor = state.stateTextOutlineColor;
    outlineAndShadowScript->ShadowColor = state.stateTextShadowColor;
}

}
