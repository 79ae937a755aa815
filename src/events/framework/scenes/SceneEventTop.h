#pragma once
#include "engine/content/Assets.h"
#include "events/framework/scenes/EventStart.h"
#include "outgame/scene/EventSceneParams.h"
#include "outgame/scene/SceneOutGameSubSceneBase.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

namespace Net {
struct EventPrepareResponse;
struct EventTopResponse;
}

class IEventTop;

// The top of one event. Its kind builds the screen; whatever leads away from there leads through here: a stage, the way
// back, help. So tops and their parts know this scene only by the names of its methods.
class SceneEventTop : public SceneOutGameSubSceneBase {
public:
    using Param = SceneEventTopParam;

    Routine PrepareSync() override;
    void Unload() override;
    void OnCloseTreasure() override;

    bool IsExpireSelectEvent() const;

    // ---- Called by name

    void Open();
    void OnSelectStart(Shared<EventStart> start) { Start(start, true); }
    void OnStartAuto(Shared<EventStart> start) { Start(start, false); }  // the event has paid, or asks for nothing
    void OnClickBackFromTop(SceneType backTo);                           // with none, to where the player came from
    void ForceBackMap() { StartRoutine(LeaveForMap()); }
    void OpenHelp();
    void OpenExpireDialog();
    void OnStandByCharaChange(int charaId);

    // ---- Only other editions call these

    const Shared<Net::GameEvent>& EventData() const { return eventData; }

private:
    Routine RequestEventTop();
    Ref<IEventTop> MakeTop(Ref<Asset> resource);
    Routine LeaveForMap();

    void Start(Shared<EventStart> start, bool takesTicket);
    Routine CheckTicket(Shared<EventStart> start);
    Routine PlayStart(EventStart start, bool takesTicket);
    void TellNewDay(const std::string& message);
    void EnterStage(const Net::EventPrepareResponse& response, const EventStart& start);

    Ref<GameObject> uiRoot;
    Shared<Zelkor::AssetBundles::Holder> layouts;  // open as long as the top, which finds its dialogs by their names
    Ref<IEventTop> viewModel;
    Shared<Net::GameEvent> eventData;
    Shared<Net::EventTopResponse> eventTopResponse;
    SceneType backScene = SceneType::Map;
    RoutineHandle checking, starting;

    REFLECT(SceneEventTop, SceneOutGameSubSceneBase, uiRoot)
    METHODS(Open, OnSelectStart, OnStartAuto, OnClickBackFromTop, ForceBackMap, OpenHelp, OpenExpireDialog,
            OnStandByCharaChange)
};

}
