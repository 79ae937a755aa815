/*
 * Fills the detail panels of a building and of a decoration from the player's record. Each SetUp
 * reads the bonus, and for a building also the grade and the shop figures, from the record's
 * current level. Names, descriptions and category tags come from the record itself. Both share
 * BonusOf, so their bonus is put together alike.
 */
#include "town/street/dialogs/TownDetails.h"
#include "assets/sprite/LoadingImage.h"
#include "core/util/SceneObjects.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/UserBuilding.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "town/pomm/TownShopItem.h"
#include "town/ui/UIShopItemCategoryParts.h"

namespace Orbwell {

constexpr float BESIDE_GAME_ICON = -28;

// The prefix comes first and then the value; the panel's own flag goes to the prefix alone.
template<class Level>
static std::string BonusOf(const Level& now, bool isPrefixAbove) {
    return now.GetCorrectionPrefix(isPrefixAbove) + now.GetCorrectionText(false);
}

static void Show(UIShopItemCategoryParts& tag, const Shared<Net::BuildingCategory>& category) {
    // A missing category hides its tag, so a panel filled again shows no tag of the building
    // before.
    SetActiveCheck(tag.Object(), bool(category));
    if (category) tag.SetUp(*category);
}

void TownBuildingDetail::SetUp(const Net::UserBuilding& building) {
    // Without a current level a default one stands in, so the labels below can be written either
    // way.
    const Net::BuildingLevel now = building.Now ? *building.Now : Net::BuildingLevel();
    buildingName->text = building.Name;
    grade->text = building.IsMaxEvolve() ? "MAX" : std::to_string(now.Level);
    itemName->text = building.ItemName;
    itemExp->text = std::to_string(now.AddExp);
    itemPrice->text = Format("{0:#,0}", now.PurchasePrice);
    correction->text = BonusOf(now, isPrefixAbove);
    itemIcon->Load(TownShopItem::ShopItemIconPath(building.BuildingId), {}, {}, false, true);
    Show(*category1, building.Category1);
    Show(*category2, building.Category2);
    Show(*category3, building.Category3);
}

void TownDecoDetail::SetUp(const Net::UserDeco& deco) {
    const Net::DecoLevel now = deco.Now ? *deco.Now : Net::DecoLevel();
    decoName->text = deco.Name;
    correction->text = BonusOf(now, isPrefixAbove);
    additionalText->text = deco.Desc;
    // Set on both paths, so the text moves back to 0 after a decoration that had the icon.
    additionalText->Rectangle().SetAnchoredPosition({deco.IsMiniGame() ? BESIDE_GAME_ICON : 0, 0});
    miniGameIcon->Object().SetActive(deco.IsMiniGame());
}

}
