#pragma once
#include <string>
#include <vector>
#include "model/chara/Chara.h"

namespace Orbwell::Net {
struct GachaCabinet;
}

// Who comes how often out of a cabinet. The draws and the page that tells players their odds read the same list.
namespace Orbwell {

struct Chance {
    int charaId;
    std::string name;
    Net::CharaRarity rarity;
    double share;  // of 1
};

bool IsAdvertised(const Net::GachaCabinet& cabinet, int charaId);
std::vector<Chance> OddsOf(const Net::GachaCabinet& cabinet, Net::CharaRarity least);
Chance AnyOf(const std::vector<Chance>& odds);

}
