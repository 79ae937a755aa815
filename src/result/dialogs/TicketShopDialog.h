#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
class ParticleSystem;
}

namespace Orbwell {

namespace Net {
struct AdMission;
}

class UIAdMission;

// Where a player without tickets gets some: for coins, for watching a video, for sharing.
class TicketShopDialog : public ClosableDialog {
public:
    static constexpr int MinRecoverCount = 1;

    bool CanRecoverFromCoin() const;

    void OnClickTicketPlusButton() { ChangeCount(1); }
    void OnClickTicketMinusButton() { ChangeCount(-1); }
    void OnClickRecoverFromCoin();
    void OnClickShare();
    void OnClickClose() override;

protected:
    // As the dialog begins to close, `onClosed` hears whether it has brought tickets. Until it has, that goes on where
    // the player comes back from his friends.
    void OpenShop(Shared<Net::AdMission> adMission, Action<bool> onClosed);

    void OnOpen() override;
    void OnFrame() override;
    void CloseAction(Action<> onComplete) override;

    // A second tap would pay twice, and a dialog that had closed would not hear of its tickets.
    bool IsIdle() const { return IsOpened() && !purchase.IsRunning(); }

    virtual void OnPaid() {}
    virtual void RefuseToSell() = 0;  // there are tickets left
    void CloseAfter(const std::string& message, bool hasTicket = false);
    virtual void OnMessageRead() { OnClickClose(); }
    virtual void OnMovieWatched() { OnClickClose(); }

private:
    void OfferMovie();
    void OfferShare();
    void ShowPrice();
    void ChangeCount(int by);
    int RequiredCoin() const;
    Routine RecoverFromCoin();

    Ref<Label> ticketRecoverCountText, requiredCoinText;
    Ref<Button> recoverButton, ticketRecoverPlusButton, ticketRecoverMinusButton;
    Ref<GameObject> shareButton;
    Ref<Label> shareTextCount;
    Ref<ParticleSystem> coinEffect;
    Ref<UIAdMission> adMissionUI;

    Shared<Net::AdMission> adMission;
    int ticketRecoverCount = MinRecoverCount;
    bool hasGained = false;
    Action<bool> onClosedAction;
    RoutineHandle purchase;

    REFLECT(TicketShopDialog, ClosableDialog, ticketRecoverCountText, requiredCoinText, recoverButton,
            ticketRecoverPlusButton, ticketRecoverMinusButton, shareButton, shareTextCount, coinEffect, adMissionUI)
    METHODS(OnClickTicketPlusButton, OnClickTicketMinusButton, OnClickRecoverFromCoin, OnClickShare)
};

}
