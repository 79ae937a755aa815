#pragma once
#include <set>
#include "core/scene/SceneAbstract.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

class CommonUIManager;

// Opens and closes the scenes of the game. The boot scene, which holds this and the other managers, stays. Beside it is
// one top scene, and below that a chain of sub-scenes.
class SceneManager : public Singleton<SceneManager> {
public:
    struct ChangeSceneArg {
        SceneType sceneType = SceneType::None;
        bool isShowAdvice = false;
        Shared<SceneParam> param = nullptr;
    };

    // ---- The top scene

    // Nothing happens, and `onComplete` never runs, while another change is under way, unless this one is forced.
    void ChangeScene(ChangeSceneArg arg, Action<> onComplete = {}, bool isForce = false);

    Ref<SceneAbstract> CurrentScene() const { return currentScene; }
    bool IsLoaded() const { return !IsSceneChangeWorking(); }
    bool IsSceneChangeWorking() const { return IsWorking(change); }

    // ---- Sub-scenes: below the top scene, or with `tail` at the end of the chain

    // Replaces the sub-scene that is there. Dropped while another one loads; with `tail` it waits for its turn.
    void LoadSubScene(ChangeSceneArg arg, Action<> onComplete = {}, bool tail = false);
    Routine LoadSubSceneAsync(ChangeSceneArg arg, Action<> onComplete = {}, bool tail = false);
    Routine UnloadSubScene(SceneType type);  // with all below it
    bool IsSubSceneChangeWorking() const { return IsWorking(subChange); }

    // Without `tail` the top scene's child, with it the last of the chain, which may be the top scene itself.
    Ref<SceneAbstract> GetSubScene(bool tail = false) const;
    SceneType GetSubSceneType(bool tail = false) const;

    Ref<SceneAbstract> GetScene(SceneType type) const;  // anywhere in the chain
    bool IsSceneLoaded(SceneType type) const { return bool(GetScene(type)); }

    // ---- Calls a scene's method by its name. False when the scene isn't there or has no such method.

    bool Dispatch(SceneType type, std::string_view method, const Argument& param = {});
    bool DispatchAll(std::string_view method, const Argument& param = {});  // every scene of the chain
    static bool CallSceneMethod(Ref<SceneAbstract> scene, std::string_view method, const Argument& param = {});

    // ---- Back to the title: everything but the asset loader starts anew

    void BackToTitleForce();  // logs out of the publisher's account, too, which then calls the other
    void BackToTitleForceNew();

    // For a start in another scene: as the player whose token the device has, or the stand-in's one.
    static Routine SkipTitle();

    std::set<SceneType> hasCachedAssetBundleSpriteDirctor;  // scenes whose pictures were loaded before

    // The frame rate that the publisher suggests for this phone.
    inline static int LowFps = 45;

    // ---- Only other editions call these

    void SetEventSystemEnabled(bool enabled);  // no touch reaches the UI without it

private:
    // Lives in the routine that makes the change: however that ends, no change is under way any more.
    struct Change {
        ChangeSceneArg arg;
        Action<> onComplete;
        bool isDone = false;  // the scene is ready, and only what covers it still has to go
    };
    static bool IsWorking(const std::weak_ptr<Change>& change);

    void Init() override;
    void ConnectPublisher();
    Routine PlayBoot();

    Routine PlayChange(Shared<Change> change);
    Routine Cover(Shared<Change> change);
    Routine Uncover(Shared<Change> change);
    Routine RefreshServerTime();
    Routine PlaySubChange(Shared<Change> change, Ref<SceneAbstract> parent);
    Routine UnloadChain(Ref<SceneAbstract> scene);
    Routine PlayBackToTitle();

    Ref<SceneAbstract> currentScene;
    std::weak_ptr<Change> change;
    std::weak_ptr<Change> subChange;
    RoutineHandle loadSceneRoutine;

    Ref<Camera> camera;
    Template<CommonUIManager> commonUIManagerTemplate;

    REFLECT(SceneManager, Behaviour, Optional(camera), commonUIManagerTemplate)
};

}
