#pragma once
#include "core/scene/SceneAbstract.h"
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct AttractionFailed;
struct AttractionResult;
struct AttractionUserCharaExp;
struct RewardItem;
}

class UIResultControl;

ENUM(StageResultType, int, Clear = 1, Fail, Continue)

// A finished stage, with what the server said to it.
struct SceneInGameResultParam {
    bool IsClear = false;
    Orbwell::StageResultType StageResultType{};
    bool IsOpenCastleDialog = false;
    int Score = 0;
    int MaxCombo = 0;
    Net::List<Net::AttractionUserCharaExp> CharaExps;
    std::shared_ptr<Net::AttractionResult> Result;
    std::shared_ptr<Net::AttractionFailed> Failed;
    Net::List<Net::RewardItem> Rewards;
};

// Shows what a stage has brought.
class SceneInGameResult : public SceneAbstract {
public:
    using Param = SceneInGameResultParam;

    int TargetFrameRate() const override { return 30; }
    Routine PrepareSync() override;

private:
    Ref<UIResultControl> result;

    REFLECT(SceneInGameResult, SceneAbstract, result)
};

}
