#pragma once
#include <optional>
#include <unordered_map>
#include "engine/reflect/Reflect.h"

namespace Engine {

class Drawable;
class GameObject;

// A part of a GameObject.
class Component : public Referable {
public:
    GameObject& Object() const { return *object; }

    // Takes the component off its object, which stays.
    void RemoveFromObject();

    // What draws says so here.
    virtual Drawable* AsDrawable() { return nullptr; }

protected:
    // At once, also in a template that never wakes: for what needs another component beside it.
    virtual void OnAdd() {}

    // Once, when the object is active for the first time. The constructor is too early for whatever needs the object,
    // the fields or another part of the game.
    virtual void OnWake() {}

    // The object, or one above it, now has another parent.
    virtual void OnNewParent() {}

    // Also for what never woke.
    virtual void OnDestroy() {}

private:
    friend class Behaviour;
    friend class GameObject;

    // Brings the component in line with its object: wakes it, switches it on or off. The notices that it sends may lead
    // back here.
    virtual void FollowObject();
    bool IsLive() const;
    void EndLife();

    GameObject* object = nullptr;
    bool hasWoken = false;
    bool hasEnded = false;

    REFLECT(Component, Referable)
};

// The component as a T, if it is one. Many times as fast as a dynamic_cast.
template<class T>
T* CastTo(Component& component) {
    if constexpr (std::is_base_of_v<Component, T>) {
        if constexpr (std::is_same_v<typename T::ThisClass, T>)
            return component.Class().Is(T::StaticClass()) ? static_cast<T*>(&component) : nullptr;
        else return dynamic_cast<T*>(&component);
    } else {
        // An interface lies at the same place in all objects of a class.
        static std::unordered_map<const ClassInfo*, std::optional<std::ptrdiff_t>> places;
        const auto [found, isNew] = places.try_emplace(&component.Class());
        auto* const start = reinterpret_cast<char*>(&component);
        if (isNew)
            if (T* part = dynamic_cast<T*>(&component)) found->second = reinterpret_cast<char*>(part) - start;
        return found->second ? reinterpret_cast<T*>(start + *found->second) : nullptr;
    }
}

}
