/*
 * Offers tickets for coins, for a video or for sharing, and tells the caller at closing whether
 * any came in. OnOpen starts from the smallest count; ChangeCount and OnFrame keep
 * ticketRecoverCount within its limits, and ShowPrice redraws what depends on it. While the
 * `purchase` routine runs, IsIdle turns taps away. A purchase or a watched video sets hasGained,
 * which CloseAction reports.
 */
#include "result/dialogs/TicketShopDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Label.h"
#include "model/player/TicketRecovery.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/mission/UIAdMission.h"
#include "platform/share/ShareManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float AD_ITEM_SIZE = 100;

static int MostTickets() {
    // Stays at MinRecoverCount or above even if the player's own limit is 0. std::clamp in
    // ChangeCount needs an upper bound that is not below the lower one.
    return std::max(GlobalDataManager::I()->User().GetMaxRecoverableTicketCount(), TicketShopDialog::MinRecoverCount);
}

void TicketShopDialog::OpenShop(Shared<Net::AdMission> mission, Action<bool> onClosed) {
    adMission = std::move(mission);
    onClosedAction = std::move(onClosed);
    OpenDialog();
}

int TicketShopDialog::RequiredCoin() const {
    return GlobalDataManager::I()->RequiredCoinPerTicket * ticketRecoverCount;
}
bool TicketShopDialog::CanRecoverFromCoin() const { return GlobalDataManager::I()->User().Coin >= RequiredCoin(); }

// ---- What it shows

void TicketShopDialog::OnOpen() {
    hasGained = false;
    ticketRecoverCount = MinRecoverCount;
    ShowPrice();
    OfferMovie();
    OfferShare();
}

// A bonus that raised the limit may end meanwhile.
void TicketShopDialog::OnFrame() {
    const int most = MostTickets();
    // This only lowers the count. A limit that has risen shows on the plus button with the next
    // ShowPrice.
    if (!IsOpened() || ticketRecoverCount <= most) return;
    ticketRecoverCount = most;
    ShowPrice();
}

void TicketShopDialog::ShowPrice() {
    ticketRecoverCountText->text = TextOf(Message::TICKET_MY_NUM, ticketRecoverCount);
    ticketRecoverMinusButton->isInteractable = ticketRecoverCount > MinRecoverCount;
    ticketRecoverPlusButton->isInteractable = ticketRecoverCount < MostTickets();
    requiredCoinText->text = Utility::FormatNumber(RequiredCoin());
    recoverButton->isInteractable = CanRecoverFromCoin();
}

// ---- For coins

void TicketShopDialog::ChangeCount(int by) {
    if (!IsIdle()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    ticketRecoverCount = std::clamp(ticketRecoverCount + by, MinRecoverCount, MostTickets());
    ShowPrice();
}

void TicketShopDialog::OnClickRecoverFromCoin() {
    if (!IsIdle()) return;
    PlaySE(SE_ID::USE_COIN);
    if (GlobalDataManager::I()->TicketCount() >= 1) RefuseToSell();
    else purchase = StartRoutine(RecoverFromCoin());
}

Routine TicketShopDialog::RecoverFromCoin() {
    Net::TicketRecoverApi api;
    api.Param.NowCoin = GlobalDataManager::I()->User().Coin;
    api.Param.RequireAmount = ticketRecoverCount;
    api.Param.UseCoin = RequiredCoin();
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // On failure the dialog stays open with nothing booked, and as the routine has ended, IsIdle
    // lets the player try again.
    if (!answer) co_return;

    // Saved before OnPaid, so that a derived dialog already finds the new user data there.
    if (answer.value.User) SaveUser(answer.value.User);
    OnPaid();
    coinEffect->Play();
    // The routine goes on through the effect, which keeps the buttons dead until the message
    // appears.
    co_await Until([this] { return !coinEffect->IsPlaying(); });
    CloseAfter(TextOf(Message::TICKET_BUY_NUM, ticketRecoverCount), true);
}

void TicketShopDialog::CloseAfter(const std::string& message, bool hasTicket) {
    // Once true it stays true until the next OnOpen, so a later message without tickets can't take
    // back a gain.
    hasGained |= hasTicket;
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "", message,
                                     {this, [this](Dialog::Result) { OnMessageRead(); }});
}

// ---- In other ways

void TicketShopDialog::OfferMovie() {
    const bool isOffered = adMission && adMission->IsMovieAdvertisementAvailable();
    adMissionUI->Object().SetActive(isOffered);
    if (!isOffered) return;
    const auto onWatched = [this](bool isWatched) {
        // Set before OnMovieWatched, which closes the dialog by default, and CloseAction reads it
        // then.
        hasGained |= isWatched;
        if (isWatched) OnMovieWatched();
    };
    adMissionUI->Setup(adMission, AD_ITEM_SIZE, {this, onWatched});
}

void TicketShopDialog::OfferShare() {
    shareButton->SetActive(Data().RemainShareCount > 0 && ShareManager::IsOffered());
    shareTextCount->text = std::to_string(Data().RemainShareCount);
}

// The share is counted when this dialog is long gone.
void TicketShopDialog::OnClickShare() {
    if (!IsIdle()) return;
    ShareManager::Instance()->SetRewardedShare();
    ShareManager::Instance()->Hyposthenia();
    CloseSilently();
}

// ---- Closing

void TicketShopDialog::OnClickClose() {
    if (IsIdle()) ClosableDialog::OnClickClose();
}

void TicketShopDialog::CloseAction(Action<> onComplete) {
    ClosableDialog::CloseAction(std::move(onComplete));
    // After a gain the callback is moved out and so hears of it once; without one it stays, to be
    // called again later. Either way it runs from a local, so it may replace onClosedAction while
    // it is being called.
    const Action<bool> tell = hasGained ? std::exchange(onClosedAction, {}) : onClosedAction;
    tell(hasGained);
}

}
