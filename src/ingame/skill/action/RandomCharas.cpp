/*
 * Deals characters out to a number of bubbles: the player draws the candidates, then Choose takes
 * one for each bubble, in turn or by chance.
 */
#include "ingame/skill/action/RandomCharas.h"
#include "engine/base/Random.h"
#include "ingame/skill/sequence/Player.h"

namespace Orbwell::Skill {

RandomCharas::RandomCharas(const Arguments& arguments, std::size_t first)
    : rule(DistributionRule(arguments.Int(first))),
      randomSeed(arguments.Int(first + 1)),
      deckIndexCandidates(arguments.Ids(first + 2)),
      targetIndexes(arguments.Ids(first + 3)) {}

CharaList RandomCharas::Choose(const Player& player, int count) const {
    const CharaList drawn = player.DrawCharas(randomSeed, deckIndexCandidates, targetIndexes);
    const int kinds = int(drawn.size());
    // Without candidates, i % kinds would divide by zero.
    if (kinds == 0 || (rule != DistributionRule::Randomly && rule != DistributionRule::Evenly)) return {};
    CharaList chosen;
    // Evenly, 5 bubbles and 3 kinds give the indexes 0, 1, 2, 0, 1.
    for (int i = 0; i < count; ++i)
        chosen.push_back(drawn[rule == DistributionRule::Evenly ? i % kinds : GameRandom().Range(0, kinds)]);
    return chosen;
}

}
