/*
 * Fills the point gauge, the next reward and the dialog of all rewards from the party part of the
 * event's answer. SetUp does the first two before the base begins to follow the lobby. SetUpDialog
 * hands the points and the list to InitilizeReward, whose scroll view calls Setup for its rows.
 */
#include "events/party/parts/PartyRewardParts.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/event/EventTop.h"
#include "model/event/party/PartyEventTop.h"
#include "model/player/Item.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float NEXT_REWARD_SIZE = 100, REWARD_SIZE = 70;
constexpr std::size_t REWARD_MAX = 3;

// ---- The next one

Routine UIEventPartyTotalPointParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                           Ref<EventTopDataBase> resource) {
    const Net::PartyEventTop& event = *response->PartyEvent;
    completeRoot->SetActive(event.HasCompleted());
    notCompleteRoot->SetActive(!event.HasCompleted());
    const int needed = event.NextRewardRequiredPoint();
    currentPointText->text = Utility::FormatNumber(event.CurrentPoint());
    requiredPointText->text = Utility::FormatNumber(needed);
    // With 30 of 120 points the gauge is a quarter full. A need of 0 leaves it empty instead of
    // dividing by zero.
    gaugeAmount->SetFillAmount(needed > 0 ? float(event.CurrentPoint()) / float(needed) : 0);
    if (event.NextPartyEventReward) SetupNextReward(*event.NextPartyEventReward);
    co_await UIEventPartyPartsBase::SetUp(root, response, resource);
}

void UIEventPartyTotalPointParts::SetupNextReward(const Net::PartyEventReward& reward) {
    nextRewardRoot->SetActive(!reward.Items.empty());
    if (!reward.Items.empty()) ItemIcon::Create(*nextRewardRoot).SetItem(reward.Items[0], NEXT_REWARD_SIZE);
}

// ---- All of them

void UIEventPartyRewardListItem::Setup(int points, const Net::PartyEventReward& reward) {
    acquired->SetActive(points >= reward.Point);
    needCountText->text = Utility::FormatNumber(reward.Point);
    while (items.size() < REWARD_MAX) items.push_back(ItemIcon::Create(*rewardRoot));
    // All three icons are walked so that one left from a longer reward is switched off: with two
    // items the third is hidden.
    for (std::size_t i = 0; i < REWARD_MAX; ++i) {
        items[i]->Object().SetActive(i < reward.Items.size());
        if (i < reward.Items.size()) items[i]->SetItem(reward.Items[i], REWARD_SIZE);
    }
}

void UIEventPartyRewardDialog::InitilizeReward(int points, Net::List<Net::PartyEventReward> rewards) {
    totalPointText->text = Utility::FormatNumber(points);
    // points and rewards are captured by value, since rows may be filled after this method has
    // returned.
    scrollView->Init(int(rewards.size()), [=](int index, UIEventPartyRewardListItem& row) {
        row.Setup(points, rewards[std::size_t(index)]);
        return true;
    });
    // This counts on the list rising by points. With 250 points and rewards at 100, 200 and 300,
    // two are earned and the list opens at index 1; with none earned it opens at 0.
    const auto earned = std::ranges::count_if(rewards, [&](const auto& reward) { return reward.Point <= points; });
    scrollView->SetContentPositionByIndex(std::max(int(earned) - 1, 0));
}

Routine UIEventPartyRewardParts::SetUpDialog(UiEventNotification notification) {
    const Net::PartyEventTop& event = *notification.eventTopResponse->PartyEvent;
    dialog->InitilizeReward(event.UserPartyEventStatus ? event.UserPartyEventStatus->Point : 0,
                            event.PartyEventRewards);
    return {};
}

}
