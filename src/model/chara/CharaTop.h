#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Chara;
struct UserCharaPlusTicket;

struct CharaTopResponse : Model<CharaTopResponse> {
    List<Chara> StackPlusDiscountCharas;
    List<UserCharaPlusTicket> UserCharaPlusTickets;
    DateTime CharaStackPlusStartAt;
    bool YbHandBookHasUnlockOrReceive = false;
};

struct AddBonusExp : Model<AddBonusExp> {
    int Exp = 0;
    std::int16_t Percent = 0;
    std::int16_t Type = 0;
};

}
