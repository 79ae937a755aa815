#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Chara;
struct UserCharaPlusTicket;

struct CharaTopRequest : Model<CharaTopRequest> {};

// What may have changed about the player's pomms without his doing.
struct CharaTopResponse : Model<CharaTopResponse> {
    List<Chara> StackPlusDiscountCharas;
    List<UserCharaPlusTicket> UserCharaPlusTickets;
    DateTime CharaStackPlusStartAt;
    bool YbHandBookHasUnlockOrReceive = false;

    // ---- Only other editions call these

    bool IsCharaStackPlusAvailable() const;
};

ENDPOINT(CharaTopApi, CharaTopRequest, CharaTopResponse, Post, "/api/chara/top", authorize)

ENUM(AddBonusExpType, std::int16_t, None, Tutorial, BestFriend, FriendPoint)

struct AddBonusExp : Model<AddBonusExp> {
    int Exp = 0;
    std::int16_t Percent = 0;
    std::int16_t Type = 0;  // an AddBonusExpType
};

}
