/*
 * Walks src line by line with a stack of the open namespaces, and files each class that starts at
 * the left edge under its full name with the paths that define it. A name with two paths fails.
 * This leans on the code's uniform layout, where a lone brace at the left edge ends a function or,
 * if none is open, a namespace.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <regex>
#include <set>

namespace {

// Of two classes with one name, the linker keeps the functions of either for both, and says nothing.
TEST(DefinitionsTest, NoTwoClassesOfANamespaceHaveTheSameName) {
    const std::regex space("namespace ?([\\w:]*) \\{"), type("(struct|class) (\\w+)( final)?( : [^:].*)? \\{.*");
    std::map<std::string, std::set<std::string>> places;
    for (const auto& file : std::filesystem::recursive_directory_iterator("src")) {
        if (!file.is_regular_file()) continue;
        std::ifstream text(file.path());
        std::vector<std::string> spaces;
        bool isInFunction = false;
        for (std::string line; std::getline(text, line);) {
            std::smatch match;
            if (std::regex_match(line, match, space)) spaces.push_back(match[1]);
            else if (line == "}" && !std::exchange(isInFunction, false) && !spaces.empty()) spaces.pop_back();
            else if (std::regex_match(line, match, type)) {
                std::string name;
                // An unnamed namespace adds the file's path instead of a name, so equal names
                // hidden in two files stay apart.
                for (const std::string& outer : spaces) name += outer.empty() ? file.path().string() : outer + "::";
                places[name + match[2].str()].insert(file.path().string());
            } else if (!line.empty() && !std::isspace(line[0]) && line.ends_with("{") && !line.starts_with("enum"))
                isInFunction = true;
        }
    }
    // Patterns that no longer match would leave the map empty, and the loop below would pass
    // without checking anything.
    EXPECT_GT(places.size(), 1000);
    for (const auto& [name, files] : places)
        EXPECT_EQ(files.size(), 1) << name << " in " << testing::PrintToString(files);
}

}
