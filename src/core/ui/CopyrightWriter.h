#pragma once
#include "core/Game.h"

namespace Engine {
struct Picture;
}

namespace Orbwell {

// Says on a picture of the screen whose it is.
class CopyrightWriter {
public:
    // In the middle of the lower edge. What doesn't fit is left out.
    static void Write(Picture& target);
    static void Write(Picture& target, const Picture& label);
};

}
