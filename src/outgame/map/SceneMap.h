#pragma once

#include "core/ui/Escapable.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/scene/SceneOutGameSubSceneBase.h"

namespace Orbwell {

class MapManager;
enum class MapState : int;

// The world map inside the out-game. It brings its manager up step by step, and passes on what other scenes tell it.
class SceneMap : public SceneOutGameSubSceneBase, public ITakesBackKey {
public:
    using Param = SceneMapParam;

    static Ref<SceneMap> Current();  // null unless the map is loaded

    Ref<Orbwell::MapManager> MapManager() const { return mapManager; }
    bool IsReadyTutorial() const { return isReadyTutorial; }
    bool IsOpend(MapState state) const;

    Routine PrepareSync() override;
    void Unload() override;
    Routine UnloadImpl() override;

    bool TakeBackKey() override;

    void OnOpenTreasure() override;
    void OnCloseTreasure() override;
    void OnOpenEventScene();
    void OnCloseEventScene();
    void OnOpenEventList();

    // ---- Only other editions call these

    bool IsPrepareSync() const { return isPrepareSync; }

private:
    Ref<Orbwell::MapManager> mapManager;
    bool isPrepareSync = false;
    bool isReadyTutorial = false;

    REFLECT(SceneMap, SceneOutGameSubSceneBase, mapManager)
    METHODS(OnOpenEventScene, OnCloseEventScene, OnOpenEventList)
};

}
