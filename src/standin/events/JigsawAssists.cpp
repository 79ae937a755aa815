/*
 * Keeps the help that the player sends out during a jigsaw event and brings him 200 coins for
 * each. The sent ones are stored in one list per event. How far one has got isn't stored but
 * worked out from the time of sending and IsReceived. Send adds to the list, TakeReturned hands
 * over what has come back, and EndAssists pays for the rest and empties the list.
 */
#include "standin/events/JigsawAssists.h"
#include "model/event/jigsaw/JigsawAssistApi.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/player/Item.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/mission/Missions.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

// Help that the player sends with his jigsaws. Three can be on their way, for a minute each.
namespace Orbwell {

constexpr int MOST_ASSISTS = 3, COINS_OF_AN_ASSIST = 200;
constexpr double SECONDS_AWAY = 60, SECONDS_BETWEEN = 120;

// Sent at 12:00:00, it is away until 12:01:00 and its interval ends at 12:02:00. At the very
// moment of its return it no longer counts as away.
struct SentAssist : Net::Model<SentAssist> {
    int UserId = 0;
    DateTime SentAt;
    bool IsReceived = false;  // it has come back, and the player has its present
    DateTime ReturnAt() const { return SentAt.AddSeconds(SECONDS_AWAY); }
    DateTime IntervalAt() const { return SentAt.AddSeconds(SECONDS_BETWEEN); }
    bool IsAway() const { return ReturnAt() > DateTime::UtcNow(); }
};
SERIALIZER(SentAssist, UserId, SentAt, IsReceived)

struct SentAssists : Net::Model<SentAssists> {
    Net::List<SentAssist> List;
};
SERIALIZER(SentAssists, List)

static Net::List<SentAssist>& AssistsOf(int eventId) {
    return StandIn::I().Kept<SentAssists>(fmt::format("jigsaw_assists_{}", eventId)).List;
}

// Goes by time alone: a place is free again as soon as help is back, whether or not its present
// has been received.
static int CountAway(int eventId) {
    int count = 0;
    for (const SentAssist& assist : AssistsOf(eventId)) count += assist.IsAway();
    return count;
}

Net::JigsawEventUser JigsawUserOf(const Net::Friend& who, bool isFriend) {
    return {.UserId = who.UserId,
            .Name = who.Name,
            .CharaId = who.CharaId,
            .CharaLevel = who.CharaLevel,
            .Introduction = who.Introduction,
            .LastLoginAt = who.LastLoginAt,
            .IsFriend = isFriend,
            .IsBestFriend = who.IsBestFriend,
            .AcceptedAt = isFriend ? who.AcceptedAt : DateTime()};
}

static Net::JigsawEventUser HelpedUser(int eventId, const OtherPlayer& who) {
    Net::JigsawEventUser user = JigsawUserOf(*who.Who, who.IsFriend());
    // The same user may be in the list several times. SendAssistCount counts them all, while the
    // times and the status are those of the last entry, the latest one because Send appends.
    for (const SentAssist& assist : AssistsOf(eventId)) {
        if (assist.UserId != user.UserId) continue;
        using enum Net::JigsawEventAssistStatus;
        ++user.SendAssistCount;
        user.ReturnAt = assist.ReturnAt();
        user.IntervalAt = assist.IntervalAt();
        user.LastAssistUpdateAt = assist.SentAt;
        // The order of the questions matters. After 90 seconds help is Returned if it hasn't been
        // received and Waiting if it has; after 120 seconds a received one gives None.
        user.Status = assist.IsAway()                        ? Assisting
                      : !assist.IsReceived                   ? Returned
                      : user.IntervalAt > DateTime::UtcNow() ? Waiting
                                                             : None;
    }
    return user;
}

static const Net::IItemIconData THANKS_FOR_HELP{
    .Type = Net::ItemType::Coin, .Amount = COINS_OF_AN_ASSIST, .Name = "金币"};
constexpr const char* HELP_WITH_JIGSAW = "帮忙拼图的谢礼";

static Shared<Net::JigsawEventReturnedAssistInfo> TakeReturned(int eventId) {
    const auto info = std::make_shared<Net::JigsawEventReturnedAssistInfo>();
    for (SentAssist& assist : AssistsOf(eventId)) {
        // Help that is away is passed over before the exchange and so stays unmarked. The rest is
        // marked while it is read, so a second call doesn't pay for it again.
        if (assist.IsAway() || std::exchange(assist.IsReceived, true)) continue;
        info->SentAssistUsers.Add(HelpedUser(eventId, *Roster::I().Find(assist.UserId)));
        Presents::I().Send(THANKS_FOR_HELP, HELP_WITH_JIGSAW);
    }
    // TellAssists passes this null on to the top, while the request to receive everything turns it
    // into a refusal.
    if (info->SentAssistUsers.empty()) return nullptr;
    info->CharaId = info->SentAssistUsers[0].CharaId;
    return info;
}

void TellAssists(int eventId, Net::JigsawEventTop& top) {
    top.ReturnedAssistInfo = TakeReturned(eventId);
    top.CanSendAssist = CountAway(eventId) < MOST_ASSISTS;
}

void EndAssists(int eventId) {
    // The list is emptied first, and the loop runs over what was taken out of it. Help that is
    // still away is paid for as well.
    for (const SentAssist& assist : std::exchange(AssistsOf(eventId), {}))
        if (!assist.IsReceived) PayOut(THANKS_FOR_HELP, HELP_WITH_JIGSAW);
}

static SentAssist Send(int eventId, int userId) {
    // Throws before anything is added, so a refused request leaves the list as it was. It also
    // keeps out ids that TakeReturned couldn't find in the roster later.
    if (CountAway(eventId) >= MOST_ASSISTS || !Roster::I().Find(userId))
        throw StandIn::Refusal{.message = "现在不能再派噗噗去帮忙了"};
    const SentAssist assist{.UserId = userId, .SentAt = DateTime::UtcNow()};
    AssistsOf(eventId).Add(assist);
    return assist;
}

static void SendToAnybody(const Net::EventJigsawSendAssistRandomlyRequest& request,
                          Net::EventJigsawSendAssistRandomlyResponse& response) {
    for (const Net::Friend& who : Roster::I().Those(Relation::Stranger)) {
        // Asked before Send, which would otherwise refuse the whole request. With one already
        // away, two strangers are helped at most, and ReturnAt is that of the last one.
        if (CountAway(request.EventId) >= MOST_ASSISTS) break;
        response.ReturnAt = Send(request.EventId, who.UserId).ReturnAt();
        response.SentAssistUserNameList.Add(who.Name);
    }
    response.SentAssistUserCount = int(response.SentAssistUserNameList.size());
    response.EventMissionClearCount = CountHelp(response.SentAssistUserCount);
    response.CanSendAssistCount = MOST_ASSISTS - CountAway(request.EventId);
}

static void TellHistory(const Net::EventJigsawAssistStatsRequest& request,
                        Net::EventJigsawAssistStatsResponse& response) {
    for (const OtherPlayer& who : Roster::I().Players) {
        Net::JigsawEventUser user = HelpedUser(request.EventId, who);
        if (user.SendAssistCount > 0) response.SentUsers.Add(user);
        // Received help isn't stored but follows from the ids. Friends are listed, and others
        // whose id divides by 3: stranger 9 is there with 1 + 9 % 4 = 2, stranger 10 is not.
        if (who.Relation != Relation::Friend && user.UserId % 3 != 0) continue;
        user.ReceiveAssistCount = 1 + user.UserId % 4;
        user.LastAssistUpdateAt = user.LastLoginAt;
        response.ReceivedUsers.Add(user);
    }
}

static const StandIn::Scripts JIGSAW_ASSIST_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::EventJigsawAssistInfoApi>([](const auto& request, auto& response) {
        for (const OtherPlayer& who : Roster::I().Players)
            if (who.IsFriend()) response.Friends.Add(HelpedUser(request.EventId, who));
        response.CanSendAssistCount = MOST_ASSISTS - CountAway(request.EventId);
        for (const SentAssist& assist : AssistsOf(request.EventId))
            if (assist.IsAway()) response.SendAssistReturnAtList.Add(assist.ReturnAt().UnixSeconds());
    });
    standIn.On<Net::EventJigsawSendAssistToFriendApi>([](const auto& request, auto& response) {
        // Comes first because it may refuse, and because the count below must already include the
        // new one.
        const SentAssist assist = Send(request.EventId, request.ToUserId);
        response.CanSendAssistCount = MOST_ASSISTS - CountAway(request.EventId);
        response.ReturnAt = assist.ReturnAt();
        response.IntervalAt = assist.IntervalAt();
        response.EventMissionClearCount = CountHelp(1);
    });
    standIn.On<Net::EventJigsawSendAssistRandomlyApi>(&SendToAnybody);
    standIn.On<Net::EventJigsawAssistStatsApi>(&TellHistory);
    standIn.On<Net::EventJigsawReceiveReturnedAssistsAllApi>([](const auto& request, auto& response) {
        response.ReturnedAssistInfo = TakeReturned(request.EventId);
        // Also reached when the event's top has handed everything over shortly before, through
        // TellAssists.
        if (!response.ReturnedAssistInfo) throw StandIn::Refusal{.message = "谢礼已经在礼物箱里了"};
        response.UserPresentCount = Presents::I().Count();
    });
});

}
