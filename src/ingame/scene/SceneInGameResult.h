/*
 * Carries the outcome of a stage into the scene that shows it. The parameter struct is a plain
 * bundle of results, most of them empty or null unless filled in. The scene holds two cameras, a
 * root object and the control that does the showing; the getters give out all but the control.
 */
#pragma once
#include "core/scene/SceneAbstract.h"
#include "model/stage/StageResultType.h"
#include "net/Model.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
// The fixed underlying type lets these enums be held and passed by value before their full
// definition is seen, which must name the same type.
enum class GameEventType : int;
enum class InGameType : int;
struct AttractionDirection;
struct AttractionFailed;
struct AttractionResult;
struct AttractionUserCharaExp;
struct GameEvent;
struct OpenTreasure;
struct RewardData;
struct RewardItem;
}

class UIResultControl;

// A finished stage, with what the server said to it.
struct SceneInGameResultParam {
    bool IsClear = false;
    Orbwell::StageResultType StageResultType{};
    bool IsOpenCastleDialog = false;
    Net::InGameType InGameType{};
    Net::List<Net::AttractionUserCharaExp> CharaExps;
    Shared<Net::AttractionResult> Result;
    Shared<Net::AttractionFailed> Failed;
    Shared<Net::AttractionDirection> Direction;
    Shared<Net::RewardData> RewardData;  // for clearing a stage of a guide event
    Net::List<Net::RewardItem> Rewards;  // for clearing it the first time
    Net::List<Net::OpenTreasure> GetCharas;
    Net::List<int> TeamPoints;
    int MaxCombo = 0;
    // May be null, and CheckEventType then says no to every type.
    Shared<Net::GameEvent> eventData;
    int dailyEventId = 0;

    bool CheckEventType(Net::GameEventType type) const;
};

// Shows what a stage has brought.
class SceneInGameResult : public SceneAbstract {
public:
    using Param = SceneInGameResultParam;

    int TargetFrameRate() const override { return 30; }
    Routine PrepareSync() override;
    void Unload() override;

    Ref<Camera> UiCamera() const { return uiCamera; }
    Ref<Camera> CharaCamera() const { return charaCamera; }
    Ref<GameObject> CharaRoot() const { return charaRoot; }

private:
    Ref<Camera> uiCamera, charaCamera;
    Ref<GameObject> charaRoot;
    // PrepareSync and Unload use it without a null check, so it has to be set before either runs.
    Ref<UIResultControl> result;

    REFLECT(SceneInGameResult, SceneAbstract, uiCamera, charaCamera, charaRoot, result)
};

}
