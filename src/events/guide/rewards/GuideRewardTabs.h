#pragma once
#include "events/guide/rewards/EventClearStarRewardNode.h"
#include "events/guide/rewards/GuideRewards.h"
#include "ui/screen/UIListWithTabDialogBase.h"

namespace Orbwell {

namespace Net {
struct Attraction;
struct GuideEventTop;
}

class EventClearStarRewardTabListScrollView : public ScrollViewBase<EventClearStarRewardTabListNode> {
    REFLECT(EventClearStarRewardTabListScrollView, ScrollViewBase)
};

// The rewards of an event in several lists, which are asked for once.
class GuideRewardTabs : public UIListWithHeaderTabDialogBase<EventClearStarRewardTabListNode, GuidRewardNodeData> {
public:
    void SetupDialog(int eventId, Shared<Net::GuideEventTop> guide, int shownGroup);

protected:
    virtual Contents RowsOf(const Net::EventGuideRewardsResponse& answer) const = 0;  // none: it stays closed
    virtual int StarsFor(const GuidRewardNodeData& row) const = 0;
    virtual std::string TitleOf(const GuidRewardNodeData& row) const = 0;
    virtual int FirstTab() const { return 0; }
    virtual void OnShowTab(int /*tab*/) {}

    std::vector<GuidRewardNodeData> Ordered(const std::vector<GuidRewardNodeData>& rewards) const {
        return OrderRewards(rewards, clearedItemPutTop, showAttractionTitle);
    }
    static GuidRewardNodeData RowOf(const Net::GuideSubReward& reward, int stars);

    int initEventId = -1;         // whose rewards are there
    int currentAllClearStar = 0;  // as the server has counted them
    Shared<Net::GuideEventTop> guide;
    int shownGroup = 0;  // the difficulty that the player sees on the map
    Ref<EventClearStarRewardTabListData> eventAsset;

private:
    Routine Load(int eventId, int tab);
    void DressTabs();
    void OnClickTab(int tab) override;
    ScrollViewBase<EventClearStarRewardTabListNode>& ScrollView() override { return *scrollView; }
    bool OnListUpdate(const GuidRewardNodeData& row, EventClearStarRewardTabListNode& node) override;
    void OnInitScrollView(std::vector<GuidRewardNodeData>& rows) override { currentShowReward = rows; }
    void SetScrollPosition() override;

    Ref<EventClearStarRewardTabListScrollView> scrollView;
    Ref<Image> dialogBg, headerBg;
    ClearRewardPutPosition clearedItemPutTop = ClearRewardPutPosition::Bottom;
    bool showAttractionTitle = true;

    std::vector<GuidRewardNodeData> currentShowReward;
    RoutineHandle loading;

    REFLECT(GuideRewardTabs, UIListWithHeaderTabDialogBase, scrollView, dialogBg, headerBg, clearedItemPutTop,
            showAttractionTitle)
};

// One list for all stars, and one for the tracks of this difficulty: each of its attractions may have its own.
class EventClearStarRewardTabListDialog : public GuideRewardTabs {
public:
    MEMBER_ENUM(GuidRewardType, int, MainReward, SubReward)

private:
    const EnumInfo& TabTypeEnum() const override { return InfoOf(GuidRewardType()); }
    Contents RowsOf(const Net::EventGuideRewardsResponse& answer) const override;
    int StarsFor(const GuidRewardNodeData& row) const override;
    std::string TitleOf(const GuidRewardNodeData& row) const override;
    Shared<Net::Attraction> AttractionOf(int track) const;

    REFLECT(EventClearStarRewardTabListDialog, GuideRewardTabs)
};

// A list for each difficulty, under a banner that says whether it has begun.
class EventClearStarRewardDifficultyTabListDialog : public GuideRewardTabs {
public:
    MEMBER_ENUM(GuidRewardType, int, Normal, Hard, Expert)

private:
    const EnumInfo& TabTypeEnum() const override { return InfoOf(GuidRewardType()); }
    Contents RowsOf(const Net::EventGuideRewardsResponse& answer) const override;
    int StarsFor(const GuidRewardNodeData& row) const override;
    std::string TitleOf(const GuidRewardNodeData&) const override { return "未获得的奖励"; }
    int FirstTab() const override { return shownGroup; }
    void OnShowTab(int tab) override;

    Ref<Image> tabBannerImage;
    Ref<Label> tabBannerText;

    REFLECT(EventClearStarRewardDifficultyTabListDialog, GuideRewardTabs, tabBannerImage, tabBannerText)
};

}
