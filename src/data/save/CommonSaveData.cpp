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
    return Data().latestUpdateMissionServerTime.UnixSeconds() > latestUpdateMissionClientTime;
}

void CommonSaveData::UpdateMissionUpdateTime() {
    latestUpdateMissionClientTime = GlobalDataManager::I()->Time.CurrentUnixTime();
    Save();
}

}
