#pragma once
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Button;
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct UserFriendCard;
}

class ButtonReaction;

// A card in the collection. Only one that the player has can be looked at.
class VistaFriendCardListItem : public Behaviour {
public:
    bool Show(const Net::UserFriendCard& card, Action<> onRequestOpenDetail);
    void OnClick();

private:
    Ref<GameObject> newLogoRoot, lockedRoot;
    Ref<Image> image;
    Ref<Label> releaseAtLabel;
    Ref<Button> button;
    Ref<ButtonReaction> reaction;
    std::string releaseAtFormat;  // month, day and hour

    Action<> onRequestOpenDetail;
    RoutineHandle pictureLoad;

    REFLECT(VistaFriendCardListItem, Behaviour, newLogoRoot, lockedRoot, image, releaseAtLabel, Own(button),
            Own(reaction), releaseAtFormat)
    METHODS(OnClick)
};

class VistaFriendCardListScrollView : public ScrollViewBase<VistaFriendCardListItem> {
    REFLECT(VistaFriendCardListScrollView, ScrollViewBase)
};

}
