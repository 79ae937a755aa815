#pragma once
#include "core/Game.h"

namespace Engine {
class ParticleSystem;
class TrailRenderer;
}

namespace Orbwell {

// A trail with particles, put where something starts to fly.
class TrailControl : public Behaviour {
public:
    Ref<TrailRenderer> Trail() const { return m_Trail; }

    virtual void Init() {}

    void ShowTrail(Ref<Transform> playerTrans = {});  // without one it stays where it is
    void HideTrail();                                 // particles in the air fly on

protected:
    void OnWake() override { HideTrail(); }

    Ref<TrailRenderer> m_Trail;
    Ref<ParticleSystem> m_Particle;
    Ref<Transform> parentTarget;  // where it was shown last

    REFLECT(TrailControl, Behaviour, Optional(m_Trail), Optional(m_Particle))
};

}
