#pragma once
#include "events/framework/data/EventAttractionData.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

class MapManager;

// A balloon beside the pomm on the stage top: how many of its team are still to come.
class StageProgressPanel : public Behaviour {
public:
    void SetupProgress(Ref<EventAttractionTopData> look) { data = look; }  // it may have none
    void UpdateProgress(const MapManager& map);
    void UpdateProgressPosition(const MapManager& map);  // each frame

private:
    Ref<GameObject> progressPanelRoot;
    Ref<Image> progressPanelBg;
    Ref<Label> progressTitleText, progressContentText;

    Ref<EventAttractionTopData> data;
    bool isShowStageProgress = false;

    REFLECT(StageProgressPanel, Behaviour, progressPanelRoot, progressPanelBg, progressTitleText, progressContentText)
};

}
