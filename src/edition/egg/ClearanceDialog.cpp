/*
 * Shows the days of an egg in a row of places, lets one be looked at and collects its reward from
 * the server. OpenEgg starts a routine that brings the dialog; Load then asks for the egg, fills
 * the places and only after that opens. Receive sends one day, spreads the answer to the local
 * data and the caller's callback, shows the gift and ends in Load, so the view is drawn anew from
 * the server's state. Load and Receive run under the one handle `request`, so neither starts over
 * the other.
 */
#include "edition/egg/ClearanceDialog.h"
#include "core/text/MessageManager.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "edition/egg/Egg.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Label.h"
#include "events/reward/GiftShow.h"
#include "model/edition/YbUserEggStatus.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "net/call/WaitForApi.h"
#include "outgame/gacha/UIGachaRenderModel.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "ui/loading/Waiting.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemAmount.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr const char* DAY = "第{}天";
constexpr const char* COUNT = "{0}({1}/{2})";
// Takes the same three arguments as COUNT and differs only in the red of the current count.
constexpr const char* COUNT_THAT_IS_SHORT = "{0}(<color=#FF0D38>{1}</color>/{2})";

static Routine ShowEgg(Action<int> onReddot) {
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<ClearanceDialog>("egg");
    if (dialog) dialog.value->OpenClearance(onReddot);
}

void OpenEgg(Action<int> onReddot) { OutGameUI::I()->OutgameDialog()->StartRoutine(ShowEgg(std::move(onReddot))); }

// ---- A day

void ClearanceItem::SetItem(int position, const Net::YbUserEgg& egg, bool isReached, Action<> onTapped) {
    Object().SetActive(true);
    cleranceSelectDayText->text = fmt::format(DAY, position);
    // A day that isn't reached yet shows neither mark, even if its stages are done.
    const bool isReceived = isReached && egg.IsReceived();
    tips->SetActive(isReached && !isReceived && egg.IsDone());
    clearanceGetRewardObj->SetActive(isReceived);
    onTap = std::move(onTapped);
}

void ClearanceItem::GetARewardShow() {
    tips->SetActive(false);
    clearanceGetRewardObj->SetActive(true);
}

// ---- Opening

void ClearanceDialog::OpenClearance(Action<int> whenReceived) {
    onReddot = std::move(whenReceived);
    // A call while a request runs only swaps the callback, and a Receive under way then reports to
    // the new one.
    if (!request.IsRunning()) request = StartRoutine(Load());
}

Routine ClearanceDialog::Load() {
    Net::YbEggEnterApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    egg = answer.value;
    daysText->text = TextOf(Message::CLEARANCE_DAY, egg.Day);
    InitClearanceItem();
    OpenDialog();
    // Has to follow OpenDialog, since renderCharaUI is first made in OnOpen.
    renderCharaUI->SetChara(egg.CharaId);
}

void ClearanceDialog::OnOpen() {
    light = LightManager::I()->Hold(SceneLightType::MyPomm);
    // Made at the first opening and kept for the later ones.
    if (!renderCharaUI) renderCharaUI = renderTemplate.Instantiate(OutGameUI::I()->Object());
    renderCharaUI->Setup(*charaRenderImage, true);
}

// As many days as there are places for.
void ClearanceDialog::InitClearanceItem() {
    const std::size_t days = std::min(egg.RewardDatas.size(), clearanceItems.size());
    for (std::size_t i = 0; i < clearanceItems.size(); ++i) {
        // With 5 days and 7 places the last two are hidden; days beyond the last place aren't
        // shown.
        if (i >= days) clearanceItems[i]->Object().SetActive(false);
        else
            clearanceItems[i]->SetItem(int(i) + 1, egg.RewardDatas[i], egg.RewardDatas[i].Day <= egg.Day,
                                       {this, [this, i] { OnTapDay(int(i)); }});
    }
    // Day 3 selects index 2, and day 9 of 7 stays on index 6. Without days the upper bound would
    // be -1, which std::clamp doesn't allow.
    if (days > 0) Select(std::clamp(egg.Day - 1, 0, int(days) - 1));
}

// ---- Looking at a day

void ClearanceDialog::Select(int index) {
    const Net::YbUserEgg& day = egg.RewardDatas[std::size_t(index)];
    selection->SetWorldPosition(clearanceItems[std::size_t(index)]->Rectangle().WorldPosition());

    const std::string text = day.PresentText.value_or("");
    // 3 of 4 gives 0.75. A target of 0 counts as full and avoids the division.
    gauge->SetFillAmount(day.ProgressBarTarget > 0 ? float(day.ProgressBarCurrent) / float(day.ProgressBarTarget) : 1);
    countText->text =
        Format(day.IsDone() ? COUNT : COUNT_THAT_IS_SHORT, text, day.ProgressBarCurrent, day.ProgressBarTarget);
    factorText->text = fmt::format("{}   {}", text, day.IsDone() ? "" : TextOf(Message::CLEARANCE_NOSTAGE));

    rewardRoot->Object().SetActive(bool(day.Reward));
    itemName->text = day.Reward ? day.Reward->Name : "";
    if (!day.Reward) return;
    if (!rewardItem) rewardItem = ItemIcon::Create(rewardRoot->Object());
    rewardItem->SetItem(*day.Reward, ItemIcon::DEFAULT_ICON_SIZE, ShowsAmountOf(*day.Reward));
}

void ClearanceDialog::OnTapDay(int index) {
    PlayOpenSE();
    const Net::YbUserEgg& day = egg.RewardDatas[std::size_t(index)];
    // Receive sets Status to 2, so a received day isn't sent again even if the reload after it
    // fails. The tapped day is selected in either case.
    if (day.IsDone() && day.Status == 1 && day.Day <= egg.Day && !request.IsRunning())
        request = StartRoutine(Receive(index));
    Select(index);
}

// ---- Receiving what it has brought

Routine ClearanceDialog::Receive(int index) {
    // The share keeps the day alive across the waits, as it is read and written after them.
    const Shared<Net::YbUserEgg> day = egg.RewardDatas.Share(std::size_t(index));
    Net::YbEggReceiveApi api;
    api.Param.DayId = day->Day;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    for (const Net::ResultRewardChara& chara : answer.value.ResultCharas)
        if (chara.UserChara) Data<UserCharaData>().Save(chara.UserChara);
    if (answer.value.User) SaveUser(answer.value.User);
    if (const auto status = GlobalDataManager::I()->YbUserEggStatus) status->ReddotNum = answer.value.Reddot;
    onReddot(answer.value.Reddot);
    day->Status = 2;
    clearanceItems[std::size_t(index)]->GetARewardShow();

    Net::List<Net::Item> gift;
    if (day->Reward) gift.Add(day->Reward);
    co_await ShowGift("", gift, answer.value.ResultCharas);
    // Awaited inside this routine, so `request` counts as running until the new state is shown.
    co_await Load();
}

// ---- Closing

void ClearanceDialog::OnClickRewardChar() {
    if (!IsOpened()) return;
    OnClickClose();
    OutGameUI::I()->Footer()->OnClickPomm();
}

void ClearanceDialog::OnClose() {
    ClosableDialog::OnClose();
    // Returns what OnOpen has held. The render model stays for the next opening, with only its
    // camera off.
    light.GiveBack();
    renderCharaUI->RenderCamera()->SetEnabled(false);
}

void ClearanceDialog::OnDestroyAction() {
    // Instantiated with OutGameUI's object and not this dialog's, so it is destroyed by hand.
    if (renderCharaUI) renderCharaUI->Object().Destroy();
}

}
