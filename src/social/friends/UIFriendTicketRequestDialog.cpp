/*
 * Adds to the ticket shop a way to ask all friends for tickets, with a rest between two rounds.
 * ShowRest works out that rest from the time kept on the user, at opening and then in each frame
 * while it lasts. The taps count only while the shop is idle. A way to the friend pages closes
 * this dialog first and opens the other from its closed action.
 */
#include "social/friends/UIFriendTicketRequestDialog.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/social/TicketRequest.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/profile/ProfileVisit.h"
#include "platform/kolo/KoloManager.h"
#include "social/friends/UIFriendWindow.h"
#include "tutorial/LocalTutorials.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr float DIM_ALPHA = 0.3f;
constexpr float DIM_SECONDS = 0.5f;

void UIFriendTicketRequestDialog::OpenTicketRequestDialog(Shared<Net::AdMission> adMission, Action<bool> onClosed) {
    OpenShop(std::move(adMission), std::move(onClosed));
    LocalTutorials::LocalSaveTutorialInstructionBoot("outgame_ticketrequest");
}

void UIFriendTicketRequestDialog::OnOpen() {
    TicketShopDialog::OnOpen();
    koloUIRoot->SetActive(KoloManager::IsLinked());
    ShowRest();
}

void UIFriendTicketRequestDialog::OnFrame() {
    TicketShopDialog::OnFrame();
    // ShowRest clears rests itself when the time is over, so its last call brings the button back
    // and ends this work.
    if (IsOpened() && rests) ShowRest();
}

// The stage that needs one can begin.
void UIFriendTicketRequestDialog::RefuseToSell() { CloseAfter(TextOf(Message::TICKET_USE_ENOUGH), true); }

void UIFriendTicketRequestDialog::OnMessageRead() {
    if (TakeTap()) CloseSilently();
}

void UIFriendTicketRequestDialog::OnMovieWatched() {
    if (IsIdle()) CloseSilently();
}

// ---- Asking friends

void UIFriendTicketRequestDialog::ShowRest() {
    const GlobalDataManager& all = *GlobalDataManager::I();
    const TimeSpan left = all.Time.GetRemainingTime(all.User().TicketRequestSendableAt);
    // A remainder of 0 seconds still rests. Only a negative one frees the button.
    rests = left.TotalSeconds() >= 0;
    ticketRequestButton->isInteractable = !rests;
    ticketRequestButtonTitleText->Object().SetActive(!rests);
    ticketRequestDetailText->Object().SetActive(rests);
    if (rests)
        ticketRequestDetailText->text =
            TextOf(Message::TICKET_SCROUNGE_TIME_NEXT_WAIT, left.Hours(), left.Minutes(), left.Seconds());
}

void UIFriendTicketRequestDialog::OnClickFriendTicketRequest() {
    if (!IsIdle() || request.IsRunning()) return;
    PlayOpenSE();
    // The order counts: whoever holds a ticket is only told so, even if he has no friends. Only a
    // player with neither is led to find some.
    if (GlobalDataManager::I()->TicketCount() >= 1)
        MessageBox::Tell(TextOf(Message::TICKET_SCROUNGE_ENOUGH), {.sound = SE_ID::APPEAR_MENU_WINDOW});
    else if (GlobalDataManager::I()->FriendCount > 0) request = StartRoutine(RequestTickets());
    else OfferNewFriends();
}

static Guard Dim() {
    const auto common = CommonUIManager::I();
    common->ShowFade(Constant::COLOR_BLACK, DIM_SECONDS, 0, DIM_ALPHA);
    // HideFade hangs on the guard, so the screen stays dim for as long as the guard is held.
    return Guard({common.Get(), [common] { common->HideFade(); }});
}

// The key only turns pale. When it can be used again is told at the next opening.
Routine UIFriendTicketRequestDialog::RequestTickets() {
    Net::TicketRequestSendApi api;
    const auto answer = co_await WaitForApi(api, &Dim);
    // Without an answer nothing changes, and the button stays usable for another try.
    if (!answer) co_return;
    ticketRequestButton->isInteractable = false;
    // ShowRest reads this at the next opening. As rests isn't set here, OnFrame doesn't take up
    // the countdown now.
    GlobalDataManager::I()->User().TicketRequestSendableAt = answer.value.NextSendableAt;
    Badges().SetMissionClearCount(answer.value.MissionClearCount);
    MessageBox::Tell(TextOf(Message::TICKET_SCROUNGE_COMPLETE_NUM, answer.value.SentFriendCount),
                     {.sound = SE_ID::APPEAR_MENU_WINDOW});
}

void UIFriendTicketRequestDialog::OfferNewFriends() {
    MessageBox::Confirm(TextOf(Message::FRIEND_NOT_ENOUGH),
                        {this, [this] { LeadToFriends(FriendWindowState::FriendCreateWindow); }});
}

void UIFriendTicketRequestDialog::OnClickShowKoloFriend() {
    if (!IsIdle()) return;
    PlayOpenSE();
    LeadToFriends(KoloManager::IsLinked() ? FriendWindowState::KoloFriendListWindow : FriendWindowState::KoloLogin,
                  true);
}

void UIFriendTicketRequestDialog::LeadToFriends(Argument state, bool comesBack) {
    const auto lead = [=, this] {
        OutGameUI::I()->Header()->onLeaveForTickets();
        OutGameUI::I()->Footer()->OpenFriendMenu(state);
        // Only the way to the external friends asks for this. OfferNewFriends leaves comesBack
        // false, so the window gets no dialog to return to from here.
        if (comesBack) OutGameUI::I()->OutgameDialog()->Kept<UIFriendWindow>().SetPrevUI(this);
    };
    // Has to be set before the dialog closes, or the player would be left without being led
    // anywhere. The lambda holds copies, since this method is over by the time it runs.
    SetClosedAction({this, lead});
    CloseSilently();
}

}
