#pragma once
#include "data/ServerDataModel.h"
#include "model/map/OpeningDirection.h"

namespace Orbwell {

// Music that the server has chosen in place of the usual.
class BgmData : public ServerDataModel<Net::Bgm, Net::BgmType> {
public:
    void Reset(const List& items) {
        Clear();
        Save(items);
    }

    // -1 where there is none.
    int GetBgmId(Net::BgmType type) const {
        const auto chosen = Get(type);
        return chosen ? chosen->BgmId : GetDefaultBgmId(type);
    }
    static int GetDefaultBgmId(Net::BgmType type) { return type == Net::BgmType::Parade ? -1 : int(type); }
};

}
