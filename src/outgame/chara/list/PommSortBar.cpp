/*
 * Gives the sort bar what is particular to pomms: the names of its keys, the sorted list of all
 * that the player has, and the sorting kept on the device. Load puts the saved sorting into the
 * bar without raising onChange, so whoever calls it has to show the list afterwards. SortedPomms
 * works from whatever the bar is set to at that moment.
 */
#include "outgame/chara/list/PommSortBar.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/save/SaveData.h"

namespace Orbwell {

// The level of the skill has no key.
constexpr std::pair<CharaSortType, Message> NAMES[] = {{CharaSortType::GETTIME, Message::MYPOMM_POMM_SORT_GETTIME},
                                                       {CharaSortType::LEVEL, Message::MYPOMM_POMM_SORT_LEVEL},
                                                       {CharaSortType::RARITY, Message::MYPOMM_POMM_SORT_RARITY},
                                                       {CharaSortType::SAMEPOMM, Message::MYPOMM_POMM_SORT_SAMEPOMM},
                                                       {CharaSortType::SERIES, Message::MYPOMM_POMM_SORT_SERIES},
                                                       {CharaSortType::SCORE, Message::MYPOMM_POMM_SORT_SCORE},
                                                       {CharaSortType::FAVORITE, Message::MYPOMM_POMM_SORT_FAVORITE}};

std::string PommSortBar::NameOfKey(CharaSortType type) const {
    for (const auto& [named, name] : NAMES)
        if (named == type) return TextOf(name);
    // A type without a name, such as SKILL_LEVEL, leaves the text on the key empty.
    return {};
}

std::vector<Shared<Net::UserChara>> PommSortBar::SortedPomms() const {
    const auto& own = Data<UserCharaData>();
    std::vector<Shared<Net::UserChara>> pomms;
    // Only this vector is put in order below; the places in the player's data stay as they are.
    for (int i = 0; i < own.Count(); ++i) pomms.push_back(own.GetByIndex(i));
    PommComparer::Sort(pomms, SortOrder(), SortType());
    return pomms;
}

// ---- What the device remembers

void PommSortBar::Load() {
    using Key = SaveData::Key;
    // Until a type has been saved, the bar's own default stands in for it.
    Set(CharaSortType(SaveData::GetInt(Key::MyPommSortType, {}, int(defaultSortType))),
        SortOrderType(SaveData::GetInt(Key::MyPommSortOrderType)));
}

void PommSortBar::Save() const {
    using Key = SaveData::Key;
    // Nothing is written if both values are already the saved ones.
    if (SaveData::GetInt(Key::MyPommSortType) == int(SortType()) &&
        SaveData::GetInt(Key::MyPommSortOrderType) == int(SortOrder()))
        return;
    SaveData::SetInt(Key::MyPommSortType, {}, int(SortType()));
    SaveData::SetInt(Key::MyPommSortOrderType, {}, int(SortOrder()));
    SaveData::Save();
}

}
