#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct ResultRewardChara;
struct User;
struct UserCharaPlusTicket;

struct CharaStackPlusResponse : Model<CharaStackPlusResponse> {
    Shared<Net::User> User;
    List<UserCharaPlusTicket> UserCharaPlusTickets;
    Shared<Net::ResultRewardChara> ResultRewardChara;
};

}
