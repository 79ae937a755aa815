#pragma once
#include "data/save/SaveDataBase.h"

namespace Orbwell {

// What only this phone knows of an account: what it is still to be told, and the lessons since the server's last copy.
// While the local save is another one's it waits here, and nobody but its owner gets it back.
struct AccountsAway : SaveDataBase<AccountsAway, SaveData::Key::Common> {
    static constexpr std::string_view subKey = "accounts_away";

    static AccountsAway Load();
    void PutAside(std::string_view token);   // before the save is wiped
    void BringBack(std::string_view token);  // afterwards

    using Values = std::map<std::string, std::string, std::less<>>;  // by their names in the save
    std::map<std::string, Values, std::less<>> all;                  // by the hash of the account's token

    FIELDS(all)
};

}
