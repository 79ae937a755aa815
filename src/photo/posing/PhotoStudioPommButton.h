#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// A place for a pomm: it shows who is there, or that one can be added.
class PhotoStudioPommButton : public UI_Base {
public:
    void Set(int charaId, bool isActive);
    bool AlreadySetPomm() const { return pommId > 0; }

private:
    Ref<Image> pommImage;
    Ref<GameObject> addTextObject;
    Ref<Button> button;

    int pommId = 0;

    REFLECT(PhotoStudioPommButton, UI_Base, pommImage, addTextObject, Own(button))
};

}
