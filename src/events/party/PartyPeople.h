#pragma once
#include "core/Game.h"
#include "model/social/Friend.h"

namespace Engine {
class Image;
class Sprite;
}

// How the members of a party are told, in the lobby and in the result.
namespace Orbwell {

namespace Net {
struct PartyEventUser;
}

// The player is "you" to himself. The others' names are there once FetchDisplayName is over; an empty seat has none.
std::string ShownNameOf(const Net::PartyEventUser& member);

// What somebody is to the player, as a mark beside his name. Strangers have none.
struct PartyFriendMark {
    Ref<Sprite> normalFriendIcon, bestFriendIcon, koloFriendIcon;
    FIELDS(normalFriendIcon, bestFriendIcon, koloFriendIcon)

    void ShowOn(Image& mark, Net::Friend::FriendType type) const;
};

}
