#pragma once
#include "outgame/map/SceneMapParam.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct AttractionTopResponse;
struct Stage;
}

class UIStageTop;

// A stage on the map, with the stars that the player has won there.
class StageButton : public Behaviour {
public:
    void Show(std::shared_ptr<Net::Stage> stage, int number, Action<std::shared_ptr<Net::Stage>> onChoose);
    void OnClick();

private:
    Ref<Label> numberText;
    std::vector<Ref<GameObject>> stars;  // lit
    Ref<GameObject> lock;
    std::shared_ptr<Net::Stage> stage;
    Action<std::shared_ptr<Net::Stage>> onChoose;

    REFLECT(StageButton, Behaviour, numberText, stars, lock)
    METHODS(OnClick)
};

// The map: the way from stage to stage.
class SceneMap : public SceneAbstract {
public:
    using Param = SceneMapParam;

    Routine PrepareSync() override;
    void PlayStage(int stageId);

private:
    void Show(const Net::AttractionTopResponse& response);
    Routine RequestAttractionStart(int stageId);

    Ref<Label> userName, coin, placeName;
    std::vector<Ref<StageButton>> stageIcons;
    Ref<UIStageTop> stageTop;
    bool isStarting = false;

    REFLECT(SceneMap, SceneAbstract, userName, coin, placeName, stageIcons, stageTop)
};

}
