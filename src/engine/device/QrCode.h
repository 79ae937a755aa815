#pragma once
#include <optional>
#include <string>
#include "engine/draw/Picture.h"

namespace Engine {

// Black on white, with a margin. The level of error correction goes from 0 to 3. Throws where the text doesn't fit.
Picture DrawQrCode(const std::string& text, int level, int size);

std::optional<std::string> ReadQrCode(const Picture& picture);

}
