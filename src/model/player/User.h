#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct UserChara;
struct UserRecoverableTicket;

// The player.
struct User : Model<User> {
    int Id = 0;
    int Coin = 0;
    int Gold = 0;
    int TicketRecoverInterval = 0;
    int TicketRemaining = 0;
    DateTime TicketRecoveryStartedAt;
    Shared<UserRecoverableTicket> RecoverableTicket;
    DateTime TicketRequestSendableAt;
    std::string Name;
    int CharaId = 0;
    std::string Introduction;
    int ClearStarAmount = 0;
    int MaxFollowableCount = 0;
    int PassLevel = 0;
    int PassScore = 0;

    Shared<UserChara> MyChara() const;  // null, if it isn't the player's any more

    // How many tickets come back by themselves.
    int GetMaxRecoverableTicketCount() const;
    bool IsActiveRecoverableTicket() const;
};

// Raises the number of tickets that come back, for a time.
struct UserRecoverableTicket : Model<UserRecoverableTicket> {
    DateTime StartAt;
    DateTime EndAt;
    int Amount = 0;

    std::string GetRemainTimeText() const;
};

// The oldest versions of the game that can play something.
struct PlayableVersion : Model<PlayableVersion> {
    std::string IosVersion;
    std::string AndroidVersion;

    bool IsPlayable() const { return CheckVersion(AndroidVersion); }
    static bool CheckVersion(std::string_view targetVersion);
};

}
