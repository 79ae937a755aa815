/*
 * Declares the dialog of the week's tasks and its list. OpenRequest comes first, as it fills the
 * state that the other methods draw from. Level stays readable after closing, and whoever opened
 * the dialog compares it with the level at the start.
 */
#pragma once
#include "model/edition/YbWeekTreasures.h"
#include "outgame/treasure/TreasureItem.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

class SlicedImageFillHorizon;

// Adds nothing of its own to ScrollViewBase but its reflection.
class UITreasureListScrollView : public ScrollViewBase<TreasureItem> {
    REFLECT(UITreasureListScrollView, ScrollViewBase)
};

// The week's tasks. Each brings something, and experience towards a level that brings more.
class TreasureDialog : public ListDialogBase<TreasureItem> {
public:
    void OpenRequest(const Net::YbWeekTreasuresInfoResponse& week);
    int Level() const { return progress.CurrentLevel; }

    void OnClickRefresh();
    void OnClickHelp();
    void OnClickMsg();
    void OnClickClose();
    // Leaving by escape follows the same rule as the button: not while a request runs.
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    void ShowWeek(const Net::YbWeekTreasuresInfoResponse& week);
    Routine LoadNextWeek();
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }

    // Sorts the tasks before it draws them, so it is the one to call whenever tasks was replaced.
    void ShowTasks();
    bool UpdateRow(int index, TreasureItem& row);
    void ShowBottom();
    void UpdateIcon() const;
    Routine ReceiveMissionReward(Ref<TreasureItem> row, int taskId);
    Routine RefreshMission();

    Ref<UITreasureListScrollView> scrollView;
    Ref<GameObject> nonTxt;
    Ref<Label> currentlevelTxt, maxLevelTxt, nextLevelRestExpTxt, ExpireTimesTxt;
    Ref<SlicedImageFillHorizon> levelGuage;
    Ref<RectTransform> rewardRoot;
    Ref<Button> refreshBtn;
    std::vector<TreasureItem::LayerInfo> layerInfos;  // by rarity

    std::vector<Shared<Net::YbWeekTreasuresTask>> tasks;  // the rarest first
    Net::WeekTreasuresProgress progress;
    Net::List<Net::Item> levelUpReward;  // of the next level
    // The item that rewardItem shows now, compared by pointer.
    Shared<Net::Item> shownReward;
    Ref<ItemIcon> rewardItem;
    RoutineHandle request;  // one at a time
    // Apart from request, because it waits for that to end.
    RoutineHandle loading;
    // Held from OnOpen to OnClose.
    Guard light;

    REFLECT(TreasureDialog, ListDialogBase, scrollView, nonTxt, currentlevelTxt, maxLevelTxt, nextLevelRestExpTxt,
            ExpireTimesTxt, levelGuage, rewardRoot, refreshBtn, layerInfos)
    METHODS(OnClickRefresh, OnClickHelp, OnClickMsg, OnClickClose)
};

}
