#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Image;
class Label;
class RectTransform;
}

namespace Orbwell {

namespace Net {
struct BillingPack;
struct YbNormalProduct;
}

class GoldChargeEffect;
class LoadingImage;

// An amount of diamonds for a price.
class GoldChargeItem : public Behaviour {
public:
    void SetTest(const Net::YbNormalProduct& product, int bonusTickets = 0);

    virtual void OnClick();
    void SetOnClick(Action<> action) { onClickAction = std::move(action); }

    // Ends at once where the picture brings none.
    Routine PlayEffectAnimation(Ref<RectTransform> effectParent);
    void OnClose();

    const std::string& ProductId() const { return productId; }
    virtual bool IsPack() const { return false; }

protected:
    // The picture is a template, which may bring a button and an effect.
    void LoadIcon(const std::string& bundle, Action<GameObject&> onLoaded = {});

    Ref<Button> button;
    Ref<RectTransform> iconRoot;
    Ref<GoldChargeEffect> goldChargeEffect;
    std::string productId;

private:
    Ref<Label> goldText, freebieText, freebieTicketText, feeText;
    Ref<GameObject> headerImage;  // for the first purchase
    Action<> onClickAction;

    REFLECT(GoldChargeItem, Behaviour, Optional(button), iconRoot, Optional(goldText), Optional(freebieText),
            Optional(freebieTicketText), Optional(feeText), Optional(headerImage))
    METHODS(OnClick)
};

// A pack of several things. Its picture is what is tapped.
class GoldChargePackItem : public GoldChargeItem {
public:
    void Setup(const Net::BillingPack& pack, Action<const Net::BillingPack&> onShow);

    void OnClick() override;
    void OnClickDetail();
    bool IsPack() const override { return true; }

    // Where pictures of packs are. The server may leave that out.
    static std::string PictureBundle(const std::string& imagePath);

private:
    void SetupButtonColor();

    Ref<Label> nameText, limitDateText, descriptionText, countText, CurPriceText, OriPriceText;
    Ref<Button> detailButton;
    Ref<LoadingImage> packHeaderImage;
    Ref<Image> limitBoughtImage;
    Shared<const Net::BillingPack> cachedData;

    REFLECT(GoldChargePackItem, GoldChargeItem, nameText, limitDateText, descriptionText, countText, CurPriceText,
            OriPriceText, detailButton, packHeaderImage, limitBoughtImage)
    METHODS(OnClickDetail)
};

}
