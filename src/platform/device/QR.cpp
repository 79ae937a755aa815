/*
 * Reads a QR code out of a texture's pixels, and draws a text as a code into a new texture that
 * the caller owns.
 */
#include "platform/device/QR.h"
#include "engine/device/QrCode.h"
#include "engine/draw/Texture.h"

namespace Orbwell::QR {

constexpr int SIZE = 256;

std::optional<std::string> Read(const Texture& texture) { return ReadQrCode(texture.Read()); }

std::unique_ptr<Texture> Generate(const std::string& contents, ErrorCorrectionLevel correctionLevel) {
    // A number outside L to H is drawn with level 0, which is L.
    const bool isKnown = correctionLevel >= ErrorCorrectionLevel::L && correctionLevel <= ErrorCorrectionLevel::H;
    auto texture = std::make_unique<Texture>();
    texture->Set(DrawQrCode(contents, isKnown ? int(correctionLevel) : 0, SIZE));
    return texture;
}

}
