#pragma once
#include "engine/draw/Renderer.h"
#include "ui/marker/ButtonMarker.h"

namespace Engine {
class Label;
class ParticleSystem;
class ScrollView;
class Slider;
}

// Parts of screens that aren't plain buttons.
namespace Orbwell {

// A pomm in a list.
class CharaListButtonMarker : public ButtonMarker, public UniqueIdMarkerInterface {
public:
    int GetId() const override;

    REFLECT(CharaListButtonMarker, ButtonMarker)
};

// An instruction item beside the field.
class InGameInstructionItemMarker : public ButtonMarker, public UniqueIdMarkerInterface {
public:
    int GetId() const override;

    REFLECT(InGameInstructionItemMarker, ButtonMarker)
};

class TextMarker : public Marker {
public:
    Ref<Label> MarkingText() const { return markingText; }

private:
    Ref<Label> markingText;

    REFLECT(TextMarker, Marker, Own(markingText))
};

// Switches what its object can do by fingers: a list, pages or a slider.
class ScrollLockMarker : public LockableMarker {
    void LockImpl() override { SetUsable(false); }
    void UnLockImpl() override { SetUsable(true); }
    void SetUsable(bool usable);

    REFLECT(ScrollLockMarker, LockableMarker)
};

// Hides its object.
class SetActiveMarker : public LockableMarker {
    void LockImpl() override;
    void UnLockImpl() override { Object().SetActive(prevActive); }

    bool prevActive = true;

    REFLECT(SetActiveMarker, LockableMarker)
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
    std::vector<ParticleSystemData> particleSystemDatas;

    REFLECT(ParticleSortingChangeMarker, LockableMarker, particleSystems, lockLayer, orderInLayer)
};

}
