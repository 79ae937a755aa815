#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Button;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct SupportItem;
struct SupportItemCategory;
struct UserSupportItem;
}

class LoadingImage;

// A place for a category of support items: its only item, which the player takes along or buys first, or the way to
// several. What has been bought meanwhile counts up once the player sees it.
class UIEventGlobalRankingSupportItemSelectNode : public UiBehaviour {
public:
    MEMBER_ENUM(NodeMode, int, NotReleaseMode, HoldMode, ShopMode, CategoryMode)

    void SetUp(Shared<Net::SupportItemCategory> category);  // none, or one without items: an empty place
    void UpdateNodes();
    void OnClick();

    Action<Shared<Net::SupportItem>> openShopDialogAction;
    Action<Shared<Net::SupportItemCategory>> openCategoryDialogAction;
    Action<Shared<Net::SupportItem>, bool> supportItemSelectAction;  // and whether it is taken along

private:
    void ChangeCurrentMode(NodeMode mode);
    void ShowHold();
    void ToggleItem();
    int Amount() const;
    bool IsSelected() const;

    std::vector<Ref<GameObject>> partsRootTrans;  // by the modes
    Ref<LoadingImage> itemIcon;
    Ref<Image> itemIconBg;
    Ref<Button> nodeButton;
    Ref<Label> holdCountText;
    Ref<GameObject> holdNoneMask;
    Ref<Image> itemPurchaseImage;
    Ref<Sprite> coinSprite, diamondSprite;
    Ref<Label> itemPriceText;
    Ref<Sprite> notReleaseItemIconBase, holdModeUseItemIconBase_On, holdModeUseItemIconBase_Off;
    Template<GameObject> holdAmountChangeEffectTemplate;

    NodeMode currentMode = NodeMode::NotReleaseMode;
    Shared<Net::SupportItemCategory> nodeSupportItemCategory;
    Shared<Net::SupportItem> nodeSupportItem;  // the only one
    Shared<Net::UserSupportItem> userSupportItem;
    int lastHoldAmount = -1;  // that the player has seen
    Sequence counting;

    REFLECT(UIEventGlobalRankingSupportItemSelectNode, UiBehaviour, partsRootTrans, itemIcon, itemIconBg, nodeButton,
            holdCountText, holdNoneMask, itemPurchaseImage, coinSprite, diamondSprite, itemPriceText,
            notReleaseItemIconBase, holdModeUseItemIconBase_On, holdModeUseItemIconBase_Off,
            holdAmountChangeEffectTemplate)
    METHODS(OnClick)
};

}
