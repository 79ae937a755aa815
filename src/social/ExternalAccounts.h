#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "model/social/ExternalAccount.h"

namespace Orbwell {

// What the screens about the player's account ask of other services, for routines. What gets no answer has failed.
namespace ExternalAccounts {

// ---- The messaging service. The player is kept waiting meanwhile.

Routine LogInToKolo(Action<bool> onAnswer);  // once the sound of the tap has ended
Routine LogOutOfKolo(Action<bool> onAnswer = {});
Ask<std::vector<std::string>> KoloFriendIds();

// ---- The phone's game services: ends when they know the player, or after that time

Routine SignInToPlatform(float seconds);

}

// Links accounts of other services to that of the game, at the game's server.
class ExternalServiceNetworkManager {
public:
    // Where the game has an account for it, that is the player's from now on.
    static Ask<Net::ExternalAccountLoginResponse> Login(Net::ExternalServiceType serviceType,
                                                        const std::string& accessToken);
    static Ask<Net::ExternalAccountRegisterResponse> Register(Net::ExternalServiceType serviceType,
                                                              std::optional<std::string> externalServiceUserId,
                                                              const std::string& accessToken);
    static Ask<Net::ExternalAccountSyncFriendListResponse> SyncFriendList(Net::ExternalServiceType serviceType,
                                                                          std::vector<std::string> serviceFriendIds,
                                                                          bool isAuto);
};

}
