/*
 * Turns the sources of a bundle into its file, and works out which other bundles it needs.
 * FindNames records which bundles have a name, and FindDependencies looks up the texts in the
 * sources there and follows them from bundle to bundle. KeyOf sums up what goes into a bundle as a
 * hash. Build converts the sources, packs their pictures together and writes the items with a
 * directory. References are found by scanning the JSON text without parsing it, so a text that
 * merely looks like a name counts as one too.
 */
#include "Bundles.h"
#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>
#include "Atlas.h"
#include "engine/content/BundleFile.h"

namespace Pack {

namespace {

// Never the names of assets.
const std::set<std::string_view> PLAIN_KEYS{"name", "text", "method", "tag", "path", "field", "argument"};

// Calls for each text in a JSON file that could name an asset.
void ForEachName(std::string_view json, const std::function<void(std::string_view)>& call) {
    // The last key seen, which also holds for every element of an array: in {"text": ["A", "B"],
    // "icon": "Star"} just Star is passed on.
    std::string_view key;
    for (std::size_t start = json.find('"'); start != json.npos; start = json.find('"', start)) {
        // From here start is behind the opening quote. A backslash skips the character after it,
        // so an escaped quote doesn't end the text.
        std::size_t end = ++start;
        while (end < json.size() && json[end] != '"') end += json[end] == '\\' ? 2 : 1;
        // A text without an end stops the scan.
        if (end >= json.size()) return;
        const std::string_view text = json.substr(start, end - start);
        start = end + 1;
        // A text followed by a colon is a key and not a value.
        const auto next = json.find_first_not_of(" \t\r\n", start);
        if (next != json.npos && json[next] == ':') key = text;
        else if (!PLAIN_KEYS.contains(key)) call(text);
    }
}

// Those of a model are files of their own.
void ForEachPicture(std::string_view model, const std::function<void(std::string_view)>& call) {
    constexpr std::string_view KEY = R"("uri")";
    for (std::size_t at = model.find(KEY); at != model.npos; at = model.find(KEY, at + 1)) {
        const auto start = model.find('"', at + KEY.size()) + 1;
        // Up to the first dot, so "sun.png" asks for the name sun.
        call(model.substr(start, model.find_first_of("\".", start) - start));
    }
}

std::vector<Item> ConvertAll(const BundleSource& bundle, const Surroundings& surroundings) {
    std::vector<Item> items;
    std::vector<Picture> pictures;
    // The try is inside the loop, so that an error can be told with the path of its source.
    for (const Source& source : bundle.sources) try {
            Converted converted = Convert(source, surroundings);
            std::ranges::move(converted.items, std::back_inserter(items));
            std::ranges::move(converted.pictures, std::back_inserter(pictures));
        } catch (const std::exception& error) {
            throw std::runtime_error(source.path.string() + ": " + error.what());
        }
    // After the loop, so that pictures from different sources can share a page.
    std::ranges::move(MakeAtlas(pictures), std::back_inserter(items));
    return items;
}

}

Names FindNames(const std::vector<BundleSource>& bundles) {
    Names names;
    for (const BundleSource& bundle : bundles)
        for (const Source& source : bundle.sources)
            for (const std::string& name : NamesIn(source)) names[name].insert(bundle.name);
    return names;
}

static std::vector<std::string> FindDirectDependencies(const BundleSource& bundle, const Names& names) {
    std::vector<std::string> dependencies;
    const auto add = [&](std::string_view name) {
        const auto known = names.find(name);
        // If both a.ab and b.ab have a Star, nobody depends on either for it, not even when one of
        // them is the bundle itself.
        if (known == names.end() || known->second.size() != 1) return;
        const std::string& other = *known->second.begin();
        if (other != bundle.name && std::ranges::find(dependencies, other) == dependencies.end())
            dependencies.push_back(other);
    };
    for (const Source& source : bundle.sources) {
        if (source.extension == ".json" && source.type != SCRIPT) ForEachName(source.text, add);
        if (source.extension == ".glb" || source.extension == ".gltf") ForEachPicture(source.text, add);
    }
    return dependencies;
}

Dependencies FindDependencies(const std::vector<BundleSource>& bundles, const Names& names) {
    Dependencies direct, all;
    for (const BundleSource& bundle : bundles) direct[bundle.name] = FindDirectDependencies(bundle, names);
    for (const auto& [name, first] : direct) {
        // A reference, as the list grows while it is walked: what is appended gets its own turn
        // later.
        std::vector<std::string>& found = all[name] = first;
        // By index, since push_back may move the elements and would invalidate an iterator.
        // Nothing is added twice and the bundle itself is left out, so circles end: if a needs b,
        // b needs c and c needs a, then a gets b and c.
        for (std::size_t i = 0; i < found.size(); ++i)
            for (const std::string& next : direct[found[i]])
                if (next != name && std::ranges::find(found, next) == found.end()) found.push_back(next);
    }
    return all;
}

std::string KeyOf(const BundleSource& bundle, const Surroundings& surroundings,
                  const std::vector<std::string>& dependencies) {
    // Whatever else comes to change the result has to be added to these parts, or a bundle keeps
    // its key although its bytes differ.
    std::string parts = surroundings.packer + fmt::format("{}", fmt::join(dependencies, ","));
    for (const Source& source : bundle.sources) {
        parts += source.path.filename().string() + Hash(source.text);
        parts += source.only;
        // Just for the sources concerned, so that new art or instruments don't change the keys of
        // bundles without them.
        if (source.extension == ".svg") parts += surroundings.artHash;
        if (source.extension == ".tone" || source.extension == ".score") parts += surroundings.instruments;
        if (source.type == "Font") parts += surroundings.rareCharacters;
    }
    return Hash(parts);
}

Bytes Build(const BundleSource& bundle, const Surroundings& surroundings,
            const std::vector<std::string>& dependencies) {
    std::vector<Item> items = ConvertAll(bundle, surroundings);
    // By type and name together, as a picture with its own page gives a texture and a sprite of
    // the same name.
    std::set<std::pair<std::string, std::string>> known;
    for (const Item& item : items)
        if (!known.emplace(item.type, item.name).second)
            throw std::runtime_error(
                fmt::format("{}: two of type {} are called {}", bundle.name, item.type, item.name));

    Engine::BundleDirectory directory{bundle.name, dependencies, {}};
    std::vector<Bytes> contents;
    for (Item& item : items) {
        // Copies, as the fields that the names are found in are moved away below. The set also
        // sorts them and drops repeats.
        std::set<std::string> needs;
        ForEachName(item.fields, [&](std::string_view name) { needs.emplace(name); });
        directory.entries.push_back({item.type, item.name, std::move(item.fields), {needs.begin(), needs.end()}});
        // In step with the entries: content i belongs to entry i, also where it is empty.
        contents.push_back(std::move(item.content));
    }
    return Engine::WriteBundle(std::move(directory), contents);
}

}
