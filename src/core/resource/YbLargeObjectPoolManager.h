#pragma once
#include <deque>
#include "core/Game.h"

namespace Orbwell {

// Keeps large objects from bundles, such as the backgrounds of the map, for the next time they are shown.
class YbLargeObjectPoolManager : public Singleton<YbLargeObjectPoolManager> {
public:
    // One that was kept, still inactive, or nothing: then the caller loads the bundle.
    Ref<GameObject> LoadSceneObject(const std::string& bundleName);

    // Files the object under its name, which is that of its bundle.
    void RecycleSceneObject(Ref<GameObject> object);

private:
    struct Shelf {
        Ref<GameObject> holder;
        std::deque<Ref<GameObject>> idle;
    };
    std::map<std::string, Shelf> largeFileDic;

    REFLECT(YbLargeObjectPoolManager, Behaviour)
};

}
