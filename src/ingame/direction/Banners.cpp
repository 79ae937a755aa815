#include "engine/ui/Label.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzleStartDirection.h"

// Directions that only announce something.
namespace Orbwell {

// The server tells its words.
class ChanceTime : public StartDirectionControl {
    void OnStartDirectionEventStart() override {
        if (CachedDirection().Attribute.empty()) return;
        for (const Ref<Label>& label : texts) {
            label->font = UIManager::I()->GameActive()->StageStartEffectFont();
            label->text = CachedDirection().Attribute;
        }
    }

    void OnPlay() override {
        if (textRoot) textRoot->SetLocalPosition(Vec3(0));
    }

    void ToResult() override { Hide(); }

    Ref<RectTransform> textRoot;
    std::vector<Ref<Label>> texts;

    REFLECT(ChanceTime, StartDirectionControl, Optional(textRoot), texts)
};

// It shows beside whatever plays after it, and holds the start only where nothing does.
class MissionBonus : public StartDirectionControl {
    void OnStartDirectionEventStart() override {
        const auto& records = Stage().inGameData->PuzzleStartDirections;
        if (&records[records.size() - 1] != &CachedDirection()) endTime = 0;
    }

    REFLECT(MissionBonus, StartDirectionControl)
};

}
