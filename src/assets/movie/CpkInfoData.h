#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {

struct CpkInfo {
    std::string path;
    std::int64_t size = 0;  // bytes to download
    std::string hash = {};  // their MD5, if the list has it
    FIELDS(path, size, hash)
};

// All packed movies that the content server has, as the packer lists them in the bundle "cpkinfodata".
class CpkInfoData : public Asset {
public:
    std::vector<CpkInfo> list;
    REFLECT(CpkInfoData, Asset, list)
};

}
