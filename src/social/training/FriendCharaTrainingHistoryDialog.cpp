/*
 * Asks the server for the loans of one campaign and pops the dialog up once the answer has filled
 * the list. `onClosed` travels with the request: the opened dialog takes it over, or it runs at
 * once when no answer comes.
 */
#include "social/training/FriendCharaTrainingHistoryDialog.h"
#include "model/social/FriendCharaTraining.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

void FriendCharaTrainingHistoryDialog::OpenHistory(int campaignId, Action<> onClosed) {
    // The running request counts as open too, so a second tap during the wait can't start another.
    if (IsClosed() && !request.IsRunning()) request = StartRoutine(RequestAndOpen(campaignId, std::move(onClosed)));
}

Routine FriendCharaTrainingHistoryDialog::RequestAndOpen(int campaignId, Action<> onClosed) {
    Net::FriendCharaTrainingHistoryApi api;
    api.Param.CampaignId = campaignId;
    const auto answer = co_await WaitForApi(api, &Waiting::Shaded);
    if (!answer) co_return onClosed();
    const auto entries = answer.value.LendCharaHistories;
    noneHistoryRoot->SetActive(entries.empty());
    // The row function holds its own copy of the entries, so it stays good after this routine has
    // ended.
    friendCharaTrainingHistoryList->Init(
        int(entries.size()),
        [entries](int index, FriendCharaTrainingHistoryItem& row) { return row.Setup(entries[std::size_t(index)]); });
    friendCharaTrainingHistoryList->ResetContentPosition();
    OpenDialogPopUp(true, {}, std::move(onClosed));
}

void FriendCharaTrainingHistoryDialog::OnClickClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

}
