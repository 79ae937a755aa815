#pragma once
#include "core/scene/ReadAhead.h"
#include "outgame/scene/SceneOutGameSubSceneBase.h"

namespace Orbwell {

enum class HeaderPlace : int;

// What does the real work in a scene of the town. This one does none: each scene's layout brings its own.
class TownSceneManager : public Behaviour {
public:
    virtual Routine Prepare(Shared<SceneParam>) { return {}; }
    virtual Guard BlockInput() { return {}; }
    virtual Routine PlayEntry() { return {}; }  // when the scene is ready, with the input blocked
    virtual void MoveTo(SceneType neighbour);   // leaves for it
    virtual int BgmId() const { return -1; }    // where the scene doesn't know better

    REFLECT(TownSceneManager, Behaviour)
};

// The street, the parade and the rooms: thin scenes that set the stage and hand over to their manager.
class TownScene : public SceneOutGameSubSceneBase, public INeedsBundles {
public:
    std::vector<std::string> Needs(const Shared<SceneParam>& param) const override;
    Routine PrepareSync() final;
    void Unload() final;

protected:
    // What each does differently, in the order in which it is asked.
    virtual Setting OwnSetting() const;
    virtual void SetUpBars() {}
    static void ShowHeader(HeaderPlace place);
    virtual int BgmId() const { return manager->BgmId(); }
    virtual Routine PlayEntry() { return manager->PlayEntry(); }
    virtual void RestoreBars() {}

    Ref<TownSceneManager> manager;

private:
    Routine Enter();

    REFLECT(TownScene, SceneOutGameSubSceneBase, manager)
};

}
