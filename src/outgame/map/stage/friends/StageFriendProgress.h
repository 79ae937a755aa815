#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell::Net {
struct Friend;
}

namespace Orbwell {

// Points at a stage that friends have reached. It shows one of them, on a pile of plates for the others.
class StageFriendProgress : public Behaviour {
public:
    static constexpr float reverseXPosition = -0.75f;  // from there to the left it stands right of its stage

    void Set(Vec3 stagePosition, const Net::Friend& shown, int stackCount);
    void SetOnClick(Action<> action) { onClick = std::move(action); }
    void OnClick();

private:
    void SetFriendUI(bool isBestFriend, float x);

    Ref<Label> nameText;
    Ref<Image> charaImage, bestFriendImage, arrowRightImage, arrowLeftImage, backgroundImage2, backgroundImage3;
    std::array<Ref<Sprite>, 2> arrowImages;  // for a best friend, and for others
    Action<> onClick;

    REFLECT(StageFriendProgress, Behaviour, nameText, charaImage, bestFriendImage, arrowRightImage, arrowLeftImage,
            backgroundImage2, backgroundImage3, arrowImages)
    METHODS(OnClick)
};

// The face of a friend's pomm. The image is off until that is there.
void SetCharaImage(Image& image, int charaId);

}
