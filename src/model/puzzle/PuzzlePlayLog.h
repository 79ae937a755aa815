/*
 * Records what happened in one play. The score attack sends it both on finishing and on retiring.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CharaDrop;

struct PuzzlePlayLog : Model<PuzzlePlayLog> {
    int PlayTime = 0;
    int ShootCount = 0;
    int SkillCount = 0;
    std::string BubbleItemInvokes;
    std::string GimmickInvokes;
    std::string PlayInfoSequence;
    List<CharaDrop> CharaDrops;
};

}
