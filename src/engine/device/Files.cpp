/*
 * Turns every path into a place free of links, checks that it lies in one of the device's folders,
 * and only then touches the disk. Reading goes through Resolve to ReadWhole, writing through
 * PlaceToWrite to Replace. Reading follows a link to its target and judges that, while changing
 * judges the place of the name itself, so that a link can be replaced without harm to what it
 * leads to. Places are found and refusals logged on the calling thread; ReadLater and WriterTo
 * hand the finished place on to later work.
 */
#include "engine/device/Files.h"
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <unistd.h>
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/flow/ThreadPool.h"

namespace Engine::Files {

namespace fs = std::filesystem;

// ---- Where a path really leads

static fs::path WithoutLinks(const std::string& path) {
    std::error_code error;
    const fs::path whole = fs::absolute(path, error);  // fails without a name
    const fs::path real = error ? fs::path() : fs::weakly_canonical(whole, error);
    if (error) return {};
    // A path that ends in a slash has an empty last part, which would spoil the comparison in
    // IsBelow. "/data/saves/" becomes "/data/saves".
    return real.has_filename() ? real : real.parent_path();
}

static bool IsBelow(const fs::path& real, const std::string& folder) {
    const fs::path root = folder.empty() ? fs::path() : WithoutLinks(folder);
    // Compares whole parts, not letters: "/data/app2" isn't below "/data/app". A folder counts as
    // below itself, and an empty path, which stands for a failure, is below nothing.
    return !root.empty() && std::ranges::mismatch(root, real).in1 == root.end();
}

bool IsInside(const std::string& path, const std::string& folder) { return IsBelow(WithoutLinks(path), folder); }

// Where that name itself stands, be it that of a link.
static fs::path PlaceOf(const std::string& path) {
    const fs::path given(path), name = given.filename();
    // Such a last part can't just be put behind the resolved folder: with ".." it would look as if
    // it lay inside and yet lead out. So the path is resolved as a whole.
    if (!given.has_parent_path() || name.empty() || name == "." || name == "..") return WithoutLinks(path);
    const fs::path folder = WithoutLinks(given.parent_path());
    // An empty folder has to stay empty, else the bare name would be left as a relative path.
    return folder.empty() ? folder : folder / name;
}

// In one of the folders that we may write to, or such a folder itself.
static bool IsOurs(const fs::path& real) {
    const Device& device = Device::I();
    return IsBelow(real, device.dataPath) || IsBelow(real, device.cachePath) || IsBelow(real, device.temporaryPath);
}

enum class Use { Read, Change };

static std::optional<fs::path> Resolve(const std::string& path, Use use) {
    const fs::path real = use == Use::Read ? WithoutLinks(path) : PlaceOf(path);
    // The package may be read but not changed. A path that couldn't be resolved is empty, lies in
    // none of the folders and is refused here, too.
    if (IsOurs(real) || (use == Use::Read && IsBelow(real, Device::I().packagePath))) return real;
    LogError("outside the game's folders: " + path);
    return std::nullopt;
}

// Whatever lies in a file's place goes with it. So the path has to name a file: one that ends with its folder would
// take all that is in there along.
static std::optional<fs::path> PlaceOfFile(const std::string& path) {
    const fs::path name = fs::path(path).filename();
    if (!name.empty() && name != "." && name != "..") return Resolve(path, Use::Change);
    LogError("names no file: " + path);
    return std::nullopt;
}

// The same for a file that is going to be written: what lies in the place of its folders goes, too.
static std::optional<fs::path> PlaceToWrite(const std::string& path) {
    const auto real = PlaceOfFile(path);
    std::error_code ignored;
    fs::path folder = real ? real->parent_path() : fs::path();
    // Goes up until it meets a real folder. With a file at "data/a" and the path "data/a/b/c",
    // removing "data/a/b" fails without harm, then "data/a" is removed, and "data" ends the loop.
    // As the parent has to be ours, the device's own folders are never removed. A refused path
    // starts out empty and ends the loop at once.
    for (; !fs::is_directory(folder, ignored) && IsOurs(folder.parent_path()); folder = folder.parent_path())
        fs::remove(folder, ignored);
    return real;
}

static bool Report(const std::string& path, const std::error_code& error) {
    if (error) LogError("can't change " + path + ": " + error.message());
    return !error;
}

// ---- Reading

template<class Content>
static std::optional<Content> ReadWhole(const std::optional<fs::path>& real) {
    std::error_code error;
    if (!real || !fs::is_regular_file(*real, error)) return std::nullopt;
    const std::uintmax_t size = fs::file_size(*real, error);
    if (error) return std::nullopt;
    std::ifstream file(*real, std::ios::binary);
    Content content(size, 0);
    file.read(reinterpret_cast<char*>(content.data()), std::streamsize(size));
    // A file that has shrunk since its size was taken, or fails midway, gives nothing instead of a
    // part. An empty file gives empty content, which is not the same as nothing.
    if (std::size_t(file.gcount()) != size) return std::nullopt;
    return content;
}

std::optional<std::vector<std::uint8_t>> Read(const std::string& path) {
    return ReadWhole<std::vector<std::uint8_t>>(Resolve(path, Use::Read));
}

std::optional<std::string> ReadText(const std::string& path) {
    return ReadWhole<std::string>(Resolve(path, Use::Read));
}

std::future<std::optional<std::vector<std::uint8_t>>> ReadLater(const std::string& path) {
    // The path is resolved while the lambda is made, so the device and the log are used on the
    // calling thread, and the pool only reads.
    return ThreadPool::I().Run(
        [real = Resolve(path, Use::Read)] { return ReadWhole<std::vector<std::uint8_t>>(real); });
}

std::optional<std::string> RealPath(const std::string& path) {
    const auto real = Resolve(path, Use::Read);
    return real ? std::optional(real->string()) : std::nullopt;
}

bool Exists(const std::string& path) {
    const auto real = Resolve(path, Use::Read);
    std::error_code error;
    return real && fs::exists(*real, error);
}

bool IsMissing(const std::string& path) {
    const auto real = Resolve(path, Use::Read);
    std::error_code error;
    // An error such as a denied permission gives another type than not_found, so it doesn't count
    // as missing. Neither does a refused path.
    return real && fs::status(*real, error).type() == fs::file_type::not_found;
}

std::vector<std::string> List(const std::string& folder) {
    std::vector<std::string> names;
    const auto real = Resolve(folder, Use::Read);
    std::error_code error;
    if (real)
        for (const auto& entry : fs::directory_iterator(*real, error))
            if (entry.is_regular_file(error)) names.push_back(entry.path().filename());
    // The system lists a folder in no certain order.
    std::ranges::sort(names);
    return names;
}

// ---- Writing

static std::error_code LastError() { return {errno, std::generic_category()}; }

// All is there for good when it returns.
static std::error_code WriteThrough(const fs::path& path, std::span<const std::uint8_t> bytes) {
    // If a link stands at this name after all, O_NOFOLLOW makes the call fail instead of writing
    // to the link's target.
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW | O_CLOEXEC, 0600);
    if (file < 0) return LastError();
    std::error_code error;
    // One call may take only a part: of 10 bytes with 4 written, the other 6 go into the next
    // round. An interrupted call is simply repeated.
    while (!bytes.empty() && !error) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        if (written >= 0) bytes = bytes.subspan(std::size_t(written));
        else if (errno != EINTR) error = LastError();
    }
    // The content has to reach the disk before Replace renames the file, else a power cut could
    // leave the new name with missing content.
    if (!error && fdatasync(file) != 0) error = LastError();
    // Closes in any case, but the first error is the one that is told.
    if (close(file) != 0 && !error) error = LastError();
    return error;
}

static void ClearPlace(const fs::path& file) {
    std::error_code ignored;
    // A regular file stays, since the rename replaces it in one step. A folder would block the
    // rename. A link is looked at itself, not its target, and only the link is removed.
    if (!fs::is_regular_file(fs::symlink_status(file, ignored))) fs::remove_all(file, ignored);
}

static std::error_code Replace(const fs::path& real, std::span<const std::uint8_t> bytes) {
    fs::path half = real;
    half += ".half";
    std::error_code error;
    fs::create_directories(real.parent_path(), error);
    ClearPlace(half);
    // The old file is left alone until the new content is complete, so a full disk costs nothing
    // but the half file, which is removed below.
    if (!error) error = WriteThrough(half, bytes);
    if (!error) ClearPlace(real);
    if (!error) fs::rename(half, real, error);
    std::error_code ignored;
    if (error) fs::remove(half, ignored);
    return error;
}

std::function<std::error_code(std::span<const std::uint8_t>)> WriterTo(const std::string& path) {
    // Resolved now, not when the writer runs. A refused path has been logged by then, and each
    // later call just returns permission_denied.
    return [real = PlaceToWrite(path)](std::span<const std::uint8_t> bytes) {
        return real ? Replace(*real, bytes) : std::make_error_code(std::errc::permission_denied);
    };
}

std::error_code TryWrite(const std::string& path, std::span<const std::uint8_t> bytes) { return WriterTo(path)(bytes); }

bool Write(const std::string& path, std::span<const std::uint8_t> bytes) {
    const auto real = PlaceToWrite(path);
    return real && Report(path, Replace(*real, bytes));
}

bool Write(const std::string& path, std::string_view text) {
    return Write(path, std::span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()));
}

bool Delete(const std::string& path) {
    const auto real = PlaceOfFile(path);
    std::error_code error;
    // Where nothing was there, the count is 0, and the answer is false without a line in the log.
    // On an error the count is the largest number, so Report still gets to log it.
    return real && fs::remove_all(*real, error) > 0 && Report(path, error);
}

bool DeleteFolder(const std::string& path) {
    const auto real = Resolve(path, Use::Change);
    std::error_code error;
    if (real) fs::remove_all(*real, error);
    // Unlike in Delete, a folder that wasn't there counts as success.
    return real && Report(path, error);
}

// ---- Names

bool IsSafeName(std::string_view name) {
    // The length of 2 is given because the zero byte would otherwise end the text, and it would
    // not be searched for.
    if (name.empty() || name.starts_with('/') || name.find_first_of(std::string_view("\\\0", 2)) != name.npos)
        return false;
    const fs::path path(name);
    // Only whole parts count: "a/../b" is refused, "a..b" is not.
    return std::ranges::none_of(path, [](const fs::path& part) { return part == ".." || part == "."; });
}

}
