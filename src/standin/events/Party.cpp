#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/puzzle/PartyProgress.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/ingame/Play.h"
#include "standin/world/Player.h"

// A party of three. Who they are and what they are to do is in the event's file; the two others work at a steady pace
// until the time is over.
namespace Orbwell {

constexpr double PACE_OF_THE_FIRST = 2;  // of the mission's value in a second
constexpr double PACE_MORE = 1;          // for each further member
constexpr int POINTS_OF_A_PLAY = 100, POINTS_OF_A_STEP = 200, POINTS_OF_A_FRIEND = 50;
constexpr int POINTS_OF_A_REWARD = 400, COINS_OF_A_REWARD = 500;

static void SeatPlayer(Net::PartyLobbyInfo& lobby) {
    const Net::User& user = *ThePlayer().User;
    Net::PartyEventUser& seat = lobby.PartyEventUsers[0];
    seat.UserId = user.Id;
    seat.Name = user.Name;
    seat.CharaId = user.CharaId;
}

static Shared<Net::PartyLobbyInfo> LobbyOf(const RunningEvent& event) {
    const auto lobby = event.plan.Prepare->PartyEvent->PartyLobbyInfo;
    SeatPlayer(*lobby);
    return lobby;
}

static Shared<Net::PartyProgress> Progress(const Net::PartyLobbyInfo& lobby, int ownValue, bool isOwnOver) {
    const double limit = lobby.PartyEventMission->Time;
    const double seconds = std::min((DateTime::UtcNow() - StandInPlay::ThePlay().StartedAt).TotalSeconds(), limit);
    const auto progress = std::make_shared<Net::PartyProgress>();
    progress->InGameMissionProgresses.Add(
        {.UserId = lobby.PartyEventUsers[0].UserId, .MissionValue = ownValue, .IsFinish = isOwnOver});
    for (std::size_t i = 1; i < lobby.PartyEventUsers.size(); ++i)
        progress->InGameMissionProgresses.Add(
            {.UserId = lobby.PartyEventUsers[i].UserId,
             .MissionValue = int(seconds * (PACE_OF_THE_FIRST + PACE_MORE * double(i - 1))),
             .IsFinish = isOwnOver && seconds >= limit});
    return progress;
}

// The request has what all have done together.
static Shared<Net::PartyProgress> ProgressAtTheEnd(const Net::PartyLobbyInfo& lobby,
                                                   const Net::EventFinishRequest& request) {
    const int ofOthers = Progress(lobby, 0, true)->MissionValueSum();
    return Progress(lobby, std::max(0, request.MissionValue - ofOthers), true);
}

static bool HasPartyWon(RunningEvent& event, const Net::EventFinishRequest& request) {
    const auto lobby = LobbyOf(event);
    return ProgressAtTheEnd(*lobby, request)->MissionValueSum() >= lobby->PartyEventMission->TargetValue;
}

static Net::PartyEventReward RewardNumber(int number) {
    Net::PartyEventReward reward{.Point = number * POINTS_OF_A_REWARD};
    Net::Item coins;
    coins.Type = Net::ItemType::Coin;
    coins.Name = "金币";
    coins.Amount = number * COINS_OF_A_REWARD;
    reward.Items.Add(coins);
    return reward;
}

// The rewards come at even distances, without end.
static void GivePoints(Net::PartyEventResult& party, int& points) {
    const int friends =
        int(std::ranges::count(party.PartyLobbyInfo->PartyEventUsers, true, &Net::PartyEventUser::IsFriend));
    party.PointResults = {
        {.Caption = "参加派对", .BackgroundColor = "#7cc4ff", .Point = POINTS_OF_A_PLAY},
        {.Caption = "任务成功", .BackgroundColor = "#ffd04a", .Point = int(party.GetMissionStep()) * POINTS_OF_A_STEP},
        {.Caption = "好友加成", .BackgroundColor = "#6ad79a", .Point = friends * POINTS_OF_A_FRIEND}};

    int taken = points / POINTS_OF_A_REWARD;
    party.PrevPartyEventReward = std::make_shared<Net::PartyEventReward>(RewardNumber(taken));
    points += party.TotalEarnedPoint();
    while (taken < points / POINTS_OF_A_REWARD) {
        const Net::PartyEventReward reward = RewardNumber(++taken);
        ThePlayer().Give(reward.Items);
        party.AcquirePartyEventRewards.Add(reward);
    }
    party.NextPartyEventReward = std::make_shared<Net::PartyEventReward>(RewardNumber(taken + 1));
    party.UserPartyEventStatus =
        std::make_shared<Net::UserPartyEventStatus>(Net::UserPartyEventStatus{.Point = points});
}

static void FinishParty(RunningEvent& event, const Net::EventFinishRequest& request,
                        Net::EventFinishResponse& response) {
    const auto party = std::make_shared<Net::PartyEventResult>();
    party->UiLayoutAssetName = "partyresult_layout";
    party->PartyLobbyInfo = LobbyOf(event);
    party->PartyProgress = ProgressAtTheEnd(*party->PartyLobbyInfo, request);
    GivePoints(*party, event.player.Points);
    response.AttractionResult->EnableRetry = false;  // there is no lobby to gather in again
    response.AttractionResult->EventResult->PartyEventResult = party;
}

static const EventKind PARTY_KIND(Net::GameEventType::Party, [](EventKind& kind) {
    kind.isWon = &HasPartyWon;
    kind.Also<Net::EventPrepareApi>([](RunningEvent&, const auto&, Net::EventPrepareResponse& response) {
        SeatPlayer(*response.PartyEvent->PartyLobbyInfo);
    });
    kind.Also<Net::EventFinishApi>(&FinishParty);
});

static const StandIn::Scripts PARTY_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::InGameUpdateProgressApi>([](auto& request, auto& response) {
        response.PartyProgress = Progress(*LobbyOf(FindEvent(request.EventId)), request.MissionValue, request.IsFinish);
    });
});

}
