#include "result/dialogs/UIRetryTicketRecoverDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Label.h"
#include "model/inbox/TicketRecovery.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/mission/UIAdMission.h"
#include "platform/share/ShareManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float AD_ITEM_SIZE = 100;

static Net::User& Player() { return GlobalDataManager::I()->User(); }

static int MostTickets() {
    return std::max(Player().GetMaxRecoverableTicketCount(), UIRetryTicketRecoverDialog::MinRecoverCount);
}

void UIRetryTicketRecoverDialog::OpenTicketRecoverDialog(Shared<Net::AdMission> mission, Action<bool> onClosed) {
    adMission = std::move(mission);
    onClosedAction = std::move(onClosed);
    OpenDialog();
}

int UIRetryTicketRecoverDialog::RequiredCoin() const {
    return GlobalDataManager::I()->RequiredCoinPerTicket * ticketRecoverCount;
}

bool UIRetryTicketRecoverDialog::CanRecoverFromCoin() const { return Player().Coin >= RequiredCoin(); }

// ---- What it shows

void UIRetryTicketRecoverDialog::OnOpen() {
    isRecoverFromCoin = isRecoverFromMovie = false;
    ticketRecoverCount = MinRecoverCount;
    currentCoinText->text = Utility::FormatNumber(Player().Coin);
    canRecoverObject->SetActive(CanRecoverFromCoin());
    cannotRecoverObject->SetActive(!CanRecoverFromCoin());
    ShowPrice();
    ShowTimer();
    OfferMovie();
    PlayOpenSE();
    OfferShare();
}

void UIRetryTicketRecoverDialog::OnFrame() {
    if (!IsOpened()) return;
    // A bonus that raised the limit may end meanwhile.
    if (const int most = MostTickets(); ticketRecoverCount > most) {
        ticketRecoverCount = most;
        ShowPrice();
    }
    ShowTimer();
}

void UIRetryTicketRecoverDialog::ShowPrice() {
    ticketRecoverCountText->text = TextOf(Message::TICKET_MY_NUM, ticketRecoverCount);
    ticketRecoverMinusButton->isInteractable = ticketRecoverCount > MinRecoverCount;
    ticketRecoverPlusButton->isInteractable = ticketRecoverCount < MostTickets();
    requiredCoinText->text = Utility::FormatNumber(RequiredCoin());
    recoverButton->isInteractable = CanRecoverFromCoin();
}

void UIRetryTicketRecoverDialog::ShowTimer() {
    const GlobalDataManager& all = *GlobalDataManager::I();
    const int tickets = all.TicketCount();
    ticketText->text = std::to_string(tickets);
    if (tickets < Player().GetMaxRecoverableTicketCount()) {
        ticketTimeText->text =
            Format("{0:D2}:{1:D2}", all.TicketRecoveryMinutesTime(), all.TicketRecoverySecondsTime());
    } else if (std::exchange(ticketTimeText->text, "FULL") != "FULL") {
        Player().TicketRemaining = tickets;
        Player().TicketRecoveryStartedAt = DateTime();
    }
}

// ---- For coins

void UIRetryTicketRecoverDialog::ChangeCount(int by) {
    if (!IsIdle()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    ticketRecoverCount = std::clamp(ticketRecoverCount + by, MinRecoverCount, MostTickets());
    ShowPrice();
}

void UIRetryTicketRecoverDialog::OnClickRecoverFromCoin() {
    if (!IsIdle()) return;
    PlaySE(SE_ID::USE_COIN);
    if (GlobalDataManager::I()->TicketCount() >= 1) CloseAfter(TextOf(Message::TICKET_RECOVER_ERROR));
    else purchase = StartRoutine(RecoverFromCoin());
}

Routine UIRetryTicketRecoverDialog::RecoverFromCoin() {
    Net::TicketRecoverApi api;
    api.Param.NowCoin = Player().Coin;
    api.Param.RequireAmount = ticketRecoverCount;
    api.Param.UseCoin = RequiredCoin();
    api.HoldWhileSent(&Waiting::Shielded);
    const auto answer = co_await WaitForApi(api);
    if (!answer) co_return;

    if (answer.value.User) GlobalDataManager::I()->Data.SaveUser(answer.value.User);
    currentCoinText->text = Utility::FormatNumber(Player().Coin);
    isRecoverFromCoin = true;
    coinEffect->Play();
    co_await Until([this] { return !coinEffect->IsPlaying(); });
    CloseAfter(TextOf(Message::TICKET_BUY_NUM, ticketRecoverCount));
}

void UIRetryTicketRecoverDialog::CloseAfter(const std::string& message) {
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "", message,
                                     {this, [this](Dialog::Result) { OnClickClose(); }});
}

// ---- In other ways

void UIRetryTicketRecoverDialog::OfferMovie() {
    const bool isOffered = adMission && adMission->IsMovieAdvertisementAvailable();
    adMissionUI->Object().SetActive(isOffered);
    if (!isOffered) return;
    const auto onWatched = [this](bool isWatched) {
        isRecoverFromMovie |= isWatched;
        if (isWatched) OnClickClose();
    };
    adMissionUI->Setup(adMission, AD_ITEM_SIZE, {this, onWatched});
}

void UIRetryTicketRecoverDialog::OfferShare() {
    const int left = GlobalDataManager::I()->Data.RemainShareCount;
    shareButton->SetActive(left > 0 && ShareManager::IsOffered());
    shareTextCount->text = std::to_string(left);
}

// The share is counted when this dialog is long gone.
void UIRetryTicketRecoverDialog::OnClickShare() {
    if (!IsIdle()) return;
    ShareManager::Instance()->SetShareSucceed(
        [](const std::string&) { --GlobalDataManager::I()->Data.RemainShareCount; },
        [] { CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "分享", "分享失败"); });
    ShareManager::Instance()->Hyposthenia();
    CloseDialog();
}

// ---- Closing

void UIRetryTicketRecoverDialog::OnClickClose() {
    if (IsIdle()) CloseDialog();
}

void UIRetryTicketRecoverDialog::CloseAction(Action<> onComplete) {
    DialogBase::CloseAction(std::move(onComplete));
    std::exchange(onClosedAction, {})(isRecoverFromCoin || isRecoverFromMovie);
    PlayCloseSE();
}

}
