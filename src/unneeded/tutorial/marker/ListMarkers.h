/*
 * Declares two markers: one gives out the label it is bound to, the other changes how particles
 * are sorted while it is locked. The latter has its systems and lock values from reflection and
 * pairs each system with its own former values.
 */
#pragma once
#include "engine/draw/Renderer.h"
#include "ui/marker/ButtonMarker.h"

namespace Engine {
class Label;
class ParticleSystem;
}

namespace Orbwell {

class TextMarker : public Marker {
public:
    Ref<Label> MarkingText() const { return markingText; }

private:
    Ref<Label> markingText;

    REFLECT(TextMarker, Marker, Own(markingText))
};

// Moves effects to another layer, below what darkens the screen.
class ParticleSortingChangeMarker : public LockableMarker {
public:
    struct ParticleSystemData {
        Ref<ParticleSystem> particleSystem;
        SortingLayer defaultLayer{};
        int defaultOrder = 0;
    };

private:
    void Initialize() override;
    void LockImpl() override;
    void UnLockImpl() override;

    std::vector<Ref<ParticleSystem>> particleSystems;
    SortingLayer lockLayer{};
    int orderInLayer = 0;
    // Filled by Initialize and not reflected, unlike the settings above.
    std::vector<ParticleSystemData> particleSystemDatas;

    REFLECT(ParticleSortingChangeMarker, LockableMarker, particleSystems, lockLayer, orderInLayer)
};

}
