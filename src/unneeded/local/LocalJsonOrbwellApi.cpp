/*
 * Reads canned server answers from folders and hands them out as records. ProfileRepository finds
 * the folders that hold a profile.json, and a ResponseRepository made from one of these profiles
 * loads the other JSON files beside it, keyed by the full name of their record. The texts are kept
 * unparsed, so a mistake inside one shows only when Create asks for that record.
 * LocalJsonOrbwellApi uses none of this: it logs an error and ends the call.
 */
#include "unneeded/local/LocalJsonOrbwellApi.h"
#include <fstream>
#include "engine/reflect/FieldText.h"

namespace Orbwell::Tool::LocalJsonOrbwellApi {

namespace fs = std::filesystem;

constexpr std::string_view PROFILE_FILE = "profile.json";
constexpr int TOO_MANY_FILES = 512;

static std::string ReadText(const fs::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Variables that aren't set stay as they are written.
static fs::path ExistingFolder(const fs::path& written) {
    fs::path folder;
    for (const fs::path& step : written) {
        // Only a whole step can be a variable: with HOME set to /home/dev, "$HOME/answers" becomes
        // /home/dev/answers, while "a$HOME" is left alone.
        const char* value = step.string().starts_with('$') ? std::getenv(step.c_str() + 1) : nullptr;
        // An absolute value replaces the steps before it, as /= does for paths.
        folder /= value ? fs::path(value) : step;
    }
    // An empty path ends here as well, since it names no folder.
    if (!fs::is_directory(folder)) throw std::runtime_error(fmt::format("`{}` is no folder", folder.string()));
    return folder;
}

// ---- Profiles

Profile::Profile(fs::path path) : SourcePath(std::move(path)) {
    // Holds the texts under the lowercase names given to FIELDS; they are then copied to the
    // members of Profile.
    struct ProfileSource {
        std::string presetName, description;
        FIELDS(presetName, description)
    } source;
    ReadFields(ReadText(SourcePath), source);
    PresetName = source.presetName;
    Description = source.description;
}

ProfileRepository::ProfileRepository(const std::string& written) : basePath(ExistingFolder(written)) {
    // Folders don't count. 511 files pass, and the walk stops with the throw at the 512th, before
    // any profile is read.
    for (int count = 0; const fs::directory_entry& entry : fs::recursive_directory_iterator(basePath))
        if (!entry.is_directory() && ++count == TOO_MANY_FILES)
            throw std::runtime_error(
                fmt::format("`{}` has so many files that it would take very long", basePath.string()));
}

// Walks the folder on the first call or when forced, and otherwise returns the kept list, even an
// empty one. A reload replaces that list, so references into the earlier one must not be used
// afterwards.
const std::vector<Profile>& ProfileRepository::GetProfiles(bool forceReload) {
    if (profiles && !forceReload) return *profiles;
    // Filled apart from the kept list, so that a profile that throws leaves the old list in place.
    std::vector<Profile> found;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(basePath))
        if (entry.path().filename() == PROFILE_FILE) found.emplace_back(entry.path());
    return profiles.emplace(std::move(found));
}

// ---- Their answers

static std::string FullName(std::string_view name) { return fmt::format("Orbwell.Net.{}", name); }

ResponseRepository::ResponseRepository(const Profile& profile)
    : folder(ExistingFolder(profile.SourcePath.parent_path())) {
    // Looks at this folder only, not at those below it, which may hold profiles of their own.
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        const fs::path& file = entry.path();
        if (file.extension() != ".json" || file.filename() == PROFILE_FILE) continue;
        const std::string name = file.stem();
        // The file name decides the record: "TimeTopResponse.json" must have a serializer called
        // "TimeTopResponse", and is kept as "Orbwell.Net.TimeTopResponse".
        if (!Zelkor::Net::FindSerializer(name))
            throw std::runtime_error(fmt::format("`{}` is no known class", FullName(name)));
        responses[FullName(name)] = ReadText(file);
    }
}

// The names come sorted, as the map keeps its keys in order.
std::vector<std::string> ResponseRepository::IncludedResponseTypeNames() const {
    std::vector<std::string> names;
    for (const auto& [name, text] : responses) names.push_back(name);
    return names;
}

// The reference points into the map, so a later Add for the same record changes the text behind
// it.
const std::string& ResponseRepository::TextOf(const Zelkor::Net::Serializer& type) const {
    const auto found = responses.find(FullName(type.name));
    if (found == responses.end())
        throw std::runtime_error(fmt::format("there is no response for `{}`", FullName(type.name)));
    return found->second;
}

void ResponseRepository::Add(const Zelkor::Net::Serializer& type) {
    // The temporary record lives until Serialize returns, so its bare pointer is valid for the
    // call.
    const std::string text = Serialization::ForceJson::Serialize(type, type.Create().get());
    const fs::path path = folder / fmt::format("{}.json", type.name);
    // Replaces an existing file. The flush brings out write errors that the stream's destructor
    // would swallow, and the map is changed only after it succeeds.
    if (!(std::ofstream(path) << text).flush()) throw std::runtime_error("can't write " + path.string());
    responses[FullName(type.name)] = text;
}

// ---- On a phone

Routine LocalJsonOrbwellApi::Request(Zelkor::Net::ApiCall call) {
    // By the time the empty Routine is returned, onEnd has already run.
    RequestForget(std::move(call));
    return {};
}

void LocalJsonOrbwellApi::RequestForget(Zelkor::Net::ApiCall call) {
    LogError("LocalJsonOrbwellApi is only for the editor");
    // Runs within this call, so a caller must be ready for its callback before it asks.
    call.onEnd(Outcome::Abandoned);
}

}
