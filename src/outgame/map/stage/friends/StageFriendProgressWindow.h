#pragma once
#include "net/List.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell::Net {
struct Friend;
}

namespace Orbwell {

// A row of that window.
class StageFriendProgressVista : public Behaviour {
public:
    // Without `onClick` it is no button.
    void SetFriend(Shared<Net::Friend> shown, Action<const Net::Friend&> onClick);

private:
    void SetUI(bool isBestFriend);

    Ref<Button> button;
    Ref<Image> charaImage, raritySImage, backgroundImage, arrowImage;
    Ref<Label> totalClearStarText, userNameText;
    std::array<Ref<Sprite>, 2> arrowImages, backgroundImages;  // for a best friend, and for others

    REFLECT(StageFriendProgressVista, Behaviour, Own(button), charaImage, raritySImage, backgroundImage, arrowImage,
            totalClearStarText, userNameText, arrowImages, backgroundImages)
};

// All friends who are at one stage, best friends first.
class StageFriendProgressWindow : public UI_Base {
public:
    // `onClose` hears once that the player wants it closed, and has to see to that.
    void Set(const Zelkor::Net::List<Net::Friend>& friends, Action<const Net::Friend&> onClick, Action<> onClose);

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

private:
    void OnClose() override;

    Template<StageFriendProgressVista> friendProgressResource;
    Ref<GameObject> friendProgressRoot;
    Action<> onClose;

    REFLECT(StageFriendProgressWindow, UI_Base, friendProgressResource, friendProgressRoot)
    METHODS(OnClickClose)
};

}
