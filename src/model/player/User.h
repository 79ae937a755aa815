#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct UserRecoverableTicket;

struct User : Model<User> {
    int Id = 0;
    int Coin = 0;
    int Gold = 0;
    int TicketRecoverInterval = 0;
    int TicketRemaining = 0;
    DateTime TicketRecoveryStartedAt;
    std::shared_ptr<UserRecoverableTicket> RecoverableTicket;
    DateTime TicketRequestSendableAt;
    std::string Name;
    int CharaId = 0;
    std::string Introduction;
    int ClearStarAmount = 0;
    int MaxFollowableCount = 0;
    int PassLevel = 0;
    int PassScore = 0;
};

struct UserRecoverableTicket : Model<UserRecoverableTicket> {
    DateTime StartAt;
    DateTime EndAt;
    int Amount = 0;
};

struct PlayableVersion : Model<PlayableVersion> {
    std::string IosVersion;
    std::string AndroidVersion;
};

}
