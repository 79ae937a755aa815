#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell::Net {
struct Chara;
}

namespace Orbwell {

// Where screens get the game's characters from that also run in tools, without a server.
class ICharaRepository : public Referable {
public:
    using ResultHandler = Action<Shared<Net::Chara>>;

    // Before it ends the handler has been called once, with null where there is no such character.
    virtual Routine GetOrRequest(int charaId, ResultHandler resultHandler) = 0;
};

// From the server's data.
class GlobalDataCharaRepository : public ICharaRepository {
public:
    Routine GetOrRequest(int charaId, ResultHandler resultHandler) override;
};

// From the models in a folder, whose names begin with the character's id: "0002_k3m9p0q1.bin".
class LocalCharaRepository : public ICharaRepository {
public:
    Routine GetOrRequest(int charaId, ResultHandler resultHandler) override;
    Shared<Net::Chara> GetImmediate(int charaId);

    std::string folder = "Assets/Game/AssetBundle/Chara/Model/Middle";

private:
    void Collect();
    Net::List<Net::Chara> charas;
};

}
