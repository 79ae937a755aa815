#pragma once
#include "core/Game.h"
#include "model/social/FriendCharaTraining.h"

namespace Orbwell {

// The campaign in which friends train each other's pomms.
struct Training : Net::Model<Training> {
    static Training& I();

    int CampaignId = 1;
    DateTime EndAt;
    int PlaysLeft = 0;
    DateTime NextDay = DateTime::UNIX_EPOCH;  // brings new plays
    int CharaId = 0;                          // of the player's that is lent
    DateTime ReturnAt;
    Net::List<Net::UserCharaInterval> Resting;
    Net::List<Net::FriendCharaTrainingHistory> Histories;
    int FriendInPlay = 0;  // whose pomm is being played with
    bool HasOffered = false;

    int PlaysWithOurs() const;  // friends come while it is away

    // ---- The play itself is one of the score attack

    void RequirePlay() const;  // one that is left today
    void BeginPlay(int friendUserId);
    Shared<Net::Friend> Partner() const;               // whose pomm leads; none in any other play
    Shared<Net::FriendCharaTrainingResult> EndPlay();  // neither
};

}
