/*
 * Holds what a play with a friend's chara brought, how the entry to the training looks, and the
 * campaign's dates, with a check for its end.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AttractionUserCharaExp;
struct UserChara;

struct FriendCharaTrainingResult : Model<FriendCharaTrainingResult> {
    std::string AssetName;
    Shared<AttractionUserCharaExp> CharaExp;
    Shared<AttractionUserCharaExp> FriendCharaExp;
    // Net:: is needed because the member has the same name as its type.
    Shared<Net::UserChara> UserChara;
    int PrevFriendPoint = 0;
};

struct FriendCharaTrainingInfo : Model<FriendCharaTrainingInfo> {
    bool IsAccessable = false;
    bool NeedNotification = false;
};

struct FriendCharaTraining : Model<FriendCharaTraining> {
    int CampaignId = 0;
    DateTime EndAt;
    DateTime AccessEndAt;
    std::string NewsUrl;

    // With an end at 12:00:00, a clock at 12:00:00.5 still gives false and one at 12:00:01 gives
    // true.
    bool IsExpire() const;  // from one whole second after its end
};

}
