/*
 * Shows the rewards of one event in several tabs. SetupDialog loads them once per event and
 * afterwards only refreshes the groups; Load turns the answer into lists through RowsOf, which
 * each subclass defines. As rows come into view, OnListUpdate asks the subclass for the stars and
 * the title that apply. One subclass separates all stars from single tracks, the other has a list
 * for each difficulty. Both read guide, which therefore has to be set before anything else.
 */
#include "events/guide/rewards/GuideRewardTabs.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "events/framework/data/EventClearStarRewardListData.h"
#include "model/event/GuideEventTop.h"

namespace Orbwell {

constexpr float TitleTopOff = 40;  // seen above the first reward that is still to be won

// ---- Opening

void GuideRewardTabs::SetupDialog(int eventId, Shared<Net::GuideEventTop> newGuide, int newGroup) {
    guide = std::move(newGuide);
    shownGroup = newGroup;
    // Asked for after shownGroup is set, since the difficulty tabs start with that group.
    const int tab = FirstTab();
    // initEventId changes only once rows have been found, so an event that had none is asked for
    // again next time.
    if (eventId != initEventId) return RestartRoutine(loading, Load(eventId, tab));
    for (const auto& group : Groups()) group->UpdateGroup(IndexOf(tab));
    OnClickTab(tab);
    OpenDialog();
}

Routine GuideRewardTabs::Load(int eventId, int tab) {
    const auto rewards = std::make_shared<GuidRewards>();
    co_await LoadGuidRewards(eventId, rewards);
    eventAsset = rewards->look;
    // Has to precede RowsOf, which compares the main rewards with this count.
    currentAllClearStar = rewards->answer.CurrentClearStarAmount;
    const Contents rows = RowsOf(rewards->answer);
    if (rows.empty()) co_return;
    initEventId = eventId;
    DressRewardDialog(*rewards, *dialogBg, *headerBg);
    if (eventAsset) DressTabs();
    SetUp(rows, tab, rows.size() > 1 ? 0 : -1, int(rows.size()));  // a single list needs no tab
    OnShowTab(tab);
    OpenDialog();
}

void GuideRewardTabs::DressTabs() {
    // Looks beyond the last tab are ignored, and tabs beyond the last look keep their layout.
    for (int i = 0; i < std::min(int(eventAsset->tabButtons.size()), EnumCount()); ++i) {
        const EventClearStarTabButtonResource& look = eventAsset->tabButtons[std::size_t(i)];
        SetTabButtonStr(i, look.buttonStrPosOffset, look.buttonSizeOffset, look.buttonStr, look.buttonStrImg);
        SetTabButtonStrColor(i, look.buttonOnColor, look.buttonOffColor);
        SetTabButtonBgImage(i, look.buttonOnImg, look.buttonOffImg);
    }
    if (eventAsset->addHeaderPrefab) eventAsset->addHeaderPrefab.Instantiate(headerBg->Object());
}

void GuideRewardTabs::OnClickTab(int tab) {
    OnShowTab(tab);
    ShowTypeContents(tab);
}

// ---- Its rows

GuidRewardNodeData GuideRewardTabs::RowOf(const Net::GuideSubReward& reward, int stars) {
    const auto told = std::make_shared<Net::GuideReward>();
    told->Id = reward.Id;
    told->ClearStarAmount = reward.SubClearStarAmount;
    told->Item = reward.Item;
    return {.SubID = reward.SubClearStarId, .Reward = told, .IsAcquired = stars >= reward.SubClearStarAmount};
}

bool GuideRewardTabs::OnListUpdate(const GuidRewardNodeData& row, EventClearStarRewardTabListNode& node) {
    const bool hasChanged = node.SetRewardData(row, StarsFor(row));
    // Comes before the event's look, whose titleStr replaces this text if it is not empty.
    if (row.IsTitle()) node.SetTitleStr(TitleOf(row));
    if (!eventAsset) return hasChanged;
    const auto& looks = eventAsset->subRewardNodeData;
    // A look made for this track or difficulty wins; any other row falls back to the main one.
    const auto own = std::ranges::find(looks, row.SubID, &EventClearStarRewardListNodeResource::subClearStarId);
    if (own != looks.end()) node.SetEventData(*own);
    else node.SetEventData(eventAsset->MainRewardNodeData());
    return hasChanged;
}

// Titles are never marked as acquired, so the search can stop at the title above the first open
// reward. With three acquired rows on top, it finds index 3 and leaves TitleTopOff above that
// title. In other arrangements, or with everything won, the list starts at its beginning.
void GuideRewardTabs::SetScrollPosition() {
    const auto next = std::ranges::find(currentShowReward, false, &GuidRewardNodeData::IsAcquired);
    if (clearedItemPutTop != ClearRewardPutPosition::Top || next == currentShowReward.end())
        return scrollView->ResetContentPosition();
    scrollView->SetContentPositionByIndex(int(next - currentShowReward.begin()), 0, next->IsTitle() ? TitleTopOff : 0);
}

// ---- By tracks

Shared<Net::Attraction> EventClearStarRewardTabListDialog::AttractionOf(int track) const {
    return Find(guide->AttractionGroups[std::size_t(shownGroup)].Attractions,
                [=](const Net::Attraction& attraction) { return attraction.SubClearStarId == track; });
}

GuideRewardTabs::Contents EventClearStarRewardTabListDialog::RowsOf(
    const Net::EventGuideRewardsResponse& answer) const {
    std::vector<GuidRewardNodeData> main, sub;
    for (std::size_t i = 0; i < answer.GuideRewards.size(); ++i)
        main.push_back({.Reward = answer.GuideRewards.Share(i),
                        .IsAcquired = currentAllClearStar >= answer.GuideRewards[i].ClearStarAmount});
    if (!answer.GuideSubRewardGroups.empty())
        for (const Net::GuideSubReward& reward : answer.GuideSubRewardGroups[0].GuideSubRewards)
            if (const auto attraction = AttractionOf(reward.SubClearStarId))
                sub.push_back(RowOf(reward, attraction->GetClearStarAmount()));
    if (main.empty() && sub.empty()) return {};
    // The main list is entered even when empty, so that the sub list keeps its own tab number.
    // Without sub rewards only one list remains, and Load shows no tab.
    Contents rows{{int(GuidRewardType::MainReward), Ordered(main)}};
    if (!sub.empty()) rows[int(GuidRewardType::SubReward)] = Ordered(sub);
    return rows;
}

int EventClearStarRewardTabListDialog::StarsFor(const GuidRewardNodeData& row) const {
    return row.SubID < 0 ? currentAllClearStar : AttractionOf(row.SubID)->GetClearStarAmount();
}

std::string EventClearStarRewardTabListDialog::TitleOf(const GuidRewardNodeData& row) const {
    return row.SubID < 0 ? guide->StarName : AttractionOf(row.SubID)->Name;
}

// ---- By difficulties

GuideRewardTabs::Contents EventClearStarRewardDifficultyTabListDialog::RowsOf(
    const Net::EventGuideRewardsResponse& answer) const {
    // An empty result makes Load stop before it opens the dialog.
    if (!answer.HasSubReward(-1)) return {};
    Contents rows;
    for (std::size_t i = 0; i < guide->AttractionGroups.size(); ++i) {
        // The access itself creates the list, so a difficulty without rewards still has an empty
        // one and tab numbers stay equal to group indices.
        std::vector<GuidRewardNodeData>& group = rows[int(i)];
        if (i >= answer.GuideSubRewardGroups.size()) continue;
        for (const Net::GuideSubReward& reward : answer.GuideSubRewardGroups[i].GuideSubRewards)
            group.push_back(RowOf(reward, guide->AttractionGroups[i].GetClearStarAmount(0)));
        group = Ordered(group);
    }
    return rows;
}

// The row doesn't matter here: all rewards of a tab count the stars of that tab's whole group.
int EventClearStarRewardDifficultyTabListDialog::StarsFor(const GuidRewardNodeData&) const {
    return guide->AttractionGroups[std::size_t(CurrentShowTab())].GetClearStarAmount(0);
}

void EventClearStarRewardDifficultyTabListDialog::OnShowTab(int tab) {
    const Net::AttractionGroup& group = guide->AttractionGroups[std::size_t(tab)];
    const bool hasBegun = group.StartAt() <= GlobalDataManager::I()->Now();
    const int won = group.GetClearStarAmount(0), total = group.GetTotalStarAmount(0);
    // The star count needs a group that has begun and is open; otherwise the banner says how to
    // unlock it. The picture below depends on the start time alone.
    tabBannerText->text =
        hasBegun && group.IsOpen() ? fmt::format("已获得{}/{}颗星星", won, total) : group.UnlockDescription();
    // Without a look, or with fewer banners than tabs, the picture stays as it is.
    if (!eventAsset || std::size_t(tab) >= eventAsset->tabHeaderBannerImages.size()) return;
    const auto& banner = eventAsset->tabHeaderBannerImages[std::size_t(tab)];
    if (const auto picture = hasBegun ? banner.releaseBannerImage : banner.lockBannerImage)
        tabBannerImage->sprite = picture;
}

}
