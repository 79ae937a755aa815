#pragma once
#include "outgame/map/guideevent/GuideEventParts.h"

namespace Orbwell {

class EventBgModel;
class EventStageSelectTeamUIData;
class UITeamMark;

// Brings the preparation of an event's stages, with its scenery and the mark of its team. What the event lacks is there
// all the same: the plain preparation, and an empty scenery.
class GuideStageInstaller : public EventStageSelectInstaller {
public:
    Routine Setup(Ref<MapManager> map, int eventId, Net::AttractionDifficulty difficulty) override;
    Ref<UIMapStageSelect> StageSelect(bool isExtra) const override { return PiecesFor(isExtra).screen; }
    EventStagePresentation& CreateBgModel(bool isExtra, GameObject& parent, Action<> onLoaded) override;
    void ResetTeamOrder() override;

private:
    struct Pieces {
        Ref<UIMapStageSelect> screen;
        Ref<EventBgModel> scenery;  // the template
        Ref<UITeamMark> mark;
    };

    Routine Install(bool isExtra, Ref<MapManager> map, std::string screenPath, std::string sceneryPath);
    const Pieces& PiecesFor(bool isExtra) const { return isExtra && extra.screen ? extra : normal; }

    Template<EventBgModel> emptyScenery;

    int eventId = 0;
    Pieces normal, extra;
    Ref<EventStageSelectTeamUIData> teamLook;

    REFLECT(GuideStageInstaller, EventStageSelectInstaller, emptyScenery)
};

}
