#pragma once
#include "assets/sprite/CharaSpriteHolder.h"
#include "core/Game.h"
#include "engine/content/Bundle.h"

namespace Orbwell {

// Where something lies in the resources that come with the program. Folders are for people.
struct ResourceInfo {
    std::string path;
};

class ResourceManager : public Singleton<ResourceManager> {
public:
    // ---- What comes with the program, or nothing

    template<class T>
    static Ref<T> Load(const ResourceInfo& info) {
        return Resources::Load<T>(info.path);
    }

    Orbwell::CharaSpriteHolder CharaSpriteHolder;

    // Content goes with the bundle that owns it. Where memory is short, those that nobody holds are closed.
    static void UnloadUnusedAssets();
    static Routine UnloadUnusedAssetsAsync();

    // ---- Only other editions call these

    static Ref<GameObject> LoadTemplate(const ResourceInfo& info) { return Load<GameObject>(info); }

    REFLECT(ResourceManager, Behaviour)
};

}
