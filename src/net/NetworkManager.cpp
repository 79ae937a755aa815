/*
 * Takes the game's calls to its server and settles what each answer means for the player. A call
 * joins the ApiHandler's queue; its answer first passes SetAuthTokenOnce, and an error that isn't
 * ignored then goes to ErrorGlobal, which chooses by the error's type whether and how to ask the
 * player. His choice sends the request again, gives it up, or empties the queue and leads to the
 * title. Until then the failed request stays first and holds up the rest. The address and the
 * token live here, and the handler has copies, so a change has to be passed on to it.
 */
#include "net/NetworkManager.h"
#include "core/BuildSettings.h"
#include "core/Error.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Device.h"
#include "model/account/AdvancedAccountMigrationNumber.h"
#include "model/event/party/EventLobbyActionApi.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/social/ExternalAccount.h"
#include "model/social/ExternalFriendInvite.h"
#include "net/request/ApiHandler.h"
#include "net/request/SslVerifyer.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell::Net {

using Zelkor::Net::ApiCall;
using Zelkor::Net::ApiHandler;
using Zelkor::Net::ApiRequest;
using Zelkor::Net::ApiResponse;
using Zelkor::Net::IError;

constexpr float FADE_TO_TITLE_SECONDS = 0.25;

void NetworkManager::Init() {
    settings.emplace();
    userAuth.emplace(settings->Host());
    handler = Object().AddComponent<ApiHandler>();
    SetupHandler();
    // Without the common UI the hold is an empty Guard, so calls can be made before there is any
    // UI.
    handler->holdWhileRequested = [] {
        return CommonUIManager::IsValid() ? CommonUIManager::I()->SimpleLoading()->CountRequest() : Guard();
    };
    // Raised before the endpoint's own callbacks, so a call made in one of those already carries a
    // new token.
    handler->onResponseGlobal.Add(this, &NetworkManager::SetAuthTokenOnce);
    handler->onErrorGlobal.Add(this, &NetworkManager::ErrorGlobal);
}

void NetworkManager::SetupHandler() {
    handler->Setup(settings->ApiBaseUri, userAuth->AuthToken(), VerifyerOfOurServer());
}

// Without the slash the path could go on with the host's name, and lead to another one.
std::string NetworkManager::Page(std::string_view path) const {
    return settings->ApiBaseUri + (path.starts_with('/') ? "" : "/") + std::string(path);
}

// Throws std::invalid_argument if the endpoint checks the asset bundle manifest and none has been
// set; nothing is queued then.
void NetworkManager::Request(ApiCall call) { handler->Request(std::move(call)); }

void NetworkManager::Reset() {
    // There may be no handler yet, as before Init.
    if (handler) handler->ResetQueue();
}

void NetworkManager::ResetHost(ServerSettings::HostType host) {
    settings->SetHost(host);
    // Made anew rather than changed, since the token is read from the save under the host's name.
    // SetupHandler must come last, as it reads both the address and the token.
    userAuth.emplace(host);
    SetupHandler();
}

// ---- The token, and what the server wants to know of us

void NetworkManager::SetAuthToken(const std::string& token) {
    userAuth->SetAuthToken(token);
    SetupHandler();
}

bool NetworkManager::IsAuthenticated() const { return handler->IsAuthenticated(); }
void NetworkManager::SetAssetBundleManifest(const std::string& manifest) { handler->SetAssetBundleManifest(manifest); }

template<class... Endpoints>
static bool IsAnswerOf(const ApiResponse& response) {
    // The Uri ends with the query, if there is one, so this suits only endpoints that are called
    // without.
    return (response.Request->Uri.ends_with(Endpoints().Path) || ...);
}

// A refused login doesn't count, so it leaves the token we have in place.
static bool BringsAnAccountOver(const ApiResponse& response) {
    return response.IsSuccess() &&
           IsAnswerOf<AdvancedAccountLoginApi, AdvancedAccountLoginByMigrationNumberApi, ExternalAccountLoginApi>(
               response);
}

// The server hands it out with the first answer to a new player. One that we have is replaced only by a transfer.
void NetworkManager::SetAuthTokenOnce(ApiResponse& response) {
    const auto header = response.Headers.find("authorization");
    if (header == response.Headers.end() || (!userAuth->AuthToken().empty() && !BringsAnAccountOver(response))) return;
    userAuth->SetAuthToken(header->second.front());
    // Read back instead of passing on the header's text: userAuth has trimmed it, or emptied it if
    // no header can carry it. Requests already queued keep the header they were made with.
    handler->SetAuthToken(userAuth->AuthToken());
}

// ---- Errors: each type has its dialog, and the player decides how to go on

static std::string GenerateErrorText(const IError& error) {
    if (error.Code == Orbwell::Error::SavingFailed)
        return error.Message.value_or("") + "\n" + TextOf(Message::DIALOG_NETWORK_ERROR_BACK_TITLE_TOTAL);
    std::string text = TextOf(Message::DIALOG_NETWORK_ERROR);
    // Code 503 adds a smaller second line with the label and 503 in brackets; zero or less adds
    // none.
    if (error.Code > 0)
        text += fmt::format("\n<size=24>({}{})</size>", TextOf(Message::DIALOG_NETWORK_ERROR_NUMBER), error.Code);
    return text;
}

static bool IsInOpening() {
    if (!SceneManager::IsValid()) return false;
    const auto scene = SceneManager::I()->CurrentScene();
    // No current scene counts as the opening too, so a timeout then offers only to try again.
    return !scene || scene->Type() == SceneType::PrepareOpening || scene->Type() == SceneType::Opening;
}

void NetworkManager::ErrorGlobal(ApiResponse& response, IError& error) {
    const std::string message = error.Message.value_or("");
    // Holds the request itself, so a late click can't hit another one: GiveUp ignores a request
    // that isn't first or hasn't failed.
    const Action<> giveUp(this, [this, request = response.Request] { handler->GiveUp(request); });
    if (response.IsTimeout()) {
        // The endpoint's onError gets this same error afterwards. SendWith reads the type there,
        // and goes on waiting only for a retryable one.
        error.Type = int(ExceptionType::Retryable);
        // Before there is a player, there is no other way than on.
        const bool canGoBack = !userAuth->StoredToken().empty() && !IsInOpening();
        return AskToRetry(canGoBack,
                          TextOf(Message::DIALOG_NETWORK_ERROR) + "\n" +
                              TextOf(canGoBack ? Message::DIALOG_NETWORK_ERROR_BACK_TITLE_TOTAL
                                               : Message::DIALOG_NETWORK_ERROR_RETRY),
                          response.Request);
    }
    // The queue stands still until the request is sent again, given up or dropped, so every new
    // case needs a way to one of these.
    switch (ExceptionType(error.Type)) {
        case ExceptionType::Notification: return Tell(message, giveUp);
        case ExceptionType::BackToTitle: return Tell(message, {this, [this] { BackToTitle(); }});
        case ExceptionType::Retryable: return AskToRetry(true, GenerateErrorText(error), response.Request);
        case ExceptionType::Custom:
            // Some senders tell the player by themselves. A party's also holds the queue, until it resets that.
            if (IsAnswerOf<InGameUpdateProgressApi>(response)) return;
            // Tells HandleResponse to take the request off the queue and end it as failed once the
            // endpoint has heard of the error, with no dialog to wait for.
            response.isGivenUp =
                IsAnswerOf<EventJoinGroupApi, EventLobbyActionApi, ExternalFriendInviteAchieveApi>(response);
            if (response.isGivenUp) return;
            return Tell(message.empty() ? GenerateErrorText(error) : message, giveUp);
        case ExceptionType::OutdatedVersion:
            return Tell(message.empty() ? TextOf(Message::VERSION_UPDATE_MESSAGE) : message,
                        {this, [this] {
                             Device::I().openAddress(BuildSettings::I().Get("store"));
                             BackToTitle();
                         }});
        // A type unknown here leads to the title, as nothing tells whether the game could go on.
        default: return Tell(GenerateErrorText(error), {this, [this] { BackToTitle(); }});
    }
}

static void OpenDialog(Dialog::ButtonType buttons, const std::string& text, Action<Dialog::Result> onClick) {
    if (const auto common = CommonUIManager::I())
        return common->OpenNetworkErrorDialog(buttons, text, std::move(onClick));
    // With no dialog nobody could answer, and the failed request would block the queue for good.
    // So all calls are dropped.
    LogError("there is nobody to show: " + text);
    NetworkManager::I()->Reset();
}

void NetworkManager::Tell(const std::string& text, Action<> next) {
    OpenDialog(Dialog::ButtonType::OK, text, [next](Dialog::Result) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        next();
    });
}

void NetworkManager::AskToRetry(bool canGoBack, const std::string& text, const Shared<ApiRequest>& request) {
    const auto onAnswer = [this, canGoBack, request](Dialog::Result result) {
        // Without a way back the dialog has only OK, and whatever result it gives means another
        // try.
        const bool goesOn = !canGoBack || result == Dialog::Result::Yes;
        PlaySE(canGoBack && goesOn ? SE_ID::TAP_CLOSE : SE_ID::APPEAR_MENU_WINDOW);
        if (goesOn) handler->Retry(request);
        else BackToTitle();
    };
    OpenDialog(canGoBack ? Dialog::ButtonType::YesNo : Dialog::ButtonType::OK, text, {this, onAnswer});
}

// The fade is no condition: whoever has waited for a dropped call may take it away with his own.
static Routine LeaveForTitle() {
    if (CommonUIManager::IsValid()) CommonUIManager::I()->ShowFade(FADE_TO_TITLE_SECONDS);
    co_await RealSeconds(FADE_TO_TITLE_SECONDS);
    // Asked for again after the wait, as the managers may have gone meanwhile.
    if (SceneManager::IsValid()) SceneManager::I()->BackToTitleForce();
}

void NetworkManager::BackToTitle() {
    // Comes before the fade, so that no queued call is sent while the game is leaving. The calls
    // end as abandoned, not as failed.
    Reset();
    StartRoutine(LeaveForTitle());
}

}
