/*
 * Spreads what an answer has changed over the client's caches. Each list goes to the cache of its
 * own kind, and the player's record follows last, when the holdings are already up to date.
 */
#include "model/player/UserUpdateResource.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CameraFrameData.h"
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
    Data<UserCharaData>().Save(UserCharas);
    Data<UserBuildingData>().Save(UserBuildings);
    Data<UserDecoData>().Save(UserDecos);
    Data<UserTreasureData>().Save(UserTreasures);
    Data<CameraFrameData>().Save(CameraFrames);
    // Support items go through a call of their own instead of the plain Save, so keep it when
    // changing this list.
    Data<UserSupportItemData>().SaveAndCallUpdateEvent(UserSupportItems);
    Data<UserCharaPlusTicketData>().Save(UserCharaPlusTickets);
    Data<UserSpecialParadeTicketData>().Save(UserSpecialParadeTickets);
    Data<UserYbInstructionData>().Save(UserInstructionItems);
    // An answer may come without the player's record; then the one that the client holds is left
    // as it is.
    if (User) SaveUser(User);
}

}
