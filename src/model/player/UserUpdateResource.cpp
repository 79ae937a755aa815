#include "model/player/UserUpdateResource.h"

namespace Orbwell::Net {

SERIALIZER(UserUpdateResource, User, UserCharas, UserBuildings, UserDecos, UserTreasures, CameraFrames,
           UserSupportItems, UserCharaPlusTickets, UserSpecialParadeTickets, UserMedals, UserInstructionItems)

}
