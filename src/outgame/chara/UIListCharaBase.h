#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Button;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

// The base of all cells that show a character in a list.
class UIListCharaBase : public UiBehaviour {
public:
    virtual void SetCharaSprite(Ref<Sprite> sprite);
    void SetLevelText(int level);  // below 1 there is none

    void SetOnClickAction(Action<> action) { onClick = std::move(action); }
    void OnClick();
    void InvokeOnClick();  // without a sound

protected:
    void OnWake() override { OnAwake(); }

    virtual std::string LevelTextFormat() const { return "Lv.{0}"; }
    virtual void OnAwake() {}
    virtual void PlayClickSE() {}

private:
    Ref<Image> charaImage;
    Ref<Button> button;
    Ref<Label> levelText;
    Action<> onClick;

    REFLECT(UIListCharaBase, UiBehaviour, charaImage, Optional(button), Optional(levelText))
    METHODS(OnClick)
};

}
