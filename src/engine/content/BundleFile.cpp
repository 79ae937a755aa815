/*
 * Turns bundles into bytes and back. Opening one checks the head, unpacks the directory with
 * Reader and indexes its entries by name; later Read fetches and unpacks one entry at a time
 * through ReadRaw, from memory, from the path or from a stream that KeepOthersAt has left open.
 * WriteBundle joins contents that Squeeze has packed, and its Writer must put the fields in the
 * order in which Reader takes them. One mutex guards the set of readers and their replaced
 * streams.
 */
#include "engine/content/BundleFile.h"
#include <algorithm>
#include <bit>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <functional>
#include <memory>
#include <mutex>
#include <set>
#include <stdexcept>
#include <string_view>
#include <utility>
#include <zstd.h>

namespace Engine {

namespace {

// Numbers are copied to and from the file as they lie in memory, so their byte order is the
// machine's.
static_assert(std::endian::native == std::endian::little);

// Copied as a whole: 4 + 4 + 8 + 8 are 24 bytes without gaps. ReadDirectory compares with these
// defaults, so another layout needs another version.
struct Head {
    char magic[4] = {'P', 'O', 'M', 'B'};
    std::uint32_t version = 2;
    std::uint64_t size = 0;  // of the whole file, to notice one that was cut off
    std::uint64_t directorySize = 0;
};

// A small file could ask for all memory. Nothing that we have is a fifth as large.
constexpr std::uint64_t MAX_DIRECTORY = 16 << 20;
constexpr std::uint64_t MAX_CONTENT = 64 << 20;

// Replaced files that are kept, as long as there is that much room on the disk.
constexpr std::ptrdiff_t MOST_REPLACED = 100;
constexpr std::uintmax_t ROOM_FOR_BOTH = 256 << 20;

constexpr int EFFORT = 6;  // more makes packing slow and the files hardly smaller

// All that read from the disk, on whatever thread.
std::mutex readersMutex;
std::set<const BundleFile*> readers;

// When zstd finds no size or no frame, it answers with the highest numbers there are, so one
// comparison catches that too, before any memory is taken. Its error codes from unpacking can't
// equal size either.
Bytes Unsqueeze(const Bytes& packed, std::uint64_t maxSize) {
    const auto size = ZSTD_getFrameContentSize(packed.data(), packed.size());
    if (size > maxSize) throw std::runtime_error("a part of it has no sensible size");
    Bytes bytes(size);
    const auto written = ZSTD_decompress(bytes.data(), bytes.size(), packed.data(), packed.size());
    if (written != size) throw std::runtime_error("a part of it is damaged");
    return bytes;
}

class Reader {
public:
    Reader(const Bytes& bytes, std::size_t maxItems)
        : left(reinterpret_cast<const char*>(bytes.data()), bytes.size()), itemsLeft(maxItems) {}

    template<class Number>
    void Read(Number& number) {
        std::memcpy(&number, Take(sizeof(number)).data(), sizeof(number));
    }

    void Read(std::string& text) {
        std::uint32_t size = 0;
        Read(size);
        text = Take(size);
    }

    // The count is checked before the list grows, or four damaged bytes could ask for four billion
    // items. Lists within items draw on the same sum: if 200 are left, a list of 150 entries
    // leaves 50 for all their needs.
    template<class T>
    void Read(std::vector<T>& list) {
        std::uint32_t count = 0;
        Read(count);
        if (count > itemsLeft) throw std::runtime_error("its directory is damaged");
        itemsLeft -= count;
        list.resize(count);
        for (T& item : list) Read(item);
    }

    void Read(BundleEntry& entry) {
        Read(entry.type), Read(entry.name), Read(entry.fields), Read(entry.needs);
        Read(entry.offset), Read(entry.packedSize), Read(entry.checksum);
    }

private:
    std::string_view Take(std::size_t size) {
        if (size > left.size()) throw std::runtime_error("its directory is damaged");
        const std::string_view taken = left.substr(0, size);
        left.remove_prefix(size);
        return taken;
    }

    std::string_view left;
    std::size_t itemsLeft;  // of all lists together
};

class Writer {
public:
    template<class Number>
    void Write(const Number& number) {
        Append(&number, sizeof(number));
    }

    void Write(const std::string& text) {
        Write(std::uint32_t(text.size()));
        Append(text.data(), text.size());
    }

    template<class T>
    void Write(const std::vector<T>& list) {
        Write(std::uint32_t(list.size()));
        for (const T& item : list) Write(item);
    }

    void Write(const BundleEntry& entry) {
        Write(entry.type), Write(entry.name), Write(entry.fields), Write(entry.needs);
        Write(entry.offset), Write(entry.packedSize), Write(entry.checksum);
    }

    Bytes bytes;

private:
    void Append(const void* data, std::size_t size) {
        const auto* first = static_cast<const std::uint8_t*>(data);
        bytes.insert(bytes.end(), first, first + size);
    }
};

}

// ---- Reading

BundleFile::BundleFile(const std::string& path, std::size_t offset) : path(path), start(offset) {
    std::ifstream stream(path, std::ios::binary | std::ios::ate);
    if (!stream) throw std::runtime_error("it can't be opened");
    const auto size = std::uint64_t(stream.tellg());
    // Beyond the end the subtraction would wrap, so 0 is passed and refused as no bundle. As the
    // head's size must equal what is left, a bundle within a larger file has to be its last part.
    ReadDirectory(size > start ? size - start : 0);
    // Not earlier: ReadDirectory reads through ReadRaw, which locks the same mutex, and
    // KeepOthersAt needs the fingerprint.
    const std::lock_guard lock(readersMutex);
    readers.insert(this);
}

BundleFile::BundleFile(Bytes bytes) : memory(std::move(bytes)) { ReadDirectory(memory.size()); }

BundleFile::~BundleFile() {
    const std::lock_guard lock(readersMutex);
    readers.erase(this);
}

void BundleFile::ReadDirectory(std::uint64_t available) {
    Head head;
    const Head expected;
    if (available < sizeof(head)) throw std::runtime_error("it is no bundle");
    std::memcpy(&head, ReadRaw(0, sizeof(head)).data(), sizeof(head));
    if (std::memcmp(head.magic, expected.magic, sizeof(head.magic)) != 0) throw std::runtime_error("it is no bundle");
    if (head.version != expected.version) throw std::runtime_error("it was made for another version of the game");
    if (head.size != available) throw std::runtime_error("it is incomplete");
    if (head.directorySize > available - sizeof(head)) throw std::runtime_error("its directory is damaged");

    const Bytes packed = ReadRaw(sizeof(head), head.directorySize);
    // The directory is enough, as it holds a checksum of each content. std::hash promises equal
    // results only within one run, so this is not for storing.
    fingerprint = std::hash<std::string_view>()({reinterpret_cast<const char*>(packed.data()), packed.size()});
    const Bytes bytes = Unsqueeze(packed, MAX_DIRECTORY);
    Reader reader(bytes, packed.size());  // however well it is packed, an item takes a byte
    reader.Read(directory.name), reader.Read(directory.dependencies), reader.Read(directory.entries);

    contentsStart = sizeof(head) + head.directorySize;
    const std::uint64_t contentsSize = available - contentsStart;
    for (const BundleEntry& entry : directory.entries) {
        // Compared in this order, nothing can wrap. With 100 bytes of contents, an offset of 90
        // leaves 10, and a packedSize of 20 is refused.
        const bool isInside = entry.offset <= contentsSize && entry.packedSize <= contentsSize - entry.offset;
        if (!isInside) throw std::runtime_error("its directory is damaged");
        // The keys are views into the entries' names, so the directory must not change afterwards.
        byName.emplace(entry.name, std::uint32_t(&entry - directory.entries.data()));
    }
}

// An entry with a packedSize of 0 must not come here: no bytes are no zstd frame, so it would
// throw and mark the whole bundle as damaged.
Bytes BundleFile::Read(const BundleEntry& entry) const {
    try {
        return Unsqueeze(ReadRaw(contentsStart + entry.offset, entry.packedSize), MAX_CONTENT);
    } catch (const std::exception&) {
        isDamaged = true;
        throw;
    }
}

Bytes BundleFile::ReadRaw(std::uint64_t place, std::uint64_t size) const {
    if (!memory.empty()) return {memory.begin() + std::ptrdiff_t(place), memory.begin() + std::ptrdiff_t(place + size)};
    Bytes bytes(size);
    std::unique_lock lock(readersMutex);
    std::ifstream present;
    if (!replaced) {
        present.open(path, std::ios::binary);
        // The open stream keeps its file even if that is deleted now, so other threads needn't
        // wait for the reading.
        lock.unlock();
    }
    // Still locked means replaced: all threads share its one position, so seeking and reading must
    // not be parted.
    std::ifstream& stream = lock ? *replaced : present;
    // An earlier failure would otherwise make each later read from the replaced stream fail.
    stream.clear();
    stream.seekg(std::streamoff(start + place));
    stream.read(reinterpret_cast<char*>(bytes.data()), std::streamsize(size));
    if (!stream) throw std::runtime_error("it can't be read");
    return bytes;
}

// The system keeps an open file that is deleted. An equal one does as well, and better where this one is damaged.
void BundleFile::KeepOthersAt(const std::string& place) const {
    std::error_code error;
    // If the space can't be told, available is the highest number, and the files are kept.
    if (std::filesystem::space(place, error).available < ROOM_FOR_BOTH) return;
    const std::lock_guard lock(readersMutex);
    auto left =
        MOST_REPLACED - std::ranges::count_if(readers, [](const auto* reader) { return bool(reader->replaced); });
    for (const BundleFile* reader : readers)
        if (reader->path == place && !reader->replaced && reader->fingerprint != fingerprint && left-- > 0)
            reader->replaced = std::make_unique<std::ifstream>(place, std::ios::binary);
}

// ---- Writing

Bytes Squeeze(const Bytes& bytes) {
    const std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> context(ZSTD_createCCtx(), &ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_compressionLevel, EFFORT);
    // Puts four bytes at the end of the frame, which WriteBundle takes as the entry's checksum.
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_checksumFlag, 1);
    Bytes packed(ZSTD_compressBound(bytes.size()));
    const auto size = ZSTD_compress2(context.get(), packed.data(), packed.size(), bytes.data(), bytes.size());
    if (ZSTD_isError(size)) throw std::runtime_error(ZSTD_getErrorName(size));
    packed.resize(size);
    return packed;
}

Bytes WriteBundle(BundleDirectory directory, const std::vector<Bytes>& contents) {
    std::uint64_t offset = 0;
    for (std::size_t i = 0; i < contents.size(); ++i) {
        BundleEntry& entry = directory.entries.at(i);
        // Packed sizes of 10, 0 and 5 give offsets 0, 10 and 10, and offset ends as 15, the size
        // of all contents.
        entry.offset = std::exchange(offset, offset + contents[i].size());
        entry.packedSize = contents[i].size();
        if (!contents[i].empty()) std::memcpy(&entry.checksum, contents[i].data() + contents[i].size() - 4, 4);
    }
    Writer lists;
    lists.Write(directory.name), lists.Write(directory.dependencies), lists.Write(directory.entries);
    const Bytes packed = Squeeze(lists.bytes);

    Head head;
    head.directorySize = packed.size();
    head.size = sizeof(head) + packed.size() + offset;
    Writer file;
    file.Write(head);
    Bytes bytes = std::move(file.bytes);
    bytes.insert(bytes.end(), packed.begin(), packed.end());
    for (const Bytes& content : contents) bytes.insert(bytes.end(), content.begin(), content.end());
    return bytes;
}

}
