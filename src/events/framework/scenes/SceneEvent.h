#pragma once
#include "net/List.h"
#include "outgame/scene/EventSceneParams.h"
#include "outgame/scene/SceneOutGameSubSceneBase.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

class UIEventList;

// The list of events, over the map. It may lead on at once to the event that its parameter names.
class SceneEvent : public SceneOutGameSubSceneBase {
public:
    using Param = SceneEventParam;

    Routine PrepareSync() override;

    // ---- Called by name
    void OnSelectEvent(Shared<Net::GameEvent> event) { OpenTop(event, SceneType::Event); }
    void OnClickBackFromList();

private:
    Routine ShowEvents();
    Routine ShowList(Zelkor::Net::List<Net::GameEvent> events);
    void OpenTop(Shared<Net::GameEvent> event, SceneType backScene);
    void Leave();

    Shared<Zelkor::AssetBundles::Holder> layouts;
    Ref<UIEventList> eventList;
    bool hasHeader = true, hasFooter = true;  // what lies below it

    REFLECT(SceneEvent, SceneOutGameSubSceneBase)
    METHODS(OnSelectEvent, OnClickBackFromList)
};

}
