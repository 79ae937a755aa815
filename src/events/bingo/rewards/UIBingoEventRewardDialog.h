/*
 * Declares the reward dialog, its scroll view and its rows. The dialog shares the bingo record
 * with its caller and fills one list for both tabs, so changing tabs refills the rows.
 */
#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BingoEventReward;
struct BingoEventTop;
}

class WindowTab;

// One row: the count a reward requires, a mark if it has been earned, and its items as icons.
class UIBingoEventRewardListItem : public Behaviour {
public:
    void Setup(const Net::BingoEventReward& reward);

private:
    Ref<Label> rewardText;
    Ref<GameObject> getImage, rewardRoot;

    REFLECT(UIBingoEventRewardListItem, Behaviour, rewardText, getImage, rewardRoot)
};

class UIBingoEventRewardScrollView : public ScrollViewBase<UIBingoEventRewardListItem> {
    REFLECT(UIBingoEventRewardScrollView, ScrollViewBase)
};

// All rewards: a tab for lines, and one for full sheets. It opens on the one that was shown last.
class UIBingoEventRewardDialog : public ClosableDialog {
public:
    // The values are also compared with positions in `tabs`, so the tab widgets must be in this
    // same order.
    MEMBER_ENUM(RewardTabType, int, Bingo, Complete)

    void OpenRewardDialog(Shared<Net::BingoEventTop> top);
    void OnClickTab(int tab);

private:
    void ChangeTabType(int tab);

    std::vector<Ref<WindowTab>> tabs;
    Ref<Label> scrollLeftLabelText, currentAchievedText;
    Ref<UIBingoEventRewardScrollView> scrollView;

    Shared<Net::BingoEventTop> bingo;
    int currentTabType = 0;

    REFLECT(UIBingoEventRewardDialog, ClosableDialog, tabs, scrollLeftLabelText, currentAchievedText, scrollView)
    METHODS(OnClickTab)
};

}
