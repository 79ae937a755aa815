/*
 * Carries an account's local values over a wipe of the save. PutAside copies them by name into a
 * set filed under the token's hash, and BringBack writes a set back and drops it from the store.
 * Both change just this object, apart from the values written back, so the caller has to save it
 * after the wipe.
 */
#include "scenes/opening/AccountsAway.h"
#include "data/Untold.h"
#include "data/save/CryptoPrefs.h"
#include "model/event/EventTutorialFlag.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/LocalTutorials.h"

namespace Orbwell {

using Key = SaveData::Key;

static std::vector<std::string> NamesOfValues() {
    std::vector<std::string> names{Untold::NameInSave(), SaveData::KeyToKeystring(Key::Tutorial, {}),
                                   SaveData::KeyToKeystring(Key::EventTutorial, {})};
    for (const std::string_view domain : LocalTutorials::DOMAINS)
        names.push_back(SaveData::KeyToKeystring(Key::Tutorial, domain));
    // The events come from the present save, so the names have to be gathered while the departing
    // account's save is still there.
    for (const Net::EventTutorialFlag& event : EventTutorial::GetAllEventSaveData())
        names.push_back(SaveData::KeyToKeystring(Key::EventTutorial, std::to_string(event.EventId)));
    return names;
}

AccountsAway AccountsAway::Load() { return SaveData::GetData<AccountsAway>(key, subKey); }

void AccountsAway::PutAside(std::string_view token) {
    if (token.empty()) return;
    // Saved first, because the values below are read from CryptoPrefs and not through SaveData.
    SaveData::Save();
    // An older set of the same account is emptied, so a value that has since gone from the save
    // doesn't return.
    Values& values = all[CryptoPrefs::GetHash(token)] = {};
    for (const std::string& name : NamesOfValues())
        if (CryptoPrefs::HasKey(name)) values[name] = CryptoPrefs::GetString(name);
}

void AccountsAway::BringBack(std::string_view token) {
    // Extracting removes the set, so it's given back once. For an unknown token nothing is
    // written.
    const auto own = all.extract(CryptoPrefs::GetHash(token));
    if (!own) return;
    for (const auto& [name, value] : own.mapped()) CryptoPrefs::SetString(name, value);
}

}
