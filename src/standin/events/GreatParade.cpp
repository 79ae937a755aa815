/*
 * Adds scenery, a growing list of joined characters and a parade scene to a total point event. One
 * kept record per event holds who has joined and who led the last play. Preparing a play notes the
 * leader, finishing it adds him to the list for a mission won, and the parade empties that list
 * again. The top derives its scenery from the acquired rewards and fills the list up where it is
 * shorter than the missions won. The handlers dereference event parts of the response, so these
 * have to be filled in before they run.
 */
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/EventParadeApi.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/stage/AttractionResult.h"
#include "model/town/StreetParade.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Teams.h"
#include "standin/events/TotalPoint.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

// The event of the great parade (10010). Who clears a mission joins it and can't play until it is held.
namespace Orbwell {

constexpr int FLOAT_COINS = 14;  // bubbles
constexpr int PARADE_MUSIC = 1101;

struct GreatParade : Net::Model<GreatParade> {
    Net::List<int> Joined;
    int Leader = 0;  // of the last play
};
SERIALIZER(GreatParade, Joined, Leader)

static GreatParade& ParadeOf(const RunningEvent& event) {
    return StandIn::I().Kept<GreatParade>(fmt::format("parade_{}", event.Id()));
}

// Goes through the owned characters in their stored order. If all of them have joined, it falls
// back to the user's CharaId, which then may be one of the joined ones.
static int FirstWhoIsFree(const GreatParade& parade) {
    for (const Net::UserChara& pomm : ThePlayer().UserCharas)
        if (std::ranges::count(parade.Joined, pomm.CharaId) == 0) return pomm.CharaId;
    return ThePlayer().User->CharaId;
}

// Who has joined it can't play.
static void LetAnotherPlay(const RunningEvent& event) {
    const GreatParade& parade = ParadeOf(event);
    // Changes the team only when the next member has joined, so a choice that can still play stays
    // as it is.
    if (std::ranges::count(parade.Joined, NextMember(event)) > 0)
        TeamOf(event).Members[0].CharaId = std::uint32_t(FirstWhoIsFree(parade));
}

// ---- The top

struct ParadeStand {
    int parades = 0;              // that have been held
    int stops = 0, missions = 0;  // since then
};

// Stops at the first reward that is not acquired, so the list must be in the order of winning. A
// parade sets stops and missions back to zero: with Point, Challenge, AggregateChallenge and Point
// acquired, the result is one parade, one stop and no missions.
static ParadeStand StandOf(const Net::List<Net::TotalPointEventReward>& rewards) {
    ParadeStand stand;
    for (const Net::TotalPointEventReward& reward : rewards) {
        if (!reward.IsAcquired) break;
        if (reward.RewardType == Net::TotalPointEventRewardType::AggregateChallenge)
            stand = {.parades = stand.parades + 1};
        else ++(reward.RewardType == Net::TotalPointEventRewardType::Challenge ? stand.missions : stand.stops);
    }
    return stand;
}

// By noon for the first parade, by night for the others.
static std::string SceneryOf(const Net::TotalPointEventTop& top, const ParadeStand& stand) {
    if (!top.NextReward) return "Complete|Progress6|NightFloat5";
    const bool isNight = stand.parades > 0;
    // Two stops move the vehicle on by one, through integer division: 0 and 1 give Float1, 2 and 3
    // give Float2, 4 gives Float3.
    const std::string vehicle = fmt::format("{}Float{}", isNight ? "Night" : "Noon", 1 + stand.stops / 2);
    const char* const evening = isNight ? "Night" : "Evening";
    switch (top.NextReward->RewardType) {
        case Net::TotalPointEventRewardType::Challenge: return fmt::format("{}_Performance|{}", evening, vehicle);
        case Net::TotalPointEventRewardType::AggregateChallenge:
            return fmt::format("{}_ReadyForParade|{}", evening, vehicle);
        default: return fmt::format("{}_March|Progress{}|{}", isNight ? "Night" : "Noon", 1 + stand.stops, vehicle);
    }
}

static void ShowGreatParade(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    Net::TotalPointEventTop& top = *response.TotalPointEvent;
    GreatParade& parade = ParadeOf(event);
    // The missions since the last parade say how many must have joined. Three missions with one
    // joined add two more. The list grows in each round even when nobody is free, so the loop
    // ends.
    const ParadeStand stand = StandOf(top.Rewards);
    while (int(parade.Joined.size()) < stand.missions) parade.Joined.Add(FirstWhoIsFree(parade));
    LetAnotherPlay(event);
    // Copied after LetAnotherPlay, so that the response has the replaced member.
    response.UserEventTeam = std::make_shared<Net::UserEventTeam>(TeamOf(event));
    const bool isMarch = top.NextReward && top.NextReward->RewardType == Net::TotalPointEventRewardType::Point;
    top.EventParam->LockedCharaIds = parade.Joined;
    // Before the first play Leader is 0, and a march shows the joined ones instead.
    top.EventParam->DirectionCharaIds = isMarch && parade.Leader > 0 ? Net::List<int>{parade.Leader} : parade.Joined;
    response.DirectionBackgroundAsset = response.Event->BackgroundAsset = SceneryOf(top, stand);
}

// ---- Plays

static void RememberLeader(RunningEvent& event, const Net::EventPrepareRequest&, Net::EventPrepareResponse&) {
    // NextMember may name someone else once the play is finished, and LetLeaderJoin needs the one
    // who played.
    ParadeOf(event).Leader = NextMember(event);
}

static void LetLeaderJoin(RunningEvent& event, const Net::EventFinishRequest&, Net::EventFinishResponse& response) {
    GreatParade& parade = ParadeOf(event);
    Net::TotalPointEventResult& result = *response.AttractionResult->EventResult->TotalPointEventResult;
    for (const Net::ResultTotalPointEventReward& won : result.ResultRewards) {
        if (won.Reward->RewardType != Net::TotalPointEventRewardType::Challenge) continue;
        // One entry for each mission won keeps the list as long as the count in StandOf, so that
        // the top has no gap to fill.
        parade.Joined.Add(parade.Leader);
        WakeUp(event, parade.Leader);  // else the player could pay for that, and he still couldn't play
    }
    result.IntParams = parade.Joined;
    LetAnotherPlay(event);
    // Asked after LetAnotherPlay, or it could still name the leader who has just joined.
    result.NextCharaId = NextMember(event);
}

// ---- The parade

static void HoldGreatParade(RunningEvent& event, const Net::EventParadeRequest&, Net::EventParadeResponse& response) {
    response.Rewards = WinWithoutPlay(event)->AggregateRewardItems;
    response.CanSkip = true;
    response.VehicleType = "NightFloat3";
    response.BgmId = PARADE_MUSIC;
    int tickets = 0;
    for (const Net::Item& reward : response.Rewards)
        if (reward.Type == Net::ItemType::Ticket) tickets += reward.Amount;
    // The count has to cover both kinds of bubbles: rewards of 3 and 2 tickets give 14 + 5 = 19.
    Net::ParadeScene floats{.SceneType = Net::ParadeSceneType::Float, .BubbleCount = FLOAT_COINS + tickets};
    floats.BubbleItems = {{.ItemType = Net::ItemType::Coin, .Count = FLOAT_COINS},
                          {.ItemType = Net::ItemType::Ticket, .Count = tickets}};
    Net::ParadeScene firework{.SceneType = Net::ParadeSceneType::Firework};
    // Taking the list and emptying it in one step lets the joined characters play again, while the
    // loop runs over the old entries. The empty list also agrees with StandOf, which counts
    // missions from zero after a parade.
    for (const int id : std::exchange(ParadeOf(event).Joined, {}))
        firework.BubbleItems.Add({.ItemType = Net::ItemType::Treasure, .Count = 1, .Attribute = std::to_string(id)});
    firework.BubbleCount = int(firework.BubbleItems.size());
    response.SceneInfo = {floats, firework};
}

// One that stood ready is over without having been held.
static void EndGreatParade(const RunningEvent& event) {
    const auto open = OpenMission(event);
    // Pays only if the parade itself is the open step; one that still lies behind other steps
    // brings nothing.
    if (!open || open->RewardType != Net::TotalPointEventRewardType::AggregateChallenge) return;
    for (const Net::Item& item : open->AggregateRewardItems) PayOut(item, event.plan.Event->Name);
}

static const EventKind GREAT_PARADE(10010, [](EventKind& kind) {
    // An event that begins again under the same id would otherwise find the joined ones and the
    // leader of its last run.
    kind.begin = [](const RunningEvent& event) { ParadeOf(event) = {}; };
    kind.end = &EndGreatParade;
    kind.Also<Net::EventTopApi>(&ShowGreatParade);
    kind.Also<Net::EventPrepareApi>(&RememberLeader);
    kind.Also<Net::EventFinishApi>(&LetLeaderJoin);
    kind.Also<Net::EventParadeApi>(&HoldGreatParade);
});

}
