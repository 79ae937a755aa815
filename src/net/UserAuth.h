#pragma once
#include "net/ServerSettings.h"

namespace Orbwell::Net {

// The player's token. Each server has its own, which the local save keeps.
class UserAuth {
public:
    explicit UserAuth(ServerSettings::HostType host);

    const std::string& AuthToken() const { return authToken; }
    void SetAuthToken(std::string token);  // an empty one is forgotten here, but stays in the save
    std::string StoredToken() const;

private:
    std::string host;
    std::string authToken;
};

}
