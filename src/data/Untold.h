#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct AttractionDirection;
struct AttractionTopResponse;
struct DailyRankingReceivedReward;
struct EventTopResponse;
struct Item;
struct ResultRewardChara;
struct ScoreAttackWeeklyReward;
struct TeamMatchEventReceivedDailyReward;
struct TeamMatchEventReceivedTotalReward;
struct UserChara;
}

// What the server tells only once. All of it waits in the player's data, as `Data<UntoldNews>()`, until somebody has
// shown it, and on the device, too, for the game may end before.
struct UntoldNews : Net::Model<UntoldNews> {
    Shared<Net::ScoreAttackWeeklyReward> Week;      // with an earlier version, the first of them
    Net::List<Net::ScoreAttackWeeklyReward> Weeks;  // of the castle
    Net::List<Net::DailyRankingReceivedReward> Days;
    Net::List<Net::TeamMatchEventReceivedDailyReward> MatchDays;
    Net::List<Net::TeamMatchEventReceivedTotalReward> Matches;

    Shared<Net::AttractionDirection> Direction;  // of all stages since the map has last shown it, or null
    bool IsOfEvent = false;
    Shared<Net::Item> StageReward;
    Net::List<Net::ResultRewardChara> StageRewardCharas;

    Net::List<Net::Item> ParadeRewards;
    Shared<Net::UserChara> ParadeBefore, ParadeAfter;  // its leader
    Net::List<Net::Item> GreatParadeRewards;
};

namespace Untold {

// An answer adds to it, and never takes anything away.
void Add(const Net::AttractionTopResponse& top);
void Add(const Net::EventTopResponse& top);

// The one that is added takes over what waits. But an event can't tell of the park: while that has news, those of the
// event's stage are only told where he comes back to it.
void Add(Shared<Net::AttractionDirection> direction, bool isOfEvent);
void Forget(const Shared<Net::AttractionDirection>& told);

void Keep();    // after any other change
void Recall();  // when the player comes in
std::string NameInSave();

// When it has been shown.
template<class T>
void Forget(Zelkor::Net::List<T> untold, const Shared<T>& told) {
    untold.RemoveIf([&](const T& each) { return &each == told.get(); });
    Keep();
}

}

}
