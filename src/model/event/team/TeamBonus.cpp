/*
 * Names the fields of a team's bonus and of its members' shares.
 */
#include "model/event/team/TeamBonus.h"

namespace Orbwell::Net {

SERIALIZER(TeamBonus, TotalBonusPoint, MemberBonuses)
SERIALIZER(TeamMemberBonus, BasePoint, BonusPoint)

}
