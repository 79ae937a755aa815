/*
 * Fills one row of the cabinet list and hands its cabinet to the callback when the row is pressed.
 * The row shares the cabinet instead of copying it, so UpdateDiscountTextUI can be called again
 * once newer data has been merged into it.
 */
#include "outgame/gacha/UIGachaCabinetListItem.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Label.h"
#include "model/gacha/GachaCabinet.h"
#include "ui/appearance/OutlineAndShadow.h"

namespace Orbwell {

void UIGachaCabinetListItem::Setup(Shared<Net::GachaCabinet> cabinet, Action<Shared<Net::GachaCabinet>> onSelected) {
    gachaCabinet = std::move(cabinet);
    onSelectedAction = std::move(onSelected);
    LoadPicture(*backgroundImage, gachaCabinet->ListBannerImage);
    expireText->text = gachaCabinet->ListEndAt;
    badge->SetActive(gachaCabinet->IsPickup);
    UpdateDiscountTextUI();

    // The outline is optional in the layout, so a row without one is complete at this point.
    if (!expireTextOutlineShadow) return;
    const std::string& look = gachaCabinet->ListTextOutlineAsset;
    // An empty asset name means no outline: the effect is switched off and nothing is loaded.
    expireTextOutlineShadow->SetEnabled(!look.empty());
    if (!look.empty())
        AssetBundleLoader::I()->Load<OutlineAndShadowSetting>(
            look, {expireTextOutlineShadow.Get(), &OutlineAndShadow::SetFromOutlineSettingAsset});
}

void UIGachaCabinetListItem::UpdateDiscountTextUI() {
    const std::string& discount = gachaCabinet->ListBannerDiscountDescription;
    discountRootObject->SetActive(!discount.empty());
    discountText->text = discount;
}

void UIGachaCabinetListItem::OnSelect() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onSelectedAction(gachaCabinet);
}

}
