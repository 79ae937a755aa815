#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct Item;
struct MainRankingConfig;
struct MainRankingReceiveResponse;
struct MainRankingRewardResponse;
}

class EventRankMainUIItemViewScroll;
class ItemIcon;
class MyRankUIItem;

// An item with its name.
class EventRankUIRewardDialog : public Behaviour {
public:
    void Show(const Net::Item& item);

private:
    Ref<ItemIcon> itemIcon;
    Ref<Label> _itemNameText;

    REFLECT(EventRankUIRewardDialog, Behaviour, itemIcon, _itemNameText)
};

// The terms that have ended, and what the player's place has earned him. He collects it in a period that each tells.
class RankUIRewardDialog : public ClosableDialog {
public:
    void InitReward();  // opens when the server has told the terms
    void OnClickReceiveReward();

private:
    void SelectEventItemList(const Net::MainRankingConfig& term);
    void Show(const Net::MainRankingRewardResponse& reward);
    void OnReceived(const Net::MainRankingReceiveResponse& response);

    Ref<EventRankMainUIItemViewScroll> eventRankMainUIItemViewScroll;
    Ref<Label> _rankUIRewardTimeText;
    Ref<MyRankUIItem> myPlace;
    Ref<GameObject> _haveRankUIReward, _notHaveRankUIReward;
    std::vector<Ref<EventRankUIRewardDialog>> _EventRankUIRewardDialog;
    Ref<GameObject> ReceiveReward_Button;

    Shared<Net::MainRankingConfig> resConfig;                 // the term that is shown, or none
    Shared<Net::MainRankingRewardResponse> _thisClickReward;  // what it brings

    REFLECT(RankUIRewardDialog, ClosableDialog, eventRankMainUIItemViewScroll, _rankUIRewardTimeText, myPlace,
            _haveRankUIReward, _notHaveRankUIReward, _EventRankUIRewardDialog, ReceiveReward_Button)
    METHODS(OnClickReceiveReward)
};

}
