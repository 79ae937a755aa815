/*
 * Renders each sign into one texture that many images can share. A renderer registers itself under
 * its sign on waking; ShowOn lends its texture to an image and counts the user until the returned
 * guard is released, and the camera runs only while the count is above zero.
 */
#include "outgame/chara/CharaStateRenderer.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

constexpr int WIDTH = 256;
constexpr int HEIGHT = 128;

Ref<CharaStateRenderer>& CharaStateRenderer::RendererOf(CharaStateSign sign) {
    static std::map<CharaStateSign, Ref<CharaStateRenderer>> renderers;
    return renderers[sign];
}

void CharaStateRenderer::OnWake() {
    RendererOf(sign) = *this;
    renderTexture = std::make_unique<RenderTexture>(WIDTH, HEIGHT);
    rendererCamera->target = *renderTexture;
    rendererCamera->SetEnabled(false);
}

Guard CharaStateRenderer::ShowOn(RawImage& image, CharaStateSign sign) {
    const Ref<CharaStateRenderer> renderer = RendererOf(sign);
    if (!renderer) return {};
    image.texture = *renderer->renderTexture;
    image.Object().SetActive(true);
    renderer->Use(1);
    return Action<>([renderer, shown = Ref(&image)] {
        // Either the image or the renderer may be destroyed before the guard is released, so each
        // is checked.
        if (shown) shown->texture = nullptr, shown->Object().SetActive(false);
        if (renderer) renderer->Use(-1);
    });
}

void CharaStateRenderer::Use(int more) {
    users += more;
    if (rendererCamera) rendererCamera->SetEnabled(users > 0);
}

}
