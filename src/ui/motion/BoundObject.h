#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

// A row of objects that hop one after the other, again and again.
class BoundObject : public Behaviour {
public:
    void StartBound();  // with the first
    void PauseBound() { floatSequence.Pause(); }
    void Hide() { Object().SetActive(false); }

protected:
    void OnDestroy() override { floatSequence.Kill(); }

private:
    void Build();

    std::vector<Ref<Transform>> objects;
    float charMoveOffset = 5;
    float charMoveTime = 0.3f;
    Tween floatSequence;

    REFLECT(BoundObject, Behaviour, objects, charMoveOffset, charMoveTime)
};

// A title whose letters do so for as long as they are there.
class UIAutoFloatChars : public BoundObject {
    void OnEnable() override { StartBound(); }
    void OnDisable() override { PauseBound(); }

    REFLECT(UIAutoFloatChars, BoundObject)
};

}
