#pragma once
#include "core/Game.h"

namespace Engine {
class Texture;
}

// Codes that players show each other's cameras.
namespace Orbwell::QR {

ENUM(ErrorCorrectionLevel, int, L, M, Q, H)

// However it is turned. Nothing where there is none, or a code of another kind.
std::optional<std::string> Read(const Texture& texture);

// 256 x 256 pixels. Throws for a text that no code can hold.
std::unique_ptr<Texture> Generate(const std::string& contents, ErrorCorrectionLevel correctionLevel);

}
