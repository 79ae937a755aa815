#pragma once
#include "Screenshot.h"
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "model/map/AttractionDirection.h"
#include "model/map/AttractionFinish.h"
#include "model/map/Map.h"
#include "model/map/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"
#include "scenes/SceneOutGame.h"
#include "standin/Map.h"

using namespace Orbwell;

// A player on the map, who plays with his finger and wins stages without playing them.
class StageTopWorld : public GameWorld {
protected:
    void SetUp() override {
        ASSERT_TRUE(LogIn());
        GlobalDataManager::I()->AttractionSaveData->SetGuideId(1);
    }

    static MapManager& Map() { return *OutGameUI::ShownMap(); }
    static UIMapStage& StageTop() { return *Map().MapStage(); }
    static StageIcon& Icon(int stageId) { return *StageTop().GetStageIconByStageId(stageId); }

    template<class Condition>
    bool Comes(Condition condition) {
        for (int i = 0; i < 1200 && !condition(); ++i) Frames(1);
        return condition();
    }

    // ---- The way there

    static std::shared_ptr<Net::AttractionDirection> Win(int stageId, int stars) {
        Net::AttractionFinishResponse response;
        const auto stage = StageOf(stageId);
        const int before = stage->ClearStarAmount();
        StandInMap::RememberStage(stageId, stars, response);
        response.AttractionDirection->PrevClearStartAmount = before;
        response.AttractionDirection->ClearStartAmount = stars;
        GlobalDataManager::I()->GotStageReward = response.GotStageReward;
        return response.AttractionDirection;
    }

    static std::shared_ptr<Net::Stage> StageOf(int stageId) {
        const auto& attractions = StandInMap::MapOf(1).Attractions;
        return attractions[stageId / 1000 - 11].Stages.Share(stageId % 1000 - 1);
    }

    // As from the result, or with no stage as from anywhere.
    void Arrive(int locationId, int stageId = 0, std::shared_ptr<Net::AttractionDirection> direction = {}) {
        const auto map = std::make_shared<SceneMapParam>();
        map->SelectLocationId = locationId;
        map->PrevStageId = stageId;
        if (direction) map->Direction = direction;
        const auto host = std::make_shared<SceneOutGame::Param>();
        host->subSceneType = SceneType::Map;
        host->subSceneParam = map;
        SceneManager::I()->ChangeScene({SceneType::OutGame, false, host});
        Frames(2);
        ASSERT_TRUE(Reaches(SceneType::OutGame));
    }

    void ComeBack(int stageId, int stars) { Arrive(stageId / 1000, stageId, Win(stageId, stars)); }

    // ---- What he sees, and does

    template<class T>
    Ref<T> Opened() {
        for (const auto& screen : world.Root().FindComponents<T>())
            if (screen->IsOpened()) return screen;
        return nullptr;
    }

    static std::string TextsOf(const Component& screen) {
        std::string texts;
        for (const auto& label : screen.Object().FindComponents<Label>())
            if (label->IsEnabled() && !label->text.empty()) texts += label->text + "|";
        return texts;
    }

    static Vec2 OnScreen(const GameObject& object) {
        const bool isOnMap = object.layer == Constant::LAYER_MASK_MAP;
        const auto camera = isOnMap ? Map().MapCamera() : object.FindComponentAbove<Canvas>()->ActiveCamera();
        const auto rect = isOnMap ? nullptr : object.Transform().AsRect();
        return camera->WorldToScreen(object.Transform().WorldPlacement().At(Vec3(rect ? rect->LocalRect().Center() : Vec2(0), 0)));
    }

    void Drag(Vec2 from, Vec2 way, int frames) {
        Input& input = Input::I();
        for (int i = 0; i <= frames + 1; ++i) {
            if (i == 0) input.Press(from);
            else if (i <= frames) input.Move(from + way * (float(i) / float(frames)));
            else input.Release();
            Frames(1);
            input.BeginFrame();
        }
    }

    void Tap(const GameObject& object) { Drag(OnScreen(object), Vec2(0), 1); }
    void Tap(const Component& screen, std::string_view path) { Tap(*screen.Object().Find(path)); }

    void PressBackKey() {
        Input::I().keys = {"Escape"};
        Frames(1);
        Input::I().BeginFrame();
    }
};
