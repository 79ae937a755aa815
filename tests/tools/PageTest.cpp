/*
 * Copies the code printed in docs/tasks.md into files beside the test program and lets clang check
 * their syntax against src, so that the page cannot fall behind the code.
 */
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

// Code on that page begins with the name of its file.
TEST(PageTest, TheFirstTaskCompilesAsItIsPrinted) {
    const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "code-of-page";
    std::ifstream page("docs/tasks.md");
    std::ofstream file;
    std::string sources;
    for (std::string line; std::getline(page, line);) {
        // The line "// src/a/B.cpp" opens src/a/B.cpp in that folder; the following lines go there
        // until a bare closing fence. Headers are written too, but only .cpp files are handed to
        // the compiler.
        if (line.starts_with("// src/")) {
            const auto path = folder / line.substr(3);
            std::filesystem::create_directories(path.parent_path());
            file = std::ofstream(path);
            if (path.extension() == ".cpp") sources += " '" + path.string() + "'";
        } else if (line == "```") {
            file.close();
        } else if (file.is_open()) {
            file << line << "\n";
        }
    }
    ASSERT_FALSE(sources.empty());
    EXPECT_EQ(std::system(("clang++-19 -std=c++20 -Wall -fsyntax-only -Isrc -include pch.h -I'" + folder.string() +
                           "/src'" + sources)
                              .c_str()),
              0);
}

}
