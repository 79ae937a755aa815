#pragma once
#include "engine/flow/Event.h"

// Named ways to listen to an event `onName` of the class: SetOnName(this, &Hud::OnScore) and UnsetOnName. With further
// arguments a new listener is called at once with these, so that it knows how things stand:
//
//     Event<int, int> onUpdateScore;
//     LISTENERS(UpdateScore, 0, score)
#define LISTENERS(Name, ...)                          \
    template<class Owner, class Method>               \
    void SetOn##Name(Owner* owner, Method method) {   \
        on##Name.Add(owner, method);                  \
        __VA_OPT__((owner->*method)(__VA_ARGS__);)    \
    }                                                 \
    template<class Owner, class Method>               \
    void UnsetOn##Name(Owner* owner, Method method) { \
        on##Name.Remove(owner, method);               \
    }
