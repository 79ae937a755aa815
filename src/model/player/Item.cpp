#include "model/player/Item.h"
#include <charconv>
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Text.h"

namespace Orbwell::Net {

SERIALIZER(Item, Type, Amount, Attribute, Name, Description)

static int ToNumber(std::string_view text, int otherwise) {
    std::from_chars(text.data(), text.data() + text.size(), otherwise);
    return otherwise;
}

int Item::CharaId() const {
    std::string_view fields = Attribute;
    return ToNumber(CutItem(fields), 0);
}

bool Item::IsPossessionChara() const {
    return Type == ItemType::Chara && GlobalDataManager::I()->Data.UserChara.ContainsKey(CharaId());
}

int Item::Grade(ItemType type) const {
    if (Type != type) return 0;
    std::string_view fields = Attribute;
    CutItem(fields);
    return ToNumber(CutItem(fields), 1);
}

}
