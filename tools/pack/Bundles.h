#pragma once
#include <map>
#include <set>
#include "Source.h"

namespace Pack {

struct BundleSource {
    std::string name;  // with ".ab"
    std::vector<Source> sources;
};

// What the manifest tells about a bundle.
struct BundleInfo {
    std::string key;  // of all that went into it
    std::string version;
    std::size_t size = 0;
    std::vector<std::string> dependencies;
};

// Where assets are, by their names.
using Names = std::map<std::string, std::set<std::string>, std::less<>>;
Names FindNames(const std::vector<BundleSource>& bundles);

// For each bundle those that it refers to, and those that they refer to in turn. A name that several others have stands
// for none of them.
using Dependencies = std::map<std::string, std::vector<std::string>>;
Dependencies FindDependencies(const std::vector<BundleSource>& bundles, const Names& names);

std::string KeyOf(const BundleSource& bundle, const Surroundings& surroundings,
                  const std::vector<std::string>& dependencies);

// The bytes of the bundle's file. Throws what is wrong with which source.
Bytes Build(const BundleSource& bundle, const Surroundings& surroundings, const std::vector<std::string>& dependencies);

}
