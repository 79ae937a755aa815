#pragma once
#include "core/Constant.h"
#include "core/Game.h"

namespace Orbwell {

// A copy that the map's camera sees.
template<class T>
T& PutOnMap(const Template<T>& resource, GameObject& parent) {
    T& copy = resource.Instantiate(parent);
    copy.Object().SetLayerOfAll(Constant::LAYER_MASK_MAP);
    return copy;
}

// The icons or the dots of the locations. They are made when they are first needed, and serve one location after the
// other.
template<class T>
class MapStagePool {
public:
    MapStagePool() = default;
    MapStagePool(Template<T> resource, GameObject& parent) : resource(resource), parent(parent) {}

    T& Take() {
        if (inUse == items.size()) items.push_back(PutOnMap(resource, *parent));
        T& item = *items[inUse++];
        item.Object().SetActive(true);
        return item;
    }

    void HideAll() {
        for (const Ref<T>& item : items)
            if (item) item->Object().SetActive(false);
        inUse = 0;
    }

private:
    Template<T> resource;
    Ref<GameObject> parent;
    std::vector<Ref<T>> items;
    std::size_t inUse = 0;
};

}
