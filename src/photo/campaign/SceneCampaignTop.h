#pragma once
#include "outgame/scene/SceneOutGameSubSceneBase.h"

namespace Orbwell {

class SceneTopManagerBase;

// A campaign in which the player chooses pomms as presents. Its screens lead away from there by the names of its
// methods.
class SceneCampaignTop : public SceneOutGameSubSceneBase {
public:
    Routine PrepareSync() override;
    void Unload() override;

    // ---- Called by name

    void Open();
    void Close(SceneType backTo);
    void ForceBackMap() { StartRoutine(LeaveForMap()); }

private:
    Routine MakeTop(int campaignId);
    Routine LeaveForMap();
    Routine CloseAsync(SceneType backTo);

    Ref<GameObject> mainRoot;
    Ref<SceneTopManagerBase> topManager;
    Guard view;
    RoutineHandle closing;

    REFLECT(SceneCampaignTop, SceneOutGameSubSceneBase, mainRoot)
    METHODS(Open, Close, ForceBackMap)
};

}
