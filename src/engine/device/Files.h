#pragma once
#include <cstdint>
#include <functional>
#include <future>
#include <optional>
#include <span>
#include <string>
#include <system_error>
#include <vector>

// Files of the game, for the main thread. A path that leaves the device's folders, be it over a link, is refused and
// logged.
namespace Engine::Files {

std::optional<std::vector<std::uint8_t>> Read(const std::string& path);
std::optional<std::string> ReadText(const std::string& path);
std::future<std::optional<std::vector<std::uint8_t>>> ReadLater(const std::string& path);  // on another thread

// The path without links, for a library that opens files itself; nothing when it leaves the folders.
std::optional<std::string> RealPath(const std::string& path);
bool IsInside(const std::string& path, const std::string& folder);

// Through a file beside it and a rename: nobody ever finds half of it. Whatever lies in its place, or in its folder's,
// goes, but not what a link leads to. False, and a line in the log, when the disk is full or the like.
bool Write(const std::string& path, std::span<const std::uint8_t> bytes);
bool Write(const std::string& path, std::string_view text);

// The same, for callers who tell the player what went wrong.
std::error_code TryWrite(const std::string& path, std::span<const std::uint8_t> bytes);

// The same for another thread: only the path is seen to here.
std::function<std::error_code(std::span<const std::uint8_t>)> WriterTo(const std::string& path);

bool Exists(const std::string& path);
bool IsMissing(const std::string& path);                   // for sure: what can't be read now may be there
bool Delete(const std::string& path);                      // or whatever lies in the place of that file
bool DeleteFolder(const std::string& path);                // with all that is in it
std::vector<std::string> List(const std::string& folder);  // names of the files in it

// A name from outside that is to become a part of a path: neither absolute nor with "." or "..".
bool IsSafeName(std::string_view name);

}
