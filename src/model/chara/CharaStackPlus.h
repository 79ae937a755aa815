#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct ResultRewardChara;
struct User;
struct UserCharaPlusTicket;

struct CharaStackPlusResponse : Model<CharaStackPlusResponse> {
    std::shared_ptr<Net::User> User;
    List<UserCharaPlusTicket> UserCharaPlusTickets;
    std::shared_ptr<Net::ResultRewardChara> ResultRewardChara;
};

}
