#pragma once
#include "data/save/SaveData.h"

namespace Orbwell {

// What the local save keeps of one matter, under a slot of its own. Its FIELDS are stored.
template<class T, SaveData::Key KEY>
struct SaveDataBase {
    static constexpr SaveData::Key key = KEY;
    static constexpr std::string_view subKey = {};

    // With everything else that has changed.
    void Save() {
        T& self = static_cast<T&>(*this);
        SaveData::SetData(KEY, T::subKey, self);
        SaveData::Save();
    }
};

}
