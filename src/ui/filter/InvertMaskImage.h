#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Is seen only where the masks around it hide all else.
class InvertMaskImage : public Image {
protected:
    Surface Look() const override {
        Surface surface = Image::Look();
        surface.isOutsideMasks = true;
        return surface;
    }

private:
    REFLECT(InvertMaskImage, Image)
};

}
