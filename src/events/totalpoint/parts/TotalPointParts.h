/*
 * Declares the pieces that the top screen of a total-point event or adventure is put together
 * from. The buttons inherit the opening of a dialog and supply `SetUpDialog` to fill it; the
 * panels take what they show from the `Net::EventTopResponse` given to `SetUp`. What a piece
 * refers to in the scene is listed in its REFLECT, where Optional marks what a layout may leave
 * out. No piece here holds a reference to another, so they can be combined freely.
 */
#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "events/totalpoint/reward/RewardProgress.h"
#include "events/totalpoint/reward/UIEventAdventureRewardDialog.h"
#include "events/totalpoint/reward/UIEventTotalPointRewardDialog.h"
#include "events/totalpoint/shop/UIEventShopDialog.h"

// What the tops of total-point events and adventures have beside the parts of every event.
namespace Orbwell {

// Declaring it is enough for the Refs below; a source that calls the gauge needs its full header.
class SlicedImageFillBase;

// Private overrides are enough here, because the base calls them through its own virtual methods.
class UIEventTotalPointRewardListButtonParts : public UIEventOpenDialogButtonParts<UIEventTotalPointRewardDialog> {
    bool IsKept() const override { return true; }
    Routine SetUpDialog(UiEventNotification notification) override;

    Ref<Sprite> bgSprite;
    // Optional in REFLECT, like the background, so `SetUpDialog` has to cope with a scene that
    // gives no row template.
    Template<UIEventTotalPointRewardListItem> itemResource;

    // The base goes by its bare name, which inside this class means the specialization for this
    // dialog.
    REFLECT(UIEventTotalPointRewardListButtonParts, UIEventOpenDialogButtonParts, Optional(bgSprite),
            Optional(itemResource))
};

// Built like the total-point button, but dialog and row template are of other types, so neither
// can stand in for the other's.
class UIEventAdventureRewardListButtonParts : public UIEventOpenDialogButtonParts<UIEventAdventureRewardDialog> {
    bool IsKept() const override { return true; }
    Routine SetUpDialog(UiEventNotification notification) override;

    Ref<Sprite> bgSprite;
    Template<UIEventAdventureRewardListItem> itemResource;

    REFLECT(UIEventAdventureRewardListButtonParts, UIEventOpenDialogButtonParts, Optional(bgSprite),
            Optional(itemResource))
};

// Has no fields of its own and leaves `IsKept` to the base, whereas both reward buttons answer it
// with true.
class UIEventTotalPointExchangeListButtonParts : public UIEventOpenDialogButtonParts<UIEventShopDialog> {
    Routine SetUpDialog(UiEventNotification notification) override;

    REFLECT(UIEventTotalPointExchangeListButtonParts, UIEventOpenDialogButtonParts)
};

// Those whom the event expects; in a team event also who rests, and who can't play.
class UIEventTotalPointStandbyPommParts : public UIEventStandbyPommParts {
public:
    Routine SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    REFLECT(UIEventTotalPointStandbyPommParts, UIEventStandbyPommParts)
};

// The next rewards, the nearest one last.
class UIEventTotalPointNextRewardListParts : public EventTopUiPartsBase {
public:
    // All that come, or only as long as they are of the one type.
    MEMBER_ENUM(RewardListMode, int, AllDisplayMode, PointRewardMode, SpecialMissionRewardMode)

    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    Ref<Sprite> normalRewardIconBg, spRewardIconBg;
    Ref<RectTransform> nextRewardSpriteLocator;
    RewardListMode rewardListMode = RewardListMode::AllDisplayMode;
    // Filled from the scene's data, so the number of places is decided there and code must go by
    // the size of this list.
    std::vector<Ref<Image>> itemIconLocations;
    float iconSize = 60;
    bool isShowAmount = true;

    REFLECT(UIEventTotalPointNextRewardListParts, EventTopUiPartsBase, Optional(normalRewardIconBg),
            Optional(spRewardIconBg), Optional(nextRewardSpriteLocator), rewardListMode, itemIconLocations, iconSize,
            isShowAmount)
};

// How far it is to the next reward.
class UIEventTotalPointCollectedPointParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    Ref<Label> collectedPointText;
    Ref<SlicedImageFillBase> collectedPointGauge;

    REFLECT(UIEventTotalPointCollectedPointParts, EventTopUiPartsBase, collectedPointText, collectedPointGauge)
};

// What is to be done next, and by whom.
class UIEventTotalPointSpecialMissionParts : public EventTopUiPartsBase {
public:
    // The text differs from the name of `UpdateMyChara`, so renaming that method doesn't change
    // what is spelled here.
    static constexpr const char* UpdateMyCharaFuncName = "UpdateCharacter";

    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    void Invoke(const UiEventNotification& notification) override;

private:
    void UpdateMyChara();

    Ref<Label> missionProText, missionDescriptionText;
    Ref<SlicedImageFillBase> missionProGauge;
    Ref<MiniCharaIcon> missionBubblePommIcon;

    REFLECT(UIEventTotalPointSpecialMissionParts, EventTopUiPartsBase, missionProText, missionDescriptionText,
            missionProGauge, missionBubblePommIcon)
};

// A manager that has jigsaws to show.
struct IJigsawListOwner {
    // Virtual so that a manager can be destroyed through this interface.
    virtual ~IJigsawListOwner() = default;
    virtual void OpenJigsawList() = 0;
};

// Not one of the dialog openers above: it overrides just the click, and needs no references from
// the scene.
class UIEventJigsawWindowButtonParts : public EventTopUiPartsBase {
    void OnClick(const UiEventNotification& notification) override;

    REFLECT(UIEventJigsawWindowButtonParts, EventTopUiPartsBase)
};

}
