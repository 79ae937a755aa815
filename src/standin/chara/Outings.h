#pragma once
#include "core/Game.h"
#include "model/town/RequestCharaQuest.h"

namespace Orbwell::Net {
struct Friend;
}

namespace Orbwell {

// A friend whose street rests after a visit.
struct RestingFriend : Net::Model<RestingFriend> {
    int FriendUserId = 0;
    DateTime Until;
};

// The pomms that are with friends.
struct Outings : Net::Model<Outings> {
    static Outings& I();

    Net::List<Net::RequestCharaQuest> Away;
    Net::List<RestingFriend> Resting;
    Net::List<int> FirstVisits;  // best friends for whom there is no reward any more
    Net::List<int> Awaited;      // pomms whose return is still to be told

    void End(int charaId);
    int PointsOfFirstVisit(const Net::Friend& host);  // more for the first ones, who are best friends
};

}
