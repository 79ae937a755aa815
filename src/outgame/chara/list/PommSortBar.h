#pragma once
#include "outgame/chara/list/SortBar.h"

namespace Orbwell {

// For the player's own pomms.
class PommSortBar : public SortBarOf<CharaSortType> {
public:
    PommSortBar() { currentSortType = CharaSortType::SCORE; }

    std::vector<Shared<Net::UserChara>> SortedPomms() const;  // all of the player's

    // As the player left it, on this device.
    void Load();
    void Save() const;

    void Reset() { Set(defaultSortType, SortOrderType::DOWN); }

private:
    std::string NameOfKey(CharaSortType type) const override;

    CharaSortType defaultSortType = CharaSortType::SCORE;  // until the player has chosen one

    REFLECT(PommSortBar, SortBarOf, defaultSortType)
};

}
