/*
 * Reads, writes and hashes files, keeps results between runs and spreads work over the processors.
 * Cached stores what was made under the hash of its key and goes through Write, so a file in the
 * cache is complete once it has its name. Each use renews the file's time, by which DropOldCache
 * decides what goes. ForEach runs calls on several threads and passes an error on to its caller.
 */
#include "Files.h"
#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <exception>
#include <fstream>
#include <mutex>
#include <openssl/evp.h>
#include <sstream>
#include <stdexcept>
#include <thread>
#include <unistd.h>

namespace Pack {

constexpr auto KEPT = std::chrono::hours(24 * 30);

std::string ReadText(const Path& path) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    // Asks the file and not the text stream, which also fails when there was nothing to copy. So
    // an empty file gives an empty text, and one that can't be opened throws.
    if (!file) throw std::runtime_error(path.string() + ": can't be read");
    return std::move(text).str();
}

std::vector<Path> FilesBelow(const Path& folder) {
    std::vector<Path> files;
    if (std::filesystem::exists(folder))
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
            if (entry.is_regular_file() && !entry.path().filename().string().starts_with('.'))
                files.push_back(entry.path());
    // Directories are listed in no particular order, and the result shouldn't depend on it.
    std::ranges::sort(files);
    return files;
}

void Write(const Path& path, std::string_view bytes) {
    std::filesystem::create_directories(path.parent_path());
    // In the same folder, so that the rename stays within one file system and replaces the file in
    // one step. The thread's id keeps two writers of the same path apart.
    const Path half = path.string() + "." + std::to_string(gettid()) + ".half";
    std::ofstream file(half, std::ios::binary);
    file.write(bytes.data(), std::streamsize(bytes.size()));
    // Closed before the check, as the last bytes may fail to be written just then.
    file.close();
    if (!file) throw std::runtime_error(path.string() + ": can't be written");
    std::filesystem::rename(half, path);
}

std::string Hash(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    EVP_Digest(bytes.data(), bytes.size(), digest, nullptr, EVP_md5(), nullptr);
    std::string text;
    for (int i = 0; i < 16; ++i)
        for (const int half : {digest[i] >> 4, digest[i] & 15}) text += "0123456789abcdef"[half];
    return text;
}

// ---- The cache

static Path CacheFolder() {
    if (const char* cache = std::getenv("XDG_CACHE_HOME")) return Path(cache) / "pomms";
    const char* home = std::getenv("HOME");
    return Path(home ? home : "/tmp") / ".cache/pomms";
}

// The key has to name everything that the result depends on, because make isn't called again while
// the file exists.
std::string Cached(std::string_view key, const std::function<std::string()>& make) {
    const Path path = CacheFolder() / Hash(key);
    if (std::error_code none; std::filesystem::exists(path, none)) {
        // Now counts as last used, so that it isn't dropped as old.
        std::filesystem::last_write_time(path, std::filesystem::file_time_type::clock::now(), none);
        return ReadText(path);
    }
    // If this throws, nothing is kept, and the next call tries again.
    std::string made = make();
    Write(path, made);
    return made;
}

void DropOldCache() {
    std::error_code none;
    const auto now = std::filesystem::file_time_type::clock::now();
    // With an error code, a folder that doesn't exist yet is simply empty.
    for (const auto& file : std::filesystem::directory_iterator(CacheFolder(), none))
        if (now - file.last_write_time(none) > KEPT) std::filesystem::remove(file, none);
}

// ---- All processors

void ForEach(std::size_t count, const std::function<void(std::size_t)>& call) {
    std::atomic<std::size_t> next = 0;
    std::exception_ptr error;
    std::mutex mutex;
    const auto work = [&] {
        // Taking a number and counting up is one atomic step, so no two threads get the same
        // index. The try is inside the loop, so the other calls are still made after one has
        // thrown.
        for (std::size_t i = next++; i < count; i = next++) try {
                call(i);
            } catch (...) {
                const std::lock_guard lock(mutex);
                // The first error is kept, and later ones are dropped.
                if (!error) error = std::current_exception();
            }
    };
    std::vector<std::thread> threads;
    // Begins at 1, as the calling thread works too: 3 calls on 8 processors start 2 threads. If
    // the number of processors is unknown it is 0, and the caller does everything.
    for (unsigned i = 1; i < std::thread::hardware_concurrency() && i < count; ++i) threads.emplace_back(work);
    work();
    // The threads use the locals above, so they have to end before the function does, also before
    // the error is read without the lock.
    for (std::thread& thread : threads) thread.join();
    if (error) std::rethrow_exception(error);
}

}
