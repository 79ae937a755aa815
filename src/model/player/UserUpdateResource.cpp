#include "model/player/UserUpdateResource.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTreasureData.h"
#include "model/photo/CameraFrame.h"
#include "model/town/UserSpecialParadeTicket.h"

namespace Orbwell::Net {

SERIALIZER(UserUpdateResource, User, UserCharas, UserBuildings, UserDecos, UserTreasures, CameraFrames,
           UserSupportItems, UserCharaPlusTickets, UserSpecialParadeTickets, UserMedals, UserInstructionItems)

void UserUpdateResource::Save() const {
    ServerDataManager& data = GlobalDataManager::I()->Data;
    data.UserChara.Save(UserCharas);
    data.UserBuilding.Save(UserBuildings);
    data.UserDeco.Save(UserDecos);
    data.UserTreasure.Save(UserTreasures);
    data.CameraFrame.Save(CameraFrames);
    data.UserSupportItemData.Save(UserSupportItems);
    data.UserCharaPlusTicket.Save(UserCharaPlusTickets);
    data.UserSpecialParadeTicket.Save(UserSpecialParadeTickets);
    data.UserYbInstructionData.Save(UserInstructionItems);
    if (User) data.SaveUser(User);  // whoever hears of him looks at what he has, too
}

}
