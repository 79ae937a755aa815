#pragma once
#include "events/framework/direction/EventDirectionInputManager.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

namespace Net {
struct EventCommunicate;
}

// The pomm of a friend, who floats above the ring on a balloon. Who taps on him bursts it, and gets what he has
// brought.
class Event10012TopFriendPomm : public EventTapableGameObject {
public:
    MEMBER_ENUM(State, int, Idle, Appear, Flow, Leave)

    void Setup(Shared<Net::EventCommunicate> visit);  // none: nobody comes
    void Show();
    void OnTapDown() override;

    float Angle() const { return Object().Transform().EulerAngles().y; }
    State CurrentState() const { return state; }
    Ref<Transform> Body() const { return charaRoot->Transform(); }

private:
    Routine Collect();
    Routine Go();
    Routine Play(std::string motion);

    Ref<GameObject> charaRoot;   // the place of his pomm
    Ref<Animator> moveAnimator;  // moves that: Fall, Leave, Idle
    Ref<GameObject> balloon, burst;
    Ref<GameObject> nameRoot;
    Ref<Label> nameText;
    Ref<GameObject> normalFriendIcon, bestFriendIcon;

    Shared<Net::EventCommunicate> communicate;
    State state = State::Idle;

    REFLECT(Event10012TopFriendPomm, EventTapableGameObject, charaRoot, moveAnimator, balloon, burst, nameRoot,
            nameText, normalFriendIcon, bestFriendIcon)
};

}
