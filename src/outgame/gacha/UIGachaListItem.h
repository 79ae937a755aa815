#pragma once
#include "outgame/gacha/GachaOffer.h"
#include "ui/marker/ButtonMarker.h"

namespace Engine {
class Graphic;
class Image;
class Label;
}

namespace Orbwell {

class LoadingImage;
class UIGachaAds;
class UIGachaRenderModel;

// On the key of the single draw, which a tutorial may give for free.
class GachaLotteryMarker : public ButtonMarker {
public:
    bool IsTutorialFreeLottery() const;
    void UnLockFreeLottery() { SetFree(true); }
    void LockFreeLottery() { SetFree(false); }
    Event<> onChange;

private:
    void SetFree(bool free);

    bool isFree = false;

    REFLECT(GachaLotteryMarker, ButtonMarker)
};

// The page of one cabinet: its title, the pomms that it advertises, and the keys of its draws.
class UIGachaListItem : public Behaviour {
public:
    void Setup(Ref<UIGachaRenderModel> renderModel, Shared<Net::GachaCabinet> cabinet, Action<GachaOrder> onLot,
               Action<Action<bool>> onCharge);  // calls when the player has seen the gold shop
    void SetupLotteryButton();

    // ---- Its keys

    void OnClickLotteryOnce();
    void OnClickLotteryMulti();
    void OnClickLotteryTicket();
    void OnClickLotteryDiscountOnce();
    void OnClickRate();

protected:
    void OnFrame() override;

private:
    struct LotteryKey {
        Ref<GameObject> root;
        Ref<Image> header, text;
        Ref<Label> price, priceBefore, leaveTimes;
        FIELDS(root, header, text, price, Optional(priceBefore), Optional(leaveTimes))
        void Show(const GachaOffer::Key& key) const;
    };

    void ShowDiscount(const GachaOffer& offer);
    void UpdateTicket();
    void RequestOrCharge(const GachaOrder& order, bool isEnoughGold);
    void OpenGoldShortage(const GachaOrder& order);

    Ref<LoadingImage> cabinetHeaderImage;
    Ref<GameObject> cabinetNameGroup;
    Ref<Label> cabinetNameText;
    Ref<GameObject> expireObjectRoot;
    Ref<Label> expireText;
    Ref<UIGachaAds> ads;

    LotteryKey lotteryOnce, lotteryOnceTicket, lotteryMulti, lotteryDiscountOnce;
    Ref<GachaLotteryMarker> lotteryMarker;
    Ref<Label> ticketRemainText;
    Ref<GameObject> lotteryBalloonObject;
    Ref<Label> lotteryBalloonText;
    Ref<GameObject> buttonEffect;      // draws the eye to what is better than usual
    Ref<GameObject> buttonTextEffect;  // and to what ten are sure to bring

    Ref<GameObject> discountRoot;
    Ref<Label> discountDescription;
    Ref<GameObject> discountEnabledText;  // that there is no more today
    std::vector<Ref<Graphic>> discountEnabledGraphs;
    std::vector<Color> originButtonColorList;
    Ref<GameObject> couponRoot;
    Ref<Label> couponDescription;

    Shared<Net::GachaCabinet> gachaCabinet;
    Action<GachaOrder> OnRequestLot;
    Action<Action<bool>> OnRequestCharge;
    int prevGoldCount = -1;
    int prevTicketCount = -1;
    double nextUpdate = 0;

    REFLECT(UIGachaListItem, Behaviour, cabinetHeaderImage, cabinetNameGroup, cabinetNameText, expireObjectRoot,
            expireText, ads, lotteryOnce, lotteryOnceTicket, lotteryMulti, lotteryDiscountOnce, lotteryMarker,
            ticketRemainText, lotteryBalloonObject, lotteryBalloonText, buttonEffect, buttonTextEffect, discountRoot,
            discountDescription, discountEnabledText, discountEnabledGraphs, couponRoot, couponDescription)
    METHODS(OnClickLotteryOnce, OnClickLotteryMulti, OnClickLotteryTicket, OnClickLotteryDiscountOnce, OnClickRate)
};

}
