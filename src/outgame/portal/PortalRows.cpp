/*
 * Fills the two kinds of row on a portal page: section headers in the portal's look, and items
 * with a picture, a cover when cleared, an expiry text and a badge. An item keeps its link and the
 * action given with it, and a tap hands the one to the other.
 */
#include "outgame/portal/PortalRows.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/LoadPicture.h"
#include "engine/ui/Label.h"
#include "model/banner/MiniBanner.h"
#include "model/map/Position.h"
#include "model/player/Badge.h"
#include "outgame/portal/PortalSettings.h"
#include "ui/appearance/OutlineAndShadow.h"

namespace Orbwell {

void PortalHeaderItem::SetUp(const std::string& categoryName, const PortalSettings& settings) {
    background->sprite = settings.headerImage;
    text->text = categoryName;
    text->color = settings.headerTextColor;
    textOutlineAndShadow->SetFromOutlineSettingAsset(settings.headerTextOutlineShadowSetting);
}

// An empty text and no text differ: the first hides the badge, the second leaves it alone. A
// Number mark of 5 gives "5".
static std::optional<std::string> BadgeTextOf(const Net::BadgeMark& mark) {
    switch (mark.MarkType) {
        case Net::MarkType::None: return "";
        case Net::MarkType::Surprise: return "!";
        case Net::MarkType::Number: return std::to_string(mark.Value);
    }
    return std::nullopt;
}

void PortalListItem::SetUp(const Net::PortalItem& item, Action<const std::string&> onTap) {
    urlAction = item.Action;
    onClick = std::move(onTap);
    LoadPicture(*background, item.BannerAsset);

    clearImageMask->Object().SetActive(item.Cleared);
    clearText->text = item.ClearedText;
    // The cover gets the same picture as the background, so that it has its shape. An item that
    // isn't cleared doesn't load it.
    if (item.Cleared) LoadPicture(*clearImageMask, item.BannerAsset);

    expireText->SetEnabled(!item.ExpireText.empty());
    expireText->text = item.ExpireText;
    // Without a position the label stays where the layout has put it.
    if (const auto& place = item.ExpireTextPosition) expireText->Rectangle().SetAnchoredPosition({place->X, place->Y});
    // Switched off first, so an item that names no outline stays without one. A named outline is
    // applied when its asset has loaded.
    expireTextOutlineAndShadow->SetEnabled(false);
    if (!item.ExpireTextOutlineAsset.empty())
        AssetBundleLoader::I()->Load<OutlineAndShadowSetting>(
            item.ExpireTextOutlineAsset,
            {expireTextOutlineAndShadow.Get(), &OutlineAndShadow::SetFromOutlineSettingAsset}, {},
            {.isOptional = true});

    // A mark that we don't know leaves the badge as it is.
    const auto mark = item.BadgeMark ? BadgeTextOf(*item.BadgeMark) : std::nullopt;
    // An item without any mark ends here too.
    if (!mark) return;
    badge->SetActive(!mark->empty());
    badgeText->text = *mark;
}

}
