/*
 * Parses a text of rules into lists of kinds and ids, and tests objects of the field against them.
 * Inclusion and exclusion are separate: IsInclude doesn't look at the excluded objects, so a
 * caller who cares about both has to ask both.
 */
#include "ingame/target/PhysicsObjectCondition.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/target/ParamFields.h"

namespace Orbwell {

static bool Holds(const std::vector<int>& list, int value) { return std::ranges::find(list, value) != list.end(); }

static std::vector<int> ReadNumbers(std::string_view text) {
    const ParamFields fields(text, '|');
    std::vector<int> numbers;
    int number = 0;
    // Pieces that don't read as a number are dropped, and the others still count.
    for (std::size_t i = 0; i < fields.Count(); ++i)
        if (fields.Read(i, number)) numbers.push_back(number);
    return numbers;
}

// A parsed condition starts from nothing, unlike a default one, which includes all. A text without
// a known rule therefore matches no object.
PhysicsObjectCondition::PhysicsObjectCondition(std::string_view text)
    : isIncludeAllBubbleType(false), isIncludeAllGimmick(false) {
    const ParamFields rules(text, ',');
    for (std::size_t i = 0; i < rules.Count(); ++i) {
        const ParamFields rule(rules[i], ':');
        if (rule[0] == "ia") isIncludeAllBubbleType = isIncludeAllGimmick = true;
        // "ibt:1|2,ici:7" gives the types 1 and 2 and the character 7. When a rule occurs twice,
        // the later list replaces the earlier one.
        if (rule[0] == "ibt") includeBubbleTypes = ReadNumbers(rule[1]);
        if (rule[0] == "iii") includeItemIds = ReadNumbers(rule[1]);
        if (rule[0] == "ici") includeCharaIds = ReadNumbers(rule[1]);
    }
}

bool PhysicsObjectCondition::IsExludeObject(const GameObject& object) const {
    return std::ranges::any_of(excluded, [&](const auto& other) { return other == &object; });
}

// The rules are alternatives: a character counts if its kind is listed or its own id is.
bool PhysicsObjectCondition::IsInclude(const BubbleChara& chara) const {
    return isIncludeAllBubbleType || Holds(includeBubbleTypes, int(BubbleObject::Type::Chara)) ||
           Holds(includeCharaIds, chara.CharaId());
}

bool PhysicsObjectCondition::IsInclude(const BubbleItem& item) const {
    return isIncludeAllBubbleType || Holds(includeBubbleTypes, int(BubbleObject::Type::Item)) ||
           Holds(includeItemIds, item.ItemId());
}

}
