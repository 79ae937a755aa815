#pragma once
#include "data/save/SaveDataBase.h"

namespace Orbwell {

// What the player has seen of news and missions.
struct CommonSaveData : SaveDataBase<CommonSaveData, SaveData::Key::Common> {
    int lastNewsId = 0;
    bool IsEnableShowNews = true;
    std::int64_t latestUpdateMissionClientTime = 0;  // Unix time

    bool IsShowNews();  // once for each
    bool HasNewMission() const;
    void UpdateMissionUpdateTime();

    FIELDS(lastNewsId, IsEnableShowNews, latestUpdateMissionClientTime)
};

}
