/*
 * Draws a text as a QR code into a square picture, and reads one back from a picture. Both turn
 * the rows over, as a picture begins with its bottom row and the libraries begin at the top.
 */
#include "engine/device/QrCode.h"
#include <qrencode.h>
#include <zbar.h>

namespace Engine {

constexpr int MARGIN = 4;  // in the code's own squares

Picture DrawQrCode(const std::string& text, int level, int size) {
    const std::unique_ptr<QRcode, void (*)(QRcode*)> code(QRcode_encodeString8bit(text.c_str(), 0, QRecLevel(level)),
                                                          &QRcode_free);
    // Whole pixels only: a code 21 squares wide needs 29 with its margins, so a size of 300 gives
    // 10 each, and 28 gives 0 and throws.
    const int square = code ? size / (code->width + 2 * MARGIN) : 0;
    if (square == 0) throw std::invalid_argument("no QR code holds this text");

    Picture picture{size, size, std::vector<std::uint8_t>(std::size_t(size * size) * 4, 255)};
    // What the division leaves over widens the margin: here 210 and 45.
    const int side = code->width * square, edge = (size - side) / 2;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x)
            if (code->data[y / square * code->width + x / square] & 1)
                std::fill_n(&picture.pixels[std::size_t((size - 1 - edge - y) * size + edge + x) * 4], 3, 0);
    return picture;
}

std::optional<std::string> ReadQrCode(const Picture& picture) {
    std::vector<std::uint8_t> grey;
    for (int y = picture.height; y-- > 0;)
        for (int x = 0; x < picture.width; ++x) {
            const std::uint8_t* pixel = &picture.pixels[std::size_t(y * picture.width + x) * 4];
            // The weights add up to 8, so white stays 255.
            grey.push_back(std::uint8_t((pixel[0] * 2 + pixel[1] * 5 + pixel[2]) / 8));
        }
    if (grey.empty()) return std::nullopt;

    zbar::ImageScanner scanner;
    // Turns all kinds off first, then QR codes on.
    scanner.set_config(zbar::ZBAR_NONE, zbar::ZBAR_CFG_ENABLE, 0);
    scanner.set_config(zbar::ZBAR_QRCODE, zbar::ZBAR_CFG_ENABLE, 1);
    scanner.set_config(zbar::ZBAR_QRCODE, zbar::ZBAR_CFG_BINARY, 1);  // else it guesses at the encoding
    zbar::Image image(picture.width, picture.height, "Y800", grey.data(), grey.size());
    if (scanner.scan(image) <= 0) return std::nullopt;
    // Of several codes, only the first is returned.
    return image.symbol_begin()->get_data();
}

}
