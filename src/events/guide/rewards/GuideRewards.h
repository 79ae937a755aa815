#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"
#include "model/event/GuideReward.h"

namespace Engine {
class Image;
}

namespace Orbwell {

class EventClearStarRewardTabListData;

// What all lists of a guide event's rewards share.

// A row: a reward, or the title of those that follow.
struct GuidRewardNodeData {
    int SubID = -1;  // the track or the difficulty whose stars count; -1: all of them
    Shared<Net::GuideReward> Reward;
    bool IsAcquired = false;

    bool IsTitle() const { return !Reward; }
};

// Where those go that the player has got.
ENUM(ClearRewardPutPosition, int, Top, Origin, Bottom)

// With a title wherever another group begins among those that are still to be won.
std::vector<GuidRewardNodeData> OrderRewards(const std::vector<GuidRewardNodeData>& rewards,
                                             ClearRewardPutPosition acquired, bool showsTitles);

// Both from the server and from the event's bundle, while the player waits. What can't be had stays empty.
struct GuidRewards {
    Net::EventGuideRewardsResponse answer;
    Ref<EventClearStarRewardTabListData> look;
};
Routine LoadGuidRewards(int eventId, Shared<GuidRewards> rewards);

// The window and its title, where the event has its own.
void DressRewardDialog(const GuidRewards& rewards, Image& dialogBg, Image& headerBg);

}
