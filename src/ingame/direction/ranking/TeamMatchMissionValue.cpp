/*
 * Shows the icon, unit and running value of the stage's mission; play sets the fixed parts once
 * and then leaves the number to the mission recorder's reports.
 */
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

// What this play adds to the team's challenge.
class TeamMatchMissionValue : public StartDirectionControl {
    void OnPlay() override {
        const auto& mission = Stage().inGameData->Mission;
        // A stage without a mission has nothing to count, so the object goes before it subscribes
        // to anything.
        if (!mission) return Object().Destroy();
        missionValueUnitText->text = mission->UnitText;
        missionIconImage->sprite = InGameResourceManager::I()->MisstionTragetSpriteResource();
        // Without a sprite the image is disabled rather than left without content.
        missionIconImage->SetEnabled(bool(missionIconImage->sprite));
        MissionManager::I()->ProgressRecorder().SetOnUpdateMissionValue(this,
                                                                        &TeamMatchMissionValue::OnUpdateMissionValue);
    }

    void OnUpdateMissionValue(int currentValue) { missionValueText->text = Utility::FormatNumber(currentValue); }

    Ref<Image> missionIconImage;
    Ref<Label> missionValueText, missionValueUnitText;

    REFLECT(TeamMatchMissionValue, StartDirectionControl, missionIconImage, missionValueText, missionValueUnitText)
};

}
