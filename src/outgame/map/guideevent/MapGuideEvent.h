#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct Attraction;
struct AttractionGroup;
struct EventCurrentStage;
struct EventTopResponse;
struct GameEvent;
}

class EventAttractionStageTop;
class EventAttractionTopData;
class EventStagePresentation;
class EventStageSelectInstaller;

// The guide event that the map shows. All of this is empty while it shows its own stages.
struct MapGuideEvent {
    Shared<Net::GameEvent> gameEventData;
    Shared<Net::EventTopResponse> eventTopResponse;
    Shared<Net::AttractionGroup> eventAttractionGroup;
    Shared<Net::Attraction> currentEventAttraction;
    Shared<Net::EventCurrentStage> eventCurrentStage;
    int subClearStarId = 0;
    Ref<EventAttractionStageTop> eventStageTopUI;
    Ref<EventAttractionTopData> eventTopData;
    Ref<EventStageSelectInstaller> installer;
    Ref<EventStagePresentation> eventBgModel;
    RoutineHandle guideEventLoad;
    bool changeEventAttraction = false;  // the event stays, and is not asked for again
    Shared<Guard> eventSwitchShield;
};

}
