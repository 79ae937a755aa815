#pragma once
#include "data/ServerDataModel.h"
#include "model/player/UserChara.h"

namespace Orbwell {

// The player's pomms, by their characters.
class UserCharaData : public ServerDataModel<Net::UserChara, int> {
public:
    std::vector<int> GetAllUserCharaIds() const;

    // The game's own data of each, null where there is none yet.
    std::vector<Shared<Net::Chara>> GetCharas() const;

private:
    void OnSave(Net::UserChara& chara) override;
};

}
