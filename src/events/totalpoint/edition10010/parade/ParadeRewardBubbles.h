#pragma once
#include "model/event/totalpoint/EventParadeApi.h"
#include "model/town/StreetParade.h"

namespace Orbwell {

// What a bubble of the parade holds, and when it flies: in seconds after the first float sets out.
struct Event10010ParadeRewardBubbleInfo {
    float ShootTiming = 0;
    Shared<Net::ParadeBubble> RewardContent;
};

// The many small rewards, in the order in which they fly.
namespace Event10010ParadeRewardBubbleInfoListFactory {

std::vector<Event10010ParadeRewardBubbleInfo> CreateCheapRewardBubbleInfo(const Net::EventParadeResponse& parade,
                                                                          float moveDuration);

// Coins grow from bubble to bubble, and what else there is falls among them by chance.
std::vector<Shared<Net::ParadeBubble>> CreateRewardContents(const Net::EventParadeResponse& parade);

// An amount in that many parts: growing ones that add up to it, or equal ones without the rest.
std::vector<int> CreateGraduallyIncreaseRewardAmounts(int amount, int divisionCount, float increaseRate);
std::vector<int> CreateFlatRewardAmounts(int amount, int divisionCount);

}

}
