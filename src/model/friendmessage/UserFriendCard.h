#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CardSender;

ENUM(UserFriendCardStatus, int, None = 0, NotPossessed = 1, NotReleased = 2, Possessed = 3)

// A card that friends send each other, and what it is to its owner.
struct UserFriendCard : Model<UserFriendCard> {
    int FriendMessageLayoutId = 0;
    std::string CardName;
    std::string AssetName;
    UserFriendCardStatus Status{};
    bool IsNew = false;
    int Amount = 0;
    DateTime ReleaseAt;
    List<CardSender> CardSenders;
};

struct CardSender : Model<CardSender> {
    int UserId = 0;
    int Amount = 0;
};

}
