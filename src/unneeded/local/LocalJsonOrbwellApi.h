#pragma once
#include <filesystem>
#include "unneeded/call/ApiProvider.h"
#include "unneeded/local/EditorPrefsProperty.h"
#include "unneeded/local/ForceJson.h"

// For tools: answers that a developer keeps in folders, each a profile. The game itself has the stand-in for that.
namespace Orbwell::Tool::LocalJsonOrbwellApi {

// A folder with a file "profile.json", and one such as "TimeTopResponse.json" for each answer.
struct Profile {
    explicit Profile(std::filesystem::path path);

    std::filesystem::path SourcePath;
    std::string PresetName, Description;
};

// Each of these throws where its folder is missing.
class ProfileRepository {
public:
    explicit ProfileRepository(const std::string& basePath);  // with $VARIABLES; throws for a folder of too many files
    const std::vector<Profile>& GetProfiles(bool forceReload);

private:
    std::filesystem::path basePath;
    std::optional<std::vector<Profile>> profiles;
};

class ResponseRepository {
public:
    explicit ResponseRepository(const Profile& profile);  // throws for a file that is named like no record
    std::vector<std::string> IncludedResponseTypeNames() const;

    template<class T>
    T Create() const {
        return Serialization::ForceJson::Deserialize<T>(TextOf(Known(Zelkor::Net::serializerOf<T>)));
    }

    // Writes a file for it, with its defaults.
    void Add(const Zelkor::Net::Serializer& type);

private:
    const std::string& TextOf(const Zelkor::Net::Serializer& type) const;

    std::filesystem::path folder;
    std::map<std::string, std::string> responses;  // by the full name of their record
};

struct PreferenceRepository {
    EditorPrefsProperty<std::string> BasePath{"LocalJsonOrbwellApi.BasePath"};
    EditorPrefsProperty<std::string> UsingPresetPath{"LocalJsonOrbwellApi.UsingPresetPath"};
    EditorPrefsProperty<float> DelayMin{"LocalJsonOrbwellApi.DelayMin"};
    EditorPrefsProperty<float> DelayMax{"LocalJsonOrbwellApi.DelayMax"};
    EditorPrefsProperty<bool> CompletionFromNetworkManager{"LocalJsonOrbwellApi.CompletionFromNetworkManager"};
    EditorPrefsProperty<bool> NeedReload{"LocalJsonOrbwellApi.NeedReload"};

    bool IsDirty() { return std::ranges::any_of(All(), &ISavable::IsDirty); }
    void Save() { std::ranges::for_each(All(), &ISavable::Save); }

private:
    std::array<ISavable*, 6> All() {
        return {&BasePath, &UsingPresetPath, &DelayMin, &DelayMax, &CompletionFromNetworkManager, &NeedReload};
    }
};

// On a phone it only says that it doesn't belong there. Its calls end as abandoned.
class LocalJsonOrbwellApi : public Net::IOrbwellApiProvider {
public:
    Routine Request(Zelkor::Net::ApiCall call) override;
    void RequestForget(Zelkor::Net::ApiCall call) override;
};

}
