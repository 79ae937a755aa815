#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

// Fits a view of the world to the screen: a high one sees more of the height, any other more of the width. It is laid
// out in units of which 100 make its width.
class FlexibleScreen : public Behaviour {
public:
    static constexpr float WIDTH = 6.4f;  // of what must be seen, in units of the world
    static constexpr float HEIGHT = 11.36f;
    static constexpr float ASPECT_IPAD = 1.3333334f;  // height for width: nothing counts as wider
    static constexpr float ASPECT_IPHONE5 = 1.7777778f;

    float x = 100;
    float y = 0;
    float unit = 0;  // in the world

    void SetCamera(Ref<Camera> camera) { m_Camera = camera; }

    // With everything below that has a place on the screen.
    void Refresh();

    // ---- Only other editions call these

    float BaseSize() const { return baseSize; }  // of the camera

protected:
    void OnFirstFrame() override { Refresh(); }

private:
    Ref<Camera> m_Camera;
    float baseSize = 0;

    REFLECT(FlexibleScreen, Behaviour, Optional(m_Camera))
};

// Stays at its distance from an edge of the screen.
class FlexibleOrigin : public Behaviour {
public:
    MEMBER_ENUM(OriginX, int, Left, Center, Right)
    MEMBER_ENUM(OriginY, int, Top, Center, Bottom)

    void AdjustPosition(const FlexibleScreen& screen);

private:
    Vec2 m_Position{0};  // inwards from there
    OriginX originX = OriginX::Center;
    OriginY originY = OriginY::Center;

    REFLECT(FlexibleOrigin, Behaviour, m_Position, originX, originY)
};

// Lets a flat camera show the whole width on any screen, also when that changes its shape: a phone is unfolded, or two
// programs share the screen. What a thin one shows besides lies above.
class WholeWidthCamera : public Behaviour {
    void OnWake() override;
    void OnFrame() override;

    Ref<Camera> camera;
    float usualSize = 0;

    REFLECT(WholeWidthCamera, Behaviour, Own(camera))
};

// Half of the height that such a view shows, in units of the world.
float FlexibleHalfHeight(const Camera& camera);

}
