#pragma once
#include <optional>
#include <string>

namespace Orbwell {

// Where the player comes from, as the publisher's login tells it.
struct UserFromAttributeData {
    std::optional<std::string> fromCode, fromParam, fromAffiliate, channelCode, platformId, sdkToken;
};

// What the phone's own side of the game answers.
class Native {
public:
    static int GetPurchaseType() { return -1; }  // none of the stores that have a number
    static UserFromAttributeData& GetInstallReferrer() { return userFromAttribute; }

private:
    inline static UserFromAttributeData userFromAttribute;
};

class NetworkNative {
public:
    static std::string getUniqueDeviceId() { return "android"; }
};

}
