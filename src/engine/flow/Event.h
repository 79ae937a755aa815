#pragma once
#include <string>
#include <vector>
#include "engine/base/Log.h"
#include "engine/flow/Action.h"
#include "engine/reflect/Field.h"

namespace Engine {

class GameObject;

// What a template wants called when an event is raised.
struct Binding {
    Ref<GameObject> target;
    std::string method;
    Argument argument;  // when empty, the method gets what the event says

    void Call(const Argument& said) const;

    FIELDS(Optional(target), method, argument)
};

// Those who want to know when something happens.
template<class... Args>
class Event {
public:
    using Token = int;

    Token Add(Action<Args...> listener) { return Add(nullptr, nullptr, std::move(listener)); }

    // Skipped once the owner is gone.
    template<class Owner, class Class>
    Token Add(Owner* owner, void (Class::*method)(Args...)) {
        return Add(owner, Plain(method), Action<Args...>(owner, method));
    }

    void Remove(Token token) {
        std::erase_if(listeners, [&](const Listener& listener) { return listener.token == token; });
    }

    // Where the same method was added several times, this takes off one.
    template<class Class>
    void Remove(const Referable* owner, void (Class::*method)(Args...)) {
        for (const Listener& listener : listeners)
            if (listener.owner == owner && listener.method == Plain(method)) return Remove(listener.token);
    }

    // What a template has bound stays.
    void RemoveAll() { listeners.clear(); }

    // Calls those who listen now, in the order in which they came. Whom they add or remove counts from the next
    // time on.
    void operator()(Args... args) const {
        for (const Binding& binding : std::vector(bindings)) binding.Call(Said(args...));
        for (const Listener& listener : std::vector(listeners)) Protect("a listener", [&] { listener.call(args...); });
    }

    std::vector<Binding> bindings;

private:
    using PlainMethod = void (Referable::*)();
    struct Listener {
        Token token;
        RefBase owner;
        PlainMethod method;
        Action<Args...> call;
    };

    Token Add(RefBase owner, PlainMethod method, Action<Args...> call) {
        // The events of services outlive thousands of screens.
        std::erase_if(listeners, [](const Listener& listener) { return listener.call.HasLostOwner(); });
        listeners.push_back({++lastToken, owner, method, std::move(call)});
        return lastToken;
    }

    template<class Class>
    static PlainMethod Plain(void (Class::*method)(Args...)) {
        return reinterpret_cast<PlainMethod>(method);
    }

    static Argument Said() { return {}; }
    template<class First, class... Others>
    static Argument Said(const First& first, const Others&... others) {
        Argument said(first);
        (said.And(others), ...);
        return said;
    }

    std::vector<Listener> listeners;
    Token lastToken = 0;
};

// In a REFLECT list: what templates may bind to the event.
template<class... Args>
Field Bindings(Event<Args...>& event) {
    return Field(event.bindings);
}

}
