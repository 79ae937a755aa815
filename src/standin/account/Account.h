#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell::Net {
struct TutorialDataSaveRequest;
}
namespace Orbwell {

// Whose the stand-in's one player is, and how he can be found again. A fresh machine has none.
struct Account : Net::Model<Account> {
    static Account& I();

    std::string PlatformId;  // at the publisher
    std::string Token;       // the game's own; empty until somebody registers
    bool HasAgreedToTerms = false;
    Net::List<int> AcceptedConfirmations;
    Shared<Net::TutorialDataSaveRequest> Tutorials;

    // For another device
    std::string GameServiceId;
    std::int64_t MigrationNumber = 0;
    DateTime MigrationExpireAt = DateTime::UNIX_EPOCH;
    std::string MigrationPassword;  // its hash

    // From now on the player is that one's. Gives his token.
    const std::string& Open(const std::string& platformId);
};

std::string HashOfPassword(const std::optional<std::string>& password);

}
