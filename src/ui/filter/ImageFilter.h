#pragma once
#include "core/Game.h"

namespace Engine {
class RenderTexture;
}

namespace Orbwell {

// On a camera: changes the picture that it has drawn. Several do so in the order of their components.
class ImageFilter : public Behaviour {
protected:
    void OnEnable() override;
    void OnDisable() override;
    virtual void Filter(const RenderTexture& source, RenderTexture& destination) = 0;

private:
    static std::vector<Ref<ImageFilter>> FiltersOf(const GameObject& camera);

    REFLECT(ImageFilter, Behaviour)
};

}
