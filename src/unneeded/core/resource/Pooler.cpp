/*
 * Hands out copies of a template and takes them back. Each copy has an entry whose flag says
 * whether it is idle; Get clears the flag and Pool sets it again.
 */
#include "unneeded/core/resource/Pooler.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"

namespace Orbwell {

Pooler::Pooler(Ref<GameObject> poolRoot, Ref<GameObject> original, int poolCount, bool isChangeActive, int layer)
    : poolRoot(poolRoot), instanceObject(original), isChangeActive(isChangeActive), layer(layer) {
    while (poolCount-- > 0) AddPool();
}

// The new entry starts idle. The reference holds only until the next AddPool, which may move the
// vector's storage.
Pooler::PoolItem& Pooler::AddPool() {
    GameObject& object = Utility::InstantiateSceneObject(*instanceObject, poolRoot, !isChangeActive);
    Initialize(object.Transform());
    object.SetLayerOfAll(layer);
    return poolItems.emplace_back(object);
}

GameObject& Pooler::Get(Ref<GameObject> parent, std::optional<Vec3> position) {
    // Entries whose object is gone are passed over but still count in Count().
    const auto idle = std::ranges::find_if(poolItems, [](const PoolItem& item) { return item.isPool && item.object; });
    PoolItem& item = idle == poolItems.end() ? AddPool() : *idle;
    item.isPool = false;

    GameObject& object = *item.object;
    if (parent) object.SetParent(*parent, Keep::WorldPlacement);
    if (position) object.Transform().SetLocalPosition(*position);
    if (isChangeActive) object.SetActive(true);
    return object;
}

void Pooler::Pool(GameObject& object) {
    // An object that didn't come from this pool is reported and left untouched.
    const auto item = std::ranges::find(poolItems, Ref(object), &PoolItem::object);
    if (item == poolItems.end()) return LogError("item is not poll");
    item->isPool = true;
    if (poolRoot && object.Parent() != poolRoot) object.SetParent(*poolRoot, Keep::WorldPlacement);
    if (isChangeActive) object.SetActive(false);
}

}
