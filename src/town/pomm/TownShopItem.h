#pragma once
#include "core/Game.h"

namespace Orbwell {

// What somebody carries: goods from a shop, or the balloon that carries him.
class TownShopItem : public Behaviour {
public:
    MEMBER_ENUM(ShopItemType, int, Normal, Balloon)

    static constexpr int BalloonTemplateID = 9001;  // others are the numbers of buildings

    static std::string ShopItemModelPath(int id) { return fmt::format("shopitem_model_{:04}", id); }
    static std::string ShopItemIconPath(int id) { return fmt::format("shopitem_tex_{:04}", id); }

    bool IsBalloon() const { return itemType == ShopItemType::Balloon; }
    void Fly();  // lets go of whom it carries, and is gone after a while

private:
    void OnLateFrame() override;

    ShopItemType itemType = ShopItemType::Normal;
    bool isFlying = false;

    REFLECT(TownShopItem, Behaviour, itemType)
};

}
