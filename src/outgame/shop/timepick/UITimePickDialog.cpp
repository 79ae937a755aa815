/*
 * Sells packs that are on offer for a limited time, one page at a time. Opening gathers those that
 * haven't ended into the dialog's own list, through which the arrows go in a ring. A purchase runs
 * as a routine and, when it succeeds, takes the pack out of both the global list and this one,
 * then shows the first that is left or closes the dialog.
 */
#include "outgame/shop/timepick/UITimePickDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "outgame/banner/UITimePickBanner.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/shop/content/ContentList.h"
#include "outgame/shop/gold/ShopClerk.h"
#include "outgame/shop/order/PurchaseManager.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/paging/UIPageDotList.h"

namespace Orbwell {

constexpr const char* HEADER_PICTURE = "outgame_timepick_title_1";

static void ShowGold(Label& label) { label.text = ToText(GlobalDataManager::I()->User().Gold); }

// ---- Opening and closing

void UITimePickDialog::OpenPacks(Action<> onClosed) {
    if (!OpenDialog(true, {}, std::move(onClosed))) return;
    clerk->Appear();
    GlobalDataManager& all = *GlobalDataManager::I();
    pickMsgs = {};
    for (std::size_t i = 0; i < all.YbTimePicks.size(); ++i)
        if (all.YbTimePicks[i].EntAt > DateTime::Now()) pickMsgs.Add(all.YbTimePicks.Share(i));
    all.SetYbTimePickLoaded();

    ShowGold(*userDiaAmountTxt);
    LoadPicture(*headerImg, HEADER_PICTURE);
    // The last pack is shown first. Without packs the index is -1, which ShowPages leaves unused.
    ShowPages(int(pickMsgs.size()) - 1);
    if (pickMsgs.empty())
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, TextOf(Message::TITLE_TIP),
                                         TextOf(Message::NO_TIMEPICK),
                                         {this, [this](Dialog::Result) { CloseDialog(); }});
}

void UITimePickDialog::OnClose() {
    ClosableDialog::OnClose();
    clerk->Leave();
}

// ---- The packs

void UITimePickDialog::ShowPages(int index) {
    const int count = int(pickMsgs.size());
    leftArrow->SetActive(count > 1);
    rightArrow->SetActive(count > 1);
    dotGrid->CreateList(count);
    // Buying reads the list at `currentIndex`, so the button must be dead while the list is empty.
    buyButton->isInteractable = count > 0;
    if (count > 0) ShowMsg(index);
}

// Less than a minute is told as one: the text stays as it is.
static std::string TextOfEnd(DateTime end) {
    // Worked out when a page is shown; the text doesn't count down while the page stays.
    const TimeManager& time = GlobalDataManager::I()->Time;
    if (time.GetRemainingTime(end) <= TimeSpan()) return TextOf(Message::COMMON_TIME_OUT);
    const std::string left = time.GetLastTimeString(end);
    return TextOf(Message::TIMEPICK_DESTORY, left.empty() ? TextOf(Message::COMMON_TIME_MINUTE, 1) : left);
}

void UITimePickDialog::ShowMsg(int index) {
    currentIndex = index;
    dotGrid->Select(index);
    const Net::YbTimePack& pack = pickMsgs[std::size_t(index)];
    discountTxt->text = TextOf(Message::TIMEPICK_DISCOUNT, pack.ShowValue);
    timeTxt->text = TextOfEnd(pack.EntAt);
    priceTxt->text = TextOf(Message::RMB, pack.Price);
    itemGrid->Show(pack.RewardItems);
}

void UITimePickDialog::OnArrowButtonClick(bool right) {
    const int count = int(pickMsgs.size());
    // Adding `count - 1` steps back without going below zero: of 3 packs, left from 0 gives (0 +
    // 2) % 3 = 2, and right from 2 gives (2 + 1) % 3 = 0. The arrows are hidden below two packs.
    if (TakeTap()) ShowMsg((currentIndex + (right ? 1 : count - 1)) % count);
}

// ---- Buying one

void UITimePickDialog::OnBuyButtonClicked() {
    if (isBuying || !TakeTap()) return;
    StartRoutine(Buy(pickMsgs[std::size_t(currentIndex)].ProductId));
}

// The routine keeps its own copy of the id, since the player may turn the page during the purchase
// and `currentIndex` then means another pack.
Routine UITimePickDialog::Buy(std::string productId) {
    isBuying = true;
    // The guard clears the flag on the early return too; otherwise nothing more could be bought.
    const Guard buying({this, [this] { isBuying = false; }});
    const Purchase purchase = (co_await PurchaseManager::I()->RequestPurchase(productId)).value;
    // An unconfirmed purchase goes on: the gold is shown anew and the failure is told, but the
    // pack stays on offer.
    if (!purchase && purchase.end != Purchase::End::Unconfirmed) co_return;
    ShowGold(*userDiaAmountTxt);
    WaitForCommonDialog notice("", TextOf(purchase ? Message::TIMEPICK_BUY_SUCCESS : Message::TIMEPICK_BUY_FAILED));
    notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE).Open();
    if (purchase) deletePickMsg(productId);
}

// The player may have gone on to another one meanwhile.
void UITimePickDialog::deletePickMsg(const std::string& productId) {
    // If it left only this list, the pack would be back at the next opening; if only the global
    // one, its page would stay.
    for (auto* packs : {&pickMsgs, &GlobalDataManager::I()->YbTimePicks})
        packs->RemoveIf([&](const Net::YbTimePack& pack) { return pack.ProductId == productId; });
    OutGameUI::I()->TimePickBanner()->ShowButton(true);  // for the next one, if there is any
    if (pickMsgs.empty()) CloseDialog();
    else ShowPages(0);
}

}
