#pragma once
#include "engine/flow/Answer.h"
#include "outgame/treasure/PommShooter.h"
#include "outgame/treasure/UITreasureWindowBase.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

namespace Net {
struct OpenTreasure;
struct TreasureBanner;
struct TreasureTopResponse;
struct UserTreasureTicket;
}

class DizuDadDialog;
class UIUserItemCounter;

// The treasure shelf of the out-game: fifty slots for the bubbles that the player has won. He opens them for diamonds
// or tickets, one at a time or all at once.
//
// Its ways are told in a file each: UITreasureWindowOnce.cpp, UITreasureWindowAll.cpp, UITreasureWindowTicket.cpp and
// UITreasureWindowReset.cpp.
class UITreasureWindow : public UITreasureWindowBase {
public:
    bool OpenPanel(Action<> onOpened, int cabinetId) override;

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }
    void OnClickGacha();
    void OnClickPickupDetail();
    void OnClickLotteryChara();
    void OnClickReset();
    void OnClickSkip();

    // ---- Only other editions call these

    void NotificationOpenGacha();  // the draws have changed, and this with them

protected:
    void Init() override;
    void OnFrame() override;
    void OnClose() override;
    float CanvasGroupFadeInDuration() const override { return 0; }
    float CanvasGroupFadeOutDuration() const override { return 0.1f; }
    void OpenAction(Action<> onComplete) override { FadeIn(std::move(onComplete)); }
    void CloseAction(Action<> onComplete) override { FadeOut(std::move(onComplete)); }

private:
    // ---- Opening it, and again when the server has something new
    Routine OpenTreasureWindowRequest(Action<> onHidden);
    void Take(const Net::TreasureTopResponse& answer);
    Routine SetPickUpBanner(Shared<Net::TreasureBanner> banner);
    bool ShouldReloadTreasureWindow() const;
    Routine ReloadTreasureWindow();
    Routine TellOfCastle();

    // ---- What it shows
    void UpdateTreasureDetail();
    void UpdateUserItem();
    Ask<> MoveCurtain(bool open, float delay = 0);

    // ---- What the player does: one thing at a time
    bool CanDo() const;
    void Play(RoutineHandle& handle, Routine way);  // in place of what that plays
    void Do(Routine what);
    bool IsIdle() const;  // nor is he asked what to open

    // ---- What he can pay with
    int UserTreasureTicketAmount() const;
    Shared<Net::UserTreasureTicket> LastTicket() const;
    void OpenTicketLimitDateDialog();
    Routine ShowTickets();
    static bool CanPay(int price, Action<> onComplete = {}, Action<> beforeShop = {});
    Ask<> AskToPay(int price);
    Routine AskToPay(int price, Reply<std::monostate> agreed);

    // ---- Opening bubbles
    void OpenConfirmDialog();
    void CloseConfirmDialog();
    void StopAsking();
    void BackToShelf();
    static void TellNothingToWin(Action<> onClosed = {});
    Routine AskAgain();
    Routine LotteryOnce();
    Routine OpenAllTreasure();
    Routine LotteryTicket();

    // ---- How that is shown
    struct Winnings;
    Routine LoadShow(Winnings winnings, bool isLarge);
    void SetLotteryBGEffect(bool isOn);
    Routine PlayOneByOne(Winnings winnings);
    Routine PlayChoiceTreasure(Shared<Net::OpenTreasure> treasure, Winnings winnings);
    Routine PlayPommShoot(int trailEffectIndex, Vec3 target, bool canSkip);
    Routine SoundOfSkip();
    Routine PlayAllTreasures(Winnings winnings);
    Routine PresentPomms(Winnings winnings);
    RoutineHandle Shoot(PommShooter::Shot shot);
    DizuDadDialog& CreateDizuDadDialog();
    Guard DrumRoll();
    int SlotOf(std::uint64_t treasureId) const;  // behind all others, where it isn't on the shelf
    Vec3 PlaceOf(std::uint64_t treasureId) const { return GetTargetItemPos(SlotOf(treasureId)); }
    Zelkor::Net::List<Net::UserTreasure> BubblesOf(const Zelkor::Net::List<Net::OpenTreasure>& treasures) const;
    void ClearOpened(const Winnings& winnings);
    void EndShow();

    // ---- Throwing all away
    Routine ResetShelf();
    Routine WatchMovie(Reply<bool> seen);
    Routine SweepTreasureAnimation();

    Ref<Label> allAmountText, lotteryGoldNumText;
    Ref<GameObject> resetButton, headerObj, footerObj, skipButton;
    Ref<GameObject> lotteryEffect;  // shines while bubbles are opened
    std::vector<Ref<Image>> shelfImages;
    Ref<Image> gachaPickupHeader;
    Ref<UIUserItemCounter> userItemCounter;
    Ref<GameObject> campaignRoot;                // packs are on sale
    Ref<Engine::Transform> farRoot;              // shakes under a large shot
    std::vector<Ref<GameObject>> resetPommRoot;  // a row each
    Template<Engine::Transform> resetRunEffect;

    Shared<Net::TreasureTopResponse> top;  // none before it is there, and while this is closed
    RoutineHandle opening, doing, asking;
    bool isOnlyAsked = false;  // what he does has no effect yet
    std::string pickupDetailRedirectURL;
    double nextUpdate = 0;
    bool isInShop = false;
    Guard light;

    // Of the show under way.
    std::vector<Shared<Zelkor::AssetBundles::Holder>> loaded;
    Ref<GameObject> launchPad;
    Guard drumRoll;
    Ref<PommShooter> pommShooter;
    Ref<DizuDadDialog> dizuDadDialog;
    bool isSkip = false;
    bool wantsReplay = false;

    REFLECT(UITreasureWindow, UITreasureWindowBase, allAmountText, lotteryGoldNumText, resetButton, headerObj,
            footerObj, skipButton, lotteryEffect, shelfImages, gachaPickupHeader, userItemCounter, campaignRoot,
            farRoot, resetPommRoot, resetRunEffect)
    METHODS(OnClickClose, OnClickGacha, OnClickPickupDetail, OnClickLotteryChara, OnClickReset, OnClickSkip)
};

}
