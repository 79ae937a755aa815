/*
 * Gives each tab of the friend window its list and the effects of its buttons: friends, requests
 * received, requests sent, and strangers. A page turns its request into a FriendList, and a button
 * sends a call whose success handler changes the page's rows through the window that owns it. The
 * cached friends, the friend count and the badges are shared beyond the window, so pages update
 * them together with their rows. Where a box reports a success, the changes mostly wait until the
 * player has seen it.
 */
#include "social/friends/FriendPages.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "engine/text/Markup.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "model/social/TicketRequest.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/profile/UIUserProfileDialog.h"
#include "social/friends/FriendRequests.h"
#include "social/friends/UIFriendWindow.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

// Add the success handlers before calling this, because the request leaves here.
template<class Api>
static void SendShielded(Api& api) {
    api.HoldWhileSent(&Waiting::Shielded);
    Net::NetworkManager::I()->Request(api);
}

// Works for any call whose response has a Friends list. The call comes by value with the handlers
// it already has, and the reply is added after them.
template<class Api>
static Ask<FriendList> AskForFriends(Api api) {
    return Ask<FriendList>([&](Reply<FriendList> reply) {
        api.onSuccess.Add([reply](typename Api::Response& response) { reply(SharesOf(response.Friends)); });
        SendShielded(api);
    });
}

// Players choose their names, so tags in them are escaped before they enter a text that reads
// markup.
static std::string NameOf(const Net::Friend& user) { return EscapeTags(user.Name); }

// ---- The player's friends

class UIFriendWindow_StateFriendList : public FriendPage {
public:
    using FriendPage::FriendPage;

    Ask<FriendList> Request() override {
        Net::FriendListApi api;
        // Added before AskForFriends adds the reply, so the same answer fills the caches as well
        // as the list.
        api.onSuccess.Add(this, &UIFriendWindow_StateFriendList::Save);
        return AskForFriends(api);
    }

    // Also runs when a row has gone, so the count follows a friendship that ends. The page of
    // received requests checks this count against the limit.
    void OnList() override { GlobalDataManager::I()->FriendCount = int(friends.size()); }

    void OnClickNegativeButton(Shared<Net::Friend> user) override {
        // Takes the lost friend's tickets off the window's counts. One with an open request and
        // three granted tickets lowers them by 1 and 3; a null request counts as 0.
        const auto leave = [=, this] {
            Owner->SubTicketCounts(user->ReceivedTicketRequest ? 1 : 0, int(user->AcceptedTicketRequests.size()));
            Owner->Remove(*this, user);
        };
        // The name goes in plain, since EndFriendship escapes it itself. The row leaves as soon as
        // the server agrees, and LeaveTicketOrder waits until the player has closed the last box.
        EndFriendship(user->UserId, user->Name, user->IsBestFriend, {this, leave},
                      {Owner.Get(), &UIFriendWindow::LeaveTicketOrder});
    }
    void OnClickProfileDialogButton(Shared<Net::Friend> user) override { OnClickNegativeButton(user); }

    // Of the tickets that he has granted, as many as the player has room for.
    void OnClickTicketReceiveButton(Shared<Net::Friend> user) override {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        MessageBox::Confirm(
            TextOf(Message::FREIND_TICKET_RECEIVE, NameOf(*user)),
            {this, [=, this] {
                 // Worked out after the player agrees, so it uses the ticket count of that moment.
                 // With room for 2 and 5 granted tickets, 2 are requested; with no room, nothing
                 // is sent.
                 const int room = Constant::EXTRA_MAX_TICKET_COUNT - GlobalDataManager::I()->TicketCount();
                 if (room > 0) RequestTicketReceive(user, std::min(room, int(user->AcceptedTicketRequests.size())));
                 else
                     MessageBox::Tell(TextOf(Message::FREIND_TICKET_RECEIVE_ERROR),
                                      {.sound = 0, .buttons = Dialog::ButtonType::OK});
             }});
    }

    void OnClickTicketAcceptButton(Shared<Net::Friend> user) override {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        MessageBox::Confirm(TextOf(Message::FREIND_TICKET_SEND, NameOf(*user)),
                            {this, [=, this] { RequestTicketAccept(user); }});
    }

private:
    void Save(Net::FriendListResponse& response) {
        Data<FriendData>().Save(response.Friends);
        Data<FriendCampaignData>().Save(response.FriendCampaigns);
        // The limit that accepting a request is checked against.
        GlobalDataManager::I()->User().MaxFollowableCount = response.MaxFollowableCount;
        // An answer without a badge leaves the counts as they are.
        if (response.Badge) Owner->SetCounts(*response.Badge);
    }

    // ---- Tickets. What the answer tells of him counts once the player has seen it

    void RequestTicketReceive(Shared<Net::Friend> user, int count) {
        // Takes the first tickets in list order. The count must not exceed the number of accepted
        // requests, which the caller ensures with std::min.
        Net::TicketRequestReceiveApi api;
        api.Param.FriendUserId = user->UserId;
        for (int i = 0; i < count; ++i) api.Param.TicketRequestIds.Add(user->AcceptedTicketRequests[std::size_t(i)].Id);
        api.onSuccess.Add(this, [=, this](Net::TicketRequestReceiveResponse& response) {
            // Read before SaveUser stores the new state, because the dialog is given the count
            // from before.
            const int ticketsBefore = GlobalDataManager::I()->TicketCount();
            if (response.User) SaveUser(response.User);
            // Without the friend's new state there is neither a dialog nor a change of the row,
            // though the user has been saved by then.
            if (!response.UserFriend) return;
            // Keeps the new state alive for the dialog's callback, which runs after this handler
            // has returned.
            const Action<> onSeen(this, [=, this, now = response.UserFriend] { Change(now, 0, count); });
            // The row still holds the old friend points here, so the dialog gets both the old and
            // the new state.
            Owner->OpenTicketConfirmDialog(*response.UserFriend, user->FriendPoint, ticketsBefore, false, onSeen);
        });
        SendShielded(api);
    }

    // Needs a row with a ReceivedTicketRequest, whose id it sends.
    void RequestTicketAccept(Shared<Net::Friend> user) {
        Net::TicketRequestAcceptApi api;
        api.Param.FriendUserId = user->UserId;
        api.Param.TicketRequestId = user->ReceivedTicketRequest->Id;
        api.onSuccess.Add(this, [=, this](Net::TicketRequestAcceptResponse& response) {
            if (!response.UserFriend) return;
            // The mission count is copied out of the answer and reaches the badges after the
            // dialog, together with the row.
            const Action<> onSeen(this, [=, this, now = response.UserFriend, missions = response.MissionClearCount] {
                Change(now, 1, 0);
                Badges().SetMissionClearCount(missions);
            });
            Owner->OpenTicketConfirmDialog(*response.UserFriend, user->FriendPoint, 0, true, onSeen);
        });
        SendShielded(api);
    }

    // Puts the friend's new state in the cache and in the list, then lowers the window's counts by
    // what was settled: 0 and the number of tickets after receiving, 1 and 0 after granting.
    void Change(Shared<Net::Friend> user, int receivedRequests, int acceptedRequests) {
        Data<FriendData>().Save(user);
        // The answer brings a new object, so the row is found by its id and not by its pointer.
        for (Shared<Net::Friend>& each : friends)
            if (each->UserId == user->UserId) each = user;
        Owner->SubTicketCounts(receivedRequests, acceptedRequests);
        Owner->Refresh();
        Owner->LeaveTicketOrder();
    }
};

// ---- Who wants to be a friend

class UIFriendWindow_StatePending : public FriendPage {
public:
    using FriendPage::FriendPage;

    Ask<FriendList> Request() override { return AskForFriends(Net::FriendRequestReceivedApi()); }

    // The number of requests shows in the tab, the header's menu and the footer, so all three are
    // refreshed whenever the list arrives or loses a row.
    void OnList() override {
        Badges().FriendRequestCount = int(friends.size());
        Owner->UpdateTabBadge();
        OutGameUI::I()->Header()->UpdateMenuBadge();
        OutGameUI::I()->Footer()->UpdateFriendBadge();
    }

    void OnClickPositiveButton(Shared<Net::Friend> user) override {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        GlobalDataManager& all = *GlobalDataManager::I();
        // With a limit of 50, a player with 49 friends goes on and one with 50 is told that the
        // list is full, without a request to the server.
        if (all.FriendCount >= all.User().MaxFollowableCount)
            return MessageBox::Tell(TextOf(Message::FRIEND_LIST_PENDING_FULL_TEXT),
                                    {.sound = 0, .buttons = Dialog::ButtonType::OK});
        Net::FriendRequestAcceptApi api;
        api.Param.FromUserId = user->UserId;
        api.onSuccess.Add(this, [=, this](Net::FriendRequestAcceptResponse& response) {
            // Nothing changes locally until the player closes the box. The count is raised by
            // hand, because the friend page sets it from its own list, which this does not touch.
            const Action<> onSeen(this, [=, this, made = response.Friend] {
                ++GlobalDataManager::I()->FriendCount;
                Data<FriendData>().Save(made);
                Owner->Remove(*this, user);
            });
            MessageBox::Tell(TextOf(Message::FRIEND_GET_NEW_FRIEND, NameOf(*user)), {.onOk = onSeen});
        });
        SendShielded(api);
    }

    // Unlike accepting, a rejection is confirmed beforehand, and the row goes without a further
    // box.
    void OnClickNegativeButton(Shared<Net::Friend> user) override {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        MessageBox::Confirm(
            Format("是否拒绝{0}的\n申请？", NameOf(*user)),
            {this, [=, this] {
                 Net::FriendRequestRejectApi api;
                 api.Param.FromUserId = user->UserId;
                 api.onSuccess.Add(this, [=, this](Net::FriendRequestRejectResponse&) { Owner->Remove(*this, user); });
                 SendShielded(api);
             }});
    }

    void OnClickProfileDialogButton(Shared<Net::Friend> user) override {
        // The profile card reports both answers through one call, so the card itself is asked
        // which it was. If no card is found, the request counts as accepted.
        const auto card = OutGameUI::I()->OutgameDialog()->Find<UIUserProfileDialog>();
        card && card->HasRefused() ? OnClickNegativeButton(user) : OnClickPositiveButton(user);
    }
};

// ---- Whom the player has asked

class UIFriendWindow_StateApply : public FriendPage {
public:
    using FriendPage::FriendPage;

    Ask<FriendList> Request() override { return AskForFriends(Net::FriendRequestSentApi()); }

    void OnClickNegativeButton(Shared<Net::Friend> user) override {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        // The closing sound plays for either answer, but only Yes cancels the request.
        const auto onAnswer = [=, this](Dialog::Result result) {
            PlaySE(SE_ID::TAP_CLOSE);
            if (result == Dialog::Result::Yes) Cancel(user);
        };
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "",
                                         TextOf(Message::FRIEND_APPLYING_CANCEL_CONFIRMATION, NameOf(*user)),
                                         {this, onAnswer});
    }

    // Coming from the profile card, it cancels without the question that the row's button asks.
    void OnClickProfileDialogButton(Shared<Net::Friend> user) override {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        Cancel(user);
    }

private:
    void Cancel(Shared<Net::Friend> user) {
        Net::FriendRequestCancelApi api;
        api.Param.ToUserId = user->UserId;
        api.onSuccess.Add(this, [=, this](Net::FriendRequestCancelResponse&) { Owner->Remove(*this, user); });
        SendShielded(api);
    }
};

// ---- Strangers: those whom the server recommends, or who bear a name

class UIFriendWindow_StateSearch : public FriendPage {
public:
    using FriendPage::FriendPage;

    // An empty search field brings the server's recommendations, and any text brings a search by
    // that name. The field is read at each request, so a new text needs a new one.
    Ask<FriendList> Request() override {
        if (Owner->SearchInputText().empty()) return AskForFriends(Net::FriendRecommendApi());
        Net::FriendSearchApi api;
        api.Param.Name = Owner->SearchInputText();
        return AskForFriends(api);
    }

    void OnClickPositiveButton(Shared<Net::Friend> user) override {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        Net::FriendRequestSendApi api;
        api.Param.ToUserId = user->UserId;
        // The stranger stays in the list until the player has closed the box.
        api.onSuccess.Add(this, [=, this](Net::FriendRequestSendResponse&) {
            MessageBox::Tell(TextOf(Message::FRIEND_APPLYING_SEND_CONFIRMATION, NameOf(*user)),
                             {.onOk = {this, [=, this] { Owner->Remove(*this, user); }}});
        });
        SendShielded(api);
    }
    void OnClickProfileDialogButton(Shared<Net::Friend> user) override { OnClickPositiveButton(user); }
};

// Each call makes new pages with empty lists, bound to the given window.
std::map<FriendWindowState, Shared<FriendPage>> MakeFriendPages(UIFriendWindow& window) {
    return {{FriendWindowState::FriendListWindow, std::make_shared<UIFriendWindow_StateFriendList>(window)},
            {FriendWindowState::Pending, std::make_shared<UIFriendWindow_StatePending>(window)},
            {FriendWindowState::Apply, std::make_shared<UIFriendWindow_StateApply>(window)},
            {FriendWindowState::SearchWindow, std::make_shared<UIFriendWindow_StateSearch>(window)}};
}

}
