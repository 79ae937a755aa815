#pragma once
#include <cstdint>
#include <fmt/format.h>
#include <string>

// Each sound and each tune has a bundle of its own.
namespace Orbwell {

inline std::string SEBundleName(std::uint32_t id) { return fmt::format("se_{:06}", id); }
inline std::string BGMBundleName(int id) { return fmt::format("bgm_{:04}", id); }

}
