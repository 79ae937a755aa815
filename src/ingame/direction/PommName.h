#pragma once
#include "engine/ui/Label.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

// How the name of another player looks, by what that one is to the player.
struct PommNameSetting {
    Color PommNameColor = WHITE;
    Ref<Sprite> PommIcon;  // none for a stranger
    FIELDS(PommNameColor, Optional(PommIcon))
};

// A plate for that name.
struct PommNameMeesage {
    Ref<GameObject> Root;
    Ref<Label> NameText;
    Ref<Image> NameIcon;

    void Show(const std::string& name, const PommNameSetting& setting, bool hasIcon) const {
        NameText->text = name;
        NameText->color = setting.PommNameColor;
        NameIcon->sprite = setting.PommIcon;
        NameIcon->SetEnabled(hasIcon);
        if (!hasIcon) NameText->Rectangle().position.x = 0;
    }

    FIELDS(Root, NameText, NameIcon)
};

}
