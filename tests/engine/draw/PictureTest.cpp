#include <gtest/gtest.h>
#include "engine/draw/Picture.h"

using Engine::Picture;

TEST(PictureTest, KeepsItsPixelsAsPng) {
    const Picture picture{1, 2, {255, 0, 0, 255, 10, 20, 30, 40}};
    const Picture copy = Picture::Decode(picture.ToPng());
    EXPECT_EQ(copy.width, 1);
    EXPECT_EQ(copy.height, 2);
    EXPECT_EQ(copy.pixels, picture.pixels);
}

TEST(PictureTest, RefusesDamagedFiles) {
    auto png = Picture{4, 4, std::vector<std::uint8_t>(64, 7)}.ToPng();
    png.resize(png.size() / 2);
    EXPECT_THROW(Picture::Decode(png), std::runtime_error);
    EXPECT_THROW(Picture::Decode({}), std::runtime_error);
}
