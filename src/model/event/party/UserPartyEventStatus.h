#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;

struct UserPartyEventStatus : Model<UserPartyEventStatus> {
    int Point = 0;
};

struct PartyEventReward : Model<PartyEventReward> {
    int Point = 0;
    List<Item> Items;
};

struct PartyEventUser : Model<PartyEventUser> {
    std::string FetchedDisplayName;
    int UserId = 0;
    std::string KoloId;
    std::string Name;
    int CharaId = 0;
    bool IsOwner = false;
    bool IsFriend = false;
    bool IsBestFriend = false;
};

}
