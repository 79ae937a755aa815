#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "ui/select/UISelectButtonHighLightFrame.h"

// How an event on the map dresses the list of rewards for its stars.
namespace Orbwell {

class EventClearStarRewardNode;

// How much the list keeps from the edges of its dialog.
struct EventListInsets {
    float dialogSizeOffsetLeft = 22.5f, dialogSizeOffsetTop = 40, dialogSizeOffsetRight = 22.5f;
    float dialogSizeOffsetBottom = 130;
    int paddigLeft = 0, paddigRight = 0, paddigTop = 0, paddigBottom = 0;
    float spacing = 0;

    FIELDS(dialogSizeOffsetLeft, dialogSizeOffsetTop, dialogSizeOffsetRight, dialogSizeOffsetBottom, paddigLeft,
           paddigRight, paddigTop, paddigBottom, spacing)
};

// One entry.
struct EventClearStarMainRewardListNodeResource {
    std::string titleStr;
    Ref<Sprite> titleBg, titleIcon, itemBg, clearStar, getIcon;
    Color amountColor = WHITE, amountOutlineColor{0}, amountShadowColor{0}, getTextColor = WHITE;
    Color itemNumColor = WHITE, itemNumOutlineColor{0}, itemNumShadowColor{0};

    FIELDS(titleStr, titleBg, titleIcon, itemBg, clearStar, getIcon, amountColor, amountOutlineColor, amountShadowColor,
           getTextColor, itemNumColor, itemNumOutlineColor, itemNumShadowColor)
};

struct EventClearStarRewardListNodeResource : EventClearStarMainRewardListNodeResource {
    int subClearStarId = -1;  // -1: that of the main list

    void ListFields(Fields& fields) {
        EventClearStarMainRewardListNodeResource::ListFields(fields);
        fields.Add("subClearStarId", {subClearStarId});
    }
};

class EventClearStarRewardListData : public Asset {
public:
    EventClearStarRewardListNodeResource MainRewardNodeData() const { return {mainRewardNodeData}; }

    Ref<Sprite> headerBg, headerCaption, mainDialogBg;
    EventListInsets insets;
    bool useAdditionalDecoPrefab = false;
    Template<Transform> addHeaderPrefab;  // which that adds
    bool isOverrideItemNumColor = true;
    bool isUsePrefabResource = false;
    Template<EventClearStarRewardNode> mainRewardNodePrefab;  // which that puts in place of the usual entry

private:
    EventClearStarMainRewardListNodeResource mainRewardNodeData;

    REFLECT(EventClearStarRewardListData, Asset, headerBg, headerCaption, insets, mainDialogBg, useAdditionalDecoPrefab,
            addHeaderPrefab, isOverrideItemNumColor, isUsePrefabResource, mainRewardNodePrefab, mainRewardNodeData)
};

// ---- With tabs

struct EventClearStarTabButtonResource {
    Ref<Sprite> buttonStrImg, buttonOnImg, buttonOffImg;
    std::string buttonStr;
    ButtonHighLightFrameTextColor buttonOnColor, buttonOffColor;
    Vec2 buttonStrPosOffset{0}, buttonSizeOffset{0};

    FIELDS(buttonStrImg, buttonStr, buttonOnColor, buttonOffColor, buttonStrPosOffset, buttonOnImg, buttonOffImg,
           buttonSizeOffset)
};

class EventClearStarRewardTabListData : public EventClearStarRewardListData {
public:
    struct TabBannerImage {
        Ref<Sprite> lockBannerImage, releaseBannerImage;
        FIELDS(lockBannerImage, releaseBannerImage)
    };

    Template<UISelectButtonHighLightFrame> replaceTabButtonPrefab;
    std::vector<Ref<Sprite>> subDialogBg;
    Ref<Sprite> tabHeaderBannerSplitLine;

    // By the tab.
    std::vector<EventClearStarRewardListNodeResource> subRewardNodeData;
    std::vector<EventClearStarTabButtonResource> tabButtons;
    std::vector<TabBannerImage> tabHeaderBannerImages;
    std::vector<Template<EventClearStarRewardNode>> tabButtonsPrefab;

    REFLECT(EventClearStarRewardTabListData, EventClearStarRewardListData, replaceTabButtonPrefab, subDialogBg,
            subRewardNodeData, tabButtons, tabHeaderBannerImages, tabHeaderBannerSplitLine, tabButtonsPrefab)
};

}
