#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Pack {

using Bytes = std::vector<std::uint8_t>;
using Path = std::filesystem::path;

std::string ReadText(const Path& path);
std::vector<Path> FilesBelow(const Path& folder);  // in order, without hidden ones

// Through a file beside it, so that nobody finds half of it.
void Write(const Path& path, std::string_view bytes);

inline std::string_view AsText(const Bytes& bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}
inline Bytes AsBytes(std::string_view text) { return {text.begin(), text.end()}; }

// 128 bits in 32 letters.
std::string Hash(std::string_view bytes);

// What takes long to make is kept between runs, and shared by all copies of the project on this machine. The key has to
// hold everything that the result depends on.
std::string Cached(std::string_view key, const std::function<std::string()>& make);
void DropOldCache();

// The same call for each number below the count, on all processors.
void ForEach(std::size_t count, const std::function<void(std::size_t)>& call);

}
