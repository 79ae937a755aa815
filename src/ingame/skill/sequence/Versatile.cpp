/*
 * Reads a number or a vector from a text and works it out for a skill level, with draws that seeds
 * make repeatable. The constructor parses once and raises the level to its power; Calc then adds
 * up the items, and may be called again with another base seed.
 */
#include "ingame/skill/sequence/Versatile.h"
#include "engine/base/Random.h"
#include "ingame/target/ParamFields.h"

namespace Orbwell::Skill {

using Engine::Random;

static int PowerOfLevel(int function, int level) {
    switch (function) {
        case 0: return 0;
        case 2: return level * level;
        case 3: return level * level * level;
        default: return level;
    }
}

Versatile::Versatile(std::string_view text, int skillLevel, int dimensions) : dimensions(dimensions) {
    const ParamFields pieces(text, ',', ParamFields::Empty::Count);
    const ParamFields function(pieces[0], ':', ParamFields::Empty::Count);
    int power = 1;
    function.Read(0, power);
    function.Read(1, seed);
    functionedSkillLevel = PowerOfLevel(power, skillLevel);
    // The first half are the bases, the second half the gains per level. At level 4, "1,3,0.5"
    // gives 3 + 0.5 * 4 = 5.
    for (int i = 0; i < 2 * dimensions; ++i) {
        const ParamFields item(pieces[i + 1], ':', ParamFields::Empty::Count);
        item.Read(0, items[i].value);
        if (float end = 0; item.Read(1, end)) {
            // Kept as a width: "1:5" becomes value 1 and range 4, so a draw of 0.5 gives 3.
            items[i].range = end - items[i].value;
            isUseRandomRange = true;
        }
        item.Read(2, items[i].seed);
    }
}

// Whoever draws after this finds the shared random numbers as they were, unless there was no seed.
Engine::Vec3 Versatile::Calc(int baseSeed) const {
    Random& random = Engine::GameRandom();
    // Unsigned, because this may wrap around, which signed numbers must not.
    const std::uint32_t ownSeed = std::uint32_t(baseSeed) - 10'000u * std::uint32_t(seed);
    const auto draw = [&](int itemSeed) {
        const Random::State before = random.GetState();
        if (itemSeed > 0) random.Seed(std::int32_t(ownSeed - std::uint32_t(itemSeed)));
        const float drawn = random.Value();
        if (itemSeed > 0) random.SetState(before);
        return drawn;
    };

    const Random::State before = random.GetState();
    if (isUseRandomRange && seed > 0) random.Seed(std::int32_t(ownSeed));
    Engine::Vec3 result(0);
    for (int i = 0; i < 2 * dimensions; ++i) {
        const Item& item = items[i];
        // One range anywhere makes each item draw, even those of range 0, so an item without a
        // seed depends on its position.
        const float share = isUseRandomRange ? draw(item.seed) : 0;
        const float level = i < dimensions ? 1 : float(functionedSkillLevel);
        result[i % dimensions] += (item.value + item.range * share) * level;
    }
    if (isUseRandomRange && seed > 0) random.SetState(before);
    return result;
}

}
