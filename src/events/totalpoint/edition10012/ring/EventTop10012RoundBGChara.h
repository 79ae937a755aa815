#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/kit/EventPommController.h"

namespace Orbwell {

// Turns about the middle of the ring, and carries a pomm around it. Who is no longer before the camera walks there.
class EventTop10012RoundBGChara : public Behaviour {
public:
    enum class Way { None, Right, Left };

    Way WalkTo(float angle, float delay);  // none where he is near enough
    void AppearAt(float angle);
    void StandAt(const Transform& spot);  // with its distance from the middle
    float Angle() const { return Object().Transform().EulerAngles().y; }

    Ref<EventPommController> Pomm() const;  // another pomm is another one
    Ref<Transform> Over() const;            // above his head
    void SetTapable(bool isTapable) const;
    void Greet();  // if he only stands there
    void PlayLookAround();

private:
    void Play(const char* state) const;

    Ref<GameObject> charaRoot;  // the pomm's place
    float stayRange = 3;        // degrees
    Tween walking;

    REFLECT(EventTop10012RoundBGChara, Behaviour, charaRoot, stayRange)
    METHODS(Greet)
};

}
