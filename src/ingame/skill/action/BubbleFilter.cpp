/*
 * Tells whether a bubble is of a kind that a filter names, and gathers the field's bubbles that
 * meet a condition.
 */
#include "ingame/skill/action/BubbleFilter.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"

namespace Orbwell::Skill {

// One match in one list is enough, so a filter with all lists empty matches nothing.
bool BubbleFilter::operator()(const BubbleObject& bubble) const {
    if (Has(types, int(bubble.ObjectType()))) return true;
    if (bubble.ObjectType() == BubbleObject::Type::Item) {
        const auto& item = static_cast<const BubbleItem&>(bubble);
        return Has(itemEffectTypes, int(item.EffectType())) || Has(itemIds, item.ItemId());
    }
    // Relies on everything that isn't an Item being a BubbleChara; a further type would need its
    // own branch before this cast.
    const auto& chara = static_cast<const BubbleChara&>(bubble);
    return Has(charaIds, chara.CharaId()) || Has(charaIndexes, chara.CharaIndex());
}

Player::Bubbles FindBubbles(const std::function<bool(const BubbleObject&)>& condition) {
    Player::Bubbles found;
    for (const auto& bubble : FieldManager::I()->BubbleObjectList())
        if (bubble->IsValidInField() && condition(*bubble)) found.push_back(bubble);
    return found;
}

}
