#pragma once
#include "model/player/Item.h"
#include "net/Model.h"

namespace Orbwell::Net {
struct AttractionUserCharaExp;
struct CameraFrame;
struct ResultRewardChara;
struct User;
struct UserBubbleBoxTicket;
struct UserBuilding;
struct UserChara;
struct UserCharaPlusTicket;
struct UserDeco;
struct UserMedal;
struct UserParadePoint;
struct UserSetting;
struct UserSpecialParadeTicket;
struct UserSupportItem;
struct UserTreasure;
struct UserTreasureTicket;
struct YbUserInstructionItem;
}

namespace Orbwell {

// What the stand-in for the server remembers of the player. It starts as content/server/records/player.json.
//
// Scripts change it as they like: each answer tells by itself what its request has changed (Changes.h).
struct Player : Net::Model<Player> {
    Shared<Net::User> User;
    Shared<Net::UserSetting> UserSetting;
    Net::List<Net::UserChara> UserCharas;
    Net::List<Net::UserBuilding> UserBuildings;
    Net::List<Net::UserDeco> UserDecos;
    Net::List<Net::UserTreasure> UserTreasures;
    Net::List<Net::UserMedal> UserMedals;
    Net::List<Net::CameraFrame> CameraFrames;
    Net::List<Net::UserCharaPlusTicket> UserCharaPlusTickets;
    Net::List<Net::UserBubbleBoxTicket> UserBubbleBoxTickets;
    Net::List<Net::UserTreasureTicket> UserTreasureTickets;
    Net::List<Net::UserSpecialParadeTicket> UserSpecialParadeTickets;
    Net::List<Net::UserSupportItem> UserSupportItems;
    Net::List<Net::YbUserInstructionItem> UserInstructionItems;
    Net::List<Net::Item> OtherItems;  // whatever has no record of its own: how many there are of each type and id
    Shared<Net::UserParadePoint> UserParadePoint;
    Net::List<int> SupportCharaIds;  // by slot, -1 where it is free
    int TutorialStep = 0;
    int TutorialTreasure = 0;
    int TutorialMission = 0;
    int MaxStageId = 0;
    std::string ParentPassword;  // its hash
    std::uint64_t LastId = 0;
    bool IsVeteran = false;  // has some of whatever is asked for

    std::uint64_t NewId() { return ++LastId; }  // for whatever is his; never the same again

    // ---- What he gets

    // Anything that a reward, a present or a purchase may bring, as its icon shows it. Tells of a pomm what it was and
    // is; null for all else.
    Shared<Net::ResultRewardChara> Give(const Net::IItemIconData& item);
    Net::List<Net::ResultRewardChara> Give(const Net::List<Net::Item>& items);  // tells of the pomms among them

    // Copies go onto the one that he has. For each that has no room there, what he has paid for it comes back to his
    // present box, or coins where that was nothing.
    Shared<Net::ResultRewardChara> GivePomm(int charaId, int count = 1, const Net::IItemIconData& paid = {});
    bool HasRoomForCopies(int charaId, int count = 1);

    // Not for a pomm or a decoration that can't get any better. Another one of these becomes coins.
    bool HasUseFor(const Net::IItemIconData& item);

    static Net::AttractionUserCharaExp GiveExperience(Net::UserChara& chara, int exp);
    static int ExperienceToLearn(const Net::UserChara& chara);  // until he knows it all

    // ---- What he pays. Both refuse the request that is being answered, where he hasn't got that much

    // Coins, diamonds, and any item or ticket that can be counted; those of a type that has several also by their id.
    void Pay(Net::ItemType type, std::int64_t amount, int id = 0);
    void Require(Net::ItemType type, std::int64_t amount, int id = 0);  // takes nothing yet

    // ---- What he has

    Net::UserChara* Owned(int charaId);  // none for a character that he hasn't got
    int AmountOf(Net::ItemType type, int id = 0);
    int* CounterOf(Net::ItemType type, int id = 0);  // none for what he has never had, or is a record each
};

Player& ThePlayer();

}
