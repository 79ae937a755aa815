/*
 * Holds a mission as data, with its progress, state, reward and button; nothing here works out one
 * from another.
 */
#pragma once
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/inbox/Ticket.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct MissionAction;

struct Mission : Model<Mission> {
    int Id = 0;
    int EventId = 0;
    std::string Name;
    MissionType Type{};
    /* Raising this doesn't change State, which is a field of its own. */
    int CurrentCount = 0;
    int RequiredCount = 0;
    int Category = 0;
    MissionState State{};
    Shared<Item> RewardItem;
    int DisplayPriority = 0;
    /* Text, unlike the DateTime fields elsewhere, so it can't be compared with a clock as it is. */
    std::string ExpireTimestamp;
    std::string BackgroundAssetName;
    Shared<MissionAction> Action;
};

struct MissionAction : Model<MissionAction> {
    std::string ButtonText;
    std::string ButtonColor;
};

}
