/*
 * Answers questions about bundles from two tables that refer to each other by index: a bundle
 * points to an entry of dependencies, and that entry lists places in the table of bundles. An
 * unknown name gets a default entry, without dependencies and with size 0. Full dependency lists
 * are worked out on first request and kept.
 */
#include "assets/bundle/CustomManifest.h"

namespace Zelkor::AssetBundles {

CustomManifest::CustomManifest(std::string version, std::vector<BundleData> data,
                               std::vector<BundleDataDependencies> dependencies)
    : m_Version(std::move(version)), m_Data(std::move(data)), m_Dependencies(std::move(dependencies)) {
    m_Dic.reserve(m_Data.size());
    // The keys are views of the names inside m_Data, so that table must stay unchanged. Of two
    // equal names the first counts.
    for (std::size_t i = 0; i < m_Data.size(); ++i) m_Dic.emplace(m_Data[i].m_Name, i);
}

const BundleData& CustomManifest::Get(const std::string& assetBundleName) const {
    static const BundleData NONE;
    const auto found = m_Dic.find(assetBundleName);
    return found == m_Dic.end() ? NONE : m_Data[found->second];
}

std::vector<std::string> CustomManifest::GetAllAssetBundles() const {
    std::vector<std::string> names;
    for (const BundleData& bundle : m_Data) names.push_back(bundle.m_Name);
    return names;
}

const std::vector<std::string>& CustomManifest::GetAllDependencies(const std::string& assetBundleName) const {
    const std::int32_t index = Get(assetBundleName).m_DependenciesIndex;
    const auto [entry, isNew] = allDependenciesCache.try_emplace(index);
    if (isNew) Collect(index, entry->second);
    return entry->second;
}

// Each name once, before those that it needs itself.
void CustomManifest::Collect(std::int32_t dependenciesIndex, std::vector<std::string>& names) const {
    if (dependenciesIndex < 0 || std::size_t(dependenciesIndex) >= m_Dependencies.size()) return;
    for (const std::int32_t index : m_Dependencies[dependenciesIndex].m_NameIndices) {
        if (index < 0 || std::size_t(index) >= m_Data.size()) continue;
        const BundleData& bundle = m_Data[index];
        // This also ends circles: if A and B need each other, the list for A becomes B, A, and
        // stops when B comes up again.
        if (std::ranges::find(names, bundle.m_Name) != names.end()) continue;
        names.push_back(bundle.m_Name);
        Collect(bundle.m_DependenciesIndex, names);
    }
}

std::string CustomManifest::GetAssetBundleVersion(const std::string& assetBundleName) const {
    const std::string& version = Get(assetBundleName).m_Version;
    // The number has at most 11 characters, as in "-2147483648", so it can't equal a version of
    // 32.
    return version.empty() ? std::to_string(std::int32_t(std::hash<std::string>()(assetBundleName))) : version;
}

std::uint32_t CustomManifest::GetAssetBundleCrc(const std::string& assetBundleName) const {
    return Get(assetBundleName).m_Crc;
}

std::int32_t CustomManifest::GetAssetBundleSize(const std::string& assetBundleName) const {
    return Get(assetBundleName).m_Size;
}

}
