#pragma once
#include "core/Game.h"
#include "data/ServerDataModel.h"
#include "model/chara/Chara.h"

namespace Orbwell {

// The game's characters. Those that are missing come from the server one by one.
class CharaData : public ServerDataModel<Net::Chara, int> {
public:
    using OnLoaded = Action<Shared<Net::Chara>>;

    // Calls at once where the character is known, and else when the server's answer is there or won't come any more. It
    // gets null for a character that nobody knows.
    void GetOrRequest(int charaId, OnLoaded onLoaded);
    Ask<Shared<Net::Chara>> GetOrRequest(int charaId) {
        return Ask<Shared<Net::Chara>>([&](auto reply) { GetOrRequest(charaId, std::move(reply)); });
    }
    void RequestCharaData(int charaId, OnLoaded onLoaded);

    std::vector<int> GetAllRegularCharaIds() const;
    std::vector<int> GetAllSCharaIds() const;  // the rarest
    std::vector<int> GetAllSRegularCharaIds() const;

    List GetAllWithoutExtraPomm() const;
    List GetListByAppearanceWithoutExtraPomm(int appearanceId) const;

    // ---- Only other editions call these

    std::vector<int> GetAllCharaIds() const;
    List GetListByAppearance(int appearanceId) const;
};

class CharaAppearanceData : public ServerDataModel<Net::CharaAppearance, int> {};  // the series that they belong to

}
