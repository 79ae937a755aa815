#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>
#include "engine/object/Component.h"

namespace Engine {

class Transform;

enum class Keep { WorldPlacement, LocalValues };
enum class Inactive { Skip, Include };

// A node of the one tree that holds everything: the root, the scenes below it, and their objects.
class GameObject final : public Referable {
public:
    explicit GameObject(std::string name = {});
    ~GameObject() override;

    std::string name;
    std::string tag;
    int layer = 0;

    // ---- The tree

    Ref<GameObject> Parent() const { return parent; }
    std::vector<Ref<GameObject>> Children() const;

    // What is added to a rectangle of the UI is one, too.
    GameObject& AddChild(std::string name);
    void SetParent(GameObject& parent, Keep keep);

    // By path, as in "Window/CloseButton".
    Ref<GameObject> Find(std::string_view path) const;

    // The place among the parent's children. Later ones are drawn above earlier ones.
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(INT32_MAX); }

    // For this object and everything below it.
    void SetLayerOfAll(int layer);

    // ---- Activity

    bool IsActive() const { return isActive; }
    bool IsActiveInHierarchy() const { return isLive; }
    void SetActive(bool active);

    // ---- Components: found by their class, by one above it, or by an interface

    template<class T>
    T& AddComponent() {
        static_assert(std::is_same_v<typename T::ThisClass, T>, "Each component class has its own REFLECT.");
        return static_cast<T&>(Add(std::unique_ptr<Component>(new T)));
    }

    template<class T>
    Ref<T> GetComponent() const {
        for (const auto& component : components)
            if (T* match = CastTo<T>(*component)) return match;
        return nullptr;
    }

    // In this object and everything below it, depth first.
    template<class T>
    std::vector<Ref<T>> FindComponents(Inactive inactive = Inactive::Skip) const {
        std::vector<Ref<T>> matches;
        for (Component* component : ComponentsBelow(inactive))
            if (T* match = CastTo<T>(*component); match && !component->IsDestroyed()) matches.push_back(match);
        return matches;
    }

    template<class T>
    Ref<T> FindComponent(Inactive inactive = Inactive::Skip) const {
        if (inactive == Inactive::Skip && !isLive) return nullptr;
        if (const Ref<T> own = GetComponent<T>()) return own;
        for (const auto& child : children)
            if (const Ref<T> found = child->template FindComponent<T>(inactive)) return found;
        return nullptr;
    }

    // In this object or the nearest one above it.
    template<class T>
    Ref<T> FindComponentAbove() const {
        for (const GameObject* object = this; object; object = object->parent)
            if (const Ref<T> found = object->GetComponent<T>()) return found;
        return nullptr;
    }

    Engine::Transform& Transform() const { return *transform; }
    std::vector<Ref<Component>> Components() const;

    // By a class that is known only at run time. A part is a component, or the object itself.
    Component& AddComponent(const ClassInfo& info);
    RefBase FindPart(const ClassInfo& info);

    // Calls the method on the first component that has it, and tells whether one had.
    bool Call(std::string_view method, const Argument& argument = {});

    // The same for all that have it. What one of them throws is logged, and keeps it from no other.
    bool CallAll(std::string_view method, const Argument& argument = {});

    // ---- The end

    // From now on inactive, and null for every Ref. The parent still counts the object until the end of the frame,
    // when it gets its destroy notices.
    void Destroy();

    // All of that at once. Only the memory stays until the end of the frame, for the calls under way.
    void DestroyNow();

private:
    friend class Component;
    friend class Drawing;
    friend class Engine::Transform;
    friend class World;

    Component& Add(std::unique_ptr<Component> component);
    void Drop(const Component& component);
    std::vector<Component*> ComponentsBelow(Inactive inactive) const;
    void ListComponents(Inactive inactive, std::vector<Component*>& list) const;
    void FollowParent();
    void Retire();

    GameObject* parent = nullptr;
    std::vector<std::unique_ptr<GameObject>> children;
    std::vector<std::unique_ptr<Component>> components;
    Engine::Transform* transform = nullptr;  // the first component, which another one may replace
    bool isActive = true;
    bool isLive = false;  // active, and so is everything above it, up to the root

    REFLECT(GameObject, Referable)
};

}
