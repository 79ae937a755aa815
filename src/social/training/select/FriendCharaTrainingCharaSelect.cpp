/*
 * Lets the player pick the pomm he lends out and asks him once more before it goes. The choice
 * hides the view behind it, counts the rest of tired pomms in their cells and blocks the call
 * button for them. A tap on that button works out the time of return and opens the question, whose
 * yes starts the request; only a good answer reaches the listener and closes the choice. So the
 * order is OpenSelect, SelectChara, OnCallButton, OnClickYes, SetChara.
 */
#include "social/training/select/FriendCharaTrainingCharaSelect.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "model/social/FriendCharaTraining.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/text/TimeLeft.h"

namespace Orbwell {

// ---- The question

constexpr double SHORT_STAY = 120;  // in seconds: only then the text counts down

// The text has only the largest unit, so a moment must not turn three hours into two.
static DateTime Rounded(DateTime endAt) {
    // With 2:59:59.9 left, one second more makes it 3:00:00.9, which reads as three hours. Below
    // two hours the end stays exact.
    return (endAt - GlobalDataManager::I()->Now()).Hours() >= 2 ? endAt.AddSeconds(1) : endAt;
}

void FriendCharaTrainingCharaSelectConfiremDialog::OpenConfirm(int charaId, DateTime end, Action<> yes) {
    if (!IsClosed()) return;
    endAt = Rounded(end);
    // Taken from the exact end, not the rounded one: 119 seconds count down, 120 don't.
    isCounting = (end - GlobalDataManager::I()->Now()).TotalSeconds() < SHORT_STAY;
    onYes = std::move(yes);
    const auto chara = Data<CharaData>().Get(charaId);
    charaNameText->text = TextOf(Message::FRIEND_CHARA_TRAINING_CHARA_SELECT_CONFIRM, chara ? chara->Name : "");
    ShowRemainingTime();
    OpenDialog();
}

void FriendCharaTrainingCharaSelectConfiremDialog::OnFrame() {
    // Once the end has passed, the last text stays.
    if (isCounting && !IsClosed() && endAt > GlobalDataManager::I()->Now()) ShowRemainingTime();
}

void FriendCharaTrainingCharaSelectConfiremDialog::ShowRemainingTime() {
    remainingTimeText->text = TextOf(Message::FRIEND_CHARA_TRAINING_CHARA_SELECT_TIME_NOTICE,
                                     GlobalDataManager::I()->Time.GetRemainTimeText(endAt));
}

void FriendCharaTrainingCharaSelectConfiremDialog::OnClickYes() {
    if (!IsOpened()) return;
    onYes();
    CloseSilently();
}

// ---- The choice

void FriendCharaTrainingCharaSelect::OpenSelect(Shared<Net::FriendCharaTrainingTopResponse> state,
                                                UserCharaIntervals resting, OnSet onSet) {
    if (!IsClosed()) return;
    top = std::move(state);
    intervals = std::move(resting);
    onSetChara = std::move(onSet);
    view = OutGameView{.dim = false}.Hide();
    ShowPomms();
    OpenDialog();
}

void FriendCharaTrainingCharaSelect::OnClose() {
    PommChoiceDialog::OnClose();
    view.GiveBack();
    const auto question = OutGameUI::I()->OutgameDialog()->Find<FriendCharaTrainingCharaSelectConfiremDialog>();
    // The question must not outlive the choice: its yes would start a request for it.
    if (question && question->IsOpened()) question->CloseSilently();
}

// One that rests from its last loan counts the time in its cell.
void FriendCharaTrainingCharaSelect::OnShowCell(UIListCharaOrganize& cell, const Net::UserChara& chara) {
    const Ref<TimeLeft> rest = cell.Object().FindComponent<TimeLeft>(Inactive::Include);
    cell.SetMyPommEnable(false);
    // When the time runs out, the cell is cleared, and the button is freed only if this pomm is
    // still the chosen one. The id is copied, since the reference to the chara needn't last that
    // long.
    rest->Show(intervals.TryGetRefreshAt(chara.CharaId), {}, {this, [this, rest, charaId = chara.CharaId] {
                                                                  rest->Show(std::nullopt, {});
                                                                  if (charaId == SelectedCharaId())
                                                                      callButton->isInteractable = true;
                                                              }});
}

void FriendCharaTrainingCharaSelect::SelectChara(int charaId) {
    PommChoiceDialog::SelectChara(charaId);
    callButton->isInteractable = !intervals.IsInterval(charaId);
}

// Nobody stays away longer than the campaign.
void FriendCharaTrainingCharaSelect::OnCallButton() {
    // While a request runs, no further question opens, so one loan is asked for at a time.
    if (!TakeTap() || request.IsRunning()) return;
    // With eight hours needed and three left in the campaign, the pomm is back in three.
    const DateTime back = std::min(GlobalDataManager::I()->Now() + top->NeedTime(), top->CampaignInfo->EndAt);
    OutGameUI::I()->OutgameDialog()->Kept<FriendCharaTrainingCharaSelectConfiremDialog>().OpenConfirm(
        SelectedCharaId(), back, {this, [this] { request = StartRoutine(SetChara()); }});
}

Routine FriendCharaTrainingCharaSelect::SetChara() {
    Net::FriendCharaTrainingSetCharaApi api;
    api.Param.CampaignId = top->CampaignInfo->CampaignId;
    api.Param.CharaId = SelectedCharaId();
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // Without an answer the choice stays open, and the player can try again.
    if (!answer) co_return;
    // The listener gets the return time from the answer, not the one the question showed.
    onSetChara(SelectedCharaId(), answer.value.ReturnAt, answer.value.NeedNotification);
    PlaySE(SE_ID::SELECT_MYPOMMU);
    CloseSilently();
}

}
