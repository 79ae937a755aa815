#pragma once
#include "engine/animation/Curve.h"
#include "engine/flow/Action.h"
#include "engine/object/Behaviour.h"
#include "engine/object/GameObject.h"

namespace Orbwell {

// ---- For what may be absent

// Also tells nobody when nothing changes.
inline void SetActiveCheck(Engine::Ref<Engine::GameObject> object, bool active) {
    if (object && object->IsActive() != active) object->SetActive(active);
}

inline void SetEnableCheck(Engine::Ref<Engine::Behaviour> component, bool enabled) {
    if (component && component->IsEnabled() != enabled) component->SetEnabled(enabled);
}

template<class T>
Engine::Ref<T> AddComponentIfNotExists(Engine::Ref<Engine::GameObject> object) {
    if (!object) return nullptr;
    const Engine::Ref<T> present = object->GetComponent<T>();
    return present ? present : object->AddComponent<T>();
}

// ---- The tree: the object itself first, then its children's trees, inactive ones too

Engine::Ref<Engine::GameObject> FindRecursively(Engine::Ref<Engine::GameObject> object, std::string_view name);

// The deepest first, the object last.
void MySetActiveRecursively(Engine::GameObject& object, bool active);

// Back to where a new object is.
void Initialize(Engine::Transform& transform);

// ---- Later, unless the owner ends before

void CallWaitForOneFrame(Engine::Behaviour& owner, Engine::Action<> action);
void CallWaitForSeconds(Engine::Behaviour& owner, float seconds, Engine::Action<> action);

// ---- Curves as text: "time:value:0:slope before:slope after" for each key, separated by commas

std::string Export(const Engine::Curve& curve);

// What can't be read gives a flat line at 1.
Engine::Curve ImportCurve(std::string_view text);

// ---- Only other editions call these

template<class T>
std::vector<Engine::Ref<T>> GetComponentsInChildrenWithoutSelf(const Engine::GameObject& object) {
    auto found = object.FindComponents<T>();
    std::erase_if(found, [&](const Engine::Ref<T>& component) { return &component->Object() == &object; });
    return found;
}

}
