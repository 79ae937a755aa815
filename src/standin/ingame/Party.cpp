/*
 * Plays a party event for one player and two simulated companions. Their progress isn't stored:
 * Progress works it out from the time since the play's start whenever it is asked, for the updates
 * during the play as well as for the result. The lobby is likewise read anew from the file of the
 * prepare answer, with the player put into its first seat. Finishing separates his own share from
 * the sum, gives points and rewards, and adds the points to the status that is kept from party to
 * party.
 */
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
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
#include "standin/ingame/Deck.h"
#include "standin/ingame/Plan.h"
#include "standin/ingame/Play.h"
#include "standin/ingame/Rewards.h"
#include "standin/world/Player.h"

// A party of three, as long as there is no server. Who they are and what they are to do is in the answer's file; the
// two others work at a steady pace until the time is over.
namespace Orbwell::StandInPlay {

constexpr int PARTY = 901;
constexpr double PACE_OF_THE_FIRST = 2;  // of the mission's value in a second
// The second seat makes 2 a second and the third 3, so after 30 seconds they are at 60 and 90.
constexpr double PACE_MORE = 1;          // for each further member
constexpr int POINTS_OF_A_PLAY = 100, POINTS_OF_A_STEP = 200, POINTS_OF_A_FRIEND = 50;
constexpr int POINTS_OF_A_REWARD = 400, COINS_OF_A_REWARD = 500;

// The first seat is the player's, and Progress and FinishParty count on that. What isn't set here
// stays as the file has it.
static void SeatPlayer(Net::PartyLobbyInfo& lobby) {
    const Net::User& user = *ThePlayer().User;
    Net::PartyEventUser& seat = lobby.PartyEventUsers[0];
    seat.UserId = user.Id;
    seat.Name = user.Name;
    seat.CharaId = user.CharaId;
}

// Reads the same file that the prepare answer starts from, so members and mission match those
// shown before the play.
static Shared<Net::PartyLobbyInfo> Lobby() {
    Net::EventPrepareResponse prepared;
    StandIn::I().ReadFile(Net::EventPrepareApi().Path, prepared);
    SeatPlayer(*prepared.PartyEvent->PartyLobbyInfo);
    return prepared.PartyEvent->PartyLobbyInfo;
}

// The first entry takes the player's value as given; the others' values follow from the clock.
// Time is capped at the mission's limit, so they stop growing there, and they are finished only
// when the player is and the limit has been reached.
static Shared<Net::PartyProgress> Progress(const Net::PartyLobbyInfo& lobby, int ownValue, bool isOwnOver) {
    const double limit = lobby.PartyEventMission->Time;
    const double seconds = std::min((DateTime::UtcNow() - ThePlay().StartedAt).TotalSeconds(), limit);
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

// The answer already holds its file's contents here: the lobby is changed in place, and its stage
// data is replaced by a copy with the deck.
static void PrepareParty(const Net::EventPrepareRequest& request, Net::EventPrepareResponse& response) {
    PreparePlay();
    SeatPlayer(*response.PartyEvent->PartyLobbyInfo);
    response.Puzzle = MakePuzzle(PARTY);
    response.InGameData = WithDeck(*response.InGameData, DeckFor(request.CharaId, PARTY));
}

// Number 3 stands at 1200 points and brings 1500 coins. Number 0 has neither points nor coins, and
// serves as the previous reward of somebody who has reached none.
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
static void GivePoints(Net::PartyEventResult& party) {
    // Goes by the flag of every seat, the player's own included.
    const int friends =
        int(std::ranges::count(party.PartyLobbyInfo->PartyEventUsers, true, &Net::PartyEventUser::IsFriend));
    // With mission step 2 and one friend, the three lines are 100, 400 and 50.
    party.PointResults = {
        {.Caption = "参加派对", .BackgroundColor = "#7cc4ff", .Point = POINTS_OF_A_PLAY},
        {.Caption = "任务成功", .BackgroundColor = "#ffd04a", .Point = int(party.GetMissionStep()) * POINTS_OF_A_STEP},
        {.Caption = "好友加成", .BackgroundColor = "#6ad79a", .Point = friends * POINTS_OF_A_FRIEND}};

    auto& status = StandIn::I().Kept<Net::UserPartyEventStatus>("party_status");
    // The number of rewards reached before this play: 900 points make 2. It must be read before
    // the new points are added.
    int taken = status.Point / POINTS_OF_A_REWARD;
    party.PrevPartyEventReward = std::make_shared<Net::PartyEventReward>(RewardNumber(taken));
    status.Point += party.TotalEarnedPoint();
    // One play may pass several rewards, and each is given once. From 900 points, 550 more make
    // 1450, so number 3 is given and number 4 is shown as the next.
    while (taken < status.Point / POINTS_OF_A_REWARD) {
        const Net::PartyEventReward reward = RewardNumber(++taken);
        ThePlayer().Give(reward.Items);
        party.AcquirePartyEventRewards.Add(reward);
    }
    party.NextPartyEventReward = std::make_shared<Net::PartyEventReward>(RewardNumber(taken + 1));
    // A copy, so that the answer doesn't share the kept record.
    party.UserPartyEventStatus = std::make_shared<Net::UserPartyEventStatus>(status);
}

static void FinishParty(const Net::EventFinishRequest& request, Net::EventFinishResponse& response) {
    const auto party = std::make_shared<Net::PartyEventResult>();
    party->UiLayoutAssetName = "partyresult_layout";
    party->PartyLobbyInfo = Lobby();
    // With an own value of 0, the sum is that of the others alone. If the request says 700 and
    // they have 500, the player's share is 200. The clock has moved on since the request was made,
    // so the others may be ahead of it by now; the share is therefore kept from going below 0.
    const int ofOthers = Progress(*party->PartyLobbyInfo, 0, true)->MissionValueSum();  // the request has the sum
    party->PartyProgress = Progress(*party->PartyLobbyInfo, std::max(0, request.MissionValue - ofOthers), true);
    // Needs the lobby for its friends and asks the result for its mission step, so lobby and
    // progress are filled in before.
    GivePoints(*party);
    // The party wins together: the sum of all members is held against the target, not the player's
    // share.
    response.IsClear = party->PartyProgress->MissionValueSum() >= party->PartyLobbyInfo->PartyEventMission->TargetValue;
    response.AttractionResult = GiveCoinsAndTreasure(request.Score, response.IsClear);
    response.AttractionResult->EnableRetry = false;  // there is no lobby to gather in again
    response.AttractionResult->EventResult = std::make_shared<Net::EventResult>(
        Net::EventResult{.EndAt = DateTime::UtcNow() + TimeSpan::FromDays(1), .CanAcquire = true});
    response.AttractionResult->EventResult->PartyEventResult = party;
    response.UserCharaExp = GiveExperience(request.PlayLog);
    response.UserCharas = ThePlayer().UserCharas;
    response.TutorialTreasure = Net::TutorialTreasureStatus(ThePlayer().TutorialTreasure);
}

static const StandIn::Scripts PARTY_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::EventPrepareApi>(&PrepareParty);
    standIn.On<Net::EventStartApi>([](auto& request, auto& response) {
        response.Token = StartPlay();
        response.EventId = request.EventId;
    });
    standIn.On<Net::InGameUpdateProgressApi>([](auto& request, auto& response) {
        // Here the request's value is taken as the player's own, unlike in FinishParty, where the
        // others' part is subtracted first.
        response.PartyProgress = Progress(*Lobby(), request.MissionValue, request.IsFinish);
    });
    standIn.On<Net::EventFinishApi>(&FinishParty);
    standIn.On<Net::EventRetireApi>([](auto&, auto&) {});
});

}
