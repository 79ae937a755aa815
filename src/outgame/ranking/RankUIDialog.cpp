/*
 * Runs the ranking dialog on two requests: the first brings the terms and opens it, the second
 * brings the places of one term. The list of terms sends the second by itself for its first term,
 * and later for each one that is tapped. The answer is kept in ranking, from which ShowTab draws
 * either tab, so changing tabs asks the server nothing.
 */
#include "outgame/ranking/RankUIDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/ranking/MainRankingConfig.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/ranking/RankUIRewardDialog.h"
#include "outgame/ranking/RankingTerms.h"
#include "outgame/ranking/UIEventRankProfileDialog.h"
#include "platform/share/ShareManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

static UIOutGameDialog& Hub() { return *OutGameUI::I()->OutgameDialog(); }

void UIOutGameDialog::OpenRankUiDialog() {
    Bring("ranking", {this, [this] { Kept<RankUIDialog>().OnOpenRankUI(); }});
}

void RankUIDialog::OnOpenRankUI() {
    Net::MainRankingConfigApi api;
    api.Param.Op = "list";
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, [this](Net::MainRankingConfigResponse& response) {
        // Dropped before ShowTab, or the places of an earlier opening would appear under the new
        // terms.
        ranking = nullptr;
        eventEndTimes->text.clear();
        ShowTab(false);
        // Has to follow ShowTab, which sets the same note by its own rule.
        notAddEvent_Text->SetActive(response.RankingConfig.empty());  // else the first one's places are on their way
        eventRankMainUIItemViewScroll->Show(response.RankingConfig, {this, &RankUIDialog::SelectEventItemList});
        OpenDialogPopUp();
    });
    Net::NetworkManager::I()->Request(api);
}

// On the tab that is shown.
void RankUIDialog::SelectEventItemList(const Net::MainRankingConfig& term) {
    Net::MainRankingListApi api;
    api.Param.EventId = term.EventId;
    api.HoldWhileSent(&Waiting::Shielded);
    // The term is captured by value, since the reference may be gone when the answer comes.
    api.onSuccess.Add(this, [this, term](Net::MainRankingListResponse& response) {
        ranking = std::make_shared<Net::MainRankingListResponse>(response);
        eventEndTimes->text = TextOf(Message::EventTimeEnd, RankingDate(term.EndedAt));
        // The mark moves only on success, together with places and end time; after a failed
        // request the former term stays whole.
        eventRankMainUIItemViewScroll->Mark(term.EventId);
        ShowTab(isFriendRank);
    });
    Net::NetworkManager::I()->Request(api);
}

void RankUIDialog::ShowTab(bool isForFriends) {
    isFriendRank = isForFriends;
    allWindowTab->Select(!isForFriends);
    friendWindowTab->Select(isForFriends);

    const auto places = !ranking       ? Net::List<Net::MainRankingUser>()
                        : isForFriends ? ranking->FriendRankingUsers
                                       : ranking->RankingUsers;
    // Needs a friend count of 0 as well as an empty list: with 3 friends and none of them listed,
    // noFriends stays hidden.
    const bool isAlone = isForFriends && places.empty() && GlobalDataManager::I()->FriendCount == 0;
    noFriends->SetActive(isAlone);
    notAddEvent_Text->SetActive(!places && !isAlone);
    // The lambda holds its own copy of the list, so rows that are filled later don't depend on
    // this local.
    rankUIViewScroll->Init(int(places.size()), [places, this](int index, RankUIBaesItem& row) {
        row.Show(places[index], {this, &RankUIDialog::OpenProfileDialog});
        return true;
    });
    rankUIViewScroll->ResetContentPosition();

    shareButton->SetActive(ShareManager::IsOffered());
    // Once there is an answer, a null MyRanking still shows this item, which then puts its note in
    // place of the row.
    const bool showsOwn = ranking && !isForFriends;
    m_myRankUIItem->Object().SetActive(showsOwn);
    if (showsOwn) m_myRankUIItem->Show(ranking->MyRanking, {this, &RankUIDialog::OpenProfileDialog});
}

// ---- Where it leads

void RankUIDialog::OpenProfileDialog(int userId) {
    PlayOpenSE();
    Hub().Kept<UIEventRankProfileDialog>().OpenRequest(userId);
}

void RankUIDialog::OnClickReward() {
    PlayOpenSE();
    Hub().Kept<RankUIRewardDialog>().InitReward();
}

void RankUIDialog::OnClickShare() {
    PlayOpenSE();
    // An answer that hasn't come and a player without a place are treated alike: both get the
    // message and no sharing.
    const auto own = ranking ? ranking->MyRanking : nullptr;
    if (!own)
        return MessageBox::Tell("尚未参加此活动", {.sound = 0, .buttons = Dialog::ButtonType::OK, .title = "分享"});
    ShareManager::Instance()->SetRewardedShare();
    ShareManager::Instance()->OpenRank(own->Score, own->Number);
}

void RankUIDialog::OnClickClose() {
    // Keeps a second tap or EscapeClose from sounding and closing again when the dialog is no
    // longer open.
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

}
