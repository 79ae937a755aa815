/*
 * Holds the users who sit in a party's lobby, the player's event points and the rewards for them.
 */
#pragma once
#include "engine/flow/Routine.h"
#include "model/social/Friend.h"

namespace Orbwell::Net {

struct Item;

struct UserPartyEventStatus : Model<UserPartyEventStatus> {
    int Point = 0;
};

struct PartyEventReward : Model<PartyEventReward> {
    // Counted from 0 and not from the reward before; the gauges subtract that one themselves.
    int Point = 0;
    List<Item> Items;
};

struct PartyEventUser : Model<PartyEventUser> {
    // Not serialized, so it is empty in a user fresh from the server.
    std::string FetchedDisplayName;
    int UserId = 0;
    std::string KoloId;
    std::string Name;
    int CharaId = 0;
    bool IsOwner = false;
    bool IsFriend = false;
    bool IsBestFriend = false;

    bool IsSelf() const;
    Friend::FriendType GetFriendType() const;
};

// That of the messaging service, where he is known from there.
Engine::Routine FetchDisplayName(Shared<PartyEventUser> user);

}
