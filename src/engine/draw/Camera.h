#pragma once
#include "engine/draw/Texture.h"
#include "engine/flow/Event.h"
#include "engine/object/Behaviour.h"

namespace Engine {

struct Ray {
    Vec3 origin;
    Vec3 direction;
    Vec3 At(float distance) const { return origin + direction * distance; }
};

// Draws the objects of its layers. It looks along its object's z axis.
class Camera : public Behaviour {
public:
    MEMBER_ENUM(Background, int, Color, Depth, Nothing)

    float depth = 0;                       // cameras draw in this order
    std::uint32_t layerMask = 0xffffffff;  // a bit for each layer
    bool isOrthographic = true;
    float orthographicSize = 5.68f;  // half of the height that is seen, in world units
    float fieldOfView = 60;          // from bottom to top
    float nearPlane = 0.3f;
    float farPlane = 1000;
    Background background = Background::Depth;
    Color backgroundColor{0, 0, 0, 1};
    Rect viewport{{0, 0}, {1, 1}};  // the part of the screen or target, 0 to 1
    Ref<RenderTexture> target;      // none: the screen

    // The enabled camera with the tag "MainCamera".
    static Ref<Camera> Main();

    // Screen points are in pixels from the bottom left; their z is the distance from the camera.
    Vec3 WorldToScreen(Vec3 point) const;
    Vec3 ScreenToWorld(Vec3 point) const;
    Vec3 WorldToViewport(Vec3 point) const;
    Vec3 ViewportToWorld(Vec3 point) const;
    Ray ScreenRay(Vec2 point) const;

    Mat4 View() const;
    Mat4 Projection() const;
    Vec2 PixelSize() const;
    float Aspect() const;

    // Draws now, also when disabled.
    void Render();

    Event<> onBeforeCull, onBeforeRender, onAfterRender;

    // Passes on what the camera has drawn. The second texture is where the result belongs.
    Action<RenderTexture&, RenderTexture&> filter;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Vec2 PixelCorner() const;

    REFLECT(Camera, Behaviour, depth, layerMask, isOrthographic, orthographicSize, fieldOfView, nearPlane, farPlane,
            background, backgroundColor, viewport, Optional(target))
};

}
