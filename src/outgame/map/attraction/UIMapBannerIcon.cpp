/*
 * Fills a banner's labels from the server's entry and places it for the strip. Set leaves it
 * inactive, and Show brings it up at a given position, which is off to one side when a slide is to
 * follow.
 */
#include "outgame/map/attraction/UIMapBannerIcon.h"
#include "assets/AssetBundleLoader.h"
#include "engine/text/Font.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "model/map/Map.h"
#include "model/map/Position.h"
#include "ui/appearance/OutlineAndShadow.h"

namespace Orbwell {

void UIMapBannerIcon::Set(Shared<Net::MapBanner> banner, Ref<Font> font) {
    cachedBanner = std::move(banner);
    if (expireText) {
        expireText->font = font;
        expireText->text = cachedBanner->ExpireText;
        if (const auto& place = cachedBanner->ExpireTextPosition)
            expireText->Rectangle().SetAnchoredPosition(place->GetVector3());
    }
    SetExpireTextOutlineShadowSetting(cachedBanner->ExpireTextOutlineAsset);
    if (infoText) {
        infoText->font = font;
        infoText->text = cachedBanner->InfoText;
        // The parent is switched along with the label, so what surrounds the text goes too when
        // there is none.
        infoText->Object().Parent()->SetActive(!infoText->text.empty());
    }
    Object().SetActive(false);
}

void UIMapBannerIcon::SetExpireTextOutlineShadowSetting(const std::string& bundleName) {
    if (!expireTextOutlineShadow) return;
    if (bundleName.empty()) return expireTextOutlineShadow->SetEnabled(false);
    // The load doesn't hold up Set: the outline is applied when the asset arrives.
    AssetBundleLoader::I()->Load<OutlineAndShadowSetting>(
        bundleName, {expireTextOutlineShadow.Get(), &OutlineAndShadow::SetFromOutlineSettingAsset}, {},
        {.isOptional = true});
}

void UIMapBannerIcon::Show(Vec3 position) {
    // A slide still running would go on pulling the banner away from the position set here.
    KillTweens(RefBase(&Object().Transform()));
    Object().Transform().SetLocalPosition(position);
    Object().SetActive(true);
}

}
