/*
 * Copies a tree of game objects in two passes. The first builds the objects and components and
 * notes the twin of each original; the second copies the fields and turns references within the
 * tree to the twins. References to anything outside keep their target.
 */
#include <unordered_map>
#include "engine/object/Transform.h"
#include "engine/object/World.h"
#include "engine/template/Templates.h"

namespace Engine {

namespace {

class Copier {
public:
    void CopyTree(GameObject& original, GameObject& copy) {
        twins[&original] = &copy;
        copy.tag = original.tag;
        copy.layer = original.layer;
        copy.SetActive(original.IsActive());
        for (const Ref<Component>& component : original.Components()) twins[component.Get()] = &Twin(*component, copy);
        for (const Ref<GameObject>& child : original.Children())
            if (child) CopyTree(*child, copy.AddChild(child->name));
    }

    void CopyFields() {
        // This needs the complete map, since a field may refer to an object that comes later in
        // the tree.
        for (const auto& [original, copy] : twins) {
            const Fields from = FieldsOf(*original);
            const Fields to = FieldsOf(*copy);
            for (std::size_t i = 0; i < to.all.size(); ++i) {
                to.all[i].type->copy(to.all[i].value, from.all[i].value);
                Redirect(to.all[i]);
            }
        }
    }

private:
    // Every object has a transform from the start, mostly of the right kind.
    static Component& Twin(const Component& original, GameObject& copy) {
        // Adding a component here would give the copy a second transform.
        if (&copy.Transform().Class() == &original.Class()) return copy.Transform();
        return copy.AddComponent(original.Class());
    }

    void Redirect(const Field& field) {
        if (field.type->kind == FieldKind::Reference) {
            auto& ref = field.As<RefBase>();
            if (const auto twin = twins.find(ref.Target()); twin != twins.end()) ref = twin->second;
        }
        // References can also sit inside lists or nested values.
        for (const Field& part : field.Parts().all) Redirect(part);
    }

    std::unordered_map<Referable*, Referable*> twins;
};

}

void CopyInto(GameObject& original, GameObject& copy) {
    Copier copier;
    copier.CopyTree(original, copy);
    copier.CopyFields();
}

GameObject& Copy(GameObject& original, GameObject& parent) {
    // The copy grows under a temporary parent, so the real one gets it only when its fields are
    // filled.
    GameObject nursery;
    GameObject& copy = nursery.AddChild(original.name);
    CopyInto(original, copy);
    copy.SetParent(parent, Keep::LocalValues);
    if (parent.IsActiveInHierarchy()) World::I().templates.OnShow(original);
    return copy;
}

}
