/*
 * Draws the sign for pomms that can't play in the style of the present event. Each frame compares
 * the event's look with the last one, rebuilds the two signs only when it differs, and then shows
 * one of them.
 */
#include "outgame/chara/team/TeamStateSign.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "model/event/team/UserEventTeam.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

void TeamStateSign::OnFrame() {
    const auto all = GlobalDataManager::I();
    const auto team = all ? Data<UserTeamData>().GetLastUpdateTeam() : nullptr;
    const Ref<TeamUIData> present = team ? team->own.TeamUIData : nullptr;
    if (present != look) {
        look = present;
        Dress();
    }
    // If this look has no locked sign, the break sign stands in for it.
    const bool showsLock = isLocked && lockedLogoObj;
    Utility::SetActiveSceneObject(breakLogoObj, !showsLock);
    Utility::SetActiveSceneObject(lockedLogoObj, showsLock);
}

void TeamStateSign::Dress() {
    // The old signs go even if the new look is null.
    for (Ref<GameObject>* logo : {&breakLogoObj, &lockedLogoObj})
        Utility::DestroySceneObject(std::exchange(*logo, nullptr));
    if (!look) return;
    if (look->IntervalPrefab) breakLogoObj = Utility::InstantiateSceneObject(*look->IntervalPrefab, breakLogoRoot);
    if (look->LockedPrefab) lockedLogoObj = Utility::InstantiateSceneObject(*look->LockedPrefab, breakLogoRoot);
}

}
