#pragma once
#include <unordered_map>
#include "engine/draw/DrawList.h"
#include "engine/object/Transform.h"
#include "engine/object/World.h"
#include "engine/ui/Canvas.h"

namespace Engine {

// What an object of the UI gets from the canvases and groups on and above it.
struct UiScope {
    Ref<Engine::Canvas> canvas;        // the nearest one; without any, nothing is drawn or touched
    Ref<const Engine::Camera> camera;  // that looks at them
    bool isShown = true;               // all canvases are enabled, and the viewer looks at them
    DrawOrder order;
    Placement place;
    float alpha = 1;
    bool takesTouches = true;
};

// Works that out once for each object. To be thrown away before anything moves.
class UiScopes {
public:
    UiScopes() = default;
    explicit UiScopes(const Camera& viewer);  // the only one whose canvases are shown
    const UiScope& Of(const GameObject& object);

private:
    void Enter(Canvas& canvas, UiScope& scope) const;

    Ref<const Camera> viewer;
    std::unordered_map<const GameObject*, UiScope> scopes;
};

// The scopes of the outermost canvas that is being drawn.
class CanvasPass : public Service {
public:
    static CanvasPass& I() { return World::I().Get<CanvasPass>(); }

    void Begin(const Camera& viewer) { scopes.emplace(viewer); }
    void End() { scopes.reset(); }
    UiScope Of(const GameObject& object, const DrawList& list) {
        return scopes ? scopes->Of(object) : UiScopes(list.Camera()).Of(object);
    }

private:
    std::optional<UiScopes> scopes;
};

}
