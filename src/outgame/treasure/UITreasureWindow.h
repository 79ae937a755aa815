#pragma once
#include "engine/flow/Answer.h"
#include "ui/treasure/UITreasureWindowBase.h"

namespace Orbwell {

namespace Net {
struct OpenTreasure;
struct TreasureBanner;
struct TreasureTopResponse;
struct UserTreasureTicket;
}

enum class ResetMeans : int;

class DizuDadDialog;
class PommShooter;
class TreasureOpenConfirmDialog;
class UIUserItemCounter;
struct CharaFigure;

// The treasure shelf of the out-game: fifty slots for the bubbles that the player has won, which he opens for diamonds or
// tickets, one at a time or all at once.
//
// Its ways are told each in a file: LotteryOnce, OpenAllTreasure, UseTicketLottery, and ResetShelf.
class UITreasureWindow : public UITreasureWindowBase {
public:
    bool OpenPanel(Action<> onOpened, int cabinetId) override;
    // `onOpenAction`: the curtain has opened.
    bool OpenTreasureWindow(Action<> onCloseAction = {}, Action<> onOpenAction = {});

    void NotificationOpenGacha();  // the server has other draws now

    // ---- Its keys

    void OnClickClose();
    void EscapeClose() override;
    void OnClickGacha();
    void OnClickPickupDetail();
    void OnClickLotteryChara();
    void OnClickReset();
    void OnClickSkip();

protected:
    void Init() override;
    void OnFrame() override;
    void OnClose() override;
    float CanvasGroupFadeInDuration() const override { return 0; }
    float CanvasGroupFadeOutDuration() const override { return 0.1f; }
    void CloseAction(Action<> onComplete) override { FadeOut(std::move(onComplete)); }

private:
    // ---- Opening and leaving it
    Routine OpenTreasureWindowRequest(Action<> onOpenAction);
    void Take(const Net::TreasureTopResponse& top);
    Routine SetPickUpBanner(Shared<Net::TreasureBanner> banner);
    bool ShouldReloadTreasureWindow() const;
    void ReloadTreasureWindow();
    bool AreAnyDialogsOpen() const;
    bool IsBusy() const { return showing.IsRunning(); }  // something is being opened or thrown away
    void Begin(Routine way);
    void UpdateTreasureDetail();
    void UpdateUserItem();
    Ask<> MoveCurtain(bool open, float delay = 0);

    // ---- What the player can pay with
    int UserTreasureTicketAmount() const;
    Shared<Net::UserTreasureTicket> LastTicket() const;
    void OpenTicketLimitDateDialog();
    Ask<bool> ConfirmGold(int price);

    // ---- The ways to open bubbles
    void OpenConfirmDialog();
    Routine LotteryOnce();
    Routine OpenAllTreasure();
    Routine LotteryTicket();
    Routine TellAndAskAgain(std::string text);

    // ---- What they share
    struct Won;
    Routine Load(std::vector<int> charaIds, std::string launchPad, float leastSeconds);
    void SetLotteryBGEffect(bool lottery);
    Routine PlayChoiceTreasure(Shared<Net::OpenTreasure> treasure, const Won& won);
    Routine PlayPommShoot(int trailEffectIndex, Vec3 target, bool isLarge);
    Routine ShowElectedList(const Won& won);
    void ClearShelf(const Won& won);

    // ---- Throwing all away
    Routine ResetShelf();
    Routine SweepTreasureAnimation();

    Ref<Label> allAmountText, lotteryGoldNumText;
    Ref<GameObject> resetButton, headerObj, footerObj, skipButton;
    Ref<GameObject> lotteryEffect;  // what shines while bubbles are opened
    std::vector<Ref<Image>> shelfImages;
    Ref<Image> gachaPickupHeader;
    Ref<UIUserItemCounter> userItemCounter;
    Ref<GameObject> campaignRoot;  // packs are on sale
    Ref<GameObject> farRoot;       // shakes when a large shot hits
    std::vector<Ref<GameObject>> resetPommRoot;  // where the player's pomm enters each row

    Shared<Net::TreasureTopResponse> top;  // none before it is there, and while this is closed
    std::string pickupDetailRedirectURL;
    double nextUpdate = 0;
    bool isOnOpenActionEnded = false;
    Action<> onCloseAction;
    RoutineHandle opening, showing;
    Guard light;

    REFLECT(UITreasureWindow, UITreasureWindowBase, allAmountText, lotteryGoldNumText, resetButton, headerObj, footerObj,
            skipButton, lotteryEffect, shelfImages, gachaPickupHeader, userItemCounter, campaignRoot, farRoot,
            resetPommRoot)
    METHODS(OnClickClose, OnClickGacha, OnClickPickupDetail, OnClickLotteryChara, OnClickReset, OnClickSkip)
};

}
