/*
 * Holds two offers that the player pays for: an action with a single price and a remaining count,
 * and a bubble box with prices in gold and in tickets.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PickupCharaBubble;
struct TreasureBanner;
struct UserBubbleBoxTicket;

// The offer to empty the treasure shelf for gold.
struct GameAction : Model<GameAction> {
    // Optional, so a text that isn't there can be told from an empty one.
    std::optional<std::string> Name;
    std::optional<std::string> LimitText;
    int RemainCount = 0;
    int RequiredItemType = 0;
    int RequiredItemAmount = 0;  // gold
    DateTime ResetAt;            // when it can be used anew
};

struct BubbleBox : Model<BubbleBox> {
    int BoxId = 0;
    int UseGold = 0;
    int UseGoldForOne = 0;
    int RequiredTicket = 0;
    List<int> PickUpCharaIds;
    DateTime EndDate;
    int RainbowCount = 0;
    int NormalCount = 0;
    List<PickupCharaBubble> PickupCharaBubbles;
    List<UserBubbleBoxTicket> UserBubbleBoxTickets;
    Shared<TreasureBanner> Banner;
    // Check that this holds a value before reading it, as with BgModel and BgSprite.
    std::optional<std::string> ListImage;
    bool ListDateDispFlag = false;
    std::optional<std::string> BgModel;
    std::optional<std::string> BgSprite;
};

}
