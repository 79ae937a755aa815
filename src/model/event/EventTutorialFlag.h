/*
 * Holds three independent data models: tutorial values of an event, a small banner for an event,
 * and the player's amount of an event item.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct GameEvent;

struct EventTutorialFlag : Model<EventTutorialFlag> {
    int EventId = 0;
    std::string Values;
};

struct EventMiniBanner : Model<EventMiniBanner> {
    Shared<Net::GameEvent> GameEvent;
    std::string Message;
    /* Empty for a banner without an end. */
    std::optional<DateTime> ExpireAt;
    int BadgeCount = 0;
};

struct UserEventItem : Model<UserEventItem> {
    int EventId = 0;
    int ItemId = 0;
    int Amount = 0;
};

}
