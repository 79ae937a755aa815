/*
 * Fills a row for each star from the stage's clear mission, and is to be called before the dialog
 * opens.
 */
#include "outgame/stage/StageClearConditionDialog.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
#include "engine/ui/Label.h"
#include "model/stage/Stage.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

void StageClearConditionDialog::Set(const Net::Stage& stage, int clearStar) {
    // A copy, so that the text format filled in below doesn't change the stage's own mission.
    Net::StageClearMission clear = stage.ClearMission ? *stage.ClearMission : Net::StageClearMission();
    if (const auto mission = Data<StageMissionData>().Get(clear.MissionId)) clear.FormatText = mission->FormatText;
    for (int i = 0; i < int(ClearConditions.size()); ++i) {
        const ClearCondition& row = ClearConditions[i];
        // Rows count from 0, target values from 1.
        row.clearConditionText->text = clear.GetTargetText(clear.GetTargetValue(i + 1));
        row.ClearStarImage->ShowInstead(stage.isChallenge() ? challengeSp : nullptr);
        row.ClearStarImage->SetEnabled(i < clearStar);
        row.ClearImage->SetActive(i < clearStar);
    }
}

}
