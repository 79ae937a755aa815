#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
class ParticleSystem;
}

namespace Orbwell {

namespace Net {
struct AdMission;
}

class UIAdMission;

// For a player who wants to play and has no ticket: shows when the next one comes, and sells some for coins.
class UIRetryTicketRecoverDialog : public DialogBase {
public:
    static constexpr int MinRecoverCount = 1;

    // As the dialog begins to close, `onClosed` hears whether it has brought tickets.
    void OpenTicketRecoverDialog(Shared<Net::AdMission> adMission, Action<bool> onClosed);
    bool CanRecoverFromCoin() const;

    void OnClickTicketPlusButton() { ChangeCount(1); }
    void OnClickTicketMinusButton() { ChangeCount(-1); }
    void OnClickRecoverFromCoin();
    void OnClickShare();
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnOpen() override;
    void OnFrame() override;
    void CloseAction(Action<> onComplete) override;

private:
    // A second tap would pay twice, and a dialog that had closed would not hear of its tickets.
    bool IsIdle() const { return IsOpened() && !purchase.IsRunning(); }

    void OfferMovie();
    void OfferShare();
    void ShowPrice();
    void ShowTimer();
    void ChangeCount(int by);
    int RequiredCoin() const;
    Routine RecoverFromCoin();
    void CloseAfter(const std::string& message);

    Ref<GameObject> canRecoverObject, cannotRecoverObject;  // by whether the coins do for one ticket
    Ref<Label> ticketText, ticketTimeText, currentCoinText, ticketRecoverCountText, requiredCoinText;
    Ref<Button> recoverButton, ticketRecoverPlusButton, ticketRecoverMinusButton;
    Ref<GameObject> shareButton;
    Ref<Label> shareTextCount;
    Ref<ParticleSystem> coinEffect;
    Ref<UIAdMission> adMissionUI;

    Shared<Net::AdMission> adMission;
    int ticketRecoverCount = MinRecoverCount;
    bool isRecoverFromCoin = false;
    bool isRecoverFromMovie = false;
    Action<bool> onClosedAction;
    RoutineHandle purchase;

    REFLECT(UIRetryTicketRecoverDialog, DialogBase, canRecoverObject, cannotRecoverObject, ticketText, ticketTimeText,
            currentCoinText, ticketRecoverCountText, requiredCoinText, recoverButton, ticketRecoverPlusButton,
            ticketRecoverMinusButton, shareButton, shareTextCount, coinEffect, adMissionUI)
    METHODS(OnClickTicketPlusButton, OnClickTicketMinusButton, OnClickRecoverFromCoin, OnClickShare, OnClickClose)
};

}
