/*
 * Turns a photo the way its JPEG file says the camera was held. The file is walked section by
 * section to the camera's notes, and these entry by entry to the orientation, a number from 1 to
 * 8. That number decides where each pixel goes in a new picture. Without a usable number the photo
 * comes back as it was.
 */
#include "engine/draw/Upright.h"
#include <algorithm>

namespace Engine {

constexpr std::uint64_t EXIF = 0x457869660000;  // "Exif", and two zeros
constexpr std::uint64_t ORIENTATION = 0x0112;

namespace {

// Numbers in a file that anybody may have made. Beyond its end there are only zeros.
struct Numbers {
    std::span<const std::uint8_t> bytes;
    bool isLowestFirst = false;

    std::uint64_t At(std::uint64_t place, int size) const {
        if (place + size > bytes.size()) return 0;
        std::uint64_t number = 0;
        // The bytes 01 12 give 0x0112; with the lowest first they stand as 12 01 and are taken
        // from the back, for the same result.
        for (int i = 0; i < size; ++i) number = number << 8 | bytes[place + (isLowestFirst ? size - 1 - i : i)];
        return number;
    }
};

}

// What the camera has noted is a list of numbered entries, 12 bytes each.
static int FindOrientation(std::span<const std::uint8_t> notes) {
    const Numbers numbers{notes, Numbers{notes}.At(0, 1) == 'I'};
    const std::uint64_t list = numbers.At(4, 4);
    const std::uint64_t count = numbers.At(list, 2);
    for (std::uint64_t entry = list + 2; entry < list + 2 + 12 * count; entry += 12)
        if (numbers.At(entry, 2) == ORIENTATION) return int(numbers.At(entry + 8, 2));
    return 1;
}

// They stand in one of the sections before the picture itself.
static int OrientationOf(std::span<const std::uint8_t> jpeg) {
    constexpr std::uint64_t FILLING = 0xff, NOTES = 0xe1, PICTURE = 0xda;
    const Numbers numbers{jpeg};
    for (std::uint64_t place = 2; numbers.At(place, 1) == 0xff;) {
        const std::uint64_t kind = numbers.At(place + 1, 1);
        if (kind == PICTURE) break;
        // EXIF isn't zero, so finding it proves that place + 10 is still within the file, as
        // subspan needs.
        if (kind == NOTES && numbers.At(place + 4, 6) == EXIF) return FindOrientation(jpeg.subspan(place + 10));
        // A section's length counts its own two bytes but not the two of its marker: length 16
        // means 18 bytes on.
        place += kind == FILLING ? 1 : 2 + numbers.At(place + 2, 2);
    }
    return 1;
}

Picture Upright(Picture photo, std::span<const std::uint8_t> jpeg) {
    const int orientation = OrientationOf(jpeg);
    if (orientation <= 1 || orientation > 8) return photo;
    const auto isOneOf = [=](std::initializer_list<int> those) { return std::ranges::count(those, orientation) > 0; };
    const bool isOnItsSide = orientation >= 5;  // its rows are columns
    const bool beginsRight = isOneOf({2, 3, 6, 7});
    const bool beginsBelow = isOneOf({3, 4, 7, 8});

    Picture upright{photo.width, photo.height, std::vector<std::uint8_t>(photo.pixels.size())};
    if (isOnItsSide) std::swap(upright.width, upright.height);
    const std::uint8_t* pixel = photo.pixels.data();
    for (int row = photo.height - 1; row >= 0; --row)
        for (int column = 0; column < photo.width; ++column, pixel += 4) {
            int x = isOnItsSide ? row : column;
            int y = isOnItsSide ? column : row;
            if (beginsRight) x = upright.width - 1 - x;
            // Rows are stored from the bottom up, while y so far counts from the top. With
            // orientation 6, a 4 by 2 photo becomes 2 by 4, and its first pixel (row 1, column 0)
            // lands at x 0, y 3.
            if (!beginsBelow) y = upright.height - 1 - y;
            std::copy_n(pixel, 4, &upright.pixels[(std::size_t(y) * upright.width + x) * 4]);
        }
    return upright;
}

}
