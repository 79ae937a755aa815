#pragma once
#include "engine/content/Assets.h"

namespace Zelkor::AssetBundles {

struct BundleData {
    std::string m_Name;     // with its folders and ".ab"
    std::string m_Version;  // 32 characters that change with the content
    std::uint32_t m_Crc = 0;
    std::int32_t m_Size = 0;                // bytes to download
    std::int32_t m_DependenciesIndex = -1;  // in the table of dependencies, or none
    FIELDS(m_Name, m_Version, m_Crc, m_Size, m_DependenciesIndex)
};

// What some bundles need directly.
struct BundleDataDependencies {
    std::vector<std::int32_t> m_NameIndices;  // in the table of bundles
    FIELDS(m_NameIndices)
};

// The manifest as the packer writes it.
class DefaultCustomManifestDataAsset : public Engine::Asset {
public:
    std::vector<BundleData> m_Data;
    std::vector<BundleDataDependencies> m_Dependencies;
    REFLECT(DefaultCustomManifestDataAsset, Engine::Asset, m_Data, m_Dependencies)
};

// All bundles that there are. Questions about others have answers, too: nothing, or a version that none has.
class CustomManifest {
public:
    CustomManifest(std::string version, std::vector<BundleData> data, std::vector<BundleDataDependencies> dependencies);

    std::vector<std::string> GetAllAssetBundles() const;

    // All that must be open for the bundle, directly or not.
    const std::vector<std::string>& GetAllDependencies(const std::string& assetBundleName) const;

    std::string GetAssetBundleVersion(const std::string& assetBundleName) const;
    std::int32_t GetAssetBundleSize(const std::string& assetBundleName) const;

    // ---- Only other editions call these

    const std::string& GetManifestVersion() const { return m_Version; }
    std::uint32_t GetAssetBundleCrc(const std::string& assetBundleName) const;

private:
    const BundleData& Get(const std::string& assetBundleName) const;
    void Collect(std::int32_t dependenciesIndex, std::vector<std::string>& names) const;

    std::string m_Version;
    std::vector<BundleData> m_Data;
    std::vector<BundleDataDependencies> m_Dependencies;
    std::unordered_map<std::string_view, std::size_t> m_Dic;  // places in the table by name

    // By place in the table of dependencies, once somebody has asked.
    mutable std::map<std::int32_t, std::vector<std::string>> allDependenciesCache;
};

}
