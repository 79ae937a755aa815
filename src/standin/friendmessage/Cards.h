#pragma once
#include "core/Game.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"

namespace Orbwell {

// The cards that friends send each other. Those without a date come with the campaign.
struct FriendCards : Net::Model<FriendCards> {
    static FriendCards& I();

    int CampaignId = 0;
    Net::List<Net::UserFriendCard> Cards;
    Net::List<Net::UserFriendMessageSubmit> Sent;

    Shared<Net::UserFriendCard> Find(int layoutId) const;
    void ReleaseFrom(DateTime campaign);  // in batches, as their file says
    int NewCount() const;
    Shared<Net::UserFriendCard> NextToCome() const;  // one that he lacks, as long as there is any
};

}
