#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Image;
}

namespace Orbwell {

// A place for a pomm: it shows who is there, or that one can be added.
class PhotoStudioPommButton : public Behaviour {
public:
    void Set(int charaId, bool isActive);
    bool AlreadySetPomm() const { return pommId > 0; }

private:
    Ref<Image> pommImage;
    Ref<GameObject> addTextObject;
    Ref<Button> button;

    int pommId = 0;

    REFLECT(PhotoStudioPommButton, Behaviour, pommImage, addTextObject, Own(button))
};

}
