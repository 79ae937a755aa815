#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

// The player's main character, its level, or both. Changes with it.
class MyPommIcon : public Behaviour {
public:
    void UpdateIcon();
    void UpdateIconSprite(Ref<Sprite> sprite);
    void UpdateLevelText(int level);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    int shownLevel = 0;
    Ref<Image> iconImage;
    Ref<Label> pommLevelText;

    REFLECT(MyPommIcon, Behaviour, Optional(iconImage), Optional(pommLevelText))
};

}
