/*
 * Names the fields in which the player is stored, hands out his one kept record and finds a pomm
 * in it by character id.
 */
#include "standin/world/Player.h"
#include "model/account/UserSetting.h"
#include "model/photo/CameraFrame.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserMedal.h"
#include "model/shop/UserSupportItem.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"

namespace Orbwell {

// A field that is to be kept has to stand in this list as well.
SERIALIZER(Player, User, UserSetting, UserCharas, UserBuildings, UserDecos, UserTreasures, UserMedals, CameraFrames,
           UserCharaPlusTickets, UserBubbleBoxTickets, UserTreasureTickets, UserSpecialParadeTickets, UserSupportItems,
           UserInstructionItems, OtherItems, UserParadePoint, SupportCharaIds, TutorialStep, TutorialTreasure,
           TutorialMission, MaxStageId, Secret(ParentPassword), LastId, IsVeteran)

Player& ThePlayer() { return StandIn::I().Kept<Player>("player"); }

// Points at the record itself, so that changes through it reach the player.
Net::UserChara* Player::Owned(int charaId) {
    for (Net::UserChara& chara : UserCharas)
        if (chara.CharaId == charaId) return &chara;
    return nullptr;
}

}
