#include "engine/draw/Drawing.h"
#include "engine/draw/Camera.h"

namespace Engine {

Drawing::Drawing() {
    World::I().onDraw.Add([this] { DrawFrame(); });
}

void Drawing::DrawFrame() {
    std::multimap<std::pair<bool, float>, Ref<Camera>> inOrder;  // what fills a texture comes before what may show it
    for (const Ref<Camera>& camera : cameras) inOrder.emplace(std::pair(!camera->target, camera->depth), camera);
    for (const auto& [order, camera] : inOrder)
        if (camera && camera->IsEnabled()) Render(*camera);
}

void Drawing::Render(Camera& camera) {
    camera.onBeforeCull();
    camera.onBeforeRender();
    camera.onAfterRender();
}

}
