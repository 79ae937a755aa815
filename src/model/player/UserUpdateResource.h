#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CameraFrame;
struct User;
struct UserBuilding;
struct UserChara;
struct UserCharaPlusTicket;
struct UserDeco;
struct UserMedal;
struct UserSpecialParadeTicket;
struct UserSupportItem;
struct UserTreasure;
struct YbUserInstructionItem;

// What an answer has changed of the player's holdings: whole records, each in its new state.
struct UserUpdateResource : Model<UserUpdateResource> {
    Shared<Net::User> User;
    List<UserChara> UserCharas;
    List<UserBuilding> UserBuildings;
    List<UserDeco> UserDecos;
    List<UserTreasure> UserTreasures;
    List<CameraFrame> CameraFrames;
    List<UserSupportItem> UserSupportItems;
    List<UserCharaPlusTicket> UserCharaPlusTickets;
    List<UserSpecialParadeTicket> UserSpecialParadeTickets;
    List<UserMedal> UserMedals;
    List<YbUserInstructionItem> UserInstructionItems;

    // Into the client's data. Medals stay with the answer.
    void Save() const;
};

}
