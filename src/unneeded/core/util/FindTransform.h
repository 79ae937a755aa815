#pragma once
#include "engine/object/GameObject.h"
#include "engine/object/Transform.h"

namespace Orbwell {

// The object's own, or the first one in its children's trees, inactive ones too.
inline Engine::Ref<Engine::Transform> FindTransformInChildrenWithTag(Engine::Ref<Engine::GameObject> object,
                                                                     std::string_view tag) {
    if (!object) return nullptr;
    if (object->tag == tag) return object->Transform();
    for (const Engine::Ref<Engine::GameObject>& child : object->Children())
        if (const auto found = FindTransformInChildrenWithTag(child, tag)) return found;
    return nullptr;
}

}
