#include <gtest/gtest.h>
#include "engine/base/Utf8.h"

using namespace Engine;

TEST(Utf8Test, ReadsAndWritesEveryLength) {
    const std::string text = "aé中😀";
    EXPECT_EQ(Utf8::Decode(text), U"aé中😀");
    EXPECT_EQ(Utf8::Encode(U"aé中😀"), text);
}

TEST(Utf8Test, CountsAndCutsInUtf16) {
    EXPECT_EQ(Utf8::Length("aé中😀"), 5);
    const std::string_view cuts[] = {"", "a", "aé", "aé中", "aé中", "aé中😀", "aé中😀"};
    for (int i = 0; i < 7; ++i) EXPECT_EQ(Utf8::Cut("aé中😀", i), cuts[i]);
    EXPECT_EQ(Utf8::Shorten("aé中😀", 5, 4, "…"), "aé中😀");
    EXPECT_EQ(Utf8::Shorten("aé中😀b", 5, 4, "…"), "aé中…");
}

TEST(Utf8Test, MarksBrokenBytes) {
    // A lone end, a cut character, one written too long, half a pair, and one beyond the last.
    for (const std::string_view broken : {"\x80", "\xe4\xb8", "\xc0\xaf", "\xed\xa0\x80", "\xf4\x90\x80\x80"}) {
        const std::u32string expected = std::u32string(broken.size(), Utf8::BROKEN) + U"a";
        EXPECT_EQ(Utf8::Decode(std::string(broken) + "a"), expected);
    }
}
