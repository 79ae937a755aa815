#pragma once
#include "ingame/skill/sequence/Action.h"
#include "model/puzzle/BubbleCharaData.h"

namespace Orbwell::Skill {

// Characters that chance chooses for several bubbles: first some of the deck, then one of these for each bubble.
class RandomCharas {
public:
    // A rule, a seed, places in the deck, and indexes in their shuffled list: four arguments from that one on.
    RandomCharas(const Arguments& arguments, std::size_t first);

    // So many, or none where an argument makes no sense.
    CharaList Choose(const Player& player, int count) const;

private:
    enum class DistributionRule { Randomly = 1, Evenly };

    DistributionRule rule;
    int randomSeed;
    std::vector<int> deckIndexCandidates, targetIndexes;
};

}
