#pragma once
#include "core/Game.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Camera;
class RawImage;
}

namespace Orbwell {

// What an animated sign on a character's cell says.
ENUM(CharaStateSign, int, Odekake, StackPlusDiscount, Bgm, Manzoku, Break)

// Draws an animated sign once for all cells that show it, and only while one does.
class CharaStateRenderer : public Behaviour {
public:
    // The image shows the sign for as long as the result is held. Without a renderer for it, it shows nothing.
    static Guard ShowOn(RawImage& image, CharaStateSign sign);

protected:
    void OnWake() override;

private:
    static Ref<CharaStateRenderer>& RendererOf(CharaStateSign sign);
    void Use(int more);

    CharaStateSign sign = CharaStateSign::Odekake;
    Ref<Camera> rendererCamera;

    std::unique_ptr<RenderTexture> renderTexture;
    int users = 0;

    REFLECT(CharaStateRenderer, Behaviour, sign, rendererCamera)
};

}
