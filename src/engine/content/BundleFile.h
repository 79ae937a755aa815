#pragma once
#include <atomic>
#include <cstdint>
#include <iosfwd>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

using Bytes = std::vector<std::uint8_t>;

struct BundleEntry {
    std::string type;  // its class; "GameObject" for a template, "Scene" for a scene
    std::string name;
    std::string fields;              // in JSON
    std::vector<std::string> needs;  // the texts in them that may name an asset, of this bundle or another one

    // What it holds beside its fields, such as pixels or samples: the place, counted from the end of the directory.
    std::uint64_t offset = 0;
    std::uint64_t packedSize = 0;  // 0: nothing
    std::uint32_t checksum = 0;    // so that bundles with equal directories are equal
};

struct BundleDirectory {
    std::string name;                       // as the manifest has it
    std::vector<std::string> dependencies;  // bundles by name
    std::vector<BundleEntry> entries;
};

// A bundle as it lies on the disk: a head, the packed directory, and what the entries hold, each packed by itself.
// Nothing in a file is trusted: whatever is wrong with it is thrown. It is open only while something is read, for there
// may be a thousand of them, and few systems let a program have as many files.
class BundleFile {
public:
    BundleFile(const std::string& path, std::size_t offset);
    explicit BundleFile(Bytes bytes);
    ~BundleFile();

    // To be called before this one is written to that path: whoever reads from another one there goes on doing so.
    void KeepOthersAt(const std::string& path) const;

    // From any thread.
    Bytes Read(const BundleEntry& entry) const;
    bool IsDamaged() const { return isDamaged; }  // as a read has found

    BundleDirectory directory;
    std::multimap<std::string_view, std::uint32_t> byName;  // the places of the entries
    std::uint64_t fingerprint = 0;                          // the same for equal bundles

private:
    void ReadDirectory(std::uint64_t available);
    Bytes ReadRaw(std::uint64_t place, std::uint64_t size) const;

    const Bytes memory;
    const std::string path;  // or this
    const std::uint64_t start = 0;
    std::uint64_t contentsStart = 0;
    mutable std::atomic<bool> isDamaged = false;
    mutable std::unique_ptr<std::ifstream> replaced;  // the file itself, where another one has taken its place
};

// Packs what an entry holds beside its fields.
Bytes Squeeze(const Bytes& bytes);

// The bytes of a bundle file. The contents are squeezed, one for each entry, and empty where it has none.
Bytes WriteBundle(BundleDirectory directory, const std::vector<Bytes>& contents);

}
