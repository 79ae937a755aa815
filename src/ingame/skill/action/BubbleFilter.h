#pragma once
#include "ingame/skill/sequence/Player.h"

namespace Orbwell::Skill {

inline bool Has(const std::vector<int>& ids, int id) { return std::ranges::count(ids, id) > 0; }

// Any of the kinds of bubbles that a note names.
struct BubbleFilter {
    std::vector<int> types, charaIds, itemEffectTypes, itemIds, charaIndexes;

    bool operator()(const BubbleObject& bubble) const;
};

// Those that can be selected, in the order of the field.
Player::Bubbles FindBubbles(const std::function<bool(const BubbleObject&)>& condition);

}
