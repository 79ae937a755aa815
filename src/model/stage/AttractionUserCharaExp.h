#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Friend;

struct AttractionUserCharaExp : Model<AttractionUserCharaExp> {
    int CharaId = 0;
    int BeforeExpPrev = 0;
    int BeforeExpNext = 0;
    int BeforeExp = 0;
    int CurrentExp = 0;
    int BeforeLevel = 0;
    int CurrentLevel = 0;
    int GetExp = 0;
    List<int> Scores;
    Shared<Net::Friend> Friend;

    // How far it had come through its level before the play.
    float ExpProgressRate() const;
};

}
