#pragma once
#include <deque>
#include <filesystem>
#include "engine/reflect/Field.h"
#include "platform/kolo/KoloManager.h"
#include "unneeded/local/EditorPrefsProperty.h"

// For tools: a messaging service that a developer keeps in a folder of profiles.
namespace Orbwell::Kolo::Local {

using Profiles = std::vector<Shared<KoloProfile>>;

// What such a file says.
struct KoloProfileSource {
    std::string IdentityId, DisplayName, PictureUrl;
    FIELDS(IdentityId, DisplayName, PictureUrl)

    bool IsEmpty() const { return IdentityId.empty() && DisplayName.empty() && PictureUrl.empty(); }
    Shared<KoloProfile> ToProfile() const { return nullptr; }  // this edition has none of the service's
};

// Of all .json files in a folder and those below it. One that can't be read is left out.
Profiles JsonKoloProfiles(const std::filesystem::path& folder);

// Gives each identity a profile of its own, for good, as long as there are some.
class KoloProfileBinder {
public:
    explicit KoloProfileBinder(const Local::Profiles& profiles) : free(profiles.begin(), profiles.end()) {}

    Local::Profiles Profiles() const;  // first the bound ones
    Shared<KoloProfile> Get(const std::string& identityId);

private:
    std::vector<std::pair<std::string, Shared<KoloProfile>>> bound;
    std::deque<Shared<KoloProfile>> free;
};

struct LocalJsonKoloApiPreference : ISavable {
    EditorPrefsProperty<std::string> JsonFileDirectoryPath{"LocalJsonKoloApi.JsonFileDirectoryPath"};
    EditorPrefsProperty<bool> IsAssociate{"LocalJsonKoloApi.IsAssociate"};
    EditorPrefsProperty<std::string> IdentityId{"LocalJsonKoloApi.IdentityId"};
    EditorPrefsProperty<std::string> AccessToken{"LocalJsonKoloApi.AccessToken"};

    bool IsDirty() const override {
        return JsonFileDirectoryPath.IsDirty() || IsAssociate.IsDirty() || IdentityId.IsDirty() ||
               AccessToken.IsDirty();
    }
    void Save() override {
        for (ISavable* value :
             std::initializer_list<ISavable*>{&JsonFileDirectoryPath, &IsAssociate, &IdentityId, &AccessToken})
            value->Save();
    }
};

class LocalJsonKoloApi {
public:
    explicit LocalJsonKoloApi(LocalJsonKoloApiPreference preference = {});

    bool IsValid() const { return true; }
    bool IsAvailable() const { return true; }
    bool IsAssociate() const { return preference.IsAssociate.Value; }
    std::string IdentityId() const { return preference.IdentityId.Value; }
    std::string AccessToken() const { return preference.AccessToken.Value; }
    bool IsLoggedIn = false;

    // Without an account there, whoever was counted is forgotten.
    int GameFriendsCount() { return Counted(gameFriendsCount); }
    int NonGameFriendsCount() { return Counted(nonGameFriendsCount); }
    void SetGameFriendsCount(int count) { gameFriendsCount = count; }
    void SetNonGameFriendsCount(int count) { nonGameFriendsCount = count; }

    void Login(Action<bool, std::string> onAnswer);
    void Logout(Action<bool> onAnswer);
    void ConfirmToken(Action<>, bool /*shouldRefreshToken*/) {}
    void GetGameFriend(const std::string& userId, Action<bool, Shared<KoloProfile>> onAnswer);
    void GetGameFriends(int offset, int limit, bool findAll, Action<bool, Profiles> onAnswer);

private:
    int Counted(int& count) const;

    LocalJsonKoloApiPreference preference;
    KoloProfileBinder binder;
    int gameFriendsCount = 0;
    int nonGameFriendsCount = -1;
};

}
