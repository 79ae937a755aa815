/*
 * Shows and hides a trail together with its particles, and does nothing on showing if either is
 * absent.
 */
#include "unneeded/ui/effect/TrailControl.h"
#include "engine/draw/TrailRenderer.h"
#include "engine/particles/ParticleSystem.h"

namespace Orbwell {

void TrailControl::HideTrail() {
    if (m_Trail) m_Trail->SetEnabled(false);
    if (m_Trail && m_Particle) m_Particle->StopEmitting();
    parentTarget = nullptr;
}

void TrailControl::ShowTrail(Ref<Transform> playerTrans) {
    if (!m_Trail || !m_Particle) return;
    if (playerTrans) {
        parentTarget = playerTrans;
        Transform& own = Object().Transform();
        // Takes over x and y but keeps its own depth.
        own.SetWorldPosition({Vec2(playerTrans->WorldPosition()), own.WorldPosition().z});
    }
    m_Trail->SetEnabled(true);
    // Cleared after the move, so that no points from the former place remain.
    m_Trail->Clear();
    m_Particle->Clear();
    m_Particle->Play();
}

}
