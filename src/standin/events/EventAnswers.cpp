/*
 * Answers the game's requests about events: the list, the top, a play from prepare to finish,
 * rankings and messages from friends. A typical handler looks up the running event, fills in what
 * all events share from its plan and the player's progress, and then hands event, request and
 * response to EventKind::Complete, so that a kind builds on a response that is already filled. The
 * progress links the requests: the top notes which phase it has shown, prepare compares that with
 * the present one, start repeats the stage that prepare has noted, and finish counts plays and
 * points and may begin the next phase.
 */
#include "model/event/EventCommunicate.h"
#include "model/event/EventInvokeApi.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/EventTutorialFlag.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideReward.h"
#include "model/event/party/EventLobbyActionApi.h"
#include "model/event/ranking/EventRankingApi.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/EventParadeApi.h"
#include "model/map/AttractionTop.h"
#include "model/map/StandbyBonus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/social/Friend.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Teams.h"
#include "standin/ingame/Deck.h"
#include "standin/ingame/Plan.h"
#include "standin/ingame/Play.h"
#include "standin/ingame/Preparation.h"
#include "standin/ingame/Rewards.h"
#include "standin/mission/Missions.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// The answers that all events share. What a kind adds to them stands in its own file.
namespace Orbwell {

static const EventPhase& PhaseOf(const RunningEvent& event, int phase) { return event.plan.Phases[std::size_t(phase)]; }

// A phase with a message is a day. Its change has to be told to the player, so it waits for
// PrepareEvent, while phases without a message pass silently in ShowEvent or FinishEvent.
static bool IsDay(const RunningEvent& event) { return !PhaseOf(event, event.player.Phase).Message.empty(); }

// ---- The list and the tops

static void ListEvents(const Net::EventListRequest&, Net::EventListResponse& response) {
    for (const RunningEvent& event : AllEvents()) response.Events.Add(event.plan.Event);
}

static void ShowEvent(const Net::EventTopRequest& request, Net::EventTopResponse& response) {
    RunningEvent event = FindEvent(request.EventId);
    // The plan's top replaces the whole response, so everything that depends on the player has to
    // be filled in after it.
    if (event.plan.Top) response = *event.plan.Top;
    response.Event = event.plan.Event;
    for (Net::UserEventItem& item : response.UserEventItems)
        item.Amount = ThePlayer().AmountOf(Net::ItemType::EventItem, item.ItemId);
    if (event.plan.IsTeamEvent) TellTeam(event, response);
    EventKind::Complete<Net::EventTopApi>(event, request, response);
    // This has to be noted before the phase may change below, because PrepareEvent wants to know
    // which phase the player has seen. If a phase without a message ends here, PrepareEvent finds
    // a difference but an empty message, and the play goes on undisturbed.
    event.player.PhaseOfTop = event.player.Phase;
    ++event.player.VisitsOfPhase;
    if (event.IsPhaseDue() && !IsDay(event)) event.player.BeginNextPhase();
}

// ---- A play

// The player's partner, or the one whose turn it is in the event's team.
static int LeaderOf(const RunningEvent& event) {
    // Without a team, or when NextMember gives nothing above 0, the partner leads.
    const int member = event.plan.IsTeamEvent ? NextMember(event) : 0;
    return member > 0 ? member : ThePlayer().User->CharaId;
}

static Net::List<int> DeckOf(const RunningEvent& event, const Net::EventPrepareRequest& request) {
    Net::List<int> deck = request.CharaIds;
    // The request's own deck comes first, then the first kind that offers one for a retry, and
    // last a deck built around the leader. A kind isn't asked once a deck is found, which matters
    // because its deckOfRetry may draw anew and keep the result.
    for (const EventKind* kind : EventKind::Of(event))
        if (deck.empty() && kind->deckOfRetry) deck = kind->deckOfRetry(event);
    return deck.empty() ? StandInPlay::DeckFor(LeaderOf(event), event.plan.Puzzle) : deck;
}

// Whoever comes from the top of a day that is over hears of the new one, or that there is none. He has spent nothing.
static void PrepareEvent(const Net::EventPrepareRequest& request, Net::EventPrepareResponse& response) {
    RunningEvent event = FindEvent(request.EventId);
    if (event.IsPhaseDue()) {
        event.player.BeginNextPhase();
        // The plan in hand was made for the phase that has just ended, so it is fetched again
        // before anything below reads it.
        event.plan = FindEvent(request.EventId).plan;
    }
    // The exchange takes the phase that was shown and notes the present one in one step. A second
    // prepare for the same phase then finds no difference and isn't sent back to the top again.
    const int before = std::exchange(event.player.PhaseOfTop, event.player.Phase);
    std::string newDay = before == event.player.Phase ? "" : PhaseOf(event, before).Message;
    if (newDay.empty() && event.IsOver()) newDay = "这个活动已经结束了";
    // A request without a stage leaves the last one in place, and StartEvent reports that one.
    if (request.EventStageId > 0) event.player.EventStageId = request.EventStageId;
    StandInPlay::PreparePlay();
    // As with the top, this overwrites the response. A plan with a puzzle must also bring
    // InGameData, which is read just below.
    if (event.plan.Prepare) response = *event.plan.Prepare;
    if (event.plan.Puzzle > 0) {
        const auto deck = DeckOf(event, request);
        response.Puzzle = StandInPlay::MakePuzzle(event.plan.Puzzle);
        response.InGameData = StandInPlay::WithDeck(*response.InGameData, deck);
        // Support items are used up only if the play can really begin. A player who is about to be
        // sent back with Reload keeps his.
        if (newDay.empty())
            StandInPlay::UseSupportItems(request.UseSupportItemIds, *response.Puzzle, *response.InGameData);
        if (event.plan.Top) StandInPlay::WelcomeLeader(*response.InGameData, deck[0], event.plan.Top->StandbyCharas);
        response.InGameData->PauseAssetSuffix = std::to_string(event.Id());
    }
    EventKind::Complete<Net::EventPrepareApi>(event, request, response);
    if (newDay.empty()) return;
    response.EventCondition = Net::EventCondition::Reload;
    response.EventConditionMsg = newDay;
}

static void StartEvent(const Net::EventStartRequest& request, Net::EventStartResponse& response) {
    RunningEvent event = FindEvent(request.EventId);
    response.Token = StandInPlay::StartPlay();
    response.UserSupportItems = ThePlayer().UserSupportItems;
    response.EventId = request.EventId;
    response.EventStageId = event.player.EventStageId;
    EventKind::Complete<Net::EventStartApi>(event, request, response);
}

static void GivePrizes(RunningEvent& event, int points) {
    // A prize is due when its points lie above the old total and not above the new one. With 90
    // points before and 20 gained, prizes at 100 and 110 are given, but one at 90 isn't, since an
    // earlier play has reached it. A gain of 0 gives none. What was gained stays on the event for
    // the kinds to report.
    event.pointsBefore = event.player.Points;
    event.player.Points += points;
    for (const EventPrize& prize : event.plan.Prizes) {
        if (prize.Point <= event.pointsBefore || prize.Point > event.player.Points) continue;
        event.gained.Add(prize);
        for (const Net::ResultRewardChara& chara : ThePlayer().Give(prize.Items)) event.gainedPomms.Add(chara);
    }
}

// An event that has ended while he played gives nothing more. One that ends with this play has still counted it.
static void FinishEvent(const Net::EventFinishRequest& request, Net::EventFinishResponse& response) {
    RunningEvent event = FindEvent(request.EventId);
    response.IsClear = true;
    // A play counts as won unless a kind judges it. If several kinds do, the last one asked
    // decides.
    for (const EventKind* kind : EventKind::Of(event))
        if (kind->isWon) response.IsClear = kind->isWon(event, request);

    const EventPlan& plan = event.plan;
    // The division drops the rest: with 10 points for a play and one more for each 1000 of score,
    // a score of 2599 brings 10 + 2 = 12. A ScoreOfAPoint of 0 means that the score brings no
    // points.
    const int points = plan.PointsOfAPlay + (plan.ScoreOfAPoint > 0 ? request.Score / plan.ScoreOfAPoint : 0);
    GivePrizes(event, event.IsOver() ? 0 : points);
    if (!event.IsOver()) event.player.BestScore = std::max(event.player.BestScore, request.Score);
    // Plays are counted even when the event is over, unlike points, best score and missions.
    ++event.player.Plays;
    ++event.player.PlaysOfPhase;
    if (!event.IsOver()) event.achieved = CountEventPlay(event.Id());

    response.AttractionResult = StandInPlay::GiveCoinsAndTreasure(request.Score, response.IsClear);
    // This result has to exist before the kinds are called, since they hang their own results on
    // it. An event without an end is given one a day from now.
    response.AttractionResult->EventResult = std::make_shared<Net::EventResult>(
        Net::EventResult{.IsEnd = event.IsOver(),
                         .EndAt = plan.Event->EndAt.value_or(DateTime::UtcNow() + TimeSpan::FromDays(1)),
                         .CanAcquire = !event.IsOver()});
    response.UserCharaExp = StandInPlay::GiveExperience(request.PlayLog);
    response.UserCharas = ThePlayer().UserCharas;
    response.TutorialStep = ThePlayer().TutorialStep;
    response.TutorialTreasure = Net::TutorialTreasureStatus(ThePlayer().TutorialTreasure);
    response.TutorialMission = Net::TutorialMissionStatus(ThePlayer().TutorialMission);
    // The leader is settled before LetMemberRest, so that a change of turn there can't alter who
    // is reported as having led this play.
    event.leaderId = LeaderOf(event);
    if (plan.IsTeamEvent) LetMemberRest(event);
    EventKind::Complete<Net::EventFinishApi>(event, request, response);
    // The phase changes only after the kinds have answered, so they still see the one in which the
    // play took place.
    if (!event.IsPhaseDue() || IsDay(event)) return;
    event.player.BeginNextPhase();
    // The local event still has the old phase's plan, so whether the event is over now has to be
    // asked of a fresh one.
    response.AttractionResult->EventResult->IsEnd = FindEvent(request.EventId).IsOver();
}

// ---- Rankings

static void RankPlayers(const Net::EventTopRankingRequest& request, Net::EventTopRankingResponse& response) {
    RunningEvent event = FindEvent(request.EventId);
    const Net::User& self = *ThePlayer().User;
    const Net::UserChara* partner = ThePlayer().Owned(self.CharaId);
    // Rows keep the order of Standings, and the number is the count of rows already added plus
    // one. Each row starts out with the player's own details, which are replaced when the roster
    // knows the user.
    for (const auto& [userId, score] : event.Standings()) {
        Net::FixedTermRankingEventUser row{.UserId = userId,
                                           .UserName = self.Name,
                                           .Number = int(response.RankingUsers.size()) + 1,
                                           .CharaId = self.CharaId,
                                           .CharaLevel = partner ? partner->Level : 1,
                                           .FormattedTotalScore = std::to_string(score)};
        if (const OtherPlayer* other = userId == self.Id ? nullptr : Roster::I().Find(userId)) {
            row.UserName = other->Who->Name;
            row.CharaId = other->Who->CharaId;
            row.CharaLevel = other->Who->CharaLevel;
            row.IsFriend = other->IsFriend();
            row.IsBestFriend = other->Who->IsBestFriend;
        }
        response.RankingUsers.Add(row);
        if (row.IsFriend || userId == self.Id) response.FriendRankingUsers.Add(row);
    }
    response.LastUpdatedAt = DateTime::UtcNow();
    EventKind::Complete<Net::EventTopRankingApi>(event, request, response);
}

// ---- What friends send. All that the player sends arrives

template<class Endpoint>
static void TellCommunicates(const typename Endpoint::Request& request, typename Endpoint::Response& response) {
    RunningEvent event = FindEvent(request.EventId);
    response.EventCommunicateInfo = std::make_shared<Net::EventCommunicateInfo>();
    response.EventCommunicateInfo->EventCommunicates = event.player.Communicates;
    EventKind::Complete<Endpoint>(event, request, response);
}

static void ProcessCommunicate(const Net::EventCommunicateProcessRequest& request,
                               Net::EventCommunicateProcessResponse& response) {
    // The message is removed first, so that the list sent back no longer has it. An id that isn't
    // there removes nothing and still gets the list.
    FindEvent(request.EventId).player.Communicates.RemoveIf([&](const Net::EventCommunicate& each) {
        return each.Id == request.Id;
    });
    TellCommunicates<Net::EventCommunicateProcessApi>(request, response);
}

// ---- Only the kind knows the answer

template<class Endpoint>
static void LeaveToKind(StandIn& standIn) {
    // The response reaches the kind without any shared part, so whatever the client is to read
    // must come from there.
    standIn.On<Endpoint>([](const auto& request, auto& response) {
        RunningEvent event = FindEvent(request.EventId);
        EventKind::Complete<Endpoint>(event, request, response);
    });
}

// The handlers are registered when this static object is constructed. An endpoint needs an entry
// here before a kind's addition to it can be reached through these answers.
static const StandIn::Scripts EVENT_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::EventListApi>(&ListEvents);
    standIn.On<Net::EventTopApi>(&ShowEvent);
    standIn.On<Net::EventPrepareApi>(&PrepareEvent);
    standIn.On<Net::EventStartApi>(&StartEvent);
    standIn.On<Net::EventFinishApi>(&FinishEvent);
    standIn.On<Net::EventTopRankingApi>(&RankPlayers);
    standIn.On<Net::EventCommunicateListApi>(&TellCommunicates<Net::EventCommunicateListApi>);
    standIn.On<Net::EventCommunicateStatsApi>(&TellCommunicates<Net::EventCommunicateStatsApi>);
    standIn.On<Net::EventCommunicateSendApi>(&TellCommunicates<Net::EventCommunicateSendApi>);
    standIn.On<Net::EventCommunicateProcessApi>(&ProcessCommunicate);
    LeaveToKind<Net::EventRetireApi>(standIn);
    LeaveToKind<Net::EventUserScoreDetailApi>(standIn);
    LeaveToKind<Net::EventFriendProgressListApi>(standIn);
    LeaveToKind<Net::EventLotDeckCharasApi>(standIn);
    LeaveToKind<Net::EventJoinGroupApi>(standIn);
    LeaveToKind<Net::EventLobbyActionApi>(standIn);
    LeaveToKind<Net::EventGuideRewardsApi>(standIn);
    LeaveToKind<Net::EventInvokeApi>(standIn);
    LeaveToKind<Net::EventParadeApi>(standIn);

    // The gate opens with the town. Rewards that are due are told on the map.
    standIn.Also<Net::AttractionTopApi>([](const auto& request, auto& response) {
        // A step later than TOWN also counts, so the gate stays open as the tutorial goes on.
        response.EventUnlocked = ThePlayer().TutorialStep >= LessonStep::TOWN;
        for (RunningEvent& event : AllEvents()) EventKind::Complete<Net::AttractionTopApi>(event, request, response);
    });
});

}
