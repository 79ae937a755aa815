/*
 * Keeps the token in memory and in the save under the host's name, cleaned by SendableToken both
 * when read and when set.
 */
#include "net/UserAuth.h"
#include "data/save/SaveData.h"
#include "net/Token.h"

namespace Orbwell::Net {

// StoredToken reads the member host, which must therefore stay declared before authToken.
UserAuth::UserAuth(ServerSettings::HostType host) : host(NameOf(host)), authToken(StoredToken()) {}

std::string UserAuth::StoredToken() const {
    return SendableToken(SaveData::GetString(SaveData::Key::LocalStoreKeyToken, host)).value_or("");
}

void UserAuth::SetAuthToken(std::string token) {
    authToken = SendableToken(token).value_or("");
    // A token with a line break in its middle also ends up empty here.
    if (authToken.empty()) return;
    SaveData::SetString(SaveData::Key::LocalStoreKeyToken, host, authToken);
    SaveData::Save();
}

}
