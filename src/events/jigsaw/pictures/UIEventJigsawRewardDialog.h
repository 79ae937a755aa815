#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "model/event/jigsaw/JigsawEventTop.h"

namespace Orbwell {

class ItemIcon;
class WindowTab;

// What a piece brings.
class UIEventJigsawRewardListItem : public UiBehaviour {
public:
    void Setup(const Net::JigsawEventStageReward& reward);

private:
    Ref<GameObject> acquired;
    Ref<Label> needCountText;
    Ref<GameObject> rewardRoot;

    REFLECT(UIEventJigsawRewardListItem, UiBehaviour, acquired, needCountText, rewardRoot)
};

class UIEventJigsawRewardScrollView : public ScrollViewBase<UIEventJigsawRewardListItem> {
    REFLECT(UIEventJigsawRewardScrollView, ScrollViewBase)
};

// The rewards of each picture, a tab for each. It opens with that on which the player is, at his next piece.
class UIEventJigsawRewardDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void InitilizeReward(const Net::JigsawEventTop& event);
    void OnClickTab(int tab);

private:
    void UpdateView(int tab);

    Ref<UIEventJigsawRewardScrollView> scrollView;
    Ref<ItemIcon> itemIcon;  // for the whole picture
    Ref<Label> rewardJigsawNumberText, rewardItemText;
    Ref<GameObject> completeImage;
    std::vector<Ref<WindowTab>> tabs;

    Net::List<Net::JigsawEventStageGroupReward> rewards;
    int currentTab = 0;

    REFLECT(UIEventJigsawRewardDialog, UIAutoDisplayFooterHeaderDialogBase, scrollView, itemIcon,
            rewardJigsawNumberText, rewardItemText, completeImage, tabs)
    METHODS(OnClickTab)
};

}
