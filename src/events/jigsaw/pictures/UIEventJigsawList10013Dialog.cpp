/*
 * Pairs the pictures of an adventure with the rewards for completing them, and shows the reward of
 * whichever picture is selected. SetOpen builds two lists in the same order and hands the pictures
 * to the snap view, which reports each selection back to SetReward.
 */
#include "events/jigsaw/pictures/UIEventJigsawList10013Dialog.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "engine/ui/Label.h"
#include "events/jigsaw/JigsawParser.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float WHOLE_REWARD_SIZE = 100;

// A picture is finished when its reward has been won.
bool UIEventJigsawList10013Dialog::SetOpen(const Net::EventTopResponse& response) {
    const auto mine = JigsawParser::TryConvert(*response.AdventureEvent);
    const auto known = PicturesOfEvent(response.Event->Id);
    if (!mine || known.empty()) return false;
    rewards = FindAll(SharesOf(response.AdventureEvent->StageInfo->Rewards), [](const auto& each) {
        return each->AdventureEventStageRewardType == Net::AdventureEventStageRewardType::JigsawComplete;
    });
    // Pictures and rewards are matched by position, so too few rewards would send the loop below
    // past the end. Surplus ones are ignored.
    if (rewards.size() < known.size()) {
        LogError("reward data few");
        return false;
    }
    for (std::size_t i = 0; i < known.size(); ++i) {
        // A copy, so that IsCompleted is written to the dialog's own picture and not to the one
        // PicturesOfEvent gave.
        pictures.push_back(std::make_shared<Net::Jigsaw>(*known[i]));
        pictures.back()->IsCompleted = rewards[i]->IsAcquired;
    }
    // Added before SetUp, which selects the first page and raises OnSelected at once.
    snapView->OnSelected.Add(this, &UIEventJigsawList10013Dialog::SetReward);
    snapView->SetUp(pictures, *mine);
    return true;
}

void UIEventJigsawList10013Dialog::SetReward(Shared<Net::Jigsaw> picture) {
    // The view holds the same pointers, so comparing them gives the index shared with rewards.
    const int place = FindIndex(pictures, [&](const auto& each) { return each == picture; });
    const Net::AdventureEventStageReward& reward = *rewards.at(std::size_t(place));
    rewardNumberText->text = MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_COMPLETE_REWARD", place + 1);
    completeImage->SetActive(reward.IsAcquired);
    rewardItemText->text = reward.Item ? reward.Item->Name : "";
    if (reward.Item) itemIcon->SetItem(*reward.Item, WHOLE_REWARD_SIZE);
    else itemIcon->Reset();
}

}
