#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

class TownTapEvent;

// A present that floats before a decoration, with points in it.
class PresentBox : public Behaviour {
public:
    Action<> onTap;

    void SetUp(int score);
    int Score() const { return score; }
    void SetShown(bool shown);  // it can be tapped as long as it is seen

    void Play();  // flies out to its place, which tells the score
    void SelectAction(Vec3 worldPlace, Action<> onOpened);
    void NonSelectAction();

private:
    void OnFrame() override;
    void Shrink(float seconds);

    Ref<GameObject> moveRoot;  // bobs
    Ref<TownTapEvent> body;    // below it; turns, and grows from nothing
    Ref<GameObject> effect;    // when it opens

    int score = 0;
    bool isMove = false;
    float radianTime = 0;
    float rotationValue = 0;
    float rotationSpeed = 15;  // degrees a second

    REFLECT(PresentBox, Behaviour, moveRoot, body, effect)
};

}
