/*
 * Builds bundles from a folder of content, or runs one of two smaller tools, as the first argument
 * tells. For packing, files are grouped into BundleSources by their paths, and Packer's
 * constructor then does the whole job: it compares each bundle's key with the state of the last
 * run, builds what differs, describes the results in a manifest and writes the new state. Later
 * steps read what earlier ones left in the map "now", so their order matters. A bundle that can't
 * be built is reported and counted, and the work goes on.
 */
#include <cstdio>
#include <fmt/format.h>
#include <mutex>
#include <nlohmann/json.hpp>
#include <sstream>
#include "Bundles.h"
#include "Sheet.h"
#include "Tidy.h"

// pack CONTENT OUTPUT turns the files that people edit into those that the game loads. Only what has changed is made
// anew. docs/content.md tells what lies where.
//
// pack --sheet PNG SVG... draws pictures beside each other, to look at them.
//
// pack --tidy FILE... gives files of data, or all those in a folder, the form that they have here.
namespace Pack {

namespace {

constexpr const char* MANIFEST = "custom_manifest/a_custom_manifest";
constexpr const char* RESOURCES = "resources.ab";

// The folder that is a bundle as a whole, or the file itself.
Path BundleOf(const Path& file, const Path& bundles) {
    // Climbs from the file, so the nearest folder with that extension wins. The file has to lie
    // below "bundles", with its path spelled the same way, because the climb ends only there.
    for (Path above = file.parent_path(); above != bundles; above = above.parent_path())
        if (above.extension() == ".ab") return above;
    return file;
}

// Each picture and each sound has a bundle of its own.
bool HoldsSeveral(const Source& source) {
    return source.extension == ".svg" || source.extension == ".tone" || source.extension == ".score";
}

// Folders that begin with "_" only bring order into the others, and aren't part of the names.
std::vector<BundleSource> FindBundles(const Path& folder) {
    // Collects by the finished name, so files from different folders whose names come out the same
    // share one bundle. Below the folder, "_new/ui/icons.ab/a.txt" goes into "ui/icons.ab", and
    // "ui/help.txt" becomes "ui/help.ab". The map also sorts the list by name.
    std::map<std::string, BundleSource> bundles;
    const auto add = [&](const Path& place, Source source) {
        std::string name;
        for (const Path& part : place.lexically_relative(folder))
            if (!part.string().starts_with('_')) name += (name.empty() ? "" : "/") + part.string();
        name += ".ab";
        bundles[name].name = name;
        bundles[name].sources.push_back(std::move(source));
    };
    for (const Path& file : FilesBelow(folder)) {
        const Path place = BundleOf(file, folder);
        Source source(file, ReadText(file));
        if (place != file) add(place.parent_path() / place.stem(), std::move(source));
        else if (!HoldsSeveral(source)) add(file.parent_path() / source.name, std::move(source));
        else
            for (const std::string& name : NamesIn(source)) {
                // Each bundle gets its own copy of the source, and "only" tells which part of it
                // counts there.
                source.only = name;
                add(file.parent_path() / name, source);
            }
    }
    std::vector<BundleSource> list;
    for (auto& [name, bundle] : bundles) list.push_back(std::move(bundle));
    return list;
}

// Movies aren't in the manifest: the game asks for their files by name.
std::vector<BundleSource> FindMovies(const Path& folder) {
    std::map<std::string, BundleSource> packs;
    for (const Path& file : FilesBelow(folder)) {
        // Only the innermost folder gives the name, so folders of the same name at different
        // depths go into one pack.
        const std::string name = "cri/" + file.parent_path().filename().string() + ".cpk";
        packs[name].name = name;
        packs[name].sources.emplace_back(file, ReadText(file));
    }
    std::vector<BundleSource> list;
    for (auto& [name, pack] : packs) list.push_back(std::move(pack));
    return list;
}

// What comes with the program itself. Scenes are there, too.
BundleSource FindResources(const Path& content) {
    BundleSource resources{RESOURCES, {}};
    for (const char* folder : {"resources", "scenes"})
        for (const Path& file : FilesBelow(content / folder)) {
            Source& source = resources.sources.emplace_back(file, ReadText(file));
            // Without this, ConvertJson would take a scene named just "Title.json" for a
            // GameObject.
            if (folder == std::string("scenes") && source.type.empty()) source.type = "Scene";
        }
    return resources;
}

// One run of packing. The constructor is the run, and afterwards only the two counts are of use to
// the caller. Make is the one way in which output comes about, and it enters what it made or could
// keep into "now".
class Packer {
public:
    Packer(const Path& content, const Path& output) : surroundings(FindSurroundings(content)), output(output) {
        if (std::filesystem::exists(output / STATE)) ReadState();
        for (const BundleSource& pack : FindMovies(content / "movies")) Make(pack, {}, false);
        // Sets the movies aside and leaves "now" empty, so that DescribeBundles sees bundles
        // alone. They come back with the merge below.
        auto movies = std::exchange(now, {});  // they aren't in the manifest

        std::vector<BundleSource> bundles;
        for (const char* folder : {"bundles", "music", "sounds"})
            std::ranges::move(FindBundles(content / folder), std::back_inserter(bundles));
        BundleSource resources = FindResources(content);

        Names names = FindNames(bundles);
        // A name that the resources hold, too, is taken out before dependencies are looked for, so
        // that it doesn't tie a bundle to another one.
        for (const auto& [name, places] : FindNames({resources})) names.erase(name);
        const Dependencies dependencies = FindDependencies(bundles, names);
        ForEach(bundles.size(), [&](std::size_t i) { Make(bundles[i], dependencies.at(bundles[i].name), true); });

        // The table of movies is a bundle itself and has to be made before the manifest in order
        // to be listed there.
        if (!movies.empty()) Make({"cpkinfodata.ab", {DescribeMovies(movies)}}, {}, true);
        // DescribeBundles runs before Make enters the manifest into "now", so the manifest doesn't
        // list itself.
        Make({MANIFEST, {DescribeBundles()}}, {}, true);
        now.merge(movies);
        // The resources come last because they carry this list, which needs the versions of
        // everything else, the manifest's and the movies' included.
        resources.sources.push_back(ListOwnCopies(content));
        Make(resources, {}, false);
        DropOld();
        WriteState();
    }

    int made = 0;
    int failed = 0;

private:
    static constexpr const char* STATE = "state.json";

    Path PlaceOf(const std::string& name) const { return output / (name == RESOURCES ? "" : "a") / name; }

    // Keeps the old output if the key is the same and the file is still there; otherwise builds
    // it. A stamped file begins with its version. Version and size are taken from the bytes
    // without that stamp.
    void Make(const BundleSource& bundle, const std::vector<std::string>& dependencies, bool isStamped) {
        BundleInfo info{KeyOf(bundle, surroundings, dependencies), {}, 0, dependencies};
        const Path path = PlaceOf(bundle.name);
        {
            // Held for the comparison only, so that building goes on outside the lock. The lock is
            // taken again to enter the result.
            const std::lock_guard lock(mutex);
            const auto old = before.find(bundle.name);
            if (old != before.end() && old->second.key == info.key && std::filesystem::exists(path)) {
                now[bundle.name] = old->second;
                return;
            }
        }
        try {
            const Bytes bytes = Build(bundle, surroundings, dependencies);
            info.version = Hash(AsText(bytes));
            info.size = bytes.size();
            Write(path, (isStamped ? info.version : "") + std::string(AsText(bytes)));
            const std::lock_guard lock(mutex);
            // Entered only after the file was written. A bundle that failed is missing from "now",
            // hence also from the manifest and the state, and the next run tries it again.
            now[bundle.name] = info;
            ++made;
        } catch (const std::exception& error) {
            const std::lock_guard lock(mutex);
            std::fprintf(stderr, "%s\n", error.what());
            ++failed;
        }
    }

    // The manifest, as an asset of the game: all bundles, and a table of the lists of what they depend on.
    Source DescribeBundles() const {
        using Json = nlohmann::ordered_json;
        std::map<std::string, int> places;
        // All numbers are given out before the lists are made, since a bundle may depend on one
        // that comes later in the order. The size is read before the insertion, so the first is 0.
        for (const auto& [name, info] : now) places.emplace(name, int(places.size()));
        Json data = Json::array();
        Json lists = Json::array();
        // The empty list is known from the start as -1, so bundles without dependencies point to
        // that and add nothing to the table.
        std::map<std::vector<std::string>, int> known{{{}, -1}};
        for (const auto& [name, info] : now) {
            // Bundles with equal dependencies share one list. A new one gets the place that it is
            // about to take in "lists"; for a known one emplace returns the earlier entry.
            const auto [list, isNew] = known.emplace(info.dependencies, int(lists.size()));
            if (isNew) {
                Json indices = Json::array();
                for (const std::string& dependency : info.dependencies) indices.push_back(places.at(dependency));
                lists.push_back({{"m_NameIndices", indices}});
            }
            // The checksum field is the version's first eight hexadecimal digits as a number:
            // "000000ff" gives 255.
            data.push_back({{"m_Name", name},
                            {"m_Version", info.version},
                            {"m_Crc", std::stoul(info.version.substr(0, 8), nullptr, 16)},
                            {"m_Size", info.size},
                            {"m_DependenciesIndex", list->second}});
        }
        // This is no file on the disk. Source's constructor splits the name, and the middle of it
        // becomes the class of the asset.
        return {"custom_manifest.DefaultCustomManifestDataAsset.json",
                Json{{"m_Data", data}, {"m_Dependencies", lists}}.dump()};
    }

    static Source DescribeMovies(const std::map<std::string, BundleInfo>& movies) {
        auto list = nlohmann::ordered_json::array();
        for (const auto& [name, info] : movies)
            list.push_back({{"path", Path(name).filename().string()}, {"size", info.size}, {"hash", info.version}});
        return {"cpkinfodata.CpkInfoData.json", nlohmann::ordered_json{{"list", list}}.dump()};
    }

    // The bundles and movies that need no download. Who plays a movie asks for a number as its version: those that come
    // with the program are the first.
    Source ListOwnCopies(const Path& content) const {
        std::set<std::string> downloaded;
        if (std::filesystem::exists(content / "downloaded.txt")) {
            std::istringstream lines(ReadText(content / "downloaded.txt"));
            for (std::string line; std::getline(lines, line);) downloaded.insert(line);
        }
        std::string rows;
        // Bundles go by their whole name and movies by the bare file name, both in downloaded.txt
        // and in the rows: "cri/intro.cpk" is looked up as "intro.cpk" and gives "intro.cpk;0". If
        // downloaded.txt doesn't exist, everything is listed.
        for (const auto& [name, info] : now) {
            const bool isMovie = name.ends_with(".cpk");
            const std::string listed = isMovie ? Path(name).filename().string() : name;
            if (!downloaded.contains(listed)) rows += listed + ";" + (isMovie ? "0" : info.version) + "\r\n";
        }
        return {"assets_masters_local.txt", rows};
    }

    // ---- What was made before

    void ReadState() {
        const auto state = nlohmann::json::parse(ReadText(output / STATE));
        for (const auto& [name, info] : state.items())
            before[name] = {info.at("key"), info.at("version"), info.at("size"), info.at("dependencies")};
    }

    // Entries that Make kept are in "now" as well, so the state is complete even if little was
    // built. It is written last: a run that breaks off with an exception before this leaves the
    // earlier state.
    void WriteState() const {
        nlohmann::json state;
        for (const auto& [name, info] : now)
            state[name] = {
                {"key", info.key}, {"version", info.version}, {"size", info.size}, {"dependencies", info.dependencies}};
        Write(output / STATE, state.dump(1));
    }

    // Compares names, not keys, so it removes the output of what was in the last state but was
    // neither made nor kept this time.
    void DropOld() const {
        for (const auto& [name, info] : before)
            if (!now.contains(name)) std::filesystem::remove(PlaceOf(name));
    }

    const Surroundings surroundings;
    const Path output;
    // What the last run left. It stays empty if there is no state, and then everything is built.
    std::map<std::string, BundleInfo> before;
    std::map<std::string, BundleInfo> now;
    std::mutex mutex;
};

void TidyFiles(const std::vector<std::string>& places) {
    for (const Path place : places)
        for (const Path& file : std::filesystem::is_directory(place) ? FilesBelow(place) : std::vector{place}) {
            // This holds for files that are named directly, too: other extensions and symbolic
            // links are passed over without a word.
            if (file.extension() != ".json" || std::filesystem::is_symlink(file)) continue;
            const std::string text = ReadText(file);
            try {
                // A file that already has the form isn't written again.
                if (const std::string tidy = Tidy(text); tidy != text) Write(std::filesystem::absolute(file), tidy);
            } catch (const std::exception& error) {
                // Puts the file's name before the line that Tidy complains of. The first such file
                // ends the whole run, but those before it have been written by then.
                throw std::runtime_error(file.string() + ": " + error.what());
            }
        }
}

}

}

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    try {
        if (words.size() > 2 && words[0] == "--sheet") {
            // The palette and shared parts come from "content" in the working directory, wherever
            // the SVG files lie.
            Pack::DrawSheet(words[1], {words.begin() + 2, words.end()}, "content");
            return 0;
        }
        if (words.size() > 1 && words[0] == "--tidy") {
            Pack::TidyFiles({words.begin() + 1, words.end()});
            return 0;
        }
        if (words.size() != 2)
            throw std::runtime_error(
                "usage: pack CONTENT OUTPUT\n       pack --sheet PNG SVG...\n       pack --tidy FILE...");
        const Pack::Packer packer(words[0], words[1]);
        // Movies, manifest and resources count here as well. What was kept doesn't, so a run
        // without changes prints nothing.
        if (packer.made) std::printf("packed %d bundles\n", packer.made);
        Pack::DropOldCache();
        // One failed bundle is enough for a failing exit code, though the others were written.
        return packer.failed ? 1 : 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
