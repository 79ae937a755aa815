/*
 * Lists the terms whose rewards can be looked at, shows what the player earned in the chosen one,
 * and collects it. InitReward fetches the terms and opens the dialog; the list then selects its
 * first term, whose reward SelectEventItemList fetches. That answer sets resConfig and
 * _thisClickReward together, and collecting relies on both: the one names the term to ask for, the
 * other gives the period that OnReceived checks. After a success the term is fetched again.
 */
#include "outgame/ranking/RankUIRewardDialog.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/UserUpdateResource.h"
#include "model/ranking/MainRankingConfig.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/ranking/RankUIBaesItem.h"
#include "outgame/ranking/RankingTerms.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

void EventRankUIRewardDialog::Show(const Net::Item& item) {
    itemIcon->SetItem(item);
    _itemNameText->text = item.Name;
}

// ---- Terms

void RankUIRewardDialog::InitReward() {
    Net::MainRankingConfigApi api;
    api.Param.Op = "reward";
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, [this](Net::MainRankingConfigResponse& response) {
        // While this is null, Show hides the collect button, so OnClickReceiveReward, which needs
        // a term, can't be tapped before one has loaded.
        resConfig = nullptr;
        _rankUIRewardTimeText->text.clear();
        // Clears the item slots. It also switches on myPlace and the note for no reward, so the
        // two lines that correct them must come after it.
        Show({});
        myPlace->Object().SetActive(false);
        _notHaveRankUIReward->SetActive(response.RankingConfig.empty());  // else it isn't known yet
        eventRankMainUIItemViewScroll->Show(response.RankingConfig, {this, &RankUIRewardDialog::SelectEventItemList});
        OpenDialog();
    });
    Net::NetworkManager::I()->Request(api);
}

void RankUIRewardDialog::SelectEventItemList(const Net::MainRankingConfig& term) {
    Net::MainRankingRewardApi api;
    api.Param.EventId = term.EventId;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, [this, term](Net::MainRankingRewardResponse& response) {
        // Set before Show, which decides by it whether the collect button appears.
        resConfig = std::make_shared<Net::MainRankingConfig>(term);
        _rankUIRewardTimeText->text =
            TextOf(Message::EventRewardTimeEnd, RankingDate(response.DrawStaredAt), RankingDate(response.DrawEndedAt));
        eventRankMainUIItemViewScroll->Mark(term.EventId);
        Show(response);
    });
    Net::NetworkManager::I()->Request(api);
}

void RankUIRewardDialog::Show(const Net::MainRankingRewardResponse& reward) {
    _thisClickReward = std::make_shared<Net::MainRankingRewardResponse>(reward);
    // A player without a place counts as one without items, so the same note serves both.
    const auto items = reward.MyRanking ? reward.MyRanking->Reward : Net::List<Net::Item>();
    myPlace->Object().SetActive(true);
    myPlace->Show(reward.MyRanking);
    _haveRankUIReward->SetActive(!items.empty());
    _notHaveRankUIReward->SetActive(items.empty());
    ReceiveReward_Button->SetActive(bool(resConfig));
    for (std::size_t i = 0; i < _EventRankUIRewardDialog.size(); ++i) {
        _EventRankUIRewardDialog[i]->Object().SetActive(i < items.size());
        if (i < items.size()) _EventRankUIRewardDialog[i]->Show(items[i]);
    }
}

// ---- Collecting. The server is asked whatever the time

void RankUIRewardDialog::OnClickReceiveReward() {
    if (!TakeTap()) return;
    Net::MainRankingReceiveApi api;
    api.Param.EventId = resConfig->EventId;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, &RankUIRewardDialog::OnReceived);
    Net::NetworkManager::I()->Request(api);
}

// Passed to each message below; closing with No makes no sound here.
static void PlayYesButtonSE(Dialog::Result result) {
    if (result == Dialog::Result::Yes) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void RankUIRewardDialog::OnReceived(const Net::MainRankingReceiveResponse& response) {
    // Comes before the checks, as each of them may return early and the update would then be lost.
    if (response.UserUpdateResource) response.UserUpdateResource->Save();
    const auto tell = [](Message text, Action<> onClosed = {}) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "", TextOf(text), &PlayYesButtonSE, {},
                                         std::move(onClosed));
    };
    const DateTime now = GlobalDataManager::I()->Time.CurrentTime();
    // Both ends belong to the period: if it runs from 10:00 to 12:00, a time of exactly 12:00 goes
    // on to IsReceived, while one second later gets the message.
    if (now < _thisClickReward->DrawStaredAt) return tell(Message::EventRewardNotTime);
    if (now > _thisClickReward->DrawEndedAt) return tell(Message::RANKUI_REWARDTIME_NOT);
    if (!response.IsReceived) return tell(Message::NOT_RECEIVE);

    const auto goOn = [this] {
        int& left = Badges().MainRankingUnCollectRewardCount;
        // Lowered here without asking the server, and held at 0: 2 becomes 1, 0 stays 0. The
        // header is told to set its number afterwards.
        left = std::max(left - 1, 0);
        OutGameUI::I()->Header()->SetRankUIRewardNumText();
        // Runs when the message has closed. The callback in there replaces resConfig, but works
        // from its own copy of the term.
        SelectEventItemList(*resConfig);
    };
    tell(Message::MISSION_COMPLETE_BOUNS_GET, {this, goOn});
}

}
