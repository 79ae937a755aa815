#pragma once
#include "core/Game.h"
#include "core/scene/SceneType.h"

namespace Orbwell {

class AssetBundleSpriteDirector;

// What a scene is told when it is opened. Each scene has a class of its own for that.
struct SceneParam {
    virtual ~SceneParam() = default;

    // False: the scene itself closes the loading dialog, when more than its own preparation is done.
    bool isCloseLoadingDialog = true;
};

// A scene of the game: the component of its root object. What other screens ask of it by name, as in
// SceneManager::Dispatch, are its METHODS.
class SceneAbstract : public Behaviour {
public:
    // The root object has the type's name.
    SceneType Type() const;

    Shared<SceneParam> param;

    // None when the scene was opened without one, or with that of another scene.
    template<class T>
    Shared<T> ParamAs() const {
        return std::dynamic_pointer_cast<T>(param);
    }

    // Applied when it becomes the top scene.
    virtual int TargetFrameRate() const { return 30; }

    // All that must be there before the cover opens. Overrides await the base, too.
    virtual Routine PrepareSync();

    // ---- Before the scene is destroyed: its child's turn comes with its own

    virtual void Unload();
    virtual Routine UnloadImpl();  // what takes time
    virtual void UnloadSE();

    // ---- The chain of scenes, each inside the one before

    Ref<SceneAbstract> childScene;
    Ref<SceneAbstract> GetTailScene();

protected:
    Routine LoadUI();

    // Ends when all have been loaded, or couldn't be.
    Routine LoadSE(std::vector<std::uint32_t> loadSEIds);
    Action<int> OnLoadedSEDelegate;  // hears how many are done

private:
    std::vector<Ref<AssetBundleSpriteDirector>> assetBundleSpriteDirctor;  // pictures from bundles

    REFLECT(SceneAbstract, Behaviour, Optional(assetBundleSpriteDirctor))
};

}
