#pragma once
#include "core/Game.h"
#include "engine/flow/Action.h"
#include "engine/flow/Routine.h"
#include "engine/object/Singleton.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

struct KoloProfile {
    std::string DisplayName;
    std::string PictureUrl;
};

// The external messaging service. This edition has no link to it: whatever is asked gets no answer.
class KoloManager : public Singleton<KoloManager> {
public:
    bool IsAssociate = true;  // the player's account there is linked
    bool IsAvaiable = false;  // on this device
    bool IsLoggedIn = false;
    std::string IdentityId;
    std::string AccessToken;
    int GameFriendsCount = 0;     // friends there who play the game
    int NonGameFriendsCount = 0;  // and who don't
    inline static std::string KoloLoginTipsAssetPath;

    static bool IsLinked() { return IsValid() && I()->IsAssociate; }

    virtual void Login(Action<bool, std::string> /*onAnswer*/) {}  // with the identity
    virtual void Logout(Action<bool> /*onAnswer*/) {}
    virtual void GetGameFriendIds(Action<bool, std::vector<std::string>> /*onAnswer*/) {}

    virtual void GetProfile(const std::string& /*koloId*/, Action<bool, const KoloProfile&> /*onAnswer*/) {}
    virtual Routine GetProfileAsync(const std::string& /*koloId*/, Action<bool, const KoloProfile&> /*onAnswer*/) {
        return {};
    }
    static std::string GetShortenedDisplayName(const KoloProfile* /*profile*/) { return {}; }
    virtual void GetProfileIcon(const std::string& /*koloId*/, const std::string& /*pictureUrl*/,
                                Action<Ref<Sprite>> /*onLoaded*/) {}

    REFLECT(KoloManager, Behaviour, IsAssociate, IsAvaiable, IsLoggedIn)
};

}
