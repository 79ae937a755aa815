#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Material;
}

namespace Orbwell {

// Moves the texture of a material, and so of all that is drawn with it.
class UVScrollAbstract : public Behaviour {
protected:
    void OnEnable() override { Reset(); }
    void OnFirstFrame() override;
    void OnFrame() override;

    virtual void OnUpdate() {}
    virtual void Reset() {}

    Ref<Material> uvScrollMaterial;  // none: that of the renderer on the same object

    REFLECT(UVScrollAbstract, Behaviour, Optional(uvScrollMaterial))
};

// All of the same speed show the same at any time.
class UVScroll : public UVScrollAbstract {
    void OnUpdate() override;

    Vec2 m_speed{0};  // textures a second

    REFLECT(UVScroll, UVScrollAbstract, m_speed)
};

// Rests after each full turn.
class UVScrollWithInterval : public UVScrollAbstract {
    void OnUpdate() override;

    Vec2 m_speed{0};
    Vec2 m_offset{0};
    float interval = 0;  // in seconds
    bool provideIntervalByX = false;
    bool provideIntervalByY = false;
    Vec2 intervalOffset{0};
    float restInterval = 0;

    REFLECT(UVScrollWithInterval, UVScrollAbstract, m_speed, m_offset, interval, provideIntervalByX, provideIntervalByY,
            intervalOffset)
};

}
