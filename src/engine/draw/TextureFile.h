#pragma once
#include "engine/draw/Texture.h"
#include "engine/flow/Answer.h"

namespace Engine {

// A picture from the web or the phone's album, decoded in the background. Fails where the file holds none, and the log
// tells why.
Ask<std::shared_ptr<Texture>> ReadTexture(std::vector<std::uint8_t> file);

}
