#pragma once
#include "standin/world/Player.h"

namespace Orbwell {

// Does something with the list of those tickets, each of which has a date. False where the type is none of them.
template<class Use>
bool WithTickets(Player& player, Net::ItemType type, Use use) {
    switch (type) {
        case Net::ItemType::CharaPlusTicket: return use(player.UserCharaPlusTickets), true;
        case Net::ItemType::BubbleBoxTicket: return use(player.UserBubbleBoxTickets), true;
        case Net::ItemType::TreasureTicket: return use(player.UserTreasureTickets), true;
        case Net::ItemType::SpecialParadeTicket: return use(player.UserSpecialParadeTickets), true;
        default: return false;
    }
}

}
