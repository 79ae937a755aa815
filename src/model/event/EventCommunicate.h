/*
 * Holds the messages by which players send each other things within an event, and by which a
 * receiver lists and processes them. A request names the event and the kind of communication, and
 * the answers share EventCommunicateInfo, so one reader can serve them. Sending also brings an
 * EventCondition, because the event may no longer be open by then.
 */
#pragma once
#include "net/Api.h"

// What players send each other inside an event. It waits at the server until its receiver has processed it.
namespace Orbwell::Net {

// Declared here with its underlying type, which is enough to hold it by value without including
// EventPlay.h. The int must agree with the ENUM there.
enum class EventCondition : int;

// A balloon for the receiver's points, or a cheer for his next play.
ENUM(EventCommunicateType, int, ReceivablePoint = 1, SupportItem = 2)

struct EventCommunicate : Model<EventCommunicate> {
    // Names this one communication; the process requests send it back as Id or in Ids.
    int Id = 0;
    bool IsProcessed = false;
    int UserId = 0;
    std::string UserName;
    int CharaId = 0;
    int CharaLevel = 0;
    bool IsFriend = false;
    bool IsBestFriend = false;
    std::string KoloId;
    List<int> IntParams;
    List<std::string> StringParams;
};

// Several, and what their event says of them all.
struct EventCommunicateInfo : Model<EventCommunicateInfo> {
    List<EventCommunicate> EventCommunicates;
    List<int> IntParams;
    List<std::string> StringParams;
};

struct EventCommunicateListRequest : Model<EventCommunicateListRequest> {
    int EventId = 0;
    // Net:: is needed because the member has the same name as its type. It starts at 0, which is
    // no kind, so the caller has to set it.
    Net::EventCommunicateType EventCommunicateType{};
    bool IsNoDelay = false;
};

struct EventCommunicateListResponse : Model<EventCommunicateListResponse> {
    // Held through Shared, so it can be null and needs a test before use.
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;
};

// How much each friend has sent.
struct EventCommunicateStatsRequest : Model<EventCommunicateStatsRequest> {
    int EventId = 0;
    Net::EventCommunicateType EventCommunicateType{};
    bool IsNoDelay = false;
};

struct EventCommunicateStatsResponse : Model<EventCommunicateStatsResponse> {
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;
};

struct EventCommunicateProcessRequest : Model<EventCommunicateProcessRequest> {
    // The Id of the EventCommunicate to process, not that of a user.
    int Id = 0;
    int EventId = 0;
    Net::EventCommunicateType EventCommunicateType{};
};

struct EventCommunicateProcessResponse : Model<EventCommunicateProcessResponse> {
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;
};

struct EventCommunicateProcessMultiRequest : Model<EventCommunicateProcessMultiRequest> {
    // Ids of EventCommunicate entries. One event and one kind hold for the whole list, so entries
    // of different kinds need separate requests.
    List<int> Ids;
    int EventId = 0;
    Net::EventCommunicateType EventCommunicateType{};
};

struct EventCommunicateProcessMultiResponse : Model<EventCommunicateProcessMultiResponse> {
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;
};

struct EventCommunicateSendRequest : Model<EventCommunicateSendRequest> {
    int EventId = 0;
    Net::EventCommunicateType EventCommunicateType{};
    // The receiver, whereas UserId in EventCommunicate belongs to the entry itself.
    int ToUserId = 0;
};

struct EventCommunicateSendResponse : Model<EventCommunicateSendResponse> {
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;
    // Starts at 0, which is none of Lock (1), Open (2) and Reload (3); an unset value therefore
    // doesn't pass for Open.
    Net::EventCondition EventCondition{};
    std::string EventConditionMsg;
};

// List and stats only read and use Get; process and send change something and use Post.
ENDPOINT(EventCommunicateListApi, EventCommunicateListRequest, EventCommunicateListResponse, Get,
         "/api/event-communicate/list", authorize)
ENDPOINT(EventCommunicateStatsApi, EventCommunicateStatsRequest, EventCommunicateStatsResponse, Get,
         "/api/event-communicate/stats", authorize)
ENDPOINT(EventCommunicateProcessApi, EventCommunicateProcessRequest, EventCommunicateProcessResponse, Post,
         "/api/event-communicate/process", authorize)
ENDPOINT(EventCommunicateSendApi, EventCommunicateSendRequest, EventCommunicateSendResponse, Post,
         "/api/event-communicate/send", authorize)

}
