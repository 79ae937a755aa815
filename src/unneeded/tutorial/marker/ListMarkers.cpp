/*
 * Puts particle systems on a configured layer and order while locked, and back afterwards.
 * Initialize must run before the first lock, since it saves the values that unlocking restores.
 */
#include "unneeded/tutorial/marker/ListMarkers.h"
#include "engine/particles/ParticleSystem.h"

namespace Orbwell {

void ParticleSortingChangeMarker::Initialize() {
    for (const Ref<ParticleSystem>& system : particleSystems)
        if (system) particleSystemDatas.push_back({system, system->sortingLayer, system->sortingOrder});
}

void ParticleSortingChangeMarker::LockImpl() {
    for (const ParticleSystemData& data : particleSystemDatas) {
        data.particleSystem->sortingLayer = lockLayer;
        data.particleSystem->sortingOrder = orderInLayer;
    }
}

void ParticleSortingChangeMarker::UnLockImpl() {
    for (const ParticleSystemData& data : particleSystemDatas) {
        data.particleSystem->sortingLayer = data.defaultLayer;
        data.particleSystem->sortingOrder = data.defaultOrder;
    }
}

}
