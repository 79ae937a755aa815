#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct User;
struct UserBuilding;
struct UserChara;
struct UserCharaPlusTicket;
struct UserDeco;
struct UserParadePoint;
struct UserSetting;
struct UserSupportItem;
struct UserTreasure;
struct YbUserInstructionItem;
}

namespace Orbwell {

// What the stand-in for the server remembers of the player. It starts as content/server/records/player.json.
struct Player : Net::Model<Player> {
    Shared<Net::User> User;
    Shared<Net::UserSetting> UserSetting;
    Net::List<Net::UserChara> UserCharas;
    Net::List<Net::UserBuilding> UserBuildings;
    Net::List<Net::UserDeco> UserDecos;
    Net::List<Net::UserTreasure> UserTreasures;
    Net::List<Net::UserCharaPlusTicket> UserCharaPlusTickets;
    Net::List<Net::UserSupportItem> UserSupportItems;
    Net::List<Net::YbUserInstructionItem> UserInstructionItems;
    Shared<Net::UserParadePoint> UserParadePoint;
    Net::List<int> SupportCharaIds;  // by slot, -1 where it is free
    int TutorialStep = 0;
    int TutorialTreasure = 0;
    int TutorialMission = 0;
    int MaxStageId = 0;
    std::string ParentPassword;  // its hash

    Net::UserChara* Owned(int charaId);  // none for a character that he hasn't got
};

Player& ThePlayer();

}
