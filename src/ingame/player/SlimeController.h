#pragma once
#include "core/Game.h"

namespace Engine {
class Material;
}

namespace Orbwell {

class ParametricPlane;

// A jelly: the middle of its plane's upper edge is pulled out, and the rest follows the less the farther away it is.
class SlimeController : public Behaviour {
public:
    // In its own space; only its y and its length count. Up to a half it lets go.
    Vec3 m_TargetVector{0};

    void SetTip(Vec2 position);

protected:
    void OnFirstFrame() override;
    void OnLateFrame() override;

private:
    void Pull();
    void Relax();
    std::size_t Grabbed() const;

    Ref<ParametricPlane> cachedPlane;
    Ref<Engine::Transform> tipTrans;

    std::vector<Vec3> m_FirstVectors;  // of the plane at rest
    float dt = 0;                      // how much of the way back is gone in a frame

    REFLECT(SlimeController, Behaviour, Own(cachedPlane), Optional(tipTrans))
};

// Pulls a jelly with the pointer alone, from wherever that goes down.
class Main : public Behaviour {
protected:
    void OnFrame() override;

private:
    Ref<SlimeController> Plane1;
    Vec3 offset{0};
    bool isDrag = false;

    REFLECT(Main, Behaviour, Plane1)
};

}
