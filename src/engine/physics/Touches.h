#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/object/GameObject.h"
#include "engine/object/World.h"

namespace Engine {

// Fixed things only stand there, driven ones move as they are told, and free ones follow the laws of physics.
enum class Motion { Fixed, Driven, Free };

// A collider for as long as it takes part. When it is switched off and on again, it takes part as a new one, and so
// touches everything anew.
struct Participant : std::enable_shared_from_this<Participant> {
    Participant(const Referable& collider, std::uint32_t number) : colliderId(collider.InstanceId()), number(number) {}

    const std::uint64_t colliderId;
    const std::uint32_t number;  // later ones have higher numbers
    bool isPresent = true;
    bool isTrigger = false;
    Motion motion = Motion::Fixed;
};

// Who touches whom, and who has been told. The physics library only says when contacts begin and end. What a listener
// hears is how things stand after a step, compared with what it heard last: so a touch that is interrupted inside the
// library goes on for the game.
class Touches {
public:
    struct Notice {
        Participant& own;
        Participant& other;
        bool isTrigger;
        bool isEnter;
        Vec2 relativeVelocity;  // of the other one
    };
    std::function<void(const Notice&)> notify;

    void Begin(Participant& a, Participant& b, Vec2 relativeVelocity = Vec2(0));
    void End(const Participant& a, const Participant& b);
    void EndAll();

    // After a change of what participants are.
    void ReviewAll() { mayAllHaveChanged = true; }

    bool AreTouching(const Participant& a, const Participant& b) const;

    // Exits first. The listeners may change anything.
    void Tell();

    // For a collider that is about to be freed: who touched it hears of the end while it can still be asked who it was.
    void TellEndOf(const Referable& collider);

private:
    enum class Kind { None, Collision, Trigger };

    struct Side {
        std::shared_ptr<Participant> participant;
        Kind told = Kind::None;
    };
    struct Touch {
        Side sides[2];
        Vec2 relativeVelocity;  // of the second one
        bool isNow = true;
    };

    // By age, so that the same game gives the same order of notices.
    using Key = std::pair<std::uint32_t, std::uint32_t>;
    static Key KeyOf(const Participant& a, const Participant& b) { return std::minmax(a.number, b.number); }

    static Kind KindOf(const Touch& touch);
    static bool IsOver(const Touch& touch);
    void TellSide(Touch& touch, int index, Kind kind);

    std::map<Key, Touch> touches;

    // Since the last time of telling.
    std::set<Key> changed;
    bool mayAllHaveChanged = false;
};

// Tells the components on the collider's own object, and those on the one that holds its body.
template<class Interface, class Contact>
void TellComponents(const Contact& contact, void (Interface::*notice)(const Contact&)) {
    const auto tell = [&](const GameObject& object) {
        for (const Ref<Component>& component : object.Components())
            if (auto* listener = component ? CastTo<Interface>(*component) : nullptr)
                Protect(*component, [&] { (listener->*notice)(contact); });
    };
    const auto body = contact.own->Body();
    const GameObject& own = contact.own->Object();
    tell(own);
    if (body && &body->Object() != &own) tell(body->Object());
}

template<class ICollision, class ITrigger, class Contact>
void TellComponents(const Touches::Notice& notice, const Contact& contact) {
    if (notice.isTrigger)
        TellComponents(contact, notice.isEnter ? &ITrigger::OnTriggerEnter : &ITrigger::OnTriggerExit);
    else TellComponents(contact, notice.isEnter ? &ICollision::OnCollisionEnter : &ICollision::OnCollisionExit);
}

}
