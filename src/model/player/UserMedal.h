#pragma once
#include "model/event/GameEvent.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct UserMedal : Model<UserMedal> {
    std::uint64_t Id = 0;
    int EventId = 0;
    GameEventType EventType{};
    int EventBgmId = 0;
    List<int> EventCharaIds;
    int MedalId = 0;
    int MedalOrder = 0;
    std::string Name;
    int Rank = 0;
    std::string Description;
    std::string DisplaySpriteAssetName;
    std::string FramePrefabAssetName;
    std::string LogoSpriteAssetName;
    std::string EventRecord;
    bool IsNew = false;
};

}
