#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>
#include "pack/Tidy.h"

namespace {

TEST(FormTest, AllCodeHasOneForm) {
    // With -Werror a difference is an error, and xargs fails if one of its batches does, so a
    // single file is enough.
    EXPECT_EQ(std::system("find src tests tools bench -name '*.cpp' -o -name '*.h' |"
                          " xargs -P4 -n50 clang-format-19 --dry-run -Werror"),
              0)
        << "clang-format-19 -i mends them";
}

TEST(FormTest, AllDataHasOneForm) {
    for (const auto& file : std::filesystem::recursive_directory_iterator("content")) {
        if (file.path().extension() != ".json") continue;
        std::ifstream stream(file.path());
        const std::string text{std::istreambuf_iterator<char>(stream), {}};
        // Compared within EXPECT_TRUE, so that a failure shows the command that mends the file and
        // not two whole texts.
        EXPECT_TRUE(Pack::Tidy(text) == text) << "build/pack --tidy " << file.path().string();
    }
}

TEST(FormTest, WhatFitsStandsOnALineAndCommentsStay) {
    const std::string text = R"(// A screen,
// with a title.
{
    "name": "Panel \"A\"", "size": [1, 2.50], "places": [[0, 0], [1, 1], [2, 2], [3, 3], [4, 4], [5, 5], [6, 6]],
    "curve": [[0, 0]], "Image": {"sprite": "panel_with_a_name_that_alone_takes_more_than_two_thirds_of_a_whole_line_of_any_file_that_lies_here"},
    "children": [
        // below all
        {"name": "Title"},

        {"name": "标题"}
        // nothing more
    ]
}
)";
    // Only "Image" moves, to a line of its own; 2.50 keeps its zero, and the blank line its place.
    const std::string tidy = R"(// A screen,
// with a title.
{
    "name": "Panel \"A\"", "size": [1, 2.50], "places": [[0, 0], [1, 1], [2, 2], [3, 3], [4, 4], [5, 5], [6, 6]],
    "curve": [[0, 0]],
    "Image": {"sprite": "panel_with_a_name_that_alone_takes_more_than_two_thirds_of_a_whole_line_of_any_file_that_lies_here"},
    "children": [
        // below all
        {"name": "Title"},

        {"name": "标题"}
        // nothing more
    ]
}
)";
    EXPECT_EQ(Pack::Tidy(text), tidy);
    // A second pass must change nothing, or a file just mended would fail AllDataHasOneForm again.
    EXPECT_EQ(Pack::Tidy(tidy), tidy);
    EXPECT_EQ(Pack::Tidy("{ }"), "{}\n");
    EXPECT_THROW(Pack::Tidy("{\"a\": 1"), std::runtime_error);
    EXPECT_THROW(Pack::Tidy("[1] 2"), std::runtime_error);
}

}
