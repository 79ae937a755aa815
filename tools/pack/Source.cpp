/*
 * Turns one source into the items or pictures for a bundle, chosen by its extension and, for JSON,
 * by the type in its file name. The constructor splits the file name, FindSurroundings gathers
 * what conversions need from outside the source, and Convert passes both to the converter that
 * fits. NamesIn makes its own choice by extension, so a new kind of file that yields several names
 * needs a branch in both.
 */
#include "Source.h"
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <set>
#include "Font.h"
#include "Model.h"
#include "Sound.h"
#include "engine/content/BundleFile.h"
#include "tutorial/instruction/InstructionType.h"

namespace Pack {

Source::Source(const Path& path, std::string text) : path(path), text(std::move(text)) {
    const std::string file = path.filename().string();
    const auto first = file.find('.');
    const auto last = file.rfind('.');
    name = file.substr(0, first);
    // A file without a dot is all name, and its type and extension stay empty.
    // "outgame_10.Instructions.json" fills all three, while "title.score" has a single dot, so
    // first equals last and the type stays empty.
    if (first == file.npos) return;
    extension = file.substr(last);
    if (first != last) type = file.substr(first + 1, last - first - 1);
}

Surroundings FindSurroundings(const Path& content) {
    Surroundings surroundings{content / "art", {}, {}, {}, Hash(ReadText("/proc/self/exe"))};
    // The hashes are strung together, so a change in one file of the folder changes the whole.
    for (const Path& file : FilesBelow(content / "art")) surroundings.artHash += Hash(ReadText(file));
    const std::set<Path> readable{".json", ".txt", ".csv", ".cpp", ".h"};
    std::string texts;
    for (const Path& folder : {content, content.parent_path() / "src"})
        for (const Path& file : FilesBelow(folder))
            if (readable.contains(file.extension())) texts += ReadText(file);
    surroundings.rareCharacters = RareCharacters(texts);
    if (const Path band = content / "sounds/instruments.tone"; std::filesystem::exists(band))
        surroundings.instruments = ReadText(band);
    return surroundings;
}

// The game takes a word that it doesn't know for the first of its list, so it is found here.
static Bytes PackScript(const nlohmann::ordered_json& script) {
    for (const auto& instruction : script.at("instructions")) {
        const std::string type = instruction.at("type");
        if (!Engine::ValueOf<Orbwell::InstructionType>(type)) throw std::runtime_error("no instruction is called " + type);
    }
    return Engine::Squeeze(nlohmann::ordered_json::to_msgpack(script));
}

static Converted ConvertJson(const Source& source, const Surroundings& surroundings) {
    // Without spaces and remarks, and with its faults found now.
    const auto json = nlohmann::ordered_json::parse(source.text, nullptr, true, true);
    // "ItemIcon.json" has no type and counts as a GameObject. Types other than the two below
    // become the item's class as they stand.
    const std::string type = source.type.empty() ? "GameObject" : source.type;
    if (type == "Font") return {{MakeFont(source.name, json, surroundings.rareCharacters)}, {}};
    if (type == SCRIPT) return {{{"TextAsset", source.name, "{}", PackScript(json)}}, {}};
    return {{{type, source.name, json.dump(), {}}}, {}};
}

static bool IsScore(const Source& source) { return source.extension == ".tone" || source.extension == ".score"; }
static bool IsModel(const Source& source) { return source.extension == ".gltf" || source.extension == ".glb"; }

Converted Convert(const Source& source, const Surroundings& surroundings) {
    if (source.extension == ".json") return ConvertJson(source, surroundings);
    if (source.extension == ".svg") return {{}, DrawPictures(source, surroundings)};
    if (IsModel(source)) return {ConvertModel(source), {}};
    if (IsScore(source)) return {ConvertSounds(source, surroundings.instruments), {}};
    const bool isSound = source.extension == ".ogg" || source.extension == ".wav";
    return {{{isSound ? "AudioClip" : "TextAsset", source.name, "{}", Engine::Squeeze(AsBytes(source.text))}}, {}};
}

std::vector<std::string> NamesIn(const Source& source) {
    // A source that is narrowed to one picture or sound answers with that name, and its text isn't
    // looked at.
    if (!source.only.empty()) return {source.only};
    if (source.extension == ".svg") return PictureNames(source);
    if (IsScore(source)) return SoundNames(source);
    if (!IsModel(source)) return {source.name};
    std::vector<std::string> names;
    // A model's names are taken from its finished items, so here the conversion is done in full.
    for (const Item& item : ConvertModel(source)) names.push_back(item.name);
    return names;
}

}
