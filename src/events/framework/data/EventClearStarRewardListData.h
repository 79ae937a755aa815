#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "ui/select/UISelectButtonHighLightFrame.h"

// How an event on the map dresses the list of rewards for its stars. What it leaves out stays as the layout has it.
// Words on a ribbon are white: their colour here is that of the edge.
namespace Orbwell {

// One entry, or the title of several.
struct EventClearStarMainRewardListNodeResource {
    std::string titleStr;
    Ref<Sprite> titleBg;
    Color titleColor = WHITE;
    Ref<Sprite> itemBg, clearStar, getIcon;
    Color amountColor = WHITE, amountOutlineColor{0}, getTextColor = WHITE;

    FIELDS(titleStr, titleBg, titleColor, itemBg, clearStar, getIcon, amountColor, amountOutlineColor, getTextColor)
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

    Ref<Sprite> headerBg, mainDialogBg;
    Color headerCaptionColor = WHITE;
    Template<Transform> addHeaderPrefab;  // beside its words

private:
    EventClearStarMainRewardListNodeResource mainRewardNodeData;

    REFLECT(EventClearStarRewardListData, Asset, headerBg, mainDialogBg, headerCaptionColor, addHeaderPrefab,
            mainRewardNodeData)
};

// ---- With tabs

struct EventClearStarTabButtonResource {
    Ref<Sprite> buttonStrImg, buttonOnImg, buttonOffImg;
    std::string buttonStr;
    ButtonHighLightFrameTextColor buttonOnColor{Rgb(0x3a2747)}, buttonOffColor{Rgb(0x3a2747)};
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

    // By the tab.
    std::vector<EventClearStarRewardListNodeResource> subRewardNodeData;
    std::vector<EventClearStarTabButtonResource> tabButtons;
    std::vector<TabBannerImage> tabHeaderBannerImages;

    REFLECT(EventClearStarRewardTabListData, EventClearStarRewardListData, subRewardNodeData, tabButtons,
            tabHeaderBannerImages)
};

}
