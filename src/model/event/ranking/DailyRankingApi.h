#pragma once
#include "engine/flow/Routine.h"
#include "model/social/Friend.h"
#include "net/Api.h"

// A day of a daily ranking, and the group in which the player competes.
namespace Orbwell::Net {

// ---- The day

struct DailyRankingEvent : Model<DailyRankingEvent> {
    int DailyEventId = 0;
    int Day = 0;
    DateTime EndAt;
    DateTime RankingFixAt;
    bool IsEntry = false;  // the player has entered it
    std::string EventTopUiAsset;
    std::string EntrySheetAsset;
    std::string EntrySheetDayFrameAsset;
    std::string EntrySheetTextColor;  // of a page, without its "#"
    std::string EntrySheetTextOutlineColor;
};

struct EventDailyRankingInfoRequest : Model<EventDailyRankingInfoRequest> {
    int EventId = 0;
};

struct EventDailyRankingInfoResponse : Model<EventDailyRankingInfoResponse> {
    Shared<Net::DailyRankingEvent> DailyRankingEvent;
};

ENDPOINT(EventDailyRankingInfoApi, EventDailyRankingInfoRequest, EventDailyRankingInfoResponse, Get,
         "/api/event/daily-ranking-info", authorize)

// ---- The group

struct DailyRankingEventUser : Model<DailyRankingEventUser> {
    std::string FetchedDisplayName;
    int UserId = 0;
    std::string KoloId;
    std::string Name;
    int CharaId = 0;
    int Rank = 0;  // 0: none yet
    int Score = 0;
    int EnemyClearCount = 0;
    bool IsNpc = false;
    bool IsFriend = false;
    bool IsBestFriend = false;

    bool IsMe() const;
    Friend::FriendType GetFriendType() const;
};

// That of the messaging service, where he is known from there.
Engine::Routine FetchDisplayName(Shared<DailyRankingEventUser> user);

struct EventGroupRankingRequest : Model<EventGroupRankingRequest> {
    int EventId = 0;
    int DailyEventId = 0;
};

struct EventGroupRankingResponse : Model<EventGroupRankingResponse> {
    List<DailyRankingEventUser> RankingUsers;  // the best first
    int GroupTotalCombo = 0;
};

ENDPOINT(EventGroupRankingApi, EventGroupRankingRequest, EventGroupRankingResponse, Get, "/api/event/group-ranking",
         authorize)

}
