/*
 * Reads ids and grades out of an item's Attribute text.
 */
#include "model/player/Item.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Text.h"

namespace Orbwell::Net {

SERIALIZER(Item, Type, Amount, Attribute, Name, Description)

int Item::CharaId() const {
    std::string_view fields = Attribute;
    return LeadingNumber(CutItem(fields));
}

// The type is tested first, since CharaId would read the leading number of other items too.
bool Item::IsPossessionChara() const { return Type == ItemType::Chara && Data<UserCharaData>().ContainsKey(CharaId()); }

int Item::Grade(ItemType type) const {
    if (Type != type) return 0;
    std::string_view fields = Attribute;
    // Takes the id off the view, so that the next cut yields the grade: 12,3 gives 3. Attribute
    // itself stays whole.
    CutItem(fields);
    return LeadingNumber(CutItem(fields), 1);
}

}
