/*
 * Keeps the tree of objects, each owning its children and components, and carries activity down
 * through it. FollowParent works out isLive from the object's own switch and its parent, then lets
 * components and children follow. Notices may change the tree while it is being walked, so loops
 * that send them run over copied lists, and what is taken out goes to the world's remains instead
 * of being deleted on the spot. Destroying has two steps: Retire switches off and marks the whole
 * branch, then DestroyNow ends the components and unhooks the object.
 */
#include "engine/object/GameObject.h"
#include <algorithm>
#include <stdexcept>
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/object/Transform.h"
#include "engine/object/World.h"

namespace Engine {

namespace {

// For loops whose calls may change the list.
template<class T>
std::vector<T*> Snapshot(const std::vector<std::unique_ptr<T>>& owners) {
    std::vector<T*> items;
    items.reserve(owners.size());
    for (const auto& owner : owners) items.push_back(owner.get());
    return items;
}

// The item must be in the list, as the place found is used unchecked.
template<class T>
std::unique_ptr<T> TakeOut(std::vector<std::unique_ptr<T>>& owners, const T& item) {
    const auto place = std::ranges::find(owners, &item, [](const auto& owner) { return owner.get(); });
    auto taken = std::move(*place);
    owners.erase(place);
    return taken;
}

}

GameObject::GameObject(std::string name) : name(std::move(name)) { AddComponent<Engine::Transform>(); }
GameObject::~GameObject() = default;

// ---- The tree

std::vector<Ref<GameObject>> GameObject::Children() const {
    std::vector<Ref<GameObject>> refs;
    refs.reserve(children.size());
    for (const auto& child : children) refs.push_back(child.get());
    return refs;
}

GameObject& GameObject::AddChild(std::string name) {
    GameObject& child = *children.emplace_back(std::make_unique<GameObject>(std::move(name)));
    child.parent = this;
    // A child gets the same class of transform as its parent; Add puts it in place of the one from
    // the constructor.
    if (&child.Transform().Class() != &Transform().Class()) child.AddComponent(Transform().Class());
    child.FollowParent();
    return child;
}

void GameObject::SetParent(GameObject& newParent, Keep keep) {
    if (IsDestroyed()) return;
    // The walk begins at the new parent itself, so an object is also refused as its own parent.
    for (const GameObject* above = &newParent; above; above = above->parent)
        if (above == this) return LogError(name + " can't move into itself");

    // Read while the old parent still counts; after the move the same local values could mean
    // another place.
    const Placement placement = Transform().WorldPlacement();
    newParent.children.push_back(TakeOut(parent->children, *this));
    parent = &newParent;
    if (keep == Keep::WorldPlacement) Transform().SetWorldPlacement(placement);
    // Sent before FollowParent, so a component that wakes only through this move gets OnWake and
    // not this notice.
    for (Component* component : ComponentsBelow(Inactive::Include))
        if (component->hasWoken) Protect(*component, [&] { component->OnNewParent(); });
    FollowParent();
}

// For "a/b" it looks for a child "a", then asks that one for "b". Only the first living child of a
// name is searched: if a second "a" holds the "b", the result is null.
Ref<GameObject> GameObject::Find(std::string_view path) const {
    const std::string_view first = CutItem(path, '/');
    for (const auto& child : children)
        if (child->name == first && !child->IsDestroyed()) return path.empty() ? child.get() : child->Find(path);
    return nullptr;
}

int GameObject::SiblingIndex() const {
    if (!parent) return 0;
    const auto place = std::ranges::find(parent->children, this, [](const auto& child) { return child.get(); });
    return int(place - parent->children.begin());
}

void GameObject::SetSiblingIndex(int index) {
    if (!parent) return;
    auto& siblings = parent->children;
    // Taken out first, so the index counts among the others: in A, B, C, moving A to 1 gives B, A,
    // C, and moving it to 9 is clamped to 2, the end.
    auto taken = TakeOut(siblings, *this);
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), std::move(taken));
}

void GameObject::SetLayerOfAll(int newLayer) {
    layer = newLayer;
    for (const auto& child : children) child->SetLayerOfAll(newLayer);
}

// ---- Activity

void GameObject::SetActive(bool active) {
    if (IsDestroyed()) return;
    isActive = active;
    FollowParent();
}

void GameObject::FollowParent() {
    const bool live = isActive && parent && parent->isLive;
    if (live == isLive) return;
    // Stored before the notices, so that components already see the new state, and a nested call
    // that finds nothing new returns at once. Components come before children, so a parent wakes
    // before what is below it.
    isLive = live;
    for (Component* component : Snapshot(components)) component->FollowObject();
    for (GameObject* child : Snapshot(children)) child->FollowParent();
}

// ---- Components

std::vector<Ref<Component>> GameObject::Components() const {
    std::vector<Ref<Component>> refs;
    refs.reserve(components.size());
    for (const auto& component : components)
        if (!component->IsDestroyed()) refs.push_back(component.get());
    return refs;
}

Component& GameObject::AddComponent(const ClassInfo& info) {
    auto made = info.Is(Component::StaticClass()) ? info.create() : nullptr;
    if (!made) throw std::invalid_argument("there can't be a component of class " + std::string(info.name));
    return Add(std::unique_ptr<Component>(static_cast<Component*>(made.release())));
}

RefBase GameObject::FindPart(const ClassInfo& info) {
    if (Class().Is(info)) return this;
    for (const auto& component : components)
        if (component->Class().Is(info)) return component.get();
    return nullptr;
}

Component& GameObject::Add(std::unique_ptr<Component> component) {
    Component& added = *component;
    added.object = this;
    const bool isTransform = added.Class().Is(Engine::Transform::StaticClass());
    // The transform stands at the front. A new one drives out the old before it is inserted there.
    if (isTransform && !components.empty()) components.front()->RemoveFromObject();
    components.insert(isTransform ? components.begin() : components.end(), std::move(component));
    if (isTransform) transform = static_cast<Engine::Transform*>(&added);
    // The pointer to the transform and the place in the list are set by now, since OnAdd may look
    // for its neighbours. Waking comes after it.
    added.OnAdd();
    added.FollowObject();
    return added;
}

// The world takes over ownership, so a component can remove itself from within its own method.
void GameObject::Drop(const Component& component) { World::I().remains.push_back(TakeOut(components, component)); }

std::vector<Component*> GameObject::ComponentsBelow(Inactive inactive) const {
    std::vector<Component*> found;
    ListComponents(inactive, found);
    return found;
}

void GameObject::ListComponents(Inactive inactive, std::vector<Component*>& list) const {
    // Nothing below an object that isn't live can be live, so the whole branch is left out.
    if (inactive == Inactive::Skip && !isLive) return;
    for (const auto& component : components) list.push_back(component.get());
    for (const auto& child : children) child->ListComponents(inactive, list);
}

// Stops at the first component that has the method. Unlike in CallAll, an exception goes through
// to the caller.
bool GameObject::Call(std::string_view name, const Argument& argument) {
    for (Component* component : Snapshot(components))
        if (!component->IsDestroyed() && Engine::Call(*component, name, argument)) return true;
    return false;
}

bool GameObject::CallAll(std::string_view method, const Argument& argument) {
    bool isTaken = false;
    // The Ref is tested just before each call, as an earlier one may have destroyed this
    // component.
    for (const Ref<Component>& component : Components())
        Protect(method, [&] { isTaken |= component && Engine::Call(*component, method, argument); });
    return isTaken;
}

// ---- The end

void GameObject::Destroy() {
    if (IsDestroyed()) return;
    Retire();
    // The object is off and marked at once, but stays in the tree until DestroyNow takes it out.
    World::I().dying.push_back(this);
}

void GameObject::DestroyNow() {
    // Needed even after Destroy: it also catches what was added to the branch since then.
    Retire();
    for (Component* component : ComponentsBelow(Inactive::Include)) component->EndLife();
    if (!parent) return;  // a notice has done the rest
    // The parent is cleared before the object leaves the list, so a further call stops at the test
    // above.
    World::I().remains.push_back(TakeOut(std::exchange(parent, nullptr)->children, *this));
}

// Sends the disable notices while every Ref still reads. What one of them switches on again goes off after all.
void GameObject::Retire() {
    SetActive(false);
    // Listed only after the disable notices, which may have added components or children.
    const auto all = ComponentsBelow(Inactive::Include);
    for (Component* component : all) {
        component->MarkDestroyed();
        // Objects are reached through their components; the constructor gives each one a
        // transform, so none is missed for being bare. All are marked before the next notice goes
        // out.
        component->object->MarkDestroyed();
        component->object->isLive = false;
    }
    for (Component* component : all) component->FollowObject();
}

}
