/*
 * Answers friend requests from profiles in a local folder instead of from a server. The folder is
 * read once, when LocalJsonKoloApi is made, and the profiles go to its KoloProfileBinder, which
 * ties them to identities as these are asked for. The answers are given through the callback
 * before the method returns.
 */
#include "unneeded/local/LocalJsonKoloApi.h"
#include <fstream>
#include "engine/reflect/FieldText.h"

namespace Orbwell::Kolo::Local {

namespace fs = std::filesystem;

// ---- Profiles

static KoloProfileSource ReadSource(const fs::path& path) {
    std::ifstream file(path);
    KoloProfileSource source;
    ReadFields(std::string(std::istreambuf_iterator<char>(file), {}), source);
    return source;
}

Profiles JsonKoloProfiles(const fs::path& folder) {
    Profiles profiles;
    std::error_code error;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, error)) {
        // The extension must match in case, too. Passing the error code keeps this check from
        // throwing.
        if (entry.path().extension() != ".json" || !entry.is_regular_file(error)) continue;
        try {
            const KoloProfileSource source = ReadSource(entry.path());
            // A source with three empty texts makes no profile, and a null from ToProfile is left
            // out, so the list never holds a null. As ToProfile returns null here, the list stays
            // empty.
            if (const auto profile = source.IsEmpty() ? nullptr : source.ToProfile()) profiles.push_back(profile);
        } catch (const std::exception&) {
            continue;
        }
    }
    return profiles;
}

Profiles KoloProfileBinder::Profiles() const {
    // Within the class, Profiles names this method, so the type needs its namespace. Get moves
    // profiles from the front of the free ones to the end of the bound ones, so the joined order
    // stays the same.
    Local::Profiles all;
    for (const auto& [identityId, profile] : bound) all.push_back(profile);
    all.insert(all.end(), free.begin(), free.end());
    return all;
}

// With two free profiles A and B, asking for "x" gives A, "y" gives B, "x" gives A again, and "z"
// gives null, as none is left.
Shared<KoloProfile> KoloProfileBinder::Get(const std::string& identityId) {
    for (const auto& [boundId, profile] : bound)
        if (boundId == identityId) return profile;
    if (free.empty()) return nullptr;
    // A copy, since pop_front destroys the element that front refers to.
    const Shared<KoloProfile> profile = free.front();
    free.pop_front();
    bound.emplace_back(identityId, profile);
    return profile;
}

// ---- The service

LocalJsonKoloApi::LocalJsonKoloApi(LocalJsonKoloApiPreference preference)
    : preference(std::move(preference)), binder(JsonKoloProfiles(this->preference.JsonFileDirectoryPath.Value)) {}

// Changes the stored count through the reference: without an account, 5 becomes 0 and stays 0 even
// if IsAssociate is set again. The initial -1 of nonGameFriendsCount is below 1 and stays as it
// is.
int LocalJsonKoloApi::Counted(int& count) const {
    if (count >= 1 && !IsAssociate()) count = 0;
    return count;
}

void LocalJsonKoloApi::Login(Action<bool, std::string> onAnswer) {
    // Set before the answer, so that the callback already sees the new state.
    IsLoggedIn = true;
    onAnswer(true, IdentityId());
}

void LocalJsonKoloApi::Logout(Action<bool> onAnswer) {
    IsLoggedIn = false;
    onAnswer(true);
}

void LocalJsonKoloApi::GetGameFriend(const std::string& userId, Action<bool, Shared<KoloProfile>> onAnswer) {
    // Even a mere question binds a free profile to the user, so the order of first questions
    // decides who gets which.
    const Shared<KoloProfile> profile = binder.Get(userId);
    onAnswer(bool(profile), profile);
}

// Offset, limit and findAll have no effect; the answer is the whole list, bound or not.
void LocalJsonKoloApi::GetGameFriends(int, int, bool, Action<bool, Profiles> onAnswer) {
    onAnswer(true, binder.Profiles());
}

}
