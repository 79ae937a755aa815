#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

// Pictures of pomms in the rows of lists. Each routine ends when the picture is there, or can't be had: whoever shows
// somebody else in the meantime stops it.
namespace Orbwell {

class MiniCharaIcon : public Behaviour {
public:
    Routine SetupAsync(int charaId);

    // The same for whoever doesn't wait, also on a screen that is still asleep. Only the latest one is shown; below 1
    // there is nobody.
    void Show(int charaId);

private:
    void Hide();
    void ShowFace(Ref<Sprite> face, int charaId);

    int latestId = 0;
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
