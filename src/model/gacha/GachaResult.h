#pragma once
#include "model/player/IGetCharaData.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct GachaResultParam;

// One pomm of a draw.
struct GachaResult : Model<GachaResult> {
    int CharaId = 0;
    std::optional<std::string> CharaName;  // screens show that of the game's data
    int CharaRarity = 0;
    bool IsPickup = false;  // one that the cabinet advertises
    bool IsNew = false;
    Shared<GachaResultParam> PrevGachaResultParam;
    Shared<GachaResultParam> CurrentGachaResultParam;

    IGetCharaData GetCharaData() const;
};

// What the player had of it before the draw, or has now.
struct GachaResultParam : Model<GachaResultParam> {
    int StackCount = 0;
    int SkillExp = 0;
    int Score = 0;
    Net::CharaCrown CharaCrown{};
};

}
