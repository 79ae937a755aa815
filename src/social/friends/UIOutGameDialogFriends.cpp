/*
 * Opens the friend screens from the hub and turns friend codes into requests to the server. An
 * opener hands Bring the name of the layouts and a callback, and the dialog itself is fetched with
 * Kept inside that callback. RegisterBestFriend sends its code at once, while
 * ConfirmRegisterFriend first asks whose code it is and shows that profile, whose button then has
 * SendFriendRequest send the same code. Both ways in pass IsReleased before they ask the server
 * for anything.
 */
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/text/Markup.h"
#include "model/account/UserProfile.h"
#include "model/social/BestFriend.h"
#include "model/social/Friend.h"
#include "model/social/FriendRequest.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friends/FriendRequests.h"
#include "social/friends/UIFriendRequestAutoSendDialog.h"
#include "social/friends/UIFriendTicketRequestDialog.h"
#include "social/friends/UIFriendWindow.h"
#include "social/friends/qr/UIBestFriendConfirmDialog.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetVisit.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

// How the hub opens what has to do with friends.
namespace Orbwell {

constexpr const char* LAYOUTS = "friends";

// The page and the callback are captured by value, so they hold good whenever Bring runs the
// lambda.
void UIOutGameDialog::OpenFriendWindow(FriendWindowState page, Action<> onClosed) {
    Bring(LAYOUTS, {this, [=, this] { Kept<UIFriendWindow>().OpenFriendWindow(page, onClosed); }});
}

void UIOutGameDialog::OpenTicketRequestDialog(Shared<Net::AdMission> adMission, Action<bool> onClosed) {
    Bring(LAYOUTS,
          {this, [=, this] { Kept<UIFriendTicketRequestDialog>().OpenTicketRequestDialog(adMission, onClosed); }});
}

// Goes on only while the data still holds an offer to show and no tutorial is playing. SetUp has
// to finish before the dialog opens.
Routine OfferFriendRequests() {
    const auto offer = Data().FriendRequestAutoSend;
    if (!offer || !offer->IsShow || TutorialManager::I()->IsTutorialPlaying) co_return;
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<UIFriendRequestAutoSendDialog>(LAYOUTS);
    if (!dialog) co_return;
    co_await dialog.value->SetUp();
    if (StreetManager::I()) co_await StreetVisit::UntilFree();  // he may have gone on at once
    // A true from OpenDialog clears the offer, so the next call returns early; a false leaves it
    // to be made again.
    offer->IsShow = !dialog.value->OpenDialog();
}

// ---- Codes. They lead somewhere once the player knows his list of friends

// Its lesson may still wait for another one when he scans a code there.
bool KnowsFriendList() {
    // Find may give nothing, so the window is tested before it is asked whether it is open.
    const auto list = OutGameUI::I()->OutgameDialog()->Find<UIFriendWindow>();
    return LocalTutorials::CheckSaveData(FRIENDS_LESSON) || (list && list->IsOpen());
}

// On a refusal the message box takes over the callback and runs it when closed. A caller has to
// return on false and must not run it as well.
static bool IsReleased(const Action<>& onRefused) {
    if (KnowsFriendList()) return true;
    MessageBox::Tell(InChinese("この機能はまだ使えません"),
                     {.sound = 0, .buttons = Dialog::ButtonType::OK, .onClosed = onRefused});
    return false;
}

// How many they are comes with the next list or map. Until then, who had none isn't told so any more.
static void CountFirstFriend() {
    // This is a reference into the global data, so the assignment is stored there: 0 becomes 1,
    // while 7 stays 7.
    int& count = GlobalDataManager::I()->FriendCount;
    count = std::max(count, 1);
}

void UIOutGameDialog::RegisterBestFriend(const std::string& code, Action<> onClosed, Action<> onError) {
    if (!IsReleased(onClosed)) return;
    Net::BestFriendRegisterApi api;
    api.Param.Code = code;
    api.onError.Add([onError](Net::Error&) { onError(); });
    api.onSuccess.Add(this, [=, this](Net::BestFriendRegisterResponse& response) {
        if (!response.Friend) return;
        CountFirstFriend();
        // Keeps its own pointer to the friend, because response is only a reference and this may
        // run after the handler has returned.
        const auto show = [=, this, user = response.Friend] {
            Kept<UIBestFriendConfirmDialog>().OpenBestFriendCreateWindow(*user, onClosed);
        };
        Bring(LAYOUTS, {this, show});
    });
    Net::NetworkManager::I()->Request(api);
}

// Anybody can send a link, and its code doesn't tell whose it is.
void OfferBestFriend(const std::string& code) {
    // Nothing is sent before the player agrees: the registration sits in the action for the
    // confirming button.
    const Ref<UIOutGameDialog> dialogs = OutGameUI::I()->OutgameDialog();
    const Action<> accept(dialogs.Get(), [=] { dialogs->RegisterBestFriend(code); });
    MessageBox::Confirm("要和发来链接的玩家\n成为挚友吗？\n请只接受认识的人。", accept);
}

void UIOutGameDialog::ConfirmRegisterFriend(const std::string& code, Action<> onClosed, Action<> onError) {
    if (!IsReleased(onClosed)) return;
    Net::FriendRequestConfirmByCodeApi api;
    api.Param.Code = code;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onError.Add([onError](Net::Error&) { onError(); });
    api.onSuccess.Add(this, [=, this](Net::FriendRequestConfirmByCodeResponse& response) {
        if (!response.Profile) return;
        // Keeps the code for the second request and the name for the message after it, as
        // SendFriendRequest takes neither from a response.
        const Action<> send(this, [=, this, name = response.Profile->Name] { SendFriendRequest(code, name); });
        const auto show = [=, this, id = response.TargetUserId, profile = response.Profile] {
            OpenProfileDialog(id, profile, {.state = FriendWindowState::SnsWindow, .onButton = send},
                              GivingBack(HoldBlackFade()));
        };
        Bring("profiles", {this, show});
    });
    Net::NetworkManager::I()->Request(api);
}

void UIOutGameDialog::SendFriendRequest(const std::string& code, const std::string& name) {
    Net::FriendRequestRegisterByCodeApi api;
    api.Param.Code = code;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, [=, this](Net::FriendRequestRegisterByCodeResponse&) {
        CountFirstFriend();
        // A name is another player's text, so its tags are escaped before it is put into the
        // message.
        MessageBox::Tell(TextOf(Message::FRIEND_GET_NEW_FRIEND, EscapeTags(name)),
                         {.onClosed = GivingBack(HoldBlackFade())});
    });
    Net::NetworkManager::I()->Request(api);
}

}
