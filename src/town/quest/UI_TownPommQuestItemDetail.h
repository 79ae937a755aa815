#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Label;
class Slider;
}

namespace Orbwell {

namespace Net {
struct UserBuilding;
}

class EffectControl;
class LoadingImage;
class UIShopItemCategoryParts;

// The goods of one shop, and how many of them shall be bought.
class UI_TownPommQuestItemDetail : public Behaviour {
public:
    static constexpr int WarningNumLimit = 10;  // for more the player is asked again

    int ItemLimit = 0;       // how many a pomm takes, however rich the player is
    bool IsPresent = false;  // the park gives him one for nothing

    // Another shop leaves the count as far as it goes there, unless it begins anew.
    void SetUp(Shared<const Net::UserBuilding> newShop, bool isResetSlider);
    Shared<const Net::UserBuilding> Shop() const { return shop; }
    bool IsExecutable() const { return itemCount > 0; }
    Action<int> onPresent;

    void PlayUseCoinEffect(Action<> onPlayed);

    void AddItemCount();
    void SubItemCount();
    void OnButtonPresent();

protected:
    void OnWake() override;

private:
    void UpdateItemCount(int count);
    bool IsFree() const;
    int Price() const;
    std::int64_t TotalPrice() const;

    Ref<Label> itemNameText, itemCountText, coinText, gradeText;
    Ref<Slider> slider;
    Ref<Button> minusButton, plusButton, presentButton;
    Ref<UIShopItemCategoryParts> category1, category2, category3;
    Ref<LoadingImage> itemIcon;
    Ref<EffectControl> coinEffect;

    Shared<const Net::UserBuilding> shop;
    int limit = 0;
    int itemCount = 0;

    REFLECT(UI_TownPommQuestItemDetail, Behaviour, itemNameText, itemCountText, coinText, gradeText, slider,
            minusButton, plusButton, presentButton, category1, category2, category3, itemIcon, coinEffect)
    METHODS(AddItemCount, SubItemCount, OnButtonPresent)
};

}
