#pragma once
#include "engine/base/Format.h"

// How many of something there are, told in one way everywhere.
namespace Orbwell {

// Beside a picture: ×1,500.
inline std::string AmountText(std::int64_t amount) { return Format("×{0:#,0}", amount); }

// Behind its name, on the same line: 钻石 ×1,500.
inline std::string AmountText(std::string_view name, std::int64_t amount) {
    return Format("{0}\u00A0×{1:#,0}", name, amount);
}

}
