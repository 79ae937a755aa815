/*
 * Keeps a team's bonus as a total beside each member's points; nothing here adds them up.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct TeamMemberBonus;

struct TeamBonus : Model<TeamBonus> {
    int TotalBonusPoint = 0;
    List<TeamMemberBonus> MemberBonuses;
};

struct TeamMemberBonus : Model<TeamMemberBonus> {
    int BasePoint = 0;
    int BonusPoint = 0;
};

}
