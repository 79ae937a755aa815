/*
 * Fills the shop's entries, plain amounts of diamonds and packs, and answers taps on them. Both
 * kinds load their picture through LoadIcon, which copies it under iconRoot and remembers the
 * effect it brings for PlayEffectAnimation. A pack also takes its button from that picture, so its
 * tap handler and its sold-out colours are set only once the picture has arrived. A tap on
 * something that can be bought ends in the action given to SetOnClick.
 */
#include "outgame/shop/gold/GoldChargeItem.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/shop/BillingPack.h"
#include "model/shop/YbPayments.h"
#include "net/NetworkManager.h"
#include "outgame/shop/gold/GoldChargeEffect.h"
#include "outgame/web/UIWebView.h"

namespace Orbwell {

constexpr std::string_view ICON_ASSET_BUNDLE = "icon_{0}.ab";  // by the diamonds
constexpr std::string_view PACK_PICTURES = "goldcharge/";
constexpr std::string_view MONEY = "￥";
constexpr float SOLD_OUT_SHADE = 0.65f;
constexpr Color SOLD_OUT_NAME{161 / 255.f, 11 / 255.f, 121 / 255.f, 1};
constexpr Color SOLD_OUT_OUTLINE{173 / 255.f, 173 / 255.f, 173 / 255.f, 1};

static void Show(Label& label, bool isShown, const std::string& text) {
    label.Object().SetActive(isShown);
    label.text = isShown ? text : "";
}

// ---- Diamonds

void GoldChargeItem::SetTest(const Net::YbNormalProduct& product, int bonusTickets) {
    const int bonus = product.Bonus();
    productId = product.ProductId;
    headerImage->SetActive(product.IsFirst);
    // The large number includes the bonus, and the line below splits it up: 100 diamonds with a
    // bonus of 20 show 120 here, and 100 and 20 in freebieText. The icon goes by the 100 alone.
    goldText->text = TextOf(Message::CHARGE_GOLD_NUM, product.GoldNum + bonus);
    feeText->text = TextOf(Message::CHARGE_MONEY_ICON, product.Price);
    Show(*freebieText, bonus >= 1, TextOf(Message::CHARGE_GOLD_PACKGE_NUM, product.GoldNum, bonus));
    Show(*freebieTicketText, bonusTickets != 0, TextOf(Message::CHARGE_PREMIUMTICKET_NUM, bonusTickets));
    LoadIcon(Format(ICON_ASSET_BUNDLE, product.GoldNum));
}

void GoldChargeItem::LoadIcon(const std::string& bundle, Action<GameObject&> onLoaded) {
    const auto show = [=, this](Ref<GameObject> picture) {
        // The bundle is optional. Without it the entry stays without icon and effect, and onLoaded
        // is not called.
        if (!picture) return;
        GameObject& icon = Copy(*picture, iconRoot->Object());
        goldChargeEffect = icon.FindComponent<GoldChargeEffect>(Inactive::Include);
        onLoaded(icon);
    };
    AssetBundleLoader::I()->Load<GameObject>(bundle, {this, show}, {}, {.isOptional = true});
}

void GoldChargeItem::OnClick() {
    onClickAction();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

Routine GoldChargeItem::PlayEffectAnimation(Ref<RectTransform> effectParent) {
    // The effect is played under effectParent and not under the item, so both must be there.
    if (effectParent && goldChargeEffect) co_await goldChargeEffect->PlayEffect(effectParent->Object());
}

void GoldChargeItem::OnClose() {
    if (goldChargeEffect) goldChargeEffect->DestroyEffect();
}

// ---- A pack

std::string GoldChargePackItem::PictureBundle(const std::string& imagePath) {
    // Both "a.ab" and "goldcharge/a.ab" give "goldcharge/a.ab". YbChargeDialog relies on this too,
    // to load the same picture.
    return imagePath.starts_with(PACK_PICTURES) ? imagePath : std::string(PACK_PICTURES) + imagePath;
}

void GoldChargePackItem::Setup(const Net::BillingPack& pack, Action<const Net::BillingPack&> onShow) {
    // A copy, because taps and the loaded picture need the pack after the caller's reference may
    // have ended.
    cachedData = std::make_shared<const Net::BillingPack>(pack);
    const Net::YbBillingMenu& menu = *pack.YbBillingMenu;
    productId = menu.ProductId;
    nameText->text = pack.Name;
    limitDateText->text = pack.LimitDate;
    // An original price of 0 means there is none to show, and one equal to the price is no
    // reduction. With 60 before and 30 now, both are shown; with 30 and 30, only the current one.
    const bool isReduced = pack.OriginalPrice != 0 && pack.OriginalPrice != menu.Price;
    Show(*OriPriceText, isReduced, std::string(MONEY) + ToText(pack.OriginalPrice));
    CurPriceText->text = std::string(MONEY) + ToText(menu.Price);
    countText->text = pack.PurchaseCount < 1 ? TextOf(Message::GOLD_CHARGE_PACK_LIMIT_TEXT)
                                             : TextOf(Message::GOLD_CHARGE_PACK_COUNT_FORMAT, pack.PurchaseCount);
    descriptionText->text = Format(WithLineBreaks(pack.Description));
    detailButton->Object().SetActive(!pack.LinkUrl.empty());
    packHeaderImage->Load(pack.HeaderImagePath, {}, {}, true, true);
    limitBoughtImage->SetEnabled(!pack.Enabled);

    SetOnClick({this, [=, this] { onShow(*cachedData); }});
    LoadIcon(PictureBundle(pack.ImagePath), {this, [this](GameObject& icon) {
                                                 // Looked for among inactive objects too. Handlers
                                                 // that the picture brings are dropped, so a tap runs
                                                 // only this class's OnClick.
                                                 button = icon.FindComponent<Button>(Inactive::Include);
                                                 button->onClick = {};
                                                 button->onClick.Add(this, &GoldChargePackItem::OnClick);
                                                 // Not earlier: the graphics to be darkened are part
                                                 // of the picture.
                                                 if (!cachedData->Enabled) SetupButtonColor();
                                             }});
}

void GoldChargePackItem::SetupButtonColor() {
    for (const auto& graphic : button->Object().FindComponents<Graphic>(Inactive::Include)) {
        const Color& color = graphic->color;
        // Multiplies what is there, so it must run once for each copy of the picture: 1 becomes
        // 0.65, and a second run would make it 0.42. Alpha is set to 1 whatever it was.
        graphic->color = {color.r * SOLD_OUT_SHADE, color.g * SOLD_OUT_SHADE, color.b * SOLD_OUT_SHADE, 1};
    }
    nameText->color = SOLD_OUT_NAME;
    nameText->outlineColor = SOLD_OUT_OUTLINE;
}

void GoldChargePackItem::OnClick() {
    // A sold-out pack can still be tapped, but brings a notice that it has been bought already,
    // and onClickAction is not run.
    if (cachedData->Enabled) return GoldChargeItem::OnClick();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "", "该道具已经购买",
                                     [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); });
}

void GoldChargePackItem::OnClickDetail() {
    if (cachedData->LinkUrl.empty()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(cachedData->LinkUrl));
}

}
