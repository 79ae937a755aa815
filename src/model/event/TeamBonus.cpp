/*
 * Lists the serialized fields of a team's bonus and its members' bonuses.
 */
#include "model/event/TeamBonus.h"

namespace Orbwell::Net {

SERIALIZER(TeamBonus, TotalBonusPoint, MemberBonuses)
SERIALIZER(TeamMemberBonus, BasePoint, BonusPoint)

}
