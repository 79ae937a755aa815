#pragma once
#include "core/Game.h"

namespace Orbwell {

// Tells whoever directs a scene of the cues that the animations of its object give.
class AnimationEventReceiver : public Behaviour {
public:
    void Trigger(std::string name) { m_onTrigger(name); }
    void SetTrigger(Action<std::string> onTrigger) { m_onTrigger = std::move(onTrigger); }

private:
    Action<std::string> m_onTrigger;

    REFLECT(AnimationEventReceiver, Behaviour)
    METHODS(Trigger)
};

// Does what its template binds to such cues.
class AnimationEventSender : public Behaviour {
public:
    struct EventKey {
        std::string key;
        Event<> boundEvent;
        FIELDS(key, Bindings(boundEvent))
    };

    // Only the first one of that key counts.
    void Trigger(std::string key) {
        const auto found = std::ranges::find(actionList, key, &EventKey::key);
        if (found != actionList.end()) found->boundEvent();
    }

    std::vector<EventKey> actionList;

    REFLECT(AnimationEventSender, Behaviour, actionList)
    METHODS(Trigger)
};

}
