/*
 * Checks how pictures are decoded from PNG and JPEG and written as PNG. Beside good files it
 * builds odd ones: cut off, turned by a note of the camera, or claiming far more pixels than they
 * hold. Helpers write these files byte by byte or change a few bytes of a sample, and
 * Picture::Decode must either give the right picture or throw std::runtime_error. Decoded pixels
 * have four bytes each, and the bottom row comes first.
 */
#include <algorithm>
#include <gtest/gtest.h>
#include <turbojpeg.h>
#include "engine/device/Crypto.h"
#include "engine/draw/Picture.h"

using Engine::FromBase64;
using Engine::Picture;

// Red above blue, 16 pixels high.
constexpr const char* PHOTO =
    "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDABALDA4MChAODQ4SERATGCgaGBYWGDEjJR0oOjM9PDkzODdASFxOQERXRTc4UG1RV19iZ2hnPk1xeX"
    "BkeFxlZ2P/2wBDARESEhgVGC8aGi9jQjhCY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2NjY2P/wAARCAAQ"
    "ABADAREAAhEBAxEB/8QAFQABAQAAAAAAAAAAAAAAAAAAAAX/xAAUEAEAAAAAAAAAAAAAAAAAAAAA/8QAFwEBAQEBAAAAAAAAAAAAAAAAAAcFBv"
    "/EABQRAQAAAAAAAAAAAAAAAAAAAAD/2gAMAwEAAhEDEQA/AIrLd4AjqgnID//Z";

// Its tables of codes say that they are longer than any can be.
constexpr const char* MEDDLED_WITH =
    "/9j/2wBDAAEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQH/xAKjAAAAAAAAAA"
    "AAAAAAAACS//8AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAD/////////////////////////////////////////////////////////////////////"
    "//////////////////////////8AAABAAAAAQAAAAEAAAABAAAAAQAAAAEAAAABAAAAAQAAAAEAAAABAAAAAQAAAAEAAAABAAAAAQAAAAEAAAA"
    "BAAAAAQP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/wAALCAAIAAgBAREA/9oACAEBAAA/AFVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVV"
    "/9k=";

// Grey, and in several passes.
constexpr const char* IN_PASSES =
    "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDABALDA4MChAODQ4SERATGCgaGBYWGDEjJR0oOjM9PDkzODdASFxOQERXRTc4UG1RV19iZ2hnPk1xeXBk"
    "eFxlZ2P/wgALCAAQABABAREA/8QAFQABAQAAAAAAAAAAAAAAAAAAAAP/2gAIAQEAAAABgP/EABQQAQAAAAAAAAAAAAAAAAAAACD/2gAIAQEAAQUC"
    "H//EABQQAQAAAAAAAAAAAAAAAAAAACD/2gAIAQEABj8CH//EABQQAQAAAAAAAAAAAAAAAAAAACD/2gAIAQEAAT8hH//aAAgBAQAAABAP/8QAFBAB"
    "AAAAAAAAAAAAAAAAAAAAIP/aAAgBAQABPxAf/9k=";

TEST(PictureTest, KeepsItsPixelsAsPng) {
    // The second pixel is nearly transparent, and its colour must still come back exactly, not
    // multiplied by its alpha.
    const Picture picture{1, 2, {255, 0, 0, 255, 10, 20, 30, 40}};
    const Picture copy = Picture::Decode(picture.ToPng());
    EXPECT_EQ(copy.width, 1);
    EXPECT_EQ(copy.height, 2);
    EXPECT_EQ(copy.pixels, picture.pixels);
}

TEST(PictureTest, RefusesDamagedFiles) {
    auto png = Picture{4, 4, std::vector<std::uint8_t>(64, 7)}.ToPng();
    // Half a PNG is refused, whereas a photo that lacks its last bytes is still shown, as a later
    // test expects.
    png.resize(png.size() / 2);
    EXPECT_THROW(Picture::Decode(png), std::runtime_error);
    EXPECT_THROW(Picture::Decode({}), std::runtime_error);
}

TEST(PictureTest, ReadsPhotosWhoeverMadeThem) {
    const Picture photo = Picture::Decode(*FromBase64(PHOTO));
    ASSERT_EQ(photo.pixels.size(), 16u * 16 * 4);
    // Row 0 is the bottom one and blue, row 15 the top one and red. The check is loose because
    // JPEG doesn't keep colours exactly.
    for (const auto& [row, red] : {std::pair(0, false), std::pair(15, true)}) {
        const std::uint8_t* const pixel = &photo.pixels[std::size_t(row) * 16 * 4];
        EXPECT_EQ(pixel[0] > 200, red);
        EXPECT_EQ(pixel[2] > 200, !red);
        EXPECT_EQ(pixel[3], 255);
    }
    auto cutOff = *FromBase64(PHOTO);
    cutOff.resize(cutOff.size() - 9);
    EXPECT_EQ(Picture::Decode(cutOff).width, 16);
    EXPECT_THROW(Picture::Decode(*FromBase64(MEDDLED_WITH)), std::runtime_error);
}

// ---- However the camera was held

// 32 x 16 pixels: red and green above black and white. The note in front of them says where their first row belongs.
static std::vector<std::uint8_t> PhotoWith(std::uint8_t orientation) {
    std::vector<std::uint8_t> pixels;
    for (int i = 0; i < 32 * 16; ++i) {
        // Gives red at the top left, green at the top right, black at the bottom left and white at
        // the bottom right. At the top right, for instance, isRight differs from isBelow, so red
        // is off and green is on.
        const bool isRight = i % 32 >= 16, isBelow = i >= 32 * 8;
        for (const bool isLit : {isRight == isBelow, isRight, isRight && isBelow}) pixels.push_back(isLit ? 255 : 0);
    }
    unsigned char* made = nullptr;
    unsigned long size = 0;
    const tjhandle writer = tjInitCompress();
    // Full colour resolution and high quality keep the four fields clearly apart. With "made"
    // null, the library allocates the buffer, which is copied before tjFree gives it back.
    tjCompress2(writer, pixels.data(), 32, 0, 16, TJPF_RGB, &made, &size, TJSAMP_444, 95, 0);
    std::vector<std::uint8_t> file(made, made + size);
    tjFree(made);
    tjDestroy(writer);
    // An Exif segment whose length, 34, counts everything behind the two marker bytes. "MM" means
    // that the high byte comes first, and the single entry, 0x0112, is the orientation.
    const std::uint8_t note[] = {0xff, 0xe1, 0,    34,   'E', 'x', 'i', 'f', 0, 0, 'M', 'M',         0, 42, 0, 0, 0, 8,
                                 0,    1,    0x01, 0x12, 0,   3,   0,   0,   0, 1, 0,   orientation, 0, 0,  0, 0, 0, 0};
    // Goes behind the first two bytes, the marker that has to open a JPEG file.
    file.insert(file.begin() + 2, std::begin(note), std::end(note));
    return file;
}

// Of the corners, from the top left to the bottom right.
static std::string ColorsOf(const Picture& photo) {
    std::string colors;
    // The bottom row comes first, so height - 2 is near the top. One pixel inside the edge is
    // enough to stay within a field.
    for (const int y : {photo.height - 2, 1})
        for (const int x : {1, photo.width - 2}) {
            const std::uint8_t* const pixel = &photo.pixels[(std::size_t(y) * photo.width + x) * 4];
            // The order of the questions matters: white is lit in red and green too, so blue is
            // asked first. "B" means black here.
            colors += pixel[2] > 128 ? 'W' : pixel[0] > 128 ? 'R' : pixel[1] > 128 ? 'G' : 'B';
        }
    return colors;
}

TEST(PictureTest, ShowsPhotosAsTheyWereTaken) {
    // Indexed by orientation. 0 and 9 don't exist and count like 1. With 6 the photo is turned
    // clockwise, so black from the bottom left comes to the top left: "BRWG".
    const char* const SEEN[] = {"RGBW", "RGBW", "GRWB", "WBGR", "BWRG", "RBGW", "BRWG", "WGBR", "GWRB", "RGBW"};
    for (std::uint8_t orientation = 0; orientation < std::size(SEEN); ++orientation) {
        const Picture photo = Picture::Decode(PhotoWith(orientation));
        EXPECT_EQ(ColorsOf(photo), SEEN[orientation]) << int(orientation);
        // Orientations 5 to 8 swap the sides, so 32 x 16 becomes 16 x 32.
        EXPECT_EQ(photo.width, orientation >= 5 && orientation <= 8 ? 16 : 32);
    }
    auto file = PhotoWith(6);
    // Byte 16 is the highest byte of the offset to the entries: two bytes of the opening marker
    // and 14 of the note come before it. The orientation can't be found then, and the photo is
    // shown as stored.
    file[16] = 0xff;  // its notes begin far behind its end
    EXPECT_EQ(ColorsOf(Picture::Decode(file)), "RGBW");
}

// ---- Small files that claim to hold much

// Black, one bit a pixel. It unpacks to so many bytes, whatever its size needs.
static std::vector<std::uint8_t> BlackPng(int width, int height, int unpackedBytes) {
    std::vector<std::uint8_t> packed{0x78, 0x01};
    int bitCount = 0;
    const auto add = [&](std::string_view bits) {
        for (const char bit : bits) {
            // Bits fill each byte from the lowest up, as deflate wants it; a new byte is started
            // after each eight.
            if (bitCount++ % 8 == 0) packed.push_back(0);
            packed.back() = std::uint8_t(packed.back() | (bit - '0') << (bitCount - 1) % 8);
        }
    };
    // The first three bits announce the last block, with the fixed codes.
    add("110"
        "00110000");  // a zero,
    // Each round repeats the byte before it 258 times at the cost of 13 bits. The number of rounds
    // is rounded up: 16 bytes take one round and give 259.
    for (int i = 0; i < unpackedBytes / 258 + 1; ++i)
        add("11000101"
            "00000");  // and 258 more
    // The code for the end of the block. The four zero bytes added next stand where the checksum
    // belongs; like the zero after each chunk, it doesn't match, and Decode is expected to take
    // the file all the same.
    add("0000000");
    packed.resize(packed.size() + 4);

    std::vector<std::uint8_t> png{0x89, 'P', 'N', 'G', '\r', '\n', 0x1a, '\n'};
    const auto addNumber = [&](int number) {
        for (int shift = 24; shift >= 0; shift -= 8) png.push_back(std::uint8_t(number >> shift));
    };
    const auto addChunk = [&](std::string_view name, const std::vector<std::uint8_t>& content) {
        // The length counts the content alone, without the name and the checksum.
        addNumber(int(content.size()));
        png.insert(png.end(), name.begin(), name.end());
        png.insert(png.end(), content.begin(), content.end());
        addNumber(0);
    };
    const auto byte = [](int number, int place) { return std::uint8_t(number >> 8 * place); };
    // Width and height take four bytes each, of which the lower two are filled, so both must stay
    // below 65536. The 1 behind them is the number of bits per pixel.
    addChunk("IHDR", {0, 0, byte(width, 1), byte(width, 0), 0, 0, byte(height, 1), byte(height, 0), 1, 0, 0, 0, 0});
    addChunk("IDAT", packed);
    addChunk("IEND", {});
    return png;
}

static std::vector<std::uint8_t> Resized(std::string_view jpeg, std::uint8_t kind, int width, int height) {
    auto file = *FromBase64(jpeg);
    const std::uint8_t header[] = {0xff, kind};
    // The marker has to occur in the file, as the bytes behind it are overwritten. Two bytes of
    // marker, two of length and one of precision precede the height, and the width follows it.
    const auto start = std::ranges::search(file, header).begin();
    for (int i = 0; i < 2; ++i)
        start[5 + i] = std::uint8_t(height >> (8 - 8 * i)), start[7 + i] = std::uint8_t(width >> (8 - 8 * i));
    return file;
}

TEST(PictureTest, TakesNoMoreMemoryThanCanBeShown) {
    // A row is one filter byte and the packed pixels: 2 bytes for 8 pixels, 513 for 4096 and 1025
    // for 8192.
    EXPECT_EQ(Picture::Decode(BlackPng(8, 8, 16)).height, 8);
    EXPECT_EQ(Picture::Decode(BlackPng(4096, 4096, 513 * 4096)).height, 4096);
    // One pixel needs 2 bytes, but the file unpacks to 100 MiB.
    EXPECT_THROW(Picture::Decode(BlackPng(1, 1, 100 << 20)), std::runtime_error);
    // Consistent in itself, yet too large: 8192 x 8192 pixels of four bytes would take 256 MiB.
    EXPECT_THROW(Picture::Decode(BlackPng(8192, 8192, 1025 * 8192)), std::runtime_error);

    // A photo in a single pass is made smaller while it is read, here by half. One in several
    // passes is read whole at 4000 x 3000 and refused at 8192 x 8192.
    const Picture photo = Picture::Decode(Resized(PHOTO, 0xc0, 8192, 4096));
    EXPECT_EQ(std::pair(photo.width, photo.height), std::pair(4096, 2048));
    EXPECT_EQ(Picture::Decode(Resized(IN_PASSES, 0xc2, 4000, 3000)).width, 4000);
    EXPECT_THROW(Picture::Decode(Resized(IN_PASSES, 0xc2, 8192, 8192)), std::runtime_error);
}
