#pragma once
#include "core/Game.h"

namespace Orbwell {

// Reuses copies of one template. Grows by one when all are in use, and never shrinks.
class Pooler {
public:
    static constexpr int DEFAULT_POOL_COUNT = 10;
    static constexpr int LAYER_UI = 5;

    // Idle copies wait below `poolRoot`. `isChangeActive`: they are inactive until taken.
    Pooler(Ref<GameObject> poolRoot, Ref<GameObject> original, int poolCount = DEFAULT_POOL_COUNT,
           bool isChangeActive = true, int layer = LAYER_UI);

    // Below the parent, if there is one, and at that place inside it.
    GameObject& Get(Ref<GameObject> parent = {}, std::optional<Vec3> position = {});

    template<class T>
    Ref<T> Get(Ref<GameObject> parent = {}, std::optional<Vec3> position = {}) {
        return Get(parent, position).template GetComponent<T>();
    }

    template<class T>
    std::vector<Ref<T>> Gets(int count, Ref<GameObject> parent = {}) {
        std::vector<Ref<T>> components;
        while (count-- > 0) components.push_back(Get<T>(parent));
        return components;
    }

    // Gives one back.
    void Pool(GameObject& object);

    template<class T>
    void Pools(const std::vector<Ref<T>>& components) {
        for (const Ref<T>& component : components)
            if (component) Pool(component->Object());
    }

    int Count() const { return int(poolItems.size()); }

private:
    struct PoolItem {
        Ref<GameObject> object;
        bool isPool = true;  // idle
    };
    PoolItem& AddPool();

    const Ref<GameObject> poolRoot;
    const Ref<GameObject> instanceObject;
    const bool isChangeActive;
    const int layer;
    std::vector<PoolItem> poolItems;
};

}
