/*
 * Declares the dialog in which support items are chosen before a stage. It owns no amounts or
 * selections itself: those live in the item cache, and its nodes show them. It passes on each
 * change and its own visibility through two actions, and it creates the windows it leads to
 * through the screen given to SetUp.
 */
#pragma once
#include "events/globalranking/support/UIEventGlobalRankingSupportItemShopDialog.h"

namespace Orbwell {

namespace Net {
struct SupportItemCategory;
}

class EventTopUiManagerBase;
class UIEventGlobalRankingSupportItemSelectNode;
class UISupportItemSelectWindow;

// What the player takes along into the next stage, at most one item of each category.
class UIEventGlobalRankingSupportItemSelectDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    // `onSelect` hears of each change, `onShow` when it comes, goes, and makes room for another dialog.
    void SetUp(Ref<EventTopUiManagerBase> screen, bool hasRank, Action<> onSelect, Action<bool> onShow);
    void OnClickChrageButton();

    // Empty if no category matches. Static, so that the shop dialogs can name an item in the same
    // way.
    static std::string CategoryNameOf(const Net::SupportItem& item);

protected:
    void OnOpen() override;  // also when it comes back
    void OnAvoid() override { onShow(false); }
    void OnClose() override;

private:
    // Sets all nodes up from the cache; also bound to the cache's update event.
    void SetSupportItem();
    void UpdateNowHoldGold();
    // Null is allowed for the item only together with false.
    void OnSupportItemSelected(Shared<Net::SupportItem> item, bool isSelected);
    void OpenCategoryItemListDialog(Shared<Net::SupportItemCategory> category);
    void OpenShopDialog(Shared<Net::SupportItem> item);
    void OpenConfirmDialog(Shared<Net::SupportItem> item, int count);

    // In the order of the category indices.
    std::vector<Ref<UIEventGlobalRankingSupportItemSelectNode>> supportItemIcons;
    Ref<Label> titleName, supportItemDescriptText, supportItemLimitDescriptText;
    Ref<LoadingImage> supportItemIcon;
    Ref<Label> nowHoldText;
    Ref<GameObject> highLightRankIcon;
    Template<UISupportItemSelectWindow> supportItemSelectWindowTemplate;
    Template<UIEventGlobalRankingSupportItemShopDialog> supportItemShopDialogTemplate;
    Template<UIEventGlobalRankingSupportItemShopConfirmDialog> supportItemShopConfirmDialogTemplate;

    // Must be set before a window can be opened, as it creates all of them.
    Ref<EventTopUiManagerBase> screen;
    // Set by OpenShopDialog and read by OpenConfirmDialog, which therefore can only follow it.
    Ref<UIEventGlobalRankingSupportItemShopDialog> shop;
    Action<> onSelect;
    Action<bool> onShow;

    REFLECT(UIEventGlobalRankingSupportItemSelectDialog, UIAutoDisplayFooterHeaderDialogBase, supportItemIcons,
            titleName, supportItemDescriptText, supportItemLimitDescriptText, supportItemIcon, nowHoldText,
            highLightRankIcon, supportItemSelectWindowTemplate, supportItemShopDialogTemplate,
            supportItemShopConfirmDialogTemplate)
    METHODS(OnClickChrageButton)
};

}
