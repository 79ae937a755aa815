#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

class OutlineAndShadow;

// Goes from state to state with each click, as from rising to falling order, and shows the present one.
class UI_SwitchButton : public Behaviour {
public:
    struct ButtonState {
        Ref<Sprite> stateSprite;
        std::string stateText;
        Color stateTextColor = WHITE;
        Color stateTextOutlineColor{0, 0, 0, 1};
        Color stateTextShadowColor{0, 0, 0, 1};
        FIELDS(Optional(stateSprite), stateText, stateTextColor, stateTextOutlineColor, stateTextShadowColor)
    };

    Event<int> ButtonClicked;  // with the new state

    void Init(int selectIndex);  // tells nobody
    void SetOnButtonClickEvent(Action<int> onClick);
    void OnButtonClick();

private:
    void Show(int state);

    Ref<Image> iconImage;
    Ref<Label> buttonText;
    std::vector<ButtonState> stateList;

    int selectIndex = 0;
    Ref<OutlineAndShadow> outlineAndShadowScript;
    Event<int>::Token listener = 0;

    REFLECT(UI_SwitchButton, Behaviour, Bindings(ButtonClicked), iconImage, buttonText, stateList)
    METHODS(OnButtonClick)
};

}
