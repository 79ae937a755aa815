/*
 * Describes six calls, each as a request, a response and an ENDPOINT that ties the two to a method
 * and a path. The two that read, for the missions and for the received requests, use Get; the four
 * that change something use Post. Responses carry whole lists rather than single changes, under
 * the names of records that the bingo top also holds.
 */
#pragma once
#include "net/Api.h"

// What the top of a bingo event asks while it is open.
namespace Orbwell::Net {

struct BingoEventFriend;
struct BingoEventMission;
struct BingoEventRequestMission;
struct BingoEventSheetChangeInfo;
struct StandbyChara;

// ---- The sheet, as that partner can play it

struct EventBingoMissionsRequest : Model<EventBingoMissionsRequest> {
    int EventId = 0;
    int CharaId = 0;
};

struct EventBingoMissionsResponse : Model<EventBingoMissionsResponse> {
    List<BingoEventMission> Missions;
    Shared<BingoEventRequestMission> ChallengingMission;
    // Called RequestMissions here and RequestedMissions in the responses below; the serializer
    // lists use both spellings.
    List<BingoEventRequestMission> RequestMissions;
};

ENDPOINT(EventBingoMissionsApi, EventBingoMissionsRequest, EventBingoMissionsResponse, Get, "/api/event/bingo-missions",
         authorize)

struct EventChangeBingoSheetRequest : Model<EventChangeBingoSheetRequest> {
    // Just the event is sent. Whether a change is due can be told beforehand from
    // BingoEventSheetChangeInfo::CanChangeSheet: 3 plays of 3 required allow it, 2 of 3 don't.
    int EventId = 0;
};

struct EventChangeBingoSheetResponse : Model<EventChangeBingoSheetResponse> {
    int SheetCount = 0;
    List<BingoEventMission> Missions;
    List<BingoEventRequestMission> RequestedMissions;
    List<StandbyChara> StandbyCharas;
    // Comes anew with the new sheet, so the counts of the old one shouldn't be used after this.
    Shared<BingoEventSheetChangeInfo> SheetChangeInfo;
};

ENDPOINT(EventChangeBingoSheetApi, EventChangeBingoSheetRequest, EventChangeBingoSheetResponse, Post,
         "/api/event/change-bingo-sheet", authorize)

// ---- Friends are asked for help. User 0 are all of them

struct EventRequestBingoMissionRequest : Model<EventRequestBingoMissionRequest> {
    int EventId = 0;
    int MissionId = 0;
    // Starts as 0, which means all friends, so a request for a single one must set it.
    int ToUserId = 0;
};

struct EventRequestBingoMissionResponse : Model<EventRequestBingoMissionResponse> {
    List<BingoEventRequestMission> RequestedMissions;
    List<BingoEventFriend> Friends;
    // Concerns the request to all friends; the time for a single one is in his
    // BingoEventFriend::ReleaseAt.
    DateTime SharedRequestReleaseAt;
    std::string KoloMessageTemplateText;
};

ENDPOINT(EventRequestBingoMissionApi, EventRequestBingoMissionRequest, EventRequestBingoMissionResponse, Post,
         "/api/event/request-bingo-mission", authorize)

struct EventCancelRequestedBingoMissionRequest : Model<EventCancelRequestedBingoMissionRequest> {
    int EventId = 0;
    int ToUserId = 0;
    int MissionId = 0;
};

struct EventCancelRequestedBingoMissionResponse : Model<EventCancelRequestedBingoMissionResponse> {
    List<BingoEventRequestMission> RequestedMissions;
    // The bare mission, without the friend, request type and expiry that a
    // BingoEventRequestMission adds.
    Shared<BingoEventMission> CanceledMission;
};

ENDPOINT(EventCancelRequestedBingoMissionApi, EventCancelRequestedBingoMissionRequest,
         EventCancelRequestedBingoMissionResponse, Post, "/api/event/cancel-requested-bingo-mission", authorize)

// ---- And ask the player

struct EventBingoReceivedRequestsRequest : Model<EventBingoReceivedRequestsRequest> {
    int EventId = 0;
};

struct EventBingoReceivedRequestsResponse : Model<EventBingoReceivedRequestsResponse> {
    List<BingoEventRequestMission> ReceivedMissions;
};

ENDPOINT(EventBingoReceivedRequestsApi, EventBingoReceivedRequestsRequest, EventBingoReceivedRequestsResponse, Get,
         "/api/event/bingo-received-requests", authorize)

struct EventAcceptFriendBingoMissionRequest : Model<EventAcceptFriendBingoMissionRequest> {
    int EventId = 0;
    int FriendId = 0;
    int MissionId = 0;
};

struct EventAcceptFriendBingoMissionResponse : Model<EventAcceptFriendBingoMissionResponse> {
    List<BingoEventRequestMission> ReceivedMissions;
    // Look at Message first: text there means that the player didn't get the mission.
    Shared<BingoEventRequestMission> ChallengingMission;
    std::string Message;  // why not; empty where the player now does it
};

ENDPOINT(EventAcceptFriendBingoMissionApi, EventAcceptFriendBingoMissionRequest, EventAcceptFriendBingoMissionResponse,
         Post, "/api/event/accept-friend-bingo-mission", authorize)

}
