#pragma once
#include "engine/World.h"

namespace Engine {

class Camera;
class Light;

// Shows what the cameras see.
class Drawing : public Service {
public:
    Drawing();
    static Drawing& I() { return World::I().Get<Drawing>(); }

    // Those that are enabled.
    const std::vector<Ref<Camera>>& Cameras() const { return cameras; }

    void Render(Camera& camera);

private:
    friend class Camera;
    friend class Light;

    void DrawFrame();

    std::vector<Ref<Camera>> cameras;
    std::vector<Ref<Light>> lights;
};

}
