/*
 * Finds out whether news or missions are new to the player by comparing saved marks with what the
 * server told last.
 */
#include "data/save/CommonSaveData.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"

namespace Orbwell {

bool CommonSaveData::IsShowNews() {
    const int latest = Data().LatestNewsId;
    if (!IsEnableShowNews || lastNewsId >= latest) return false;
    lastNewsId = latest;
    Save();
    return true;
}

bool CommonSaveData::HasNewMission() const {
    // A saved time later than now, as after the clock was set back, counts as 0: with 500 saved
    // and 400 now, a server time of 300 is new.
    const bool wasAhead = latestUpdateMissionClientTime > GlobalDataManager::I()->Time.CurrentUnixTime();
    return Data().latestUpdateMissionServerTime.UnixSeconds() > (wasAhead ? 0 : latestUpdateMissionClientTime);
}

void CommonSaveData::UpdateMissionUpdateTime() {
    latestUpdateMissionClientTime = GlobalDataManager::I()->Time.CurrentUnixTime();
    Save();
}

}
