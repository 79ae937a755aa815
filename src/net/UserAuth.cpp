#include "net/UserAuth.h"
#include "data/save/SaveData.h"

namespace Orbwell::Net {

UserAuth::UserAuth(ServerSettings::HostType host) : host(NameOf(host)), authToken(StoredToken()) {}

std::string UserAuth::StoredToken() const { return SaveData::GetString(SaveData::Key::LocalStoreKeyToken, host); }

void UserAuth::SetAuthToken(std::string token) {
    authToken = std::move(token);
    if (authToken.empty()) return;
    SaveData::SetString(SaveData::Key::LocalStoreKeyToken, host, authToken);
    SaveData::Save();
}

}
