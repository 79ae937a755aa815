/*
 * Checks which folders of src may know each other, by reading the quoted includes as text. One
 * helper collects each include whose first folder is not in an allowed set, and the tests expect
 * that collection to be empty, so a failure lists the offenders. The last test applies the same
 * idea to content, where a class is known by its name as a JSON key.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <regex>
#include <set>

namespace {

using Folders = std::set<std::string>;
const Folders ENGINE{"engine"};
const Folders GROUND{"engine", "core", "net", "model", "data", "assets", "platform", "ui"};

// Yields entries such as "ui/Panel.h: shop/Shop.h" for an include that leaves the allowed folders.
// A header named without a folder is compared by its whole name, since find then gives npos and
// substr keeps everything. Includes in angle brackets are passed over.
std::set<std::string> IncludesFromAbove(const std::string& folder, const Folders& allowed) {
    constexpr std::string_view BEGINNING = "#include \"";
    std::set<std::string> found;
    for (const auto& file : std::filesystem::recursive_directory_iterator("src/" + folder)) {
        std::ifstream text(file.path());
        for (std::string line; file.is_regular_file() && std::getline(text, line);) {
            if (!line.starts_with(BEGINNING)) continue;
            const std::string header = line.substr(BEGINNING.size(), line.rfind('"') - BEGINNING.size());
            if (!allowed.contains(header.substr(0, header.find('/'))))
                found.insert(file.path().lexically_relative("src").string() + ": " + header);
        }
    }
    return found;
}

TEST(LayersTest, TheEngineKnowsNoGameAndTheGroundNoFeature) {
    EXPECT_EQ(IncludesFromAbove("engine", ENGINE), std::set<std::string>());
    std::set<std::string> found;
    for (const std::string& folder : GROUND) found.merge(IncludesFromAbove(folder, GROUND));
    EXPECT_EQ(found, std::set<std::string>());
}

TEST(LayersTest, NothingNeedsTheUnneeded) {
    Folders others;
    // Files that lie directly in src enter the set too, which allows a header there to be included
    // by its bare name; only the folders are searched below.
    for (const auto& folder : std::filesystem::directory_iterator("src")) others.insert(folder.path().filename());
    others.erase("unneeded");
    std::set<std::string> found;
    for (const std::string& folder : others)
        if (std::filesystem::is_directory("src/" + folder)) found.merge(IncludesFromAbove(folder, others));
    EXPECT_EQ(found, std::set<std::string>());
}

std::string Read(const std::filesystem::path& path) {
    std::ifstream stream(path);
    return {std::istreambuf_iterator<char>(stream), {}};
}

TEST(LayersTest, NoTemplateCarriesTheUnneeded) {
    static const std::regex CLASS("REFLECT\\((\\w+)");
    std::set<std::string> names;
    for (const auto& file : std::filesystem::recursive_directory_iterator("src/unneeded")) {
        const std::string text = file.is_regular_file() ? Read(file) : "";
        // REFLECT(Foo) becomes the key "Foo": with quotes and colon, so that the word inside
        // another name or a text does not count.
        for (std::sregex_iterator found(text.begin(), text.end(), CLASS), end; found != end; ++found)
            names.insert('"' + found->str(1) + "\":");
    }
    names.erase("\"ScrollView\":");  // a template has the engine's

    std::set<std::string> found;
    for (const auto& file : std::filesystem::recursive_directory_iterator("content")) {
        const std::string path = file.path();
        if (!path.ends_with(".json") || path.find("/_unneeded/") != path.npos) continue;
        const std::string text = Read(path);
        for (const std::string& name : names)
            if (text.find(name) != text.npos) found.insert(path + ": " + name);
    }
    EXPECT_EQ(found, std::set<std::string>());
}

}
