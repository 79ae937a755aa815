#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

// What the player reads about what he can put up beside the road: the same beside it and in the stock.
namespace Orbwell {

class LoadingImage;
class UIShopItemCategoryParts;

namespace Net {
struct BuildingCategory;
struct UserBuilding;
struct UserDeco;
}

class TownBuildingDetail : public Behaviour {
public:
    void SetUp(const Net::UserBuilding& building);

private:
    Ref<Label> buildingName, grade, itemName, itemExp, itemPrice, correction;
    Ref<LoadingImage> itemIcon;
    Ref<UIShopItemCategoryParts> category1, category2, category3;
    bool isPrefixAbove = false;  // the bonus has room for two lines

    REFLECT(TownBuildingDetail, Behaviour, buildingName, grade, itemName, itemExp, itemPrice, correction, itemIcon,
            category1, category2, category3, isPrefixAbove)
};

class TownDecoDetail : public Behaviour {
public:
    void SetUp(const Net::UserDeco& deco);

private:
    Ref<Label> decoName, correction, additionalText;
    Ref<Image> miniGameIcon;
    bool isPrefixAbove = false;

    REFLECT(TownDecoDetail, Behaviour, decoName, correction, additionalText, miniGameIcon, isPrefixAbove)
};

}
