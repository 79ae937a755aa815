#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BuildingCategory;
struct BuildingLevel;
struct DecoLevel;

struct UserBuilding : Model<UserBuilding> {
    std::uint64_t Id = 0;
    std::int16_t BuildingId = 0;
    std::string Name;
    std::string ItemName;
    std::int16_t Location = 0;
    std::int16_t StockCnt = 0;
    bool IsNew = false;
    std::shared_ptr<BuildingLevel> Now;
    std::shared_ptr<BuildingLevel> Next;
    std::shared_ptr<BuildingCategory> Category1;
    std::shared_ptr<BuildingCategory> Category2;
    std::shared_ptr<BuildingCategory> Category3;
    int CurrentStar = 0;
    int MaxStar = 0;
    int GuideId = 0;
    int Cost = 0;
};

struct UserDeco : Model<UserDeco> {
    std::uint64_t Id = 0;
    std::int16_t DecoId = 0;
    int DecoOrder = 0;
    std::string Name;
    std::int16_t Location = 0;
    std::int16_t StockCnt = 0;
    bool IsNew = false;
    std::shared_ptr<DecoLevel> Now;
    std::shared_ptr<DecoLevel> Next;
    std::int16_t MaxLevel = 0;
    std::string AssetSuffix;
    int MiniGameId = 0;
    DateTime MiniGameIntervalAt;
    std::string Desc;
};

struct UserBubbleBoxTicket : Model<UserBubbleBoxTicket> {
    std::uint64_t Id = 0;
    DateTime ExpireAt;
};

}
