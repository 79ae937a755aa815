#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct MissionAction;

ENUM(MissionType, int, None = 0, Daily = 1, Special = 3, Event = 4, Advertisement = 5, EventSpecial = 6)
ENUM(MissionState, int, NotAchieved = 0, Achieved = 1, Received = 2)

// A goal, and what reaching it brings.
struct Mission : Model<Mission> {
    int Id = 0;
    int EventId = 0;
    std::string Name;  // with a place for the count that it takes
    MissionType Type{};
    int CurrentCount = 0;
    int RequiredCount = 0;
    int Category = 0;
    MissionState State{};
    Shared<Item> RewardItem;
    int DisplayPriority = 0;
    std::string ExpireTimestamp;  // Unix seconds, or nothing
    std::string BackgroundAssetName;
    Shared<MissionAction> Action;

    // Ours alone.
    bool IsDailyCompleteMission = false;  // for having done all the daily ones
    bool IsMissionBanner = false;         // no mission, but the picture above those of an event

    std::optional<DateTime> ExpireDate() const;
    bool IsExpire() const;
    bool HasUrlAction() const;  // leads to another screen
};

struct MissionAction : Model<MissionAction> {
    std::string ButtonText;
    std::string ButtonColor;
};

struct GameMissionGroup : Model<GameMissionGroup> {
    int EventId = 0;
    std::string BannerAsset;
    List<Mission> Missions;
};

// Those that the event shows on a screen of its own.
struct GameMissionEventSpecialGroup : Model<GameMissionEventSpecialGroup> {
    int EventId = 0;
    List<Mission> Missions;
};

// Of the season pass.
struct WeekMission : Model<WeekMission> {
    int Week = 0;  // from 1
    List<Mission> Missions;
};

// The orders in which missions are listed.
struct MissionExtension {
    using Missions = std::vector<Shared<Mission>>;
    using Comparer = std::strong_ordering (*)(const Mission& x, const Mission& y);
    MEMBER_ENUM(SortOrderType, int, DOWN, UP)
    MEMBER_ENUM(SortType, int, Achieved, Priority, Id)

    // What waits to be received, then what is under way, then what is over.
    static void SortForEventMissions(Missions& missions);

    static void SortByOrder(Missions& missions, SortOrderType order, SortType type);
    static void CompareSort(Missions& missions, SortOrderType order, Comparer comparer);

    static std::strong_ordering ComparerAchieved(const Mission& x, const Mission& y);
    static std::strong_ordering ComparerPriority(const Mission& x, const Mission& y);
    static std::strong_ordering ComparerId(const Mission& x, const Mission& y);
};

}
