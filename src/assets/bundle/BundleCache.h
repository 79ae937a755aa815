#pragma once
#include "assets/bundle/ErrorInfo.h"
#include "engine/object/World.h"

namespace Zelkor::AssetBundles {

// The bundles that are on this device: those that came with the program, and what was downloaded. Each file begins with
// the version of its bundle.
class BundleCache : public Engine::Service {
public:
    static constexpr std::size_t HASH128_BYTELENGTH = 32;  // of a version

    BundleCache();  // reads the list of the program's own copies
    static BundleCache& I() { return Engine::World::I().Get<BundleCache>(); }

    // The file that holds this version of it, if there is one.
    std::optional<std::string> Find(const std::string& assetbundleName, const std::string& version);

    // In place of any other version. Tells what went wrong.
    std::optional<ErrorInfo> Save(const std::string& assetbundleName, const std::string& version,
                                  std::span<const std::uint8_t> bundle);
    bool DeleteCache(const std::string& assetbundleName);

    // That file is damaged: it is passed over, so that another is found or downloaded. Until then it stays for those
    // who show something else of it.
    bool Discard(const std::string& assetbundleName, const std::string& path);

    // All that was downloaded.
    void RemoveCache();

    // Also for other files that can be downloaded again. Empty for a name that would lead out of the folder.
    static std::string CreateCachePath(const std::string& name);
    static std::string CreatStreamingAssetsPath(const std::string& name);

    // Versions of the own copies, by name: of bundles, and of packed movies, which end in ".cpk".
    std::map<std::string, std::string> localStreamingAssetDic;
    std::map<std::string, std::string> localStreamingAssetCPKDic;

private:
    void Forget(const std::string& assetbundleName);

    std::set<std::string> cachedAssetHashSet;  // names with versions that were found
    std::set<std::string> damagedCopies;       // of the program's own
};

}
