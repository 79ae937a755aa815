#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "model/social/ExternalFriend.h"
#include "model/social/ExternalFriendInvite.h"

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

// Links accounts of other services to that of the game, at the game's server, and tells it of friends there.
class ExternalServiceNetworkManager {
public:
    using ServiceType = Net::ExternalServiceType;

    // Where the game has an account for it, that is the player's from now on.
    static Ask<Net::ExternalAccountLoginResponse> Login(ServiceType serviceType, const std::string& accessToken);
    static Ask<Net::ExternalAccountRegisterResponse> Register(ServiceType serviceType,
                                                              std::optional<std::string> externalServiceUserId,
                                                              const std::string& accessToken);

    static Ask<Net::ExternalAccountSyncFriendListResponse> SyncFriendList(ServiceType serviceType,
                                                                          std::vector<std::string> serviceFriendIds,
                                                                          bool isAuto);
    static Ask<Net::ExternalFriendSendTicketResponse> SendTicket(ServiceType serviceType,
                                                                 const std::string& friendUserId);

    // ---- Only other editions call these

    static Ask<Net::ExternalAccountRegisteredExternalServiceListResponse> ExternalServiceList();
    static Ask<Net::ExternalFriendReceiveTicketResponse> ReceiveTicket(ServiceType serviceType,
                                                                       const std::string& friendUserId,
                                                                       std::vector<int> ticketIds);
    static Ask<Net::ExternalFriendInviteStatusResponse> InviteStatusApi(
        ServiceType serviceType, std::vector<std::string> checkTargetServiceUserIds);
    static Ask<Net::ExternalAccountUnregisterResponse> UnRegister(ServiceType serviceType);

    // An error that only the caller understands comes with its code and text; no dialog tells of it.
    static Ask<Net::ExternalFriendInviteAchieveResponse> InviteAchievedApi(
        ServiceType serviceType, int campaignId, const std::string& externalServiceUserId, bool isComeback,
        Action<int, std::string> onCustomException = {});
};

}
