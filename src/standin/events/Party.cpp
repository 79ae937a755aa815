/*
 * Plays a party's stage and pays for it. The three others earn mission value by the clock, the
 * player's own comes with his requests, and the sum is held against the mission's target.
 * PrepareParty brings the lobby to the stage, Progress answers while the play goes on, and
 * HasPartyWon and FinishParty work out the end from the value in the finish request. The stage's
 * lobby is read from PartyLobby's Played, so the preparation has to come first.
 */
#include "core/util/Collections.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/party/EventLobbyActionApi.h"
#include "model/event/party/PartyEventFriend.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyEventTop.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/map/StandbyBonus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/PartyLobby.h"
#include "standin/ingame/Play.h"
#include "standin/ingame/Preparation.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// A party of four, which has gathered in its lobby. The three others work at a steady pace until the time is over.
namespace Orbwell {

// With a target of 1000 the three reach 200, 240 and 290, together 730, and leave 270 to the
// player. If the last one drops out it is 440, and he needs 560.
constexpr double SHARES[] = {0.2, 0.24, 0.29};  // of the first target, that each of the others reaches in the time
constexpr int MISSION_BONUS = 70001;            // of an expected pomm, in per cent of what its player does
constexpr int DROPS_OUT = 3;                    // one party in so many loses its last member
constexpr int POINTS_OF_A_PLAY = 100, POINTS_OF_A_STEP = 200, POINTS_OF_A_FRIEND = 50;

// The reference stays good because PartyLobby goes on holding the lobby in Played until the next
// party goes to the stage.
static Net::PartyLobbyInfo& LobbyOfStage() {
    const auto played = PartyLobby::I().Played;
    if (!played) throw StandIn::Refusal{.message = "派对已经结束啦"};
    return *played;
}

// Builds the standing of the whole party at this moment. ownValue is the player's part alone; the
// others' values follow from the seconds since the play began and aren't stored anywhere.
static Shared<Net::PartyProgress> Progress(int ownValue, bool isOwnOver) {
    const Net::PartyLobbyInfo& lobby = LobbyOfStage();
    const double limit = lobby.PartyEventMission->Time, target = lobby.PartyEventMission->TargetValue;
    // Capped, so that the others stop at their full share when the time is over.
    const double seconds = std::min((DateTime::UtcNow() - StandInPlay::ThePlay().StartedAt).TotalSeconds(), limit);
    const bool dropsOut = PartyLobby::I().Parties % DROPS_OUT == 0;
    const auto progress = std::make_shared<Net::PartyProgress>();
    std::size_t other = 0;
    for (const Net::PartyEventUser& user : lobby.PartyEventUsers) {
        Net::InGameMissionProgress member{.UserId = user.UserId, .MissionValue = ownValue, .IsFinish = isOwnOver};
        if (user.UserId != ThePlayer().User->Id) {
            // Counts the others in the order of their seats, which also picks their share. Three
            // shares fit the lobby's four seats. The one who drops out is the third, in parties
            // whose number divides by 3.
            const bool isGone = ++other == std::size(SHARES) && dropsOut;
            member.MissionValue = isGone ? 0 : int(target * SHARES[other - 1] * seconds / limit);
            // One who is gone counts as finished from the start. The rest finish when the player
            // has finished and the time is up.
            member.IsFinish = isGone || (isOwnOver && seconds >= limit);
            member.HasLostConnection = isGone;
        }
        progress->InGameMissionProgresses.Add(member);
    }
    return progress;
}

// The request has what all have done together.
static Shared<Net::PartyProgress> ProgressAtTheEnd(const Net::EventFinishRequest& request) {
    // Progress(0, true) gives the others' part, which is taken off the sum: of 1200 with 730 from
    // the others, 470 are the player's. The others may have moved on since the request's sum was
    // made, so max keeps his part from falling below 0.
    return Progress(std::max(0, request.MissionValue - Progress(0, true)->MissionValueSum()), true);
}

static bool HasPartyWon(RunningEvent&, const Net::EventFinishRequest& request) {
    return ProgressAtTheEnd(request)->MissionValueSum() >= LobbyOfStage().PartyEventMission->TargetValue;
}

// ---- Points and rewards

static Shared<Net::PartyEventReward> NextReward(const RunningEvent& event) {
    // This is the next reward as long as the list goes up by Point. After the last one there is
    // none, and the result is null.
    return Find(event.plan.Top->PartyEvent->PartyEventRewards,
                [&](const Net::PartyEventReward& reward) { return reward.Point > event.player.Points; });
}

static Shared<Net::UserPartyEventStatus> PointsOf(const RunningEvent& event) {
    return std::make_shared<Net::UserPartyEventStatus>(Net::UserPartyEventStatus{.Point = event.player.Points});
}

static void GivePoints(RunningEvent& event, Net::PartyEventResult& party) {
    const int friends =
        int(std::ranges::count(party.PartyLobbyInfo->PartyEventUsers, true, &Net::PartyEventUser::IsFriend));
    // With two friends and mission step 1 this makes 100 + 200 + 2 * 50 = 400. Once the event is
    // over the list stays as it was.
    if (!event.IsOver())
        party.PointResults = {
            {.Caption = "参加派对", .BackgroundColor = "#7cc4ff", .Point = POINTS_OF_A_PLAY},
            {.Caption = "任务成功",
             .BackgroundColor = "#ffd04a",
             .Point = int(party.GetMissionStep()) * POINTS_OF_A_STEP},
            {.Caption = "好友加成", .BackgroundColor = "#6ad79a", .Point = friends * POINTS_OF_A_FRIEND}};
    const int before = event.player.Points;
    event.player.Points += party.TotalEarnedPoint();
    for (const Net::PartyEventReward& reward : event.plan.Top->PartyEvent->PartyEventRewards) {
        // Going from 250 to 650 with rewards at 200, 400, 600 and 800, the one at 200 is the
        // previous one, and 400 and 600 are given. A reward exactly at the old points counts as
        // given already.
        if (reward.Point <= before) party.PrevPartyEventReward = std::make_shared<Net::PartyEventReward>(reward);
        else if (reward.Point <= event.player.Points) {
            party.AcquirePartyEventRewards.Add(reward);
            for (const Net::ResultRewardChara& chara : ThePlayer().Give(reward.Items)) party.ResultCharas.Add(chara);
        }
    }
    // Has to follow the adding of the points, since NextReward goes by the new sum.
    party.NextPartyEventReward = NextReward(event);
    party.UserPartyEventStatus = PointsOf(event);
}

static void FinishParty(RunningEvent& event, const Net::EventFinishRequest& request,
                        Net::EventFinishResponse& response) {
    const auto party = std::make_shared<Net::PartyEventResult>();
    party->UiLayoutAssetName = "partyresult_layout";
    party->UiResourceAssetName = "partyresult_resource";
    party->PartyLobbyInfo = PartyLobby::I().Played;
    // Refuses if no party has gone to the stage, before the lobby's members are read below.
    party->PartyProgress = ProgressAtTheEnd(request);
    for (const Net::PartyEventUser& user : party->PartyLobbyInfo->PartyEventUsers)
        if (const OtherPlayer* other = Roster::I().Find(user.UserId)) party->Friends.Add(other->Who);
    GivePoints(event, *party);
    response.AttractionResult->EventResult->PartyEventResult = party;
}

// ---- The top and its lobby

static void ShowParty(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    response.PartyEvent->UserPartyEventStatus = PointsOf(event);
    response.PartyEvent->NextPartyEventReward = NextReward(event);
    response.PartyEvent->PartyWantedCount = int(PartyLobby::I().Invitations().size());
}

// Who is in a lobby as the party ends is told once, and is out of it. He can still leave it before.
static void ActInLobby(RunningEvent& event, const Net::EventLobbyActionRequest& request,
                       Net::EventLobbyActionResponse& response) {
    if (event.IsOver() && request.ActionType != Net::LobbyActionType::Leave)
        throw StandIn::Refusal{
            .type = Net::ExceptionType::Custom, .message = "派对已经结束啦", .code = PartyLobby::IS_GONE};
    PartyLobby::I().Do(request);
    // Null after Leave. A Fetch without a lobby doesn't get here, as Do has refused it.
    response.PartyLobbyInfo = PartyLobby::I().Info;
}

static void PrepareParty(RunningEvent& event, const Net::EventPrepareRequest& request,
                         Net::EventPrepareResponse& response) {
    // GoToStage fills the empty seats and closes the lobby. The response gets a copy, while
    // PartyLobby keeps its own for Progress and the finish.
    response.PartyEvent->PartyLobbyInfo = std::make_shared<Net::PartyLobbyInfo>(PartyLobby::I().GoToStage());
    StandInPlay::BringLeaders(response.PartyEvent->PuzzleSupportEffectLists, *response.InGameData);
    for (const Net::StandbyChara& expected : event.plan.Top->StandbyCharas)
        for (const Net::StandbyBonusParam& bonus : expected.StandyBonusParams) {
            if (expected.CharaId != request.CharaId || bonus.Id != MISSION_BONUS) continue;
            // Reached if the chosen pomm is an expected one and has this bonus; otherwise the rate
            // isn't touched. The first parameter must begin with a number, or stoi throws.
            response.PartyEvent->MissionBonusRate = std::stoi(bonus.Params[0]);
            response.InGameData->PuzzleStartDirections.Add(
                {.Type = std::int16_t(Net::PuzzleStartDirectionType::MissionBonus),
                 .AssetPath = "direction_missionbonus",
                 .Priority = 4});
        }
}

static const EventKind PARTY_KIND(Net::GameEventType::Party, [](EventKind& kind) {
    kind.isWon = &HasPartyWon;
    kind.Also<Net::EventTopApi>(&ShowParty);
    kind.Also<Net::EventLobbyActionApi>(&ActInLobby);
    kind.Also<Net::EventPrepareApi>(&PrepareParty);
    kind.Also<Net::EventFinishApi>(&FinishParty);
});

static const StandIn::Scripts PARTY_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::InGameUpdateProgressApi>([](auto& request, auto& response) {
        // MissionValue is the player's own here, unlike in the finish request, where it is the sum
        // of all.
        response.PartyProgress = Progress(request.MissionValue, request.IsFinish);
    });
    standIn.On<Net::EventPartyEventFriendInviteApi>(
        [](auto&, auto& response) { response.PartyEventFriends = PartyLobby::I().Invitable(); });
    standIn.On<Net::EventPartyEventFriendWantedApi>([](auto&, auto& response) {
        response.PartyEventFriends = PartyLobby::I().Invitations();
        // Set after the list is made, so the first look still shows the lobby that will be gone,
        // and later looks leave it out.
        PartyLobby::I().HasSeenInvitations = true;
    });
});

}
