#pragma once
#include "core/Game.h"

namespace Engine {
struct Picture;
}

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

    // ---- The player's photos. He is asked where he hasn't said yet.

    static void CheckAccessPhotoLibraryPermission(Action<bool> callback);
    static void CheckReadPhotoLibraryPermission(Action<bool> callback);
    static bool CheckShouldShowAccessPhotoLibraryPermission() { return false; }  // why, before asking again
    static void OpenApplicationSettings() {}                                     // where he can allow it after all

    // As PNG among the photos. Calls back once: with the file's path, or with nothing when it can't be written.
    static void SaveTexture(const Picture& picture, const std::string& name, Action<std::string> callback);

private:
    inline static UserFromAttributeData userFromAttribute;
};

class NetworkNative {
public:
    static std::string getUniqueDeviceId() { return "android"; }
};

}
