/*
 * Runs a bingo event for the player: it keeps his sheet, counts plays and friends' help towards
 * its cells, and pays what lines and full sheets bring. What it remembers sits in one
 * BingoProgress per event, which the handlers reach through BingoOf, so that stale requests are
 * dropped first. A play goes through PrepareBingo and FinishBingo, and the next look at the top
 * through ShowBingo, which hears from friends and moves on from a full sheet. Both ways of gaining
 * cells end in Achieve, which compares the lines before and after. The two static objects at the
 * end connect the handlers to their calls.
 */
#include "core/util/Collections.h"
#include "engine/base/Text.h"
#include "events/bingo/BingoMissionProgress.h"
#include "model/chara/Chara.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoMissionApi.h"
#include "model/map/StandbyBonus.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Posts.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

// Bingo. The event's file has two sheets, which take turns: "missions" and "newMissions". The rest of its block says
// how far the player is when it begins; there "intParams" are the numbers of the cells that he has done already. A
// friend who is asked takes the request when the player next comes to the top, and has done it after one more play, or
// when its time is over: nothing else may be left to play for.
namespace Orbwell {

using BingoStatus = Net::BingoEventMissionStatus;
using BingoRequest = Net::BingoEventRequestMission;

// LinesOf walks SIDE lines of SIDE cells each way, so a sheet must hold at least 25 missions,
// stored row by row.
constexpr std::size_t SIDE = 5;
constexpr int PLAYS_BEFORE_CHANGE = 3;
constexpr int BONUS_OF_A_GUEST = 20;  // per cent, with a pomm that the event expects
// Two separate clocks: a request made at 12:00 gives 12:10 as the time for the next one, but
// itself runs until 13:00.
constexpr int MINUTES_BETWEEN_REQUESTS = 10, MINUTES_OF_A_REQUEST = 60;
// A request to this user id is not accepted by IsAnswered, so it stays open until its time is over
// and then comes back as expired.
constexpr int NEVER_ANSWERS = 30004;      // somebody whom the player may ask
// AcceptRequest answers for this mission id as if another friend had been quicker, and takes it
// off the list.
constexpr int IS_HELPED_ALREADY = 59002;  // a friend's mission

// The state of one event between calls. Sheet, Plays, Missions and Requests change with the sheet;
// Completed and Lines run on over all sheets, since the rewards are measured against these totals.
struct BingoProgress : Net::Model<BingoProgress> {
    // Even numbers use the plan's Missions, odd ones its NewMissions. It can run ahead of
    // Completed, because a sheet may be changed before it is full.
    int Sheet = 0;           // how many there were before this one
    int Plays = 0;           // on it
    // Set by FinishBingo and cleared by ShowBingo. It lets a friend who had already accepted be
    // done, and lets new requests from friends come in.
    bool HasPlayed = false;  // since he was on the top
    int Completed = 0;
    int Lines = 0;
    // Set by Achieve and held until ShowBingo hands it out once, so that a sheet filled during a
    // play still gets its ending at the next top.
    bool IsEndingDue = false;
    Net::List<Net::BingoEventMission> Missions;
    // Requests are the player's own to his friends, and each holds a copy of its cell; Received
    // are those of friends to him.
    Net::List<BingoRequest> Requests, Received;
    // The friend's mission that the player has promised, or null. While it is here it is not in
    // Received; AcceptRequest moves it between the two.
    Shared<BingoRequest> Challenging;
    // Entries outlive their requests, as they are read just for the time at which each friend may
    // be asked again.
    Net::List<Net::BingoEventFriend> Asked;
    DateTime SharedReleaseAt;
};
// Names every field of BingoProgress; one that is added to the struct belongs here too.
SERIALIZER(BingoProgress, Sheet, Plays, HasPlayed, Completed, Lines, IsEndingDue, Missions, Requests, Received,
           Challenging, Asked, SharedReleaseAt)

static bool IsLapsed(const BingoRequest& request) { return request.ExpireAt <= DateTime::UtcNow(); }
// A request to nobody in particular has no Friend, and so cannot be left by one.
static bool HasLeft(const BingoRequest& request) {
    return request.Friend && !Roster::I().IsFriend(request.Friend->UserId);
}

// What friends ask ends with its time, with the event or with the friendship, also where the player has promised it.
static BingoProgress& BingoOf(const RunningEvent& event) {
    // The reference is to the kept state itself, so what callers change through it stays. Each
    // call also prunes Challenging and Received, but not Requests: HearFromFriends has to see
    // lapsed ones to report them and to open their cells again.
    BingoProgress& own = StandIn::I().Kept<BingoProgress>(fmt::format("bingo_{}", event.Id()));
    const auto isTooLate = [&](const BingoRequest& request) {
        return event.IsOver() || IsLapsed(request) || HasLeft(request);
    };
    if (own.Challenging && isTooLate(*own.Challenging)) own.Challenging = nullptr;
    own.Received.RemoveIf(isTooLate);
    return own;
}

// The event's plan must have a Top with a BingoEvent in it, as neither is checked.
static const Net::BingoEventTop& BingoPlan(const RunningEvent& event) { return *event.plan.Top->BingoEvent; }

// ---- The sheet

static void BeginSheet(const RunningEvent& event, BingoProgress& own, int number) {
    // Requests belong to the cells of the old sheet, so they go with it; Achieve relies on this
    // when it looks up their missions by Id. Completed, Lines, Received and the promised mission
    // are left alone.
    own.Sheet = number;
    own.Missions = number % 2 == 0 ? BingoPlan(event).Missions : BingoPlan(event).NewMissions;
    own.Requests = nullptr;
    own.Plays = 0;
}

// Searches by whichever integer field is given, Id or ViewNumber here, and gives null when no cell
// of the current sheet has that value.
static Shared<Net::BingoEventMission> CellOf(const BingoProgress& own, auto field, int value) {
    return Find(own.Missions, [&](const Net::BingoEventMission& each) { return each.*field == value; });
}

static bool IsDone(const Net::BingoEventMission& mission) { return mission.MissionStatus == BingoStatus::Achieved; }
static bool IsSheetFull(const BingoProgress& own) { return std::ranges::all_of(own.Missions, &IsDone); }

// Rows, columns and diagonals, each with how it stands.
static std::vector<Net::BingoEventLine> LinesOf(const BingoProgress& own) {
    // The order is fixed: rows have LineId 1 to 5, columns 6 to 10, diagonals 11 and 12. Achieve
    // compares two of these lists index by index and needs that order to stay the same.
    std::vector<Net::BingoEventLine> lines;
    const auto add = [&](Net::BingoEventLineType type, std::size_t first, std::size_t step) {
        Net::BingoEventLine line{.LineType = type, .LineId = int(lines.size()) + 1};
        std::size_t open = 0;
        for (std::size_t i = 0; i < SIDE; ++i) {
            // Cells are reached by index: the second row starts at 5 with step 1 (5 to 9), the
            // second column at 1 with step 5 (1, 6, 11, 16, 21).
            const Net::BingoEventMission& mission = own.Missions[first + i * step];
            line.MissionIds.Add(mission.Id);
            open += !IsDone(mission);
        }
        using enum Net::BingoEventLineAchievedType;
        // One open cell is a state of its own, so a line that is nearly done can be told from one
        // that has further to go.
        line.LineAchievedType = open == 0 ? Complete : open == 1 ? BeforeComplete : None;
        lines.push_back(line);
    };
    for (std::size_t i = 0; i < SIDE; ++i) add(Net::BingoEventLineType::Horizontal, i * SIDE, 1);
    for (std::size_t i = 0; i < SIDE; ++i) add(Net::BingoEventLineType::Vertical, i, SIDE);
    // With a side of 5, the first diagonal is 0, 6, 12, 18, 24 and the second 4, 8, 12, 16, 20.
    add(Net::BingoEventLineType::Diagonal, 0, SIDE + 1);
    add(Net::BingoEventLineType::Diagonal, SIDE - 1, SIDE - 1);
    return lines;
}

// ---- Who plays. What only another partner could do doesn't glow

static BingoPlayer BingoPlayerOf(const RunningEvent& event, int charaId) {
    // A partner who is not in the catalogue gets rarity 0. He is a guest if the event's top lists
    // him among its StandbyCharas.
    const auto charas = Catalogue::Charas();
    const auto chara = Find(charas, [=](const Net::Chara& each) { return each.Id == charaId; });
    const bool isGuest = std::ranges::any_of(event.plan.Top->StandbyCharas,
                                             [=](const Net::StandbyChara& each) { return each.CharaId == charaId; });
    return {.charaId = charaId, .rarity = chara ? int(chara->Rarity) : 0, .isStandbyChara = isGuest};
}

// Keeps those terms of a condition, parted by '|', that start with mainChara or standbyChara and
// drops the rest, so that a cell isn't dimmed for something which is decided during the play. Each
// kept term gets its '|' back.
static std::string TermsOfLeader(std::string_view condition) {
    std::string terms;
    while (!condition.empty()) {
        const std::string_view term = CutItem(condition, '|');
        if (term.starts_with("mainChara") || term.starts_with("standbyChara")) terms += std::string(term) + "|";
    }
    return terms;
}

// Sets the flag anew on every cell and on the promised mission. It depends on the partner, so it
// has to run after a change of sheet or partner and before the missions go into an answer.
static void MarkAchievable(const RunningEvent& event, const BingoProgress& own, int charaId) {
    const BingoPlayer player = BingoPlayerOf(event, charaId);
    const auto mark = [&](Net::BingoEventMission& mission) {
        const bool isOpen = !event.IsOver() && !IsDone(mission);
        mission.IsEnableAchieved =
            isOpen && BingoMissionEvaluator(TermsOfLeader(mission.ActionCondition), player).Evaluate({});
    };
    for (Net::BingoEventMission& mission : own.Missions) mark(mission);
    if (own.Challenging) mark(*own.Challenging->Mission);
}

// ---- What has been achieved, and what that brings

struct BingoGain {
    // There from the start, so Achieve can fill it at once; reward stays null until RewardsSince
    // has run at its end.
    Shared<Net::BingoEventAchievedResult> result = std::make_shared<Net::BingoEventAchievedResult>();
    Shared<Net::BingoEventReceivedReward> reward;
};

// A friend's mission is no cell of the player's sheet, and an expired request achieves nothing.
// Both are still passed on in the result, but must not mark a cell.
static bool IsOfSheet(const Net::BingoEventAchievedMission& achieved) {
    using enum Net::BingoEventMissionAchievedType;
    return achieved.MissionAchievedType != FriendRequest && achieved.MissionAchievedType != RequestExpired;
}

// Picks the rewards whose count was passed in this step. If the lines went from 2 to 4, those for
// 3 and 4 are gained and the one for 2 is not, as it was gained before.
static Shared<Net::BingoEventReceivedReward> RewardsSince(const RunningEvent& event, const BingoProgress& own,
                                                          int linesBefore, int completedBefore) {
    const auto gained = std::make_shared<Net::BingoEventReceivedReward>();
    for (const auto& reward : SharesOf(BingoPlan(event).Rewards)) {
        const bool isForLines = reward->Type == Net::BingoEventRewardType::LineCount;
        const int before = isForLines ? linesBefore : completedBefore, now = isForLines ? own.Lines : own.Completed;
        if (reward->RequireCount <= before || reward->RequireCount > now) continue;
        (isForLines ? gained->BingoRewards : gained->CompleteRewards).Add(reward);
    }
    return gained;
}

// Marks the cells and works out lines, full sheet and rewards from the difference. The missions
// that count for the sheet must be on the current one, since the cell found is used unchecked.
// Nothing is paid here: the caller does that with the gain.
static BingoGain Achieve(const RunningEvent& event, BingoProgress& own,
                         const Net::List<Net::BingoEventAchievedMission>& achieved) {
    BingoGain gain;
    gain.result->AchievedMissions = achieved;
    // Both have to be taken before the loop below changes any cell, or there would be no
    // difference to find.
    const auto before = LinesOf(own);
    const bool wasFull = IsSheetFull(own);
    const int lines = own.Lines, completed = own.Completed;
    for (const Net::BingoEventAchievedMission& each : achieved) {
        if (!IsOfSheet(each)) continue;
        const auto cell = CellOf(own, &Net::BingoEventMission::Id, each.Mission->Id);
        // The mission passed in may be the cell itself or the copy held by a request, so both are
        // written.
        cell->MissionStatus = each.Mission->MissionStatus = BingoStatus::Achieved;
        cell->CurrentCount = each.Mission->CurrentCount = cell->RequiredCount;
        cell->IsEnableAchieved = false;
        // HearFromFriends leaves a fulfilled request in the list, and this is where it goes. The
        // same line drops a request for a cell that was done in another way.
        own.Requests.RemoveIf([&](const BingoRequest& request) { return request.Mission->Id == cell->Id; });
    }
    const auto after = LinesOf(own);
    for (std::size_t i = 0; i < after.size(); ++i) {
        // A line that goes from two open cells to one has changed too and is listed, but raises
        // Lines by nothing; only the step to Complete counts. One cell can finish several lines at
        // once.
        if (after[i].LineAchievedType == before[i].LineAchievedType) continue;
        gain.result->AchievedLines.Add(after[i]);
        own.Lines += after[i].LineAchievedType == Net::BingoEventLineAchievedType::Complete;
    }
    gain.result->IsComplete = !wasFull && IsSheetFull(own);
    own.Completed += gain.result->IsComplete;
    // There is one such reward for each sheet that counts towards the ending. With three of them
    // the ending falls due at the third full sheet, and the fourth does not bring it again.
    const auto sheets = BingoPlan(event).RewardsOf(Net::BingoEventRewardType::CompleteCount).size();
    own.IsEndingDue |= gain.result->IsComplete && own.Completed == int(sheets);
    gain.reward = RewardsSince(event, own, lines, completed);
    return gain;
}

// What Give returns is written onto the reward, which is how the answer reports it.
static void GiveBingoRewards(const BingoGain& gain) {
    for (const auto& rewards : {gain.reward->BingoRewards, gain.reward->CompleteRewards})
        for (Net::BingoEventReward& reward : rewards) reward.ResultRewardCharas = ThePlayer().Give(reward.Items);
}

// Works for the answer of the top as well as for that of a play, as both have these two fields.
// The numbers are the totals over all sheets, so Achieve must have raised them already.
static void OfferPosts(const BingoProgress& own, const BingoGain& gain, auto& told) {
    using enum Net::KoloTimelineType;
    if (gain.result->IsBingo()) told.BingoRowKoloTimeline = PostAbout(BingoRow, std::to_string(own.Lines));
    if (gain.result->IsComplete)
        told.CompleteSheetKoloTimeline = PostAbout(BingoCompleteSheet, std::to_string(own.Completed));
}

// ---- Friends

static Shared<Net::Friend> BingoFriend(int userId) {
    // Null for an id that the roster doesn't know; AskFriend then treats the request as one to
    // everybody.
    const OtherPlayer* who = Roster::I().Find(userId);
    return who ? who->Who : nullptr;
}

// Completes requests from the event's file: the friend is looked up afresh, and a mission with Id
// 0 is taken as a mere pointer to a cell by its ViewNumber. The cell takes over the request's
// status, then the request gets a copy of the whole cell. The sheet must be in place before.
static void TellFriend(Net::List<BingoRequest>& requests, const BingoProgress& own) {
    for (BingoRequest& request : requests) {
        if (request.Friend) request.Friend = BingoFriend(request.Friend->UserId);
        if (const auto cell = CellOf(own, &Net::BingoEventMission::ViewNumber, request.Mission->ViewNumber);
            cell && request.Mission->Id == 0) {
            cell->MissionStatus = request.Mission->MissionStatus;
            request.Mission = std::make_shared<Net::BingoEventMission>(*cell);
        }
    }
}

// The request holds a copy of the cell, so a status written to one of them alone would leave the
// two apart.
static void SetRequestStatus(const BingoProgress& own, BingoRequest& request, BingoStatus status) {
    request.Mission->MissionStatus = status;
    if (const auto cell = CellOf(own, &Net::BingoEventMission::Id, request.Mission->Id)) cell->MissionStatus = status;
}

// A request to everybody finds somebody as long as there is any friend; one to a certain friend
// depends on who he is.
static bool IsAnswered(const BingoRequest& request) {
    return request.Friend ? request.Friend->UserId != NEVER_ANSWERS : !Roster::I().Friends().empty();
}

// Who comes back after its time finds it done at once. Whoever has left the player does it no more.
static Net::List<Net::BingoEventAchievedMission> HearFromFriends(BingoProgress& own) {
    using enum Net::BingoEventMissionAchievedType;
    Net::List<Net::BingoEventAchievedMission> news;
    for (const auto& request : SharesOf(own.Requests)) {
        // This is a reference, so isDone below sees what SetRequestStatus writes, while
        // wasAccepted keeps how it was on entry.
        const BingoStatus& status = request->Mission->MissionStatus;
        const bool wasAccepted = status == BingoStatus::Accepted, hasLeft = HasLeft(*request);
        if (!wasAccepted && !hasLeft && IsAnswered(*request)) {
            // The first in turn takes a request to everybody, and is from then on its friend, also
            // for HasLeft.
            if (!request->Friend) request->Friend = Roster::I().InTurn(0);
            SetRequestStatus(own, *request, BingoStatus::Accepted);
        }
        // Asked at 12:00, a friend accepts at the top at 12:10 and waits, since wasAccepted is
        // still false; after a play, the top at 12:20 finds it done. If the player first comes
        // back at 13:05, the request has lapsed, and it is accepted and done in the same pass.
        if (!IsLapsed(*request) && !hasLeft && !(wasAccepted && own.HasPlayed)) continue;
        const bool isDone = status == BingoStatus::Accepted && !hasLeft;
        news.Add(Net::BingoEventAchievedMission{.Mission = request->Mission,
                                                .RequestType = request->RequestType,
                                                .MissionAchievedType = isDone ? Request : RequestExpired,
                                                .Friend = request->Friend});
        // A done request stays for Achieve, which marks its cell and removes it. One that failed
        // is removed here, and its cell is open again for the player or for another request.
        if (isDone) continue;
        SetRequestStatus(own, *request, BingoStatus::NotAchieved);
        own.Requests.RemoveIf([&](const BingoRequest& each) { return &each == request.get(); });
    }
    return news;
}

static Net::List<Net::BingoEventFriend> BingoFriends(const BingoProgress& own) {
    Net::List<Net::BingoEventFriend> friends;
    for (const auto& who : SharesOf(Roster::I().Friends())) {
        // Whole sheets by division without a remainder: 30 stars give 2.
        Net::BingoEventFriend row{.Friend = who, .CompleteCount = who->ClearStarCount / 12};
        // A friend who was asked repeatedly has several entries, in the order of asking, so the
        // last one sets the time.
        for (const Net::BingoEventFriend& asked : own.Asked)
            if (asked.Friend->UserId == who->UserId) row.ReleaseAt = asked.ReleaseAt;
        friends.Add(row);
    }
    return friends;
}

// Their time counts from the player's first look in the file, and from now here.
static void LetFriendsAsk(const RunningEvent& event, BingoProgress& own) {
    // Starting at the number of plays lets different friends ask from time to time. Without
    // friends nothing is added.
    int turn = event.player.Plays;
    for (BingoRequest request : BingoPlan(event).ReceivedMissions) {
        request.Friend = Roster::I().InTurn(turn++);
        if (!request.Friend) return;
        // Moves the time by as much as has passed since the player's first look: a request that
        // ended 30 minutes after that look now ends in 30 minutes.
        request.ExpireAt = request.ExpireAt + (DateTime::UtcNow() - event.player.Since);
        own.Received.Add(request);
    }
}

// ---- The top

static void BeginBingo(const RunningEvent& event) {
    // Throws away whatever was kept for this event before it is filled from the plan.
    BingoProgress& own = BingoOf(event) = {};
    const Net::BingoEventTop& start = BingoPlan(event);
    // Must come first, as it sets Plays to 0 and empties Requests, which are filled below, and
    // lays out the cells that those steps look up. One sheet completed means number 1, and so
    // NewMissions.
    BeginSheet(event, own, start.CompleteCount);
    own.Completed = start.CompleteCount;
    own.Lines = start.LineAchievedCount;
    if (start.SheetChangeInfo) own.Plays = start.SheetChangeInfo->SheetPlayCount;
    own.HasPlayed = own.Plays > 0;
    // Each number has to be the ViewNumber of a cell on this sheet; the lookup is not checked for
    // null.
    for (const int number : start.IntParams)
        CellOf(own, &Net::BingoEventMission::ViewNumber, number)->MissionStatus = BingoStatus::Achieved;
    own.Requests = start.RequestMissions;
    TellFriend(own.Requests, own);
    LetFriendsAsk(event, own);
}

// What a friend has done on the player's last day, he may never come to see.
static void EndBingo(const RunningEvent& event) {
    // The same steps as at the top, but with PayOut under the event's name, since no answer is
    // there to carry the rewards.
    BingoProgress& own = BingoOf(event);
    const BingoGain gain = Achieve(event, own, HearFromFriends(own));
    for (const auto& rewards : {gain.reward->BingoRewards, gain.reward->CompleteRewards})
        for (const Net::BingoEventReward& reward : rewards)
            for (const Net::Item& item : reward.Items) PayOut(item, event.plan.Event->Name);
}

static Shared<Net::BingoEventSheetChangeInfo> ChangeInfoOf(const BingoProgress& own) {
    return std::make_shared<Net::BingoEventSheetChangeInfo>(
        Net::BingoEventSheetChangeInfo{.SheetPlayCount = own.Plays, .RequirePlayCount = PLAYS_BEFORE_CHANGE});
}

// Fills the bingo part of the answer, which must be there already. News from friends comes first,
// because it can fill the sheet and raise the totals that are shown below.
static void ShowBingo(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    BingoProgress& own = BingoOf(event);
    Net::BingoEventTop& top = *response.BingoEvent;
    const int partner = ThePlayer().User->CharaId;
    if (const auto news = HearFromFriends(own); !news.empty()) {
        const BingoGain gain = Achieve(event, own, news);
        GiveBingoRewards(gain);
        top.AchievedResult = gain.result;
        top.ReceivedReward = gain.reward;
        OfferPosts(own, gain, top);
    }
    // HasPlayed is read here and in HearFromFriends, so it can't be cleared before both. This also
    // reads the plan's ReceivedMissions and therefore has to stay above the lines that write to
    // the answer.
    if (own.Received.empty() && own.HasPlayed && !event.IsOver()) LetFriendsAsk(event, own);
    own.HasPlayed = false;
    // The player shall still see the full sheet: it goes out as Missions and its successor as
    // NewMissions, whereas requests and play count are those of the new one. Once the event is
    // over, no new sheet follows.
    const auto shown = own.Missions;
    const bool isNextDue = IsSheetFull(own) && !event.IsOver();
    if (isNextDue) BeginSheet(event, own, own.Sheet + 1);  // before the plan, which the answer shares, is changed
    MarkAchievable(event, own, partner);
    top.Missions = shown;
    top.NewMissions = isNextDue ? own.Missions : nullptr;
    top.RequestMissions = own.Requests;
    top.ReceivedMissions = own.Received;
    top.ChallengingMission = own.Challenging;
    top.SheetChangeInfo = ChangeInfoOf(own);
    top.Friends = BingoFriends(own);
    top.SharedRequestReleaseAt = own.SharedReleaseAt;
    top.CompleteCount = own.Completed;
    top.LineAchievedCount = own.Lines;
    top.IsRewardComplete = true;
    for (Net::BingoEventReward& reward : top.Rewards) {
        const bool isForLines = reward.Type == Net::BingoEventRewardType::LineCount;
        // Compared with the totals afresh each time, so it also holds for what was reached before
        // the event began here. One reward that is still open makes IsRewardComplete false.
        reward.IsAchieved = reward.RequireCount <= (isForLines ? own.Lines : own.Completed);
        top.IsRewardComplete &= reward.IsAchieved;
    }
    top.IsEndingEffect = std::exchange(own.IsEndingDue, false);
    // These are starting data for BeginBingo and are not sent.
    top.IntParams = nullptr;
}

// Shows the sheet as it looks for another partner. The choice isn't stored here; ShowBingo goes
// back to the user's own CharaId.
static void ChangePartner(const Net::EventBingoMissionsRequest& request, Net::EventBingoMissionsResponse& response) {
    const RunningEvent event = FindEvent(request.EventId);
    const BingoProgress& own = BingoOf(event);
    MarkAchievable(event, own, request.CharaId);
    response.Missions = own.Missions;
    response.ChallengingMission = own.Challenging;
    response.RequestMissions = own.Requests;
}

static void ChangeSheet(const Net::EventChangeBingoSheetRequest& request,
                        Net::EventChangeBingoSheetResponse& response) {
    const RunningEvent event = FindEvent(request.EventId);
    BingoProgress& own = BingoOf(event);
    // Plays on this sheet are set against the required 3, and BeginSheet sets them to 0 again, so
    // every change has to be earned anew.
    if (!ChangeInfoOf(own)->CanChangeSheet()) throw StandIn::Refusal{.message = "现在还不能更换宾果卡"};
    BeginSheet(event, own, own.Sheet + 1);
    MarkAchievable(event, own, ThePlayer().User->CharaId);
    // Sheet counts those before this one: after the first change it is 1, and the player is told
    // 2.
    response.SheetCount = own.Sheet + 1;
    response.Missions = own.Missions;
    response.RequestedMissions = own.Requests;
    response.StandbyCharas = event.plan.Top->StandbyCharas;
    response.SheetChangeInfo = ChangeInfoOf(own);
}

// ---- Requests between friends

static void AskFriend(const Net::EventRequestBingoMissionRequest& request,
                      Net::EventRequestBingoMissionResponse& response) {
    const RunningEvent event = FindEvent(request.EventId);
    BingoProgress& own = BingoOf(event);
    const auto cell = CellOf(own, &Net::BingoEventMission::Id, request.MissionId);
    // Lapsed requests stay in the list until the next top, but take up no place: with three in the
    // list and one of them lapsed, two are waiting.
    const auto waiting = own.Requests.size() - std::size_t(std::ranges::count_if(own.Requests, &IsLapsed));
    // Only an untouched cell may be asked for, which keeps it to one request per cell.
    if (event.IsOver() || !cell || cell->MissionStatus != BingoStatus::NotAchieved ||
        int(waiting) >= BingoPlan(event).MaxRequestMissionCount)
        throw StandIn::Refusal{.message = "现在不能请求这个任务"};
    const DateTime releaseAt = DateTime::UtcNow().AddMinutes(MINUTES_BETWEEN_REQUESTS);
    using enum Net::BingoEventMissionRequestType;
    BingoRequest asked{.RequestType = request.ToUserId > 0 ? Assigned : Shared,
                       .Friend = BingoFriend(request.ToUserId),
                       .ExpireAt = DateTime::UtcNow().AddMinutes(MINUTES_OF_A_REQUEST)};
    // Before the copy is made, so that the request carries the new status too.
    cell->MissionStatus = BingoStatus::Requested;
    asked.Mission = std::make_shared<Net::BingoEventMission>(*cell);
    if (asked.Friend) own.Asked.Add(Net::BingoEventFriend{.Friend = asked.Friend, .ReleaseAt = releaseAt});
    else own.SharedReleaseAt = releaseAt;
    own.Requests.Add(asked);
    response.RequestedMissions = own.Requests;
    response.Friends = BingoFriends(own);
    response.SharedRequestReleaseAt = own.SharedReleaseAt;
}

static void CancelRequest(const Net::EventCancelRequestedBingoMissionRequest& request,
                          Net::EventCancelRequestedBingoMissionResponse& response) {
    BingoProgress& own = BingoOf(FindEvent(request.EventId));
    // Removes the request and opens the cell again, so that the player can do it himself or ask
    // once more.
    own.Requests.RemoveIf([&](const BingoRequest& each) { return each.Mission->Id == request.MissionId; });
    const auto cell = CellOf(own, &Net::BingoEventMission::Id, request.MissionId);
    // Null if the mission is not on the current sheet, for example because the sheet was changed
    // in the meantime.
    if (!cell) throw StandIn::Refusal{.message = "这个请求已经不在了"};
    cell->MissionStatus = BingoStatus::NotAchieved;
    response.RequestedMissions = own.Requests;
    response.CanceledMission = cell;
}

// One at a time: another one puts the first back.
static void AcceptRequest(const Net::EventAcceptFriendBingoMissionRequest& request,
                          Net::EventAcceptFriendBingoMissionResponse& response) {
    BingoProgress& own = BingoOf(FindEvent(request.EventId));
    // This holds the request while it is taken out of the list. If none was found it is null, and
    // the removal then matches nothing.
    const auto asked = Find(own.Received, [&](const BingoRequest& each) {
        return each.Friend->UserId == request.FriendId && each.Mission->Id == request.MissionId;
    });
    own.Received.RemoveIf([&](const BingoRequest& each) { return &each == asked.get(); });
    if (!asked || asked->Mission->Id == IS_HELPED_ALREADY) {
        // A message instead of a refusal, so that the answer still brings the shortened list.
        response.Message = "已经有别的好友去帮忙了";
    } else {
        if (own.Challenging) {
            // Put back as it was before he promised it; its ExpireAt has not changed, so it may
            // well lapse there.
            own.Challenging->Mission->MissionStatus = BingoStatus::Requested;
            own.Received.Add(*own.Challenging);
        }
        asked->Mission->MissionStatus = BingoStatus::Accepted;
        own.Challenging = asked;
    }
    response.ReceivedMissions = own.Received;
    response.ChallengingMission = own.Challenging;
}

// ---- A play

static void PrepareBingo(RunningEvent& event, const Net::EventPrepareRequest& request,
                         Net::EventPrepareResponse& response) {
    // A full sheet is replaced before the play, as FinishBingo counts for whatever sheet is in
    // place by then.
    BingoProgress& own = BingoOf(event);
    if (IsSheetFull(own)) BeginSheet(event, own, own.Sheet + 1);  // he plays again without having seen the top
    MarkAchievable(event, own, request.CharaId);
    response.BingoEvent = std::make_shared<Net::BingoEventPrepare>(Net::BingoEventPrepare{
        .Missions = own.Missions,
        .ChallengingMission = own.Challenging,
        .RequestMissions = own.Requests,
        .MissionBonusRate = BingoPlayerOf(event, request.CharaId).isStandbyChara ? BONUS_OF_A_GUEST : 0});
}

// Each item reads id:count; "7:3" adds 3 for the bubble with id 7, and the mission's progress
// decides by the id whether it counts.
static void CountBroken(BingoMissionProgress& progress, std::string_view idsWithCounts) {
    while (!idsWithCounts.empty()) {
        std::string_view each = CutItem(idsWithCounts);
        const int id = LeadingNumber(CutItem(each, ':'));
        progress.AddProgressCount(LeadingNumber(each), BreakBubbleInfo{.Id = id});
    }
}

// Until he used one skill more than that.
static int ScoreWithSkills(const Net::EventFinishRequest& play, int skills) {
    using Reason = Net::PlayInfoReason;
    // Takes from the final score what came after the first skill too many. With a score of 1000
    // and a log of skill, 200, skill, 300, no skill allowed gives 500, one gives 700 and two give
    // 1000. What was scored before the first skill stays in.
    std::string_view log = play.PlayLog->PlayInfoSequence;
    int score = play.Score;
    while (!log.empty()) {
        std::string_view entry = CutItem(log);
        const Reason reason{LeadingNumber(CutItem(entry, ':'))};
        if (reason == Reason::SkillInvoke) --skills;
        if (skills < 0 && reason >= Reason::Skill && reason <= Reason::Combo) score -= LeadingNumber(entry);
    }
    return score;
}

// Counts one play for one mission and says whether it is achieved. It raises CurrentCount but
// leaves the status to Achieve. player is a copy, because it gets a skillCount of its own.
static bool PlayMission(Net::BingoEventMission& mission, BingoPlayer player, const Net::EventFinishRequest& play) {
    const Net::PuzzlePlayLog& log = *play.PlayLog;
    int skills = log.SkillCount;
    // Reads the variable by reference, so the loop under Score can change what the mission's
    // condition sees.
    player.skillCount = [&] { return skills; };
    BingoMissionProgress progress(mission, player.isStandbyChara ? BONUS_OF_A_GUEST : 0, player);
    using enum BingoMissionProgress::ActionType;
    switch (BingoMissionProgress::ActionType(mission.ActionId)) {
        case PuzzleClear: progress.AddProgressCount(1, {}); break;
        case UseSkill: progress.SetProgressCount(log.SkillCount, {}); break;
        case Score:  // what he reached in time stays his, as in the stage
            // Goes through the play skill by skill, each time with the score up to there, so that
            // a limit on skills is tested against the score reached within it and not against the
            // final one.
            for (skills = 0; skills <= log.SkillCount; ++skills)
                progress.SetProgressCount(ScoreWithSkills(play, skills), {});
            break;
        case Combo: progress.SetProgressCount(play.MaxCombo, {}); break;
        case AllCharaDrop:
        case MyCharaDrop:
            for (const Net::CharaDrop& drop : log.CharaDrops)
                if (drop.CharaId == player.charaId || mission.ActionId == int(AllCharaDrop))
                    progress.AddProgressCount(drop.DropCount, {});
            break;
        case BreakItemOrGimmickBubble:
            CountBroken(progress, log.BubbleItemInvokes);
            CountBroken(progress, log.GimmickInvokes);
            break;
    }
    const int now = progress.BaseProgressCount() + progress.BonusProgressCount();
    // Never falls and never passes the goal: with 4 of 10 so far, a play worth 3 leaves 4 and one
    // worth 12 gives 10. CurrentCount must not be above RequiredCount, or clamp is undefined.
    mission.CurrentCount = std::clamp(now, mission.CurrentCount, mission.RequiredCount);
    return progress.MissionProgressType() == Net::ProgressType::Success;
}

// The friend whom the player has helped does one of his cells in return. That may be one for which others have been
// asked, if no other is left.
static void ThankPlayer(const BingoProgress& own, Net::List<Net::BingoEventAchievedMission>& achieved,
                        const Shared<Net::Friend>& who) {
    // Takes the first cell in sheet order with the best status. Those achieved in this very play
    // still have their old status, as Achieve runs later, so they are left out by Id. If nothing
    // is left, no thanks are added.
    for (const BingoStatus status : {BingoStatus::NotAchieved, BingoStatus::Requested, BingoStatus::Accepted})
        for (const auto& cell : SharesOf(own.Missions)) {
            const bool isTaken = std::ranges::any_of(
                achieved, [&](const Net::BingoEventAchievedMission& each) { return each.Mission->Id == cell->Id; });
            if (cell->MissionStatus != status || isTaken) continue;
            achieved.Add(Net::BingoEventAchievedMission{
                .Mission = cell,
                .MissionAchievedType = Net::BingoEventMissionAchievedType::RandomAchieved,
                .Friend = who});
            return;
        }
}

static void FinishBingo(RunningEvent& event, const Net::EventFinishRequest& request,
                        Net::EventFinishResponse& response) {
    using enum Net::BingoEventMissionAchievedType;
    if (event.IsOver()) return;
    BingoProgress& own = BingoOf(event);
    ++own.Plays;
    own.HasPlayed = true;
    // With nothing left in Received, the next top calls LetFriendsAsk, and the push announces
    // that.
    if (own.Received.empty() && !Roster::I().Friends().empty()) SendPush(PushTopic::BingoRequest);
    Net::List<Net::BingoEventAchievedMission> achieved;
    // Without a log the play still counts towards changing the sheet and for waiting friends, but
    // brings no progress.
    if (request.PlayLog) {
        const BingoPlayer player = BingoPlayerOf(event, ThePlayer().User->CharaId);
        for (const auto& cell : SharesOf(own.Missions))
            if (cell->MissionStatus == BingoStatus::NotAchieved && PlayMission(*cell, player, request))
                achieved.Add(Net::BingoEventAchievedMission{.Mission = cell, .MissionAchievedType = Normal});
        if (own.Challenging && PlayMission(*own.Challenging->Mission, player, request)) {
            // Emptied at once, so the answer no longer shows it as promised; helped keeps it for
            // the news.
            const auto helped = std::exchange(own.Challenging, nullptr);
            achieved.Add(Net::BingoEventAchievedMission{
                .Mission = helped->Mission, .MissionAchievedType = FriendRequest, .Friend = helped->Friend});
            // Before Achieve, so that the cell given in return counts for lines and rewards
            // together with those from the play.
            ThankPlayer(own, achieved, helped->Friend);
        }
    }
    const BingoGain gain = Achieve(event, own, achieved);
    GiveBingoRewards(gain);
    // Asked after Achieve, which may have removed requests. Whoever has accepted is done at the
    // next top, now that HasPlayed is set.
    const bool isHelped = std::ranges::any_of(own.Requests, [](const BingoRequest& request) {
        return request.Mission->MissionStatus == BingoStatus::Accepted;
    });
    if (isHelped) SendPush(PushTopic::BingoHelp);
    const auto result =
        std::make_shared<Net::BingoEventResult>(Net::BingoEventResult{.Missions = own.Missions,
                                                                      .RequestMissions = own.Requests,
                                                                      .ReceivedMissions = own.Received,
                                                                      .ChallengingMission = own.Challenging,
                                                                      .AchievedResult = gain.result,
                                                                      .ReceivedReward = gain.reward});
    OfferPosts(own, gain, *result);
    response.AttractionResult->EventResult->BingoEventResult = result;
}

// Connects bingo to the calls that events have in common. The handlers fill in their part of an
// answer whose BingoEvent or EventResult must already exist.
static const EventKind BINGO_KIND(Net::GameEventType::Bingo, [](EventKind& kind) {
    kind.begin = &BeginBingo;
    kind.end = &EndBingo;
    kind.Also<Net::EventTopApi>(&ShowBingo);
    kind.Also<Net::EventPrepareApi>(&PrepareBingo);
    kind.Also<Net::EventFinishApi>(&FinishBingo);
});

// These calls are bingo's own. The last one goes through BingoOf as well, so lapsed requests are
// gone from the list that it returns.
static const StandIn::Scripts BINGO_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::EventBingoMissionsApi>(&ChangePartner);
    standIn.On<Net::EventChangeBingoSheetApi>(&ChangeSheet);
    standIn.On<Net::EventRequestBingoMissionApi>(&AskFriend);
    standIn.On<Net::EventCancelRequestedBingoMissionApi>(&CancelRequest);
    standIn.On<Net::EventAcceptFriendBingoMissionApi>(&AcceptRequest);
    standIn.On<Net::EventBingoReceivedRequestsApi>([](const auto& request, auto& response) {
        response.ReceivedMissions = BingoOf(FindEvent(request.EventId)).Received;
    });
});

}
