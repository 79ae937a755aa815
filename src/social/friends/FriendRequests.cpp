/*
 * Holds the friend requests and the ending of friendships that several screens share, along with a
 * bulk request to recommended strangers. The functions take ids, names and callbacks instead of a
 * window, so any caller can use them. Success handlers tell the player the result and pass control
 * back through those callbacks. Ending a friendship also updates the cached friends, the street
 * and the map.
 */
#include "social/friends/FriendRequests.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/FriendData.h"
#include "engine/text/Markup.h"
#include "model/social/ExternalFriend.h"
#include "model/social/Friend.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/stage/UIMapStage.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPommManager.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WarningDialog.h"

namespace Orbwell {

// In seconds, and waited before every request in the bulk run: ten requests spend at least 5
// seconds waiting.
constexpr float RequestWait = 0.5f;

// ---- Asking somebody

template<class Api>
static void SendFriendRequest(Api& api, const std::string& name, Action<> onSeen = {},
                              Guard (*wait)() = &Waiting::Shielded) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    api.HoldWhileSent(wait);
    // The escaped name is copied into the handler, because the caller's string may be gone when
    // the answer comes.
    api.onSuccess.Add([name = EscapeTags(name), onSeen](typename Api::Response&) {
        MessageBox::Tell(TextOf(Message::FRIEND_APPLYING_SEND_CONFIRMATION, name), {.onOk = onSeen});
    });
    Net::NetworkManager::I()->Request(api);
}

void AskToBeFriend(int userId, const std::string& name, Action<> onSeen, Guard (*wait)()) {
    Net::FriendRequestSendApi api;
    api.Param.ToUserId = userId;
    SendFriendRequest(api, name, std::move(onSeen), wait);
}

// Goes by the id from the external service, not by a user id of the game.
void AskToBeExternalFriend(const std::string& koloId, const std::string& name) {
    Net::ExternalFriendRequestSendApi api;
    api.Param.ExternalFriendUserId = koloId;
    api.Param.ExternalServiceType = Net::ExternalServiceType::Kolo;
    SendFriendRequest(api, name);
}

// ---- Losing one

static void DeleteFriend(int userId, const std::string& name, Action<> onEnded, Action<> onSeen) {
    Net::FriendDeleteApi api;
    api.Param.ToUserId = userId;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add([=](Net::FriendDeleteResponse&) {
        // The cache comes first, so that the street and the map are told when the friend is
        // already out of it. Either may be null, and is then passed over.
        Data<FriendData>().Remove(userId);
        if (const auto street = StreetManager::I()) street->Pomm()->SendHomePommOf(userId);
        if (const auto map = OutGameUI::ShownMap()) map->MapStage()->UpdateFriends();
        MessageBox::Tell(TextOf(Message::FRIEND_CANCEL_COMPLETE, name), {.onOk = onSeen});
        // Runs at once, without waiting for the box above to be closed; onSeen is the one that
        // waits for OK.
        onEnded();
    });
    Net::NetworkManager::I()->Request(api);
}

static void AskAgain(Action<> onYes) {
    // A copy, so that the red button stays with this one dialog.
    auto look = CommonUIManager::I()->GetDialogOption();
    look.YesButtonColor = Dialog::ButtonColor::Red;
    const auto onAnswer = [=](Dialog::Result result) {
        PlaySE(SE_ID::TAP_CLOSE);
        if (result == Dialog::Result::Yes) onYes();
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "", TextOf(Message::FRIEND_REAL_CANCEL), onAnswer, {},
                                     {}, {}, look);
}

// Takes the name unescaped and escapes it once for all the boxes that follow.
void EndFriendship(int userId, const std::string& plainName, bool isBestFriend, Action<> onEnded, Action<> onSeen) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const std::string name = EscapeTags(plainName);
    const auto end = [=] { DeleteFriend(userId, name, onEnded, onSeen); };
    const auto onAnswer = [=](Dialog::Result result) {
        // Yes for a best friend opens a second question with the menu sound. Yes for another
        // friend deletes at once, and any other answer just closes, both with the closing sound.
        const bool asksAgain = result == Dialog::Result::Yes && isBestFriend;
        PlaySE(asksAgain ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (asksAgain) AskAgain(end);
        else if (result == Dialog::Result::Yes) end();
    };
    CommonUIManager::I()->OpenWarringDialog(
        "", TextOf(Message::FRIEND_CANCEL_CONFIRMATION, name),
        TextOf(Message::FRIEND_CANCEL_CONFIRMATION_WARNING_TIME, Data().FriendCancelWaitTime),
        Action<Dialog::Result>(onAnswer));
}

// ---- Strangers

static Routine RequestFriends(int mostRequests, std::function<Guard()> hold, Reply<int> reply) {
    // Held until the routine ends, on the early exit as well. An empty function means that nothing
    // is held.
    const Guard held = hold ? hold() : Guard();
    Net::FriendRecommendApi recommend;
    const auto found = co_await WaitForApi(recommend);
    // Without recommendations from the server the routine ends and reply is not called.
    if (!found) co_return;
    // Asked for 5 with 3 strangers found, it sends 3 requests; with none found it replies 0.
    const int count = std::min(mostRequests, int(found.value.Friends.size()));
    int successes = 0;
    for (int i = 0; i < count; ++i) {
        co_await Seconds(RequestWait);
        Net::FriendRequestSendApi api;
        // One failed request does not end the run; it is merely left out of the successes.
        api.ignoreError = true;
        api.Param.ToUserId = found.value.Friends[std::size_t(i)].UserId;
        if (co_await WaitForApi(api)) ++successes;
    }
    reply(successes);
}

// The routine belongs to the SceneManager, so it does not depend on an object of the caller's to
// run it.
Ask<int> RequestRecommendedFriends(int mostRequests, std::function<Guard()> hold) {
    return Ask<int>(
        [=](Reply<int> reply) { SceneManager::I()->StartRoutine(RequestFriends(mostRequests, hold, reply)); });
}

}
