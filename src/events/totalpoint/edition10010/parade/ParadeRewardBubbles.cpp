/*
 * Turns the answer about a parade into a timed list of small reward bubbles.
 * CreateCheapRewardBubbleInfo lets CreateRewardContents split each reward into bubbles and mix
 * them, and then spreads the result over the time in which the floats move. The order is settled
 * before the times are given, so a bubble's time depends only on its place in the mixed list.
 */
#include "events/totalpoint/edition10010/parade/ParadeRewardBubbles.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"

namespace Orbwell::Event10010ParadeRewardBubbleInfoListFactory {

constexpr float FIRST_BUBBLE_AFTER = 2, LAST_BUBBLE_BEFORE_END = 1.5f;
constexpr float COIN_GROWTH = 1.3f;
constexpr float RHYTHM[] = {0, 0.125f, -0.5f};  // one, then two close together

std::vector<int> CreateGraduallyIncreaseRewardAmounts(int amount, int divisionCount, float increaseRate) {
    std::vector<int> parts;
    for (int i = 1, before = 0; i <= divisionCount; ++i) {
        // The share is that of the running total, not of the single part. For 100 in 4 parts at a
        // rate of 1.3 the totals are 16, 40, 68 and 100, which gives parts of 16, 24, 28 and 32.
        const float share = std::pow(float(i) / float(divisionCount), increaseRate);
        // The last total is the amount itself, so that rounding down loses nothing over the whole.
        const int reached = i == divisionCount ? amount : int(std::floor(share * float(amount)));
        parts.push_back(reached - std::exchange(before, reached));
    }
    return parts;
}

// 10 in 3 parts gives 3, 3 and 3. A count of zero or less gives an empty list and is never divided
// by.
std::vector<int> CreateFlatRewardAmounts(int amount, int divisionCount) {
    return std::vector<int>(std::size_t(std::max(divisionCount, 0)), divisionCount > 0 ? amount / divisionCount : 0);
}

// This is no order, so each is only compared with its neighbour in turn.
static void MixBubbles(std::vector<Shared<Net::ParadeBubble>>& bubbles) {
    Random& random = GameRandom();
    const auto comesBefore = [&](const Net::ParadeBubble& one, const Net::ParadeBubble& other) {
        if (one.ItemType == Net::ItemType::Coin && other.ItemType == Net::ItemType::Coin)
            return one.Count < other.Count;
        // Both values are drawn anew for each comparison, so the same pair may be answered
        // differently next time. std::sort needs a consistent order and must not be given this.
        return random.Value() < random.Value();
    };
    for (std::size_t i = 1; i < bubbles.size(); ++i)
        for (std::size_t place = i; place > 0 && comesBefore(*bubbles[place], *bubbles[place - 1]); --place)
            std::swap(bubbles[place], bubbles[place - 1]);
}

std::vector<Shared<Net::ParadeBubble>> CreateRewardContents(const Net::EventParadeResponse& parade) {
    std::vector<Shared<Net::ParadeBubble>> bubbles;
    const auto floats =
        Find(parade.SceneInfo, [](const auto& scene) { return scene.SceneType == Net::ParadeSceneType::Float; });
    if (!floats) return bubbles;
    for (const Net::ParadeBubble& kind : floats->BubbleItems) {
        // The float scene tells how many bubbles a kind has, and the rewards tell the whole amount
        // to split among them. A kind without a reward gets no bubbles.
        const auto reward = Find(parade.Rewards, [&](const auto& each) { return each.Type == kind.ItemType; });
        if (!reward) continue;
        const bool isCoin = kind.ItemType == Net::ItemType::Coin;
        for (const int part : isCoin ? CreateGraduallyIncreaseRewardAmounts(reward->Amount, kind.Count, COIN_GROWTH)
                                     : CreateFlatRewardAmounts(reward->Amount, kind.Count)) {
            const auto bubble = std::make_shared<Net::ParadeBubble>();
            bubble->ItemType = reward->Type;
            bubble->Count = part;
            bubble->Attribute = reward->Attribute;
            bubbles.push_back(bubble);
        }
    }
    MixBubbles(bubbles);
    return bubbles;
}

std::vector<Event10010ParadeRewardBubbleInfo> CreateCheapRewardBubbleInfo(const Net::EventParadeResponse& parade,
                                                                          float moveDuration) {
    const auto bubbles = CreateRewardContents(parade);
    // With 33.5 seconds and 10 bubbles the interval is 3, and the first four fly at 2, 5.375, 6.5
    // and 11 seconds. Without bubbles the quotient goes unused, as the loop doesn't run.
    const float interval = (moveDuration - FIRST_BUBBLE_AFTER - LAST_BUBBLE_BEFORE_END) / float(bubbles.size());
    std::vector<Event10010ParadeRewardBubbleInfo> infos;
    for (std::size_t i = 0; i < bubbles.size(); ++i)
        infos.push_back({FIRST_BUBBLE_AFTER + interval * (float(i) + RHYTHM[i % std::size(RHYTHM)]), bubbles[i]});
    return infos;
}

}
