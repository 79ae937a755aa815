#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct Friend;
}

// The pages of the friend window, and with them what a player's card is opened for: each has buttons of its own there.
ENUM(FriendWindowState, int, FriendListWindow, FriendCreateWindow, Pending, Apply, SearchWindow, TicketRequestWindow,
     OpenMap, SnsInviteWindow, SnsWindow, QrWindow, CollectionRoom, FriendCollectionRoom, InGameResult, Readonly, None,
     KoloFriendListWindow, KoloLogin, Max, InviteFriendKolo)

struct ProfileVisit {
    FriendWindowState state = FriendWindowState::None;  // the player's own card
    Action<> onButton = {};                             // does what the card offers; it closes first
    std::string koloId = {};                            // at the messaging service
    Shared<Net::Friend> gameFriend = {};
};

}
