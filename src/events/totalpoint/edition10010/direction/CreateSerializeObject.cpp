/*
 * Makes a copy of a template below a given parent, or below its own object, sets it up from the
 * serialized fields, and then sends it the configured messages. The copy is kept in cacheObj,
 * which receives those messages and in which the waking variant looks up the parents of its
 * children. So the copy has to exist before either can work.
 */
#include "events/totalpoint/edition10010/direction/CreateSerializeObject.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

void CreateSerializeObject::Create(Ref<GameObject> parent) {
    if (!sourceTemplate) return;
    GameObject& place = parent ? *parent : Object();
    GameObject& made = sourceTemplate.Instantiate(place).Object();
    cacheObj = made;
    made.SetLayerOfAll(place.layer);
    if (!objectName.empty()) made.name = objectName;
    made.Transform().SetLocalPosition(localPosition);
    made.Transform().SetEulerAngles(localEulerAngles);
    // The product is zero as soon as one axis is. This is only logged, and the scale is applied
    // all the same.
    if (localScale.x * localScale.y * localScale.z == 0) LogError(made.name + " is too flat to be seen");
    made.Transform().scale = localScale;
    if (const auto animator = made.FindComponent<Animator>()) {
        // The controller goes in before Play, so that stateName is looked for among its states.
        if (controller) animator->SetController(controller);
        animator->SetEnabled(true);
        if (!stateName.empty()) animator->Play(stateName);
    }
    Send(intEvent);
    Send(floatEvent);
    Send(boolEvent);
    Send(objectEvent);
    for (const std::string& method : invokeMethod) Send(method);
}

template<class T>
void CreateSerializeObject::Send(const std::vector<InvokeEvent<T>>& messages) const {
    for (const InvokeEvent<T>& message : messages) Send(message.MethodName, message.Arg);
}

void CreateSerializeObject::Send(const std::string& method, const Argument& argument) const {
    if (!method.empty() && !cacheObj->CallAll(method, argument))
        LogError(fmt::format("nothing on {} takes the message {}", cacheObj->name, method));
}

void WakeCreateSerializeObject::CreateAll() {
    Create();
    // A child with an empty path gets no parent, and so does each child when nothing was made
    // above. Create then falls back to the creator's own object.
    for (const auto& [path, creator] : children)
        if (creator) creator->Create(CacheObj() && !path.empty() ? CacheObj()->Find(path) : nullptr);
}

}
