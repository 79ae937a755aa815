#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct BuildingCategory;
}

// The coloured tag that says what kind of goods a shop has.
class UIShopItemCategoryParts : public Behaviour {
public:
    void SetUp(const Net::BuildingCategory& category);

private:
    Ref<Image> bg;
    Ref<Label> text;

    REFLECT(UIShopItemCategoryParts, Behaviour, bg, text)
};

}
