#pragma once
#include "model/player/ILimitDateItem.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct BuildingCategory;
struct BuildingLevel;
struct DecoLevel;

// A building of the player: on the street, or in stock while its location is below 0.
struct UserBuilding : Model<UserBuilding> {
    std::uint64_t Id = 0;
    std::int16_t BuildingId = 0;
    std::string Name;
    std::string ItemName;
    std::int16_t Location = 0;
    std::int16_t StockCnt = 0;
    bool IsNew = false;
    Shared<BuildingLevel> Now;
    Shared<BuildingLevel> Next;
    Shared<BuildingCategory> Category1;
    Shared<BuildingCategory> Category2;
    Shared<BuildingCategory> Category3;
    int CurrentStar = 0;
    int MaxStar = 0;
    int GuideId = 0;
    int Cost = 0;

    int GetKey() const { return BuildingId; }
    bool IsMaxEvolve() const;
};

// A decoration of the player: on the street, in the collection room, or in stock while its location is below 0.
struct UserDeco : Model<UserDeco> {
    static constexpr int DefaultLevel = 1;                 // of what does not evolve
    static constexpr int CollectionRoomAddLocation = 100;  // where the collection room begins

    std::uint64_t Id = 0;
    std::int16_t DecoId = 0;
    int DecoOrder = 0;
    std::string Name;
    std::int16_t Location = 0;
    std::int16_t StockCnt = 0;
    bool IsNew = false;
    Shared<DecoLevel> Now;
    Shared<DecoLevel> Next;
    std::int16_t MaxLevel = 0;
    std::string AssetSuffix;
    int MiniGameId = 0;
    DateTime MiniGameIntervalAt;
    std::string Desc;

    int GetKey() const { return DecoId; }
    bool IsMaxEvolve() const;
    bool IsMiniGame() const { return MiniGameId > 0; }
    bool IsPlayMiniGame() const;  // now

    // ---- Names in the content

    static std::string GetModelAssetPath(std::string_view assetSuffix, int evolveId);
    std::string ModelAssetPath() const;
    std::string NormalSequenceAssetPath() const;
    std::string MiniGameSequenceAssetPath() const;
    std::string MiniGameAssetPath() const;

    // ---- Only other editions call these

    bool IsEvolve() const { return MaxLevel != DefaultLevel; }
    std::string NextModelAssetPath() const;  // empty, where nothing comes next
};

// Screens call it a premium ticket.
struct UserBubbleBoxTicket : Model<UserBubbleBoxTicket>, ILimitDateItem {
    std::uint64_t Id = 0;

    std::uint64_t GetKey() const { return Id; }
    ItemType LimitItemType() const override { return ItemType::BubbleBoxTicket; }
    std::string GetExpireText() const override { return {}; }  // lists write their own
};

}
