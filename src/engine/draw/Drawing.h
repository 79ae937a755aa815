#pragma once
#include "engine/World.h"

namespace Engine {

class Camera;
class Drawable;
class DrawList;
class Light;

// Shows what the cameras see. Begins with the first camera.
class Drawing : public Service {
public:
    Drawing();
    static Drawing& I() { return World::I().Get<Drawing>(); }

    // Those that are enabled.
    const std::vector<Ref<Camera>>& Cameras() const { return cameras; }

    // The camera of what lies above all others. It stands far from the world and sees only what is put before it.
    Camera& Overlay();

    void Render(Camera& camera);

    // Asks all that can be drawn, in the order of the tree.
    void Collect(DrawList& list) const;

private:
    friend class Camera;
    friend class Light;

    // An object on which something can be drawn.
    struct Node {
        std::uint32_t layerBit;
        std::size_t firstDrawable;
        std::size_t endOfDrawables;
        std::size_t endOfChildren = 0;  // the node after all that lies below this one
    };
    struct Item {
        Drawable* drawable;
        bool isEnabled;
    };

    void DrawFrame();
    void ListTree();
    void ListObject(const GameObject& object);
    void Collect(DrawList& list, std::size_t begin, std::size_t end) const;

    std::vector<Ref<Camera>> cameras;
    std::vector<Ref<Light>> lights;
    Ref<Camera> overlay;

    // Valid while a frame is drawn.
    std::vector<Node> nodes;
    std::vector<Item> items;
};

}
