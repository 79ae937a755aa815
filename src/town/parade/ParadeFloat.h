#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

namespace Net {
enum class ParadeSceneType : int;
}

class ParadeBubbleManager;

// How long a float is, along the road. Its left end stands on its place.
class ParadeFloatData : public Behaviour {
public:
    float FlaotWidth() const { return floatWidth; }

private:
    float floatWidth = 0;
    REFLECT(ParadeFloatData, Behaviour, floatWidth)
};

// Pomms who ride on a float, each in a place of his own and with a motion of his own.
class FloatRidingCharaGroup : public Behaviour {
public:
    Routine PutCharas(std::vector<int> charaIds);  // whoever can't be had stays at home

private:
    std::vector<Ref<GameObject>> charaLocators;
    std::vector<Ref<AnimatorController>> ridingCharaAnimatorControllers;

    REFLECT(FloatRidingCharaGroup, Behaviour, charaLocators, ridingCharaAnimatorControllers)
};

// The places on a float from which bubbles fly, in turn.
class ParadeFloat : public Behaviour {
public:
    void SetLocatorRootX(float x) { locatorRoot->Transform().position.x = x; }

    // Towards the target or, without one, up to all sides.
    void Shoot(ParadeBubbleManager& bubbles, int count, float interval, Net::ParadeSceneType type,
               Ref<Transform> target = {});

private:
    Ref<GameObject> locatorRoot;
    std::vector<Ref<GameObject>> shootLocator;

    REFLECT(ParadeFloat, Behaviour, locatorRoot, shootLocator)
};

}
