#pragma once
#include "engine/base/Math.h"
#include "ui/marker/LockableMarker.h"

namespace Engine {
class Graphic;
class SpriteRenderer;
}

namespace Orbwell {

class TextGradient;

// Can tint its element and everything below it while it is locked. Each tint is put on the colors that they had at
// first, so that tints never add up.
class ColorChangeLockableMarker : public LockableMarker {
public:
    // How it looks when it can be used: white, or grey for what the player hasn't got yet.
    void SetUnlockMultiplyColor(Color color);

    // To be called when the element shows something new.
    void ResetGraphics();

protected:
    void InitGraphics();
    void GraphicsMultiplyColor(Color color);
    void LockImpl() override { TintIfAny(LockMultiplyColor); }
    void UnLockImpl() override { TintIfAny(unlockMultiplyColor); }

    struct DefaultGraphic {
        Color graphicColor;
        Ref<Graphic> graphic;
    };
    struct DefaultTextGradient {
        Color topColor, bottomColor;
        Ref<TextGradient> cacheTextGradient;
    };
    std::optional<std::vector<DefaultGraphic>> defaultGraphics;  // none until they are looked for
    std::vector<DefaultTextGradient> defaultTextGradients;
    struct DefaultSpriteRenderer {
        Color graphicColor;
        Ref<SpriteRenderer> renderer;
    };
    std::vector<DefaultSpriteRenderer> defaultSprite;

private:
    void TintIfAny(Color color);

    Color unlockMultiplyColor = WHITE;
    // Whoever locks keys darkens the screen as a whole: a tint would darken them twice.
    Color LockMultiplyColor = WHITE;

    REFLECT(ColorChangeLockableMarker, LockableMarker, unlockMultiplyColor, LockMultiplyColor)
};

}
