/*
 * Checks that a picture's smaller levels are averaged by visibility, survive packing, and are
 * refused when the bytes don't fit the size.
 */
#include <gtest/gtest.h>
#include "engine/draw/Levels.h"

using namespace Engine;
using Bytes = std::vector<std::uint8_t>;

// Red beside green that can't be seen.
static const Picture HALF{2, 1, {255, 0, 0, 255, 0, 255, 0, 0}};

TEST(LevelsTest, WhatIsTransparentLendsNoColourToSmallerLevels) {
    const Levels levels = Levels::Unpack(Levels(HALF).Pack());
    EXPECT_EQ(levels.count, 2);
    // Two pixels of full size, the unseen green set to zero, then their mean: 255 and 0 give 128
    // for red and alpha.
    EXPECT_EQ(levels.pixels, (Bytes{255, 0, 0, 255, 0, 0, 0, 0, 128, 0, 0, 128}));
}

TEST(LevelsTest, RefusesPixelsThatDontMatchTheSize) {
    Bytes bytes = Levels(HALF).Pack();
    bytes.erase(bytes.begin());
    EXPECT_THROW(Levels::Unpack(bytes), std::invalid_argument);
    EXPECT_THROW(Levels::Unpack({1, 2, 3}), std::invalid_argument);
}
