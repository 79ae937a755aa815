#pragma once
#include "model/pass/YbBattlePass.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class ContentList;

// Everything that the luxury track brings.
class PassChargeDialog : public ClosableDialog {
public:
    void ShowInfo(const Zelkor::Net::List<Net::Item>& items);

protected:
    Vec2 ShowPos() const override { return {0, -174}; }
    float OpenWidthScale() const override { return 0.87f; }
    float OpenHeightScale() const override { return 0.87f; }

private:
    Ref<ContentList> list;

    REFLECT(PassChargeDialog, ClosableDialog, list)
};

// A better pass, or a sign that the player has it.
class PassportOffer : public UiBehaviour {
public:
    void Show(const Net::PassProduct& product, Action<std::string> onBuy);
    void ShowBought(const std::string& comment);
    void OnClickBuy() { onClickBuy(productId); }

private:
    Ref<Label> commentText, priceText;
    Ref<Button> buyButton;
    Ref<GameObject> bought;
    std::string productId;
    Action<std::string> onClickBuy;

    REFLECT(PassportOffer, UiBehaviour, commentText, priceText, buyButton, bought)
    METHODS(OnClickBuy)
};

// What can be bought of the season pass. It takes the place of the rest of the dialog.
class PassportPurchaseManager : public Behaviour {
public:
    void Init(Shared<Net::YbBattlePassListResponse> season, const std::string& period, Action<std::string> onBuy);
    void SetProducts();  // for the present rank
    void OnClickDetail();

private:
    const Net::PassProduct* ProductOf(int type) const;

    Ref<PassportOffer> luxury, luxuryPlus;
    Ref<Label> m_Period;
    Shared<Net::YbBattlePassListResponse> season;
    Action<std::string> m_OnPurchase;
    Zelkor::Net::List<Net::Item> passProductItems;

    REFLECT(PassportPurchaseManager, Behaviour, luxury, luxuryPlus, m_Period)
    METHODS(OnClickDetail)
};

}
