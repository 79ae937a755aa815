#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct ResultRewardChara;
struct User;
struct UserCharaPlusTicket;

// Stacks copies on a pomm, for tickets or for gold.
struct CharaStackPlusRequest : Model<CharaStackPlusRequest> {
    std::uint64_t UserCharaId = 0;  // the owned record's
    bool UseTicket = false;
    bool UseDiscount = false;
    int NowGold = 0;
    int UseGold = 0;
    int PlusCount = 0;
    std::optional<std::string> Token;
};

struct CharaStackPlusResponse : Model<CharaStackPlusResponse> {
    Shared<Net::User> User;
    List<UserCharaPlusTicket> UserCharaPlusTickets;  // those that it has used up
    Shared<Net::ResultRewardChara> ResultRewardChara;
};

ENDPOINT(CharaStackPlusApi, CharaStackPlusRequest, CharaStackPlusResponse, Post, "/api/chara/stack-plus", authorize)

}
