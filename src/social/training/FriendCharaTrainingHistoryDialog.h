#pragma once
#include "social/training/FriendCharaTrainingItem.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

// Who has played with the player's pomm.
class FriendCharaTrainingHistoryDialog : public ListDialogBase<FriendCharaTrainingHistoryItem> {
public:
    // Asks for it first. `onClosed` also runs where it can't be had.
    void OpenHistory(int campaignId, Action<> onClosed = {});

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

private:
    Routine RequestAndOpen(int campaignId, Action<> onClosed);

    std::vector<PoolItem> GetPoolItemList() const override { return friendCharaTrainingHistoryList->PoolItems(); }

    Ref<FriendCharaTrainingHistoryList> friendCharaTrainingHistoryList;
    Ref<GameObject> noneHistoryRoot;
    RoutineHandle request;

    REFLECT(FriendCharaTrainingHistoryDialog, ListDialogBase, friendCharaTrainingHistoryList, noneHistoryRoot)
    METHODS(OnClickClose)
};

}
