#pragma once
#include "engine/draw/Texture.h"
#include "engine/object/World.h"

namespace Engine {

class Camera;
class Drawable;
class DrawList;
class Light;
struct Lighting;

// Shows what the cameras see. Begins with the first camera; without graphics it does nothing.
class Drawing : public Service {
public:
    Drawing();
    ~Drawing() override;
    static Drawing& I() { return World::I().Get<Drawing>(); }

    // Those that are enabled.
    const std::vector<Ref<Camera>>& Cameras() const { return cameras; }

    // The camera of what lies above all others. It stands far from the world and sees only what is put before it.
    Camera& Overlay();

    // What the cameras without a target draw into.
    RenderTexture& Screen();

    void Render(Camera& camera);

    // How many calls to the graphics library the last frame took.
    int Calls() const { return calls; }

private:
    friend class Camera;
    friend class Light;

    // An object on which something can be drawn.
    struct Node {
        std::uint32_t layerBit;
        std::size_t firstItem;
        std::size_t endOfItems;
        std::size_t endOfChildren = 0;  // the node after all that lies below this one
    };
    struct Item {
        Drawable* drawable;
        bool isEnabled;
    };

    void DrawFrame();
    Lighting CurrentLighting() const;
    void Filter(const Camera& camera, RenderTexture& target);

    void ListTree();
    void ListObject(const GameObject& object);
    void Collect(DrawList& list, std::size_t begin, std::size_t end) const;

    std::vector<Ref<Camera>> cameras;
    std::vector<Ref<Light>> lights;
    Ref<Camera> overlay;
    std::unique_ptr<RenderTexture> screen;
    int calls = 0;

    bool isInFrame = false;
    std::vector<Node> nodes;  // the tree at the start of the frame
    std::vector<Item> items;
};

}
