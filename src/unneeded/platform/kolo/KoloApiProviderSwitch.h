#pragma once
#include "platform/kolo/KoloManager.h"

namespace Orbwell::ApiProviderSwitch {

// Whichever link to the messaging service an edition has, with more to ask than KoloManager. This one has none:
// whatever is asked gets no answer.
class KoloApiProviderSwitch : public Referable {
public:
    using Profiles = std::vector<Shared<KoloProfile>>;

    static KoloApiProviderSwitch& GetInstance();

    bool IsValid() const { return false; }
    bool IsAvailable() const { return false; }
    bool IsAssociate() const { return false; }
    bool IsLoggedIn() const { return false; }
    std::string IdentityId() const { return {}; }
    std::string AccessToken() const { return {}; }
    int GameFriendsCount() const { return 0; }
    int NonGameFriendsCount() const { return 0; }

    void Login(Action<bool, std::string>) {}
    void Logout(Action<bool>) {}
    void ConfirmToken(Action<>, bool /*shouldRefreshToken*/) {}
    void GetGameFriend(const std::string& /*userId*/, Action<bool, Shared<KoloProfile>>) {}
    void GetGameFriends(int /*offset*/, int /*limit*/, bool /*findAll*/, Action<bool, Profiles>) {}
    void GetGameFriendIds(int /*offset*/, int /*limit*/, bool /*findAll*/, Action<bool, std::vector<std::string>>) {}
    void GetNonGameFriends(Profiles& /*found*/, int /*offset*/, int /*limit*/, bool /*findAll*/, Action<>) {}
    void GetProfile(const std::string& /*userId*/, Action<bool, Shared<KoloProfile>>) {}
    void SendMessage(const std::string& /*templateId*/, const std::vector<std::string>& /*userIds*/, Action<bool>) {}

    Routine GetProfileAsync(std::string userId, Action<bool, Shared<KoloProfile>> onAnswer);
    Routine GetProfileIcon(std::string identityId, std::string pictureUrl, std::string size,
                           Action<Ref<Sprite>> onLoaded);
};

}
