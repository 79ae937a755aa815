/*
 * Runs logins at the messaging service and the phone's game services as routines, and turns
 * requests to the game's server into answers that a routine can await. Callbacks of the messaging
 * service are wrapped in Ask, so that co_await can take their result. Each server call fills the
 * parameters of its own Api object, adds its handlers if it has some, and leaves the sending to
 * Net::WaitForApi. Login, Register and UnRegister also keep ExternalServiceIdTable up to date,
 * which holds the player's id at each service.
 */
#include "social/ExternalAccounts.h"
#include "core/sound/AudioData.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "engine/object/World.h"
#include "engine/sound/Sound.h"
#include "net/call/WaitForApi.h"
#include "platform/kolo/KoloManager.h"
#include "platform/native/Native.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// ---- The messaging service

Routine ExternalAccounts::LogInToKolo(Action<bool> onAnswer) {
    Guard waiting = Waiting::Shielded();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The login is held back for as long as the clip lasts: a clip of 0.4 seconds delays it by 0.4
    // seconds. Without audio data or a clip it starts at once.
    if (const auto sound = SoundManager::I()->GetAudioData(SE_ID::APPEAR_MENU_WINDOW); sound && sound->clip)
        co_await Seconds(sound->clip->Length());
    const Answer<bool> answer = co_await Ask<bool>(
        [](Reply<bool> reply) { KoloManager::I()->Login([reply](bool isSuccess, std::string) { reply(isSuccess); }); });
    // Given back by hand before the caller hears the answer. Otherwise the shield would last until
    // the routine ends, and what the caller opens in onAnswer, such as a message box, would come
    // up while it still holds.
    waiting.GiveBack();
    onAnswer(answer.value);
}

Routine ExternalAccounts::LogOutOfKolo(Action<bool> onAnswer) {
    Guard waiting = Waiting::Shielded();
    const Answer<bool> answer = co_await Ask<bool>([](Reply<bool> reply) { KoloManager::I()->Logout(reply); });
    // As after the login, the shield goes before the caller is told.
    waiting.GiveBack();
    onAnswer(answer.value);
}

Ask<std::vector<std::string>> ExternalAccounts::KoloFriendIds() {
    return Ask<std::vector<std::string>>([](Reply<std::vector<std::string>> reply) {
        KoloManager::I()->GetGameFriendIds([reply](bool isSuccess, std::vector<std::string> ids) {
            // A refusal becomes a failed answer and not an empty list, so that a caller can tell a
            // player without friends from one whose friends aren't known.
            isSuccess ? reply(std::move(ids)) : reply.Fail();
        });
    });
}

// ---- The phone's game services

Routine ExternalAccounts::SignInToPlatform(float seconds) {
    const Guard waiting = Waiting::Shielded();
    // With an id already there no sign-in is started, and the wait below ends at its first check.
    if (Native::getGameServicePlayerId().empty()) NetworkNative::GoGooglePlayGamesSignIn();
    const double end = World::I().clock.Time() + seconds;
    // The id is polled, with a limit in time: called at 100 with 5 seconds, this gives up at 105.
    // The routine doesn't say which of the two ended it, so a caller that needs the id must look
    // for it again.
    co_await Until([end] { return !Native::getGameServicePlayerId().empty() || World::I().clock.Time() >= end; });
}

// ---- The game's server

template<class Api>
static auto Send(Api& api, Net::ExternalServiceType serviceType) {
    // Set here for each call that concerns a single service, so the callers fill in only their own
    // parameters. ExternalServiceList names no service and therefore doesn't come through here.
    api.Param.ExternalServiceType = serviceType;
    return Net::WaitForApi(api, &Waiting::Shielded);
}

static std::int64_t Now() { return GlobalDataManager::I()->Time.CurrentUnixTime(); }

static void RememberId(Net::ExternalServiceType serviceType, const std::string& id) {
    // The number of the service type is the key. An empty id means that there is none: UnRegister
    // overwrites the entry with it and doesn't erase it.
    Data().ExternalServiceIdTable[std::uint32_t(serviceType)] = id;
}

Ask<Net::ExternalAccountLoginResponse> ExternalServiceNetworkManager::Login(ServiceType serviceType,
                                                                            const std::string& accessToken) {
    Net::ExternalAccountLoginApi api;
    api.Param.ExternalServiceToken = accessToken;
    // Empty as long as the phone's game services don't know the player. SignInToPlatform has to
    // end before this call if the id shall go along.
    api.Param.GameServiceId = Native::getGameServicePlayerId();
    api.Param.Ud = NetworkNative::getUniqueDeviceId();
    api.Param.Timestamp = Now();
    api.Param.PurchaseType = Native::GetPurchaseType();
    api.onSuccess.Add([serviceType](Net::ExternalAccountLoginResponse& response) {
        RememberId(serviceType, response.ExternalServiceUserId);
        // The id above is remembered even where the game has no account for it. Release time,
        // server time and file size threshold are taken over only with an existing user; otherwise
        // the present values stay.
        if (!response.ExistUser) return;
        GlobalDataManager& all = *GlobalDataManager::I();
        all.ReleaseTime = response.ReleaseTime;
        all.Time.SetServerTime(response.ServerTime);
        all.FileSizeThreshold = response.FileSizeThreshold;
    });
    return Send(api, serviceType);
}

Ask<Net::ExternalAccountRegisterResponse> ExternalServiceNetworkManager::Register(
    ServiceType serviceType, std::optional<std::string> externalServiceUserId, const std::string& accessToken) {
    Net::ExternalAccountRegisterApi api;
    api.Param.ExternalServiceToken = accessToken;
    api.Param.ExternalServiceUserId = std::move(externalServiceUserId);
    api.Param.Timestamp = Now();
    api.onSuccess.Add([serviceType](Net::ExternalAccountRegisterResponse& response) {
        // What counts is the id in the server's response, not the one passed in, which may be
        // missing.
        RememberId(serviceType, response.ExternalServiceUserId);
    });
    return Send(api, serviceType);
}

Ask<Net::ExternalAccountUnregisterResponse> ExternalServiceNetworkManager::UnRegister(ServiceType serviceType) {
    Net::ExternalAccountUnregisterApi api;
    api.Param.Timestamp = Now();
    // The id is forgotten only once the server has agreed. If the call fails, the table still
    // names the account.
    api.onSuccess.Add([serviceType](Net::ExternalAccountUnregisterResponse&) { RememberId(serviceType, {}); });
    return Send(api, serviceType);
}

Ask<Net::ExternalAccountRegisteredExternalServiceListResponse> ExternalServiceNetworkManager::ExternalServiceList() {
    Net::ExternalAccountRegisteredExternalServiceListApi api;
    return Net::WaitForApi(api, &Waiting::Shielded);
}

Ask<Net::ExternalAccountSyncFriendListResponse> ExternalServiceNetworkManager::SyncFriendList(
    ServiceType serviceType, std::vector<std::string> serviceFriendIds, bool isAuto) {
    Net::ExternalAccountSyncFriendListApi api;
    api.Param.IsAuto = isAuto;
    api.Param.ExternalServiceUserIds = std::move(serviceFriendIds);
    return Send(api, serviceType);
}

Ask<Net::ExternalFriendSendTicketResponse> ExternalServiceNetworkManager::SendTicket(ServiceType serviceType,
                                                                                     const std::string& friendUserId) {
    Net::ExternalFriendSendTicketApi api;
    api.Param.ExternalFriendUserId = friendUserId;
    return Send(api, serviceType);
}

Ask<Net::ExternalFriendReceiveTicketResponse> ExternalServiceNetworkManager::ReceiveTicket(
    ServiceType serviceType, const std::string& friendUserId, std::vector<int> ticketIds) {
    Net::ExternalFriendReceiveTicketApi api;
    api.Param.ExternalFriendUserId = friendUserId;
    api.Param.ReceivableTicketIds = std::move(ticketIds);
    return Send(api, serviceType);
}

Ask<Net::ExternalFriendInviteAchieveResponse> ExternalServiceNetworkManager::InviteAchievedApi(
    ServiceType serviceType, int campaignId, const std::string& externalServiceUserId, bool isComeback,
    Action<int, std::string> onCustomException) {
    Net::ExternalFriendInviteAchieveApi api;
    api.Param.ExternalServiceFriendCampaignId = campaignId;
    api.Param.ExternalFriendUserId = externalServiceUserId;
    // The flag has another name at the server, so both must keep the same sense.
    api.Param.IsExistingUser = isComeback;
    api.onError.Add([onCustomException](Net::Error& error) {
        // Only errors of the type Custom reach the caller's action, with an empty text where the
        // server sent none. The action is copied into the handler, since the answer comes after
        // this function has returned.
        if (error.ExceptionType() == Net::ExceptionType::Custom)
            onCustomException(error.Code, error.Message.value_or(""));
    });
    return Send(api, serviceType);
}

Ask<Net::ExternalFriendInviteStatusResponse> ExternalServiceNetworkManager::InviteStatusApi(
    ServiceType serviceType, std::vector<std::string> checkTargetServiceUserIds) {
    Net::ExternalFriendInviteStatusApi api;
    api.Param.ExternalServiceUserIds = std::move(checkTargetServiceUserIds);
    return Send(api, serviceType);
}

}
