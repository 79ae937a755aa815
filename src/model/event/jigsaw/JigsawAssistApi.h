/*
 * Describes five calls: two Gets that read the friends and the assists sent and received, and
 * three Posts that send to one friend, send at random, or take in all that have returned. The
 * sending calls report how many more can be sent and when the new ones are back. Taking them in
 * brings a fresh list of return times along with what was gained.
 */
#pragma once
#include "net/Api.h"

// Help that players send each other with their jigsaws. A few can be on their way at a time; each comes back after a
// while, with a present.
namespace Orbwell::Net {

struct JigsawEventReturnedAssistInfo;
struct JigsawEventUser;

struct EventJigsawAssistInfoRequest : Model<EventJigsawAssistInfoRequest> {
    int EventId = 0;
};

struct EventJigsawAssistInfoResponse : Model<EventJigsawAssistInfoResponse> {
    List<JigsawEventUser> Friends;
    int CanSendAssistCount = 0;
    // Plain numbers, unlike the DateTime of ReturnAt in the sending responses, so one has to be
    // converted before the two are compared or put together.
    List<std::int64_t> SendAssistReturnAtList;  // in Unix seconds, of each that is on its way
};

struct EventJigsawAssistStatsRequest : Model<EventJigsawAssistStatsRequest> {
    int EventId = 0;
};

struct EventJigsawAssistStatsResponse : Model<EventJigsawAssistStatsResponse> {
    List<JigsawEventUser> SentUsers;
    List<JigsawEventUser> ReceivedUsers;
};

struct EventJigsawSendAssistToFriendRequest : Model<EventJigsawSendAssistToFriendRequest> {
    int EventId = 0;
    int ToUserId = 0;
};

struct EventJigsawSendAssistToFriendResponse : Model<EventJigsawSendAssistToFriendResponse> {
    int CanSendAssistCount = 0;
    DateTime ReturnAt;
    DateTime IntervalAt;  // until when he can't be helped again
    // Both ways of sending report this count, so it can be updated alike after either.
    int EventMissionClearCount = 0;
};

struct EventJigsawSendAssistRandomlyRequest : Model<EventJigsawSendAssistRandomlyRequest> {
    int EventId = 0;
};

// Several users can be helped by one call, yet there is a single ReturnAt for them, and no
// IntervalAt as there is for a chosen friend.
struct EventJigsawSendAssistRandomlyResponse : Model<EventJigsawSendAssistRandomlyResponse> {
    int CanSendAssistCount = 0;
    List<std::string> SentAssistUserNameList;
    int SentAssistUserCount = 0;
    DateTime ReturnAt;
    int EventMissionClearCount = 0;
};

struct EventJigsawReceiveReturnedAssistsAllRequest : Model<EventJigsawReceiveReturnedAssistsAllRequest> {
    int EventId = 0;
};

struct EventJigsawReceiveReturnedAssistsAllResponse : Model<EventJigsawReceiveReturnedAssistsAllResponse> {
    // Replaces the list from EventJigsawAssistInfoResponse, in the same form, after the returned
    // ones are taken in.
    List<std::int64_t> SendAssistReturnAtList;
    // Null unless filled in, so check it before reading who came back.
    Shared<JigsawEventReturnedAssistInfo> ReturnedAssistInfo;
    int UserPresentCount = 0;
};

ENDPOINT(EventJigsawAssistInfoApi, EventJigsawAssistInfoRequest, EventJigsawAssistInfoResponse, Get,
         "/api/event/jigsaw-assist-info", authorize)
ENDPOINT(EventJigsawAssistStatsApi, EventJigsawAssistStatsRequest, EventJigsawAssistStatsResponse, Get,
         "/api/event/jigsaw-assist-stats", authorize)
ENDPOINT(EventJigsawSendAssistToFriendApi, EventJigsawSendAssistToFriendRequest, EventJigsawSendAssistToFriendResponse,
         Post, "/api/event/jigsaw-send-assist-to-friend", authorize)
ENDPOINT(EventJigsawSendAssistRandomlyApi, EventJigsawSendAssistRandomlyRequest, EventJigsawSendAssistRandomlyResponse,
         Post, "/api/event/jigsaw-send-assist-randomly", authorize)
ENDPOINT(EventJigsawReceiveReturnedAssistsAllApi, EventJigsawReceiveReturnedAssistsAllRequest,
         EventJigsawReceiveReturnedAssistsAllResponse, Post, "/api/event/jigsaw-receive-returned-assists-all",
         authorize)

}
