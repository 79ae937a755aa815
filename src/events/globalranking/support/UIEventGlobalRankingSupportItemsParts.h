/*
 * Declares two ways to bring support items to the top of the ranking event: a button that opens
 * the selection dialog and mirrors the choice, and a row of icons that are tapped in place. Each
 * is set up from the event response and stays hidden if support items are not released. The choice
 * lives in shared player data and in neither class, so a redraw reads it afresh.
 */
#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/globalranking/support/UIEventGlobalRankingSupportItemSelectDialog.h"
#include "result/SE_ID.h"

namespace Orbwell {

namespace Net {
struct UserSupportItem;
}

class LoadingImage;
class UISupportItemSelectNode;

// The way to the support items, with those that the player takes along.
class UIEventGlobalRankingSupportItemsParts
    : public UIEventOpenDialogButtonParts<UIEventGlobalRankingSupportItemSelectDialog> {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    std::vector<std::uint32_t> UseSeArray() const override { return {SE_ID::RESULT_RIDE_POMM0}; }

private:
    Routine SetUpDialog(UiEventNotification notification) override;
    // True lifts the start button over the dialog, false puts it back.
    void LiftStart(bool isDialogShown);
    void ShowSelected();
    void OnDestroy() override;

    Ref<Image> supportItemButtonImage;
    Ref<Sprite> spriteItemSelect_On, spriteItemSelect_Off;
    Ref<Image> supportItemSelectedBgImage;  // below those, with places for two or four
    // The larger one serves from three items on.
    Ref<Sprite> spriteItemSupportLimit2, spriteItemSupportLimit4;
    Ref<GameObject> supportItemSelectedContentRoot;
    Template<LoadingImage> supportItemSubImage;

    REFLECT(UIEventGlobalRankingSupportItemsParts, UIEventOpenDialogButtonParts, supportItemButtonImage,
            spriteItemSelect_On, spriteItemSelect_Off, supportItemSelectedBgImage, spriteItemSupportLimit2,
            spriteItemSupportLimit4, supportItemSelectedContentRoot, supportItemSubImage)
};

// For events with one category: its items stand on the top itself.
class UIEventGlobalRankingSupportItemSingleParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    void SetSupportItem();
    void OnClickSupportItem(const Net::UserSupportItem& item);
    void BindToStartGameEvent();
    void OnDestroy() override;

    // Slot i shows item i of the first category, so the order here decides which item goes where.
    std::vector<Ref<UISupportItemSelectNode>> supportItemIcons;
    // Set at the first tap on an item.
    bool isBindStartEvent = false;

    REFLECT(UIEventGlobalRankingSupportItemSingleParts, EventTopUiPartsBase, supportItemIcons)
};

}
