/*
 * Fills the tag from a category; without a name the background's object is hidden.
 */
#include "town/ui/UIShopItemCategoryParts.h"
#include "engine/ui/Label.h"
#include "model/town/BuildingLevel.h"

namespace Orbwell {

void UIShopItemCategoryParts::SetUp(const Net::BuildingCategory& category) {
    bg->Object().SetActive(!category.Name.empty());
    text->text = category.Name;
    bg->color = category.GetColor();
}

}
