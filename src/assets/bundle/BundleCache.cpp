/*
 * Finds, stores and drops bundle files on the device, preferring a copy that came with the program
 * to a downloaded one. A downloaded file starts with its version as a stamp of 32 bytes, and Find
 * compares that stamp with the version wanted. Versions once confirmed stay in cachedAssetHashSet,
 * which spares later searches the reading, so whatever deletes or spoils a file must also clear
 * its entry there.
 */
#include "assets/bundle/BundleCache.h"
#include <fstream>
#include "engine/base/Text.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"

namespace Zelkor::AssetBundles {

using namespace Engine;

constexpr const char* ASSETS_MASTER_LOCAL = "assets_masters_local";

static std::string Folder() { return Device::I().dataPath + "/AssetBundles"; }

std::string BundleCache::CreateCachePath(const std::string& name) {
    return Files::IsSafeName(name) ? Folder() + "/" + name : std::string();
}

std::string BundleCache::CreatStreamingAssetsPath(const std::string& name) {
    return Device::I().packagePath + "/a/" + name;
}

// ---- Own copies: "name;version" a line

BundleCache::BundleCache() {
    const Ref<TextAsset> list = Resources::Load<TextAsset>(ASSETS_MASTER_LOCAL);
    std::string_view lines = list ? list->text : std::string_view();
    while (!lines.empty()) {
        std::string_view line = CutItem(lines, '\n');
        // A carriage return left here would become part of the version, which would then match
        // nothing.
        if (line.ends_with('\r')) line.remove_suffix(1);
        const std::string name(CutItem(line, ';'));
        // After the cut only the version is left: "a.ab;12" gives "a.ab" and "12". A line without
        // a version or with a second semicolon is skipped.
        if (line.empty() || line.find(';') != line.npos) continue;
        auto& copies = name.ends_with(".cpk") ? localStreamingAssetCPKDic : localStreamingAssetDic;
        copies.emplace(name, line);
    }
}

// ---- Files

static std::string ReadStamp(const std::string& path) {
    const auto real = Files::RealPath(path);
    std::string stamp(BundleCache::HASH128_BYTELENGTH, '\0');
    if (!real || !std::ifstream(*real, std::ios::binary).read(stamp.data(), std::streamsize(stamp.size()))) return {};
    return stamp;
}

static bool EraseStamp(const std::string& path) {
    const std::string nothing(BundleCache::HASH128_BYTELENGTH, ' ');
    // Opened for reading and writing, the file isn't cut short: only its first 32 bytes change,
    // and the bundle behind them stays.
    std::fstream file(Files::RealPath(path).value_or(""), std::ios::binary | std::ios::in | std::ios::out);
    return bool(file.write(nothing.data(), std::streamsize(nothing.size())).flush());
}

std::optional<std::string> BundleCache::Find(const std::string& assetbundleName, const std::string& version) {
    const auto own = localStreamingAssetDic.find(assetbundleName);
    if (own != localStreamingAssetDic.end() && own->second == version && !damagedCopies.contains(assetbundleName))
        return CreatStreamingAssetsPath(assetbundleName);
    const std::string path = CreateCachePath(assetbundleName);
    if (path.empty()) return std::nullopt;
    if (!cachedAssetHashSet.contains(assetbundleName + version)) {
        // A missing or too short file gives an empty stamp, so an empty version is refused before
        // it could match one.
        if (version.empty() || ReadStamp(path) != version) return std::nullopt;
        cachedAssetHashSet.insert(assetbundleName + version);
    }
    return path;
}

// The old version goes first: there may be no room for both.
std::optional<ErrorInfo> BundleCache::Save(const std::string& assetbundleName, const std::string& version,
                                           std::span<const std::uint8_t> bundle) {
    using Type = ErrorInfo::Type;
    const std::string path = CreateCachePath(assetbundleName);
    if (path.empty()) return ErrorInfo{Type::UNKNOWN, "not a name for a file: " + assetbundleName};
    if (!DeleteCache(assetbundleName)) return ErrorInfo{Type::FAILED_DELETE_CACHEFILE, "can't replace " + path};
    std::vector<std::uint8_t> file(version.begin(), version.end());
    file.insert(file.end(), bundle.begin(), bundle.end());
    // When this fails, the cache holds no version of the bundle, since the old file is already
    // gone.
    const std::error_code error = Files::TryWrite(path, file);
    if (!error) return std::nullopt;
    const bool isFull = error == std::errc::no_space_on_device;
    return ErrorInfo{isFull ? Type::FAILED_DISK_FULL : Type::FAILED_WRITE_CACHEFILE, error.message()};
}

void BundleCache::Forget(const std::string& assetbundleName) {
    // The set holds name and version joined, so the name as a prefix finds every version. Longer
    // names that begin alike go too, which costs them only another reading of the stamp.
    std::erase_if(cachedAssetHashSet, [&](const std::string& known) { return known.starts_with(assetbundleName); });
}

bool BundleCache::DeleteCache(const std::string& assetbundleName) {
    Forget(assetbundleName);
    const std::string path = CreateCachePath(assetbundleName);
    return path.empty() || !Files::Exists(path) || Files::Delete(path);
}

bool BundleCache::Discard(const std::string& assetbundleName, const std::string& path) {
    Forget(assetbundleName);
    if (path != CreatStreamingAssetsPath(assetbundleName)) return EraseStamp(path) || DeleteCache(assetbundleName);
    // Kept in memory only, so a new BundleCache tries the copy again.
    damagedCopies.insert(assetbundleName);
    return true;
}

void BundleCache::RemoveCache() {
    cachedAssetHashSet.clear();
    Files::DeleteFolder(Folder());
}

}
