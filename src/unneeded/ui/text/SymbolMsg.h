/*
 * Keeps named texts as a plain list in an asset, which holds their order and does not itself rule
 * out equal names.
 */
#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {

struct SymBolMsgInfo {
    std::string Name;
    std::string Msg;

    FIELDS(Name, Msg)
};

// Texts by name, as data.
class SymbolMsg : public Asset {
public:
    std::vector<SymBolMsgInfo> Infos;

    REFLECT(SymbolMsg, Asset, Infos)
};

}
