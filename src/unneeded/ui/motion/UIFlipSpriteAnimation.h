#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

// A flip book: each event of an animation shows the next picture.
class UIFlipSpriteAnimation : public Behaviour {
public:
    void SetSprite();
    void SetColor(Color color);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    int FixedIndex(int index) const;

    Ref<Image> image;
    std::vector<Ref<Sprite>> flipSprites;
    int flipOffset = 0;  // the picture to start with; below 0 it counts from the end
    int currentSpriteIndex = 0;

    REFLECT(UIFlipSpriteAnimation, Behaviour, Own(image), flipSprites, flipOffset)
    METHODS(SetSprite)
};

}
