/*
 * Counts what the player does towards missions, gives their rewards, and answers the requests for
 * the list and the videos. A deed comes in through CountDeed and its relatives and reaches
 * Missions::Count, which moves missions from not achieved to achieved; ReceiveReward then makes
 * them received. When a mission ends or begins anew, PayOut first sees to a reward that was
 * achieved but not fetched. All of it works on one kept record, where notes are tied to missions
 * by id, while ListMissions changes only a copy.
 */
#include "standin/mission/Missions.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "model/account/OpinionPost.h"
#include "model/event/EventTop.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/map/OpeningDirection.h"
#include "model/mission/AdMission.h"
#include "model/mission/GameMission.h"
#include "model/mission/Mission.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/TicketRecovery.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/DailyRanking.h"
#include "standin/inbox/Presents.h"
#include "standin/ingame/EachStage.h"
#include "standin/shop/SeasonPass.h"
#include "standin/treasure/Shelf.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

// Missions that count what the player does, and a video that he may see a few times a day. They start as
// content/server/records/missions.json.
namespace Orbwell {

using Net::MissionState;

constexpr int VIDEOS_A_DAY = 3;
static const Term MISSION_DAY{.name = "missions"};

// What the game doesn't hear of a mission before it asks.
struct MissionNote : Net::Model<MissionNote> {
    int MissionId = 0;
    std::string Link;
    std::string Message;                 // its reward goes to the present box
    Shared<Net::OpeningDirection> Show;  // on the map, once it is achieved
    std::optional<DateTime> EndAt;
};

struct Missions : Net::Model<Missions> {
    static Missions& I();

    Shared<Net::GameMissionListResponse> All;
    Net::List<MissionNote> Notes;
    Net::List<int> Events;  // whose missions the player sees, in this order
    // Set by StartVideo and cleared by FinishVideo. There is one for both kinds of video, so
    // starting another makes the earlier one void.
    std::string VideoToken;

    // Shares of the missions in the record, not copies: a change made through them is kept, and a
    // mission stays alive while its list drops it.
    std::vector<Shared<Net::Mission>> Each() const { return EachOf(*All); }
    static std::vector<Shared<Net::Mission>> EachOf(const Net::GameMissionListResponse& all);
    Shared<Net::Mission> Find(int id) const;
    const MissionNote* NoteOn(int missionId) const;
    // Gives those that have moved on.
    Net::List<Net::Mission> Count(MissionDeed deed, int eventId = 0, int missionId = 0);
};

SERIALIZER(MissionNote, MissionId, Link, Message, Show, EndAt)
SERIALIZER(Missions, All, Notes, Events, Secret(VideoToken))

Missions& Missions::I() { return StandIn::I().Kept<Missions>("missions"); }

std::vector<Shared<Net::Mission>> Missions::EachOf(const Net::GameMissionListResponse& all) {
    // The order matters to those who stop at the first match, such as Find and NameTickets: the
    // mission for all daily ones, then daily, special, and the events' groups.
    std::vector<Shared<Net::Mission>> each{all.DailyCompleteMission};
    const auto add = [&](const Net::List<Net::Mission>& list) {
        for (std::size_t i = 0; i < list.size(); ++i) each.push_back(list.Share(i));
    };
    add(all.DailyMissions);
    add(all.SpecialMissions);
    for (const Net::GameMissionGroup& group : all.EventMissionGroups) add(group.Missions);
    for (const Net::GameMissionEventSpecialGroup& group : all.EventMissionEventSpecialGroups) add(group.Missions);
    return each;
}

// Refuses the request when there is no such mission, so callers may use the result unchecked.
Shared<Net::Mission> Missions::Find(int id) const {
    for (const auto& mission : Each())
        if (mission->Id == id) return mission;
    throw StandIn::Refusal{.message = "这个任务已经结束了"};
}

const MissionNote* Missions::NoteOn(int missionId) const {
    const auto note = std::ranges::find(Notes, missionId, &MissionNote::MissionId);
    return note == Notes.end() ? nullptr : &*note;
}

// ---- What ends, and may begin anew. What was achieved by then comes to the present box

static void PayOut(const Net::Mission& mission) {
    // A received reward has been given already, and an unfinished mission earns nothing.
    if (mission.State != MissionState::Achieved) return;
    const bool isDaily = mission.Type == Net::MissionType::Daily;
    PayOut(*mission.RewardItem, isDaily ? "每日任务的奖励" : "限时任务的奖励");
}

static void Begin(Net::Mission& mission) {
    // Must come before the state is set back, or an achieved reward would be lost.
    PayOut(mission);
    mission.CurrentCount = 0;
    mission.State = MissionState::NotAchieved;
}

static void PassMissionDay() {
    if (!MISSION_DAY.Passed()) return;
    Missions::I().All->AdMission->RemainCount = VIDEOS_A_DAY;
    // Each also brings the mission for finishing all daily ones, so if its type is daily, it
    // starts anew with them.
    for (const auto& mission : Missions::I().Each())
        if (mission->Type == Net::MissionType::Daily) Begin(*mission);
}

static bool IsOver(const Net::Mission& mission) {
    const MissionNote* const note = Missions::I().NoteOn(mission.Id);
    // A mission without a note or without an end is never over. One with an end is over from that
    // very moment on; both times are compared in UTC.
    return note && note->EndAt && note->EndAt->ToUtc() <= DateTime::UtcNow();
}

static void EndSpecialMissions() {
    Missions& missions = Missions::I();
    if (!missions.All) return;
    // The test itself pays out, so it counts on being asked once for each mission.
    missions.All->SpecialMissions.RemoveIf([&](const Net::Mission& mission) {
        if (!IsOver(mission)) return false;
        PayOut(mission);
        return true;
    });
}

// ---- What the player does

// Points count for the event's ranking at once, and nothing has to be received.
static void Achieve(Net::Mission& mission) {
    mission.State = MissionState::Achieved;
    if (mission.RewardItem->Type != Net::ItemType::EventPoint) return;
    // Being received already, it is passed over by PayOut and by IsWaiting, and its points can't
    // be given twice.
    mission.State = MissionState::Received;
    AddRankingPoints(mission.EventId, mission.RewardItem->Amount);
}

bool CountTowards(Net::Mission& mission, MissionDeed deed) {
    // The category number is read directly as a deed, so the numbers in the record and the values
    // of MissionDeed must agree. Once achieved, a mission takes no further counts.
    if (MissionDeed(mission.Category) != deed || mission.State != MissionState::NotAchieved) return false;
    // With 3 required and 2 counted, this one makes it 3 and achieved. Only the state changes
    // here; what achieving brings is up to the caller.
    if (++mission.CurrentCount >= mission.RequiredCount) mission.State = MissionState::Achieved;
    return true;
}

// With an event, only its own; with a mission, only that one.
Net::List<Net::Mission> Missions::Count(MissionDeed deed, int eventId, int missionId) {
    Net::List<Net::Mission> moved;
    for (const auto& mission : Each()) {
        // CountTowards comes last because it changes the count: a mission that is over or filtered
        // out mustn't reach it. An event or mission id of 0 means no filter.
        if (IsOver(*mission) || (eventId && mission->EventId != eventId) || (missionId && mission->Id != missionId) ||
            !CountTowards(*mission, deed))
            continue;
        if (mission->State == MissionState::Achieved) Achieve(*mission);
        moved.Add(mission);
    }
    // Received missions count as done as well, so it doesn't matter whether the rewards were
    // fetched in between.
    const bool hasAll = std::ranges::none_of(
        All->DailyMissions, [](const Net::Mission& mission) { return mission.State == MissionState::NotAchieved; });
    // This mission is achieved through the others, whatever deed completed them. The check of its
    // state keeps it from being achieved again by later deeds of the same day.
    if (hasAll && All->DailyCompleteMission->State == MissionState::NotAchieved) {
        Achieve(*All->DailyCompleteMission);
        moved.Add(All->DailyCompleteMission);
    }
    // Deeds aimed at a single mission, as from CountVisit and FollowMission, don't count for the
    // season pass.
    if (!missionId) SeasonPass::I().Count(deed);
    return moved;
}

void CountDeed(MissionDeed deed) { Missions::I().Count(deed); }

void CountVisit(std::string_view link) {
    // Several missions may share a link. Each is counted by its own id, so that visits with other
    // links don't move.
    for (const MissionNote& note : Missions::I().Notes)
        if (note.Link == link) Missions::I().Count(MissionDeed::Visit, 0, note.MissionId);
}

// Generic, since these are hooked to the answers of more than one kind of play.
static constexpr auto COUNT_PLAY = [](const auto&, const auto&) { CountDeed(MissionDeed::Play); };
static constexpr auto COUNT_WIN = [](const auto&, const auto& response) {
    if (response.IsClear) CountDeed(MissionDeed::Win);
};

// ---- What events count

static Net::List<Net::Mission> EventMissions(int eventId) {
    // An event without such a group gives an empty list, with which the callers below do nothing
    // or count 0.
    const auto group = Find(Missions::I().All->EventMissionEventSpecialGroups,
                            [=](const Net::GameMissionEventSpecialGroup& each) { return each.EventId == eventId; });
    return group ? group->Missions : nullptr;
}

// Sets the count instead of adding to it, and holds it at what is required: 5 for a mission that
// needs 3 is kept as 3 and achieves it. A lower count other than 0 doesn't take back what was
// achieved.
void SetEventMissionCount(int eventId, int count) {
    for (Net::Mission& mission : EventMissions(eventId)) {
        mission.CurrentCount = std::min(count, mission.RequiredCount);
        // Zero starts the mission anew, which pays out an achieved reward first.
        if (count == 0) Begin(mission);
        else if (mission.State == MissionState::NotAchieved && count >= mission.RequiredCount) Achieve(mission);
    }
}

// Counts those whose reward is still to be fetched; received ones are left out.
int AchievedEventMissions(int eventId) {
    return int(std::ranges::count(EventMissions(eventId), MissionState::Achieved, &Net::Mission::State));
}

void BeginEventMissions(int eventId) {
    for (const auto& mission : Missions::I().Each())
        if (mission->EventId == eventId) Begin(*mission);
}

// While it is away, nobody could do what they ask for.
void CloseEventMissions(int eventId) {
    BeginEventMissions(eventId);
    // The missions remain in the record, out of sight until ComeToEvent puts the event back on
    // this list.
    Missions::I().Events.RemoveIf([=](int id) { return id == eventId; });
}

// Takes the groups out of the record altogether, after paying out what was achieved.
// BringBackEventMissions can fetch them again.
void EndEventMissions(int eventId) {
    Missions::I().All->EventMissionGroups.RemoveIf([=](const Net::GameMissionGroup& group) {
        if (group.EventId != eventId) return false;
        for (const Net::Mission& mission : group.Missions) PayOut(mission);
        return true;
    });
}

void BringBackEventMissions(int eventId) {
    // Clears away the old group first, so that the event doesn't end up with two and no achieved
    // reward is lost.
    EndEventMissions(eventId);
    Missions asFirst;
    StandIn::I().ReadFile("/records/missions", asFirst);
    // The groups are added as shares, so they outlive the local record they were read into.
    for (const auto& group : SharesOf(asFirst.All->EventMissionGroups))
        if (group->EventId == eventId) Missions::I().All->EventMissionGroups.Add(group);
}

Net::List<Net::Mission> CountEventPlay(int eventId) {
    auto missions = Missions::I().Count(MissionDeed::PlayEvent, eventId);
    // Count also gives missions that have only moved a step; what remains here was finished by
    // this play.
    missions.RemoveIf([](const Net::Mission& mission) { return mission.State == MissionState::NotAchieved; });
    return missions;
}

int CountHelp(int players) {
    int achieved = 0;
    // Count moves a mission by one, so it runs once per player. For 3 players and a fresh mission
    // that needs 2, the second round achieves it and adds 1, and the third no longer moves it.
    for (; players > 0; --players)
        for (const Net::Mission& mission : Missions::I().Count(MissionDeed::Help))
            achieved += mission.State == MissionState::Achieved;
    return achieved;
}

// ---- The list

// The player knows of an event's missions once he has been there. Those of the last one come first: its key leads to
// them.
static void ComeToEvent(const Net::EventTopRequest& request, Net::EventTopResponse&) {
    Missions& missions = Missions::I();
    // With the list 3, 5 a visit to event 5 gives 5, 3. The event is put in front and left out of
    // the rest, so it stands there only once.
    Net::List<int> events{request.EventId};
    for (const int id : missions.Events)
        if (id != request.EventId) events.Add(id);
    missions.Events = events;
}

// An event's last days are only for rewards.
static void LeaveOutMissed(Net::List<Net::GameMissionGroup>& groups) {
    // Gets the groups of the answer, so the unfinished missions stay in the record.
    for (const RunningEvent& event : AllEvents())
        for (Net::GameMissionGroup& group : groups)
            if (event.IsOver() && group.EventId == event.Id())
                group.Missions.RemoveIf(
                    [](const Net::Mission& mission) { return mission.State == MissionState::NotAchieved; });
    // A group with nothing left to fetch would otherwise show up as an empty one.
    groups.RemoveIf([](const Net::GameMissionGroup& group) { return group.Missions.empty(); });
}

static void ListMissions(const Net::GameMissionListRequest&, Net::GameMissionListResponse& response) {
    const Missions& missions = Missions::I();
    // Set before the record is packed, so that the copy carries it to the answer.
    missions.All->AdMission->ResetAt = MISSION_DAY.EndAt();
    response.Unpack(missions.All->Pack());  // a copy of all: the record keeps no text, which wouldn't follow the clock
    for (const auto& mission : Missions::EachOf(response)) {
        const MissionNote* const note = missions.NoteOn(mission->Id);
        if (note && note->EndAt) mission->ExpireTimestamp = std::to_string(note->EndAt->UnixSeconds());
    }
    // The groups are taken out and put back in the order of the player's events. An event that he
    // hasn't visited isn't on that list, and its group stays out.
    const auto groups = std::exchange(response.EventMissionGroups, {});
    for (const int id : missions.Events)
        if (const auto group = Find(groups, [=](const Net::GameMissionGroup& each) { return each.EventId == id; }))
            response.EventMissionGroups.Add(group);
    LeaveOutMissed(response.EventMissionGroups);
}

static void FollowMission(const Net::GameMissionActionRequest& request, Net::GameMissionActionResponse& response) {
    const MissionNote* const note = Missions::I().NoteOn(request.MissionId);
    if (!note || note->Link.empty()) throw StandIn::Refusal{.message = "这个任务没有去处"};
    // Find refuses if the mission is gone though its note remains, and so the link isn't given
    // either. The count moves only if the mission asks for a visit.
    Missions::I().Count(MissionDeed::Visit, 0, Missions::I().Find(request.MissionId)->Id);
    response.Action = note->Link;
}

static void ReceiveReward(const Net::GameMissionReceiveRewardRequest& request,
                          Net::GameMissionReceiveRewardResponse& response) {
    // The season pass is asked first, as its missions aren't in this record and Find would refuse
    // them.
    if (SeasonPass::I().ReceiveMission(request.MissionId)) {
        response.PresentCount = Presents::I().Count();
        response.TutorialMission = Net::TutorialMissionStatus(ThePlayer().TutorialMission);
        return;
    }
    const auto mission = Missions::I().Find(request.MissionId);
    // A day may have begun since the list was shown. PassMissionDay has then set the mission back
    // and paid out its reward, so this gets a message of its own.
    if (mission->Type == Net::MissionType::Daily && mission->State == MissionState::NotAchieved)
        throw StandIn::Refusal{.message = "新的一天开始啦！\n昨天没领取的奖励在礼物箱里"};
    // Also turns away a second request for the same reward, since the first has set the state to
    // received.
    if (mission->State != MissionState::Achieved || IsOver(*mission))
        throw StandIn::Refusal{.message = "现在不能领取这个奖励"};
    mission->State = MissionState::Received;
    const MissionNote* const note = Missions::I().NoteOn(mission->Id);
    // A mission with a message sends its reward to the present box; the others give it to the
    // player directly.
    if (note && !note->Message.empty()) {
        Presents::I().Send(*mission->RewardItem, mission->Name);
        response.DialogMessage = note->Message;
    } else if (const auto chara = ThePlayer().Give(*mission->RewardItem)) {
        response.ResultRewardCharas.Add(chara);
    }
    // A special mission disappears once it is received. The share held here keeps the mission
    // alive while the list lets go of it.
    if (mission->Type == Net::MissionType::Special)
        Missions::I().All->SpecialMissions.RemoveIf([&](const Net::Mission& one) { return one.Id == mission->Id; });
    // Counted last, so that a present sent just now is included.
    response.PresentCount = Presents::I().Count();
    response.TutorialMission = Net::TutorialMissionStatus(ThePlayer().TutorialMission);
}

// ---- Videos: one brings a ticket, the other one empties the treasure shelf

static bool IsForShelf(int missionId) {
    const auto video = StandInShelf::Video();
    return video && video->Id == missionId;
}

static void StartVideo(const Net::GameMissionStartAdMissionRequest& request,
                       Net::GameMissionStartAdMissionResponse& response) {
    Missions& missions = Missions::I();
    // The shelf's video has its own remaining count, apart from the daily one.
    const auto video = IsForShelf(request.MissionId) ? StandInShelf::Video() : missions.All->AdMission;
    if (video->RemainCount < 1) throw StandIn::Refusal{.message = "今天已经看完了"};
    response.Token = missions.VideoToken = Utility::GenerateRandomString();
}

static void FinishVideo(const Net::GameMissionFinishAdMissionRequest& request,
                        Net::GameMissionFinishAdMissionResponse& response) {
    Missions& missions = Missions::I();
    // While no video is running the kept token is empty, and a request with an empty one would
    // match it without the first test.
    if (missions.VideoToken.empty() || request.Token != missions.VideoToken)
        throw StandIn::Refusal{.message = "这次观看没有记录"};
    // Cleared before anything is given, so one start is good for one finish.
    missions.VideoToken.clear();
    // Either kind of video counts as a deed.
    response.AdPlayCountMissions = missions.Count(MissionDeed::Video);
    if (IsForShelf(request.MissionId)) {
        StandInShelf::EmptyForVideo();
        response.AdMission = StandInShelf::Video();
        response.DialogMessage = "谢谢观看！\n噗噗这就去清空宝物架";
        // Leaves before the daily count and its ticket, which belong to the other video.
        return;
    }
    // Taken off at the end and not at the start, so a video that is broken off costs none of the
    // day's.
    --missions.All->AdMission->RemainCount;
    ThePlayer().Give(*missions.All->AdMission->RewardItem);
    response.AdMission = missions.All->AdMission;
    response.DialogMessage = fmt::format("获得了{}！", missions.All->AdMission->RewardItem->Name);
}

// ---- What others tell of it

// On the missions' own screen.
static bool IsWaiting(const Net::Mission& mission) {
    // Leaves out an event's special missions, so they add neither to the badge nor to the tickets
    // named below.
    return mission.State == MissionState::Achieved && !IsOver(mission) &&
           mission.Type != Net::MissionType::EventSpecial;
}

int WaitingDailyRewards() {
    return int(std::ranges::count_if(Missions::I().Each(), [](const auto& mission) {
        return mission->Type == Net::MissionType::Daily && IsWaiting(*mission);
    }));
}

static void NameTickets(const Net::TicketAvailableAmountsRequest&, Net::TicketAvailableAmountsResponse& response) {
    response.AdMission = Missions::I().All->AdMission;
    for (const auto& mission : Missions::I().Each()) {
        if (!IsWaiting(*mission) || mission->RewardItem->Type != Net::ItemType::Ticket) continue;
        // Adds up the tickets of all waiting missions, while type and event are taken from the
        // first one found. With rewards of 1 and 2 tickets the answer says 3 and names the mission
        // of the first.
        response.RewardsTicketMission += mission->RewardItem->Amount;
        if (response.AvailableTicketType != Net::ReceivableTicketType::None) continue;
        response.AvailableTicketType = Net::ReceivableTicketType::Mission;
        response.MissionType = mission->Type;
        response.EventId = mission->EventId;
    }
}

// The header's button shows a diamond while one can be won.
static void ShowBestReward(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    response.MissionIconInfo = std::make_shared<Net::MissionIconInfo>();
    response.MissionIconInfo->PickupRewardType = Net::ItemType::Gold;
    for (const Net::Mission& mission : Missions::I().All->SpecialMissions) {
        // Set as soon as there is any special mission, whatever its state or reward; the diamond's
        // picture needs one that brings gold.
        response.MissionIconInfo->IsEffect = true;
        if (mission.RewardItem->Type == Net::ItemType::Gold)
            response.MissionIconInfo->PickupRewardAssetName = "outgame_icon_mission_dia";
    }
    response.LatestMissionStartAt = MISSION_DAY.BeganAt();
}

static void AnnounceGreatOnes(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    for (const Net::Mission& mission : Missions::I().All->SpecialMissions) {
        const MissionNote* const note = Missions::I().NoteOn(mission.Id);
        // Shown with each request for the map until the reward is received or the mission is over,
        // as nothing here marks it as seen.
        if (note && note->Show && IsWaiting(mission)) response.OpeningDirections.Add(note->Show);
    }
}

static const StandIn::Scripts MISSIONS_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassMissionDay);
    standIn.OnTime(&EndSpecialMissions);
    standIn.On<Net::GameMissionListApi>(&ListMissions);
    standIn.On<Net::GameMissionActionApi>(&FollowMission);
    standIn.On<Net::GameMissionReceiveRewardApi>(&ReceiveReward);
    standIn.On<Net::GameMissionStartAdMissionApi>(&StartVideo);
    standIn.On<Net::GameMissionFinishAdMissionApi>(&FinishVideo);
    AfterEachPlay(standIn, COUNT_PLAY);
    AfterEachStage(standIn, COUNT_WIN);
    standIn.Also<Net::OpinionPostApi>([](const auto&, const auto&) { CountDeed(MissionDeed::Opinion); });
    standIn.Also<Net::EventTopApi>(&ComeToEvent);
    standIn.Also<Net::AttractionTopApi>(&ShowBestReward);
    standIn.Also<Net::AttractionTopApi>(&AnnounceGreatOnes);
    standIn.Also<Net::TicketAvailableAmountsApi>(&NameTickets);
    // The badge counts waiting missions of every type that IsWaiting lets through, whereas
    // WaitingDailyRewards takes the daily ones only.
    standIn.OnCount([](Net::Badge& badge) {
        badge.MissionClearCount =
            int(std::ranges::count_if(Missions::I().Each(), [](const auto& mission) { return IsWaiting(*mission); }));
    });
});

}
