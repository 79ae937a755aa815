#pragma once
#include "outgame/ranking/RankUIBaesItem.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

namespace Net {
struct MainRankingConfig;
struct MainRankingListResponse;
}

class EventRankMainUIItemViewScroll;
class WindowTab;

// The main ranking: the terms that the server tells, and for the selected one how all players stand, or only friends.
class RankUIDialog : public ListDialogBase<RankUIBaesItem> {
public:
    void OnOpenRankUI();  // opens when the server has told the terms

    void AllNowEventRankUIShow() { PlayOpenSE(), ShowTab(false); }
    void NowEventFirendRankUiShow() { PlayOpenSE(), ShowTab(true); }
    void OnClickReward();
    void OnClickShare();
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

private:
    std::vector<PoolItem> GetPoolItemList() const override { return rankUIViewScroll->PoolItems(); }
    void SelectEventItemList(const Net::MainRankingConfig& term);
    void ShowTab(bool isForFriends);
    void OpenProfileDialog(int userId);

    Ref<EventRankMainUIItemViewScroll> eventRankMainUIItemViewScroll;
    Ref<WindowTab> allWindowTab, friendWindowTab;
    Ref<RankUIViewScroll> rankUIViewScroll;
    Ref<GameObject> notAddEvent_Text;  // until a list is there
    Ref<GameObject> noFriends;
    Ref<MyRankUIItem> m_myRankUIItem;  // on the first tab, once it is known
    Ref<Label> eventEndTimes;
    Ref<GameObject> shareButton;

    Shared<Net::MainRankingListResponse> ranking;
    bool isFriendRank = false;

    REFLECT(RankUIDialog, ListDialogBase, eventRankMainUIItemViewScroll, allWindowTab, friendWindowTab,
            rankUIViewScroll, notAddEvent_Text, noFriends, m_myRankUIItem, eventEndTimes, shareButton)
    METHODS(AllNowEventRankUIShow, NowEventFirendRankUiShow, OnClickReward, OnClickShare, OnClickClose)
};

}
