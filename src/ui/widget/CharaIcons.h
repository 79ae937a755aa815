#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

// Pictures of pomms in the rows of lists. Each routine ends when the picture is there, or can't be had: whoever shows
// somebody else in the meantime stops it.
namespace Orbwell {

class MiniCharaIcon : public Behaviour {
public:
    Routine SetupAsync(int charaId);

private:
    Ref<Image> charaIcon;
    Ref<Image> sRarityIcon;  // the mark of the rarest

    REFLECT(MiniCharaIcon, Behaviour, charaIcon, Optional(sRarityIcon))
};

class UserCharaIconWidget : public Behaviour {
public:
    Routine SetupAsync(int charaId, int levelCount);

private:
    Ref<Image> charaIcon;
    Ref<Image> sRarityIcon;
    Ref<Image> sRarityBackground;
    Ref<Label> level;

    REFLECT(UserCharaIconWidget, Behaviour, charaIcon, Optional(sRarityIcon), Optional(sRarityBackground), level)
};

// Where a friend's picture from the messaging service would be. That has none to give: the template's stays.
class UserKoloProfileIconWidget : public Behaviour {
    Ref<Image> icon;
    REFLECT(UserKoloProfileIconWidget, Behaviour, icon)
};

}
