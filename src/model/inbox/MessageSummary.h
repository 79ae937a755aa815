/*
 * Declares the two calls for messages: the list brings summaries only, and the body of one comes
 * when it is opened by its Id.
 */
#pragma once
#include "net/Api.h"

// What the operators write to the player.
namespace Orbwell::Net {

struct MessageSummary : Model<MessageSummary> {
    int Id = 0;
    std::string Title;
    bool UnReadFlag = false;
    DateTime CreatedAt;
};

struct MessageListRequest : Model<MessageListRequest> {};

struct MessageListResponse : Model<MessageListResponse> {
    List<MessageSummary> MessageSummaries;
};

struct MessageOpenRequest : Model<MessageOpenRequest> {
    // Wider than the int Id of a summary, so that one converts without loss.
    std::int64_t MessageId = 0;
};

struct MessageOpenResponse : Model<MessageOpenResponse> {
    std::string MessageBody;
    std::string Url;
};

ENDPOINT(MessageListApi, MessageListRequest, MessageListResponse, Get, "/api/message/list", authorize)
ENDPOINT(MessageOpenApi, MessageOpenRequest, MessageOpenResponse, Post, "/api/message/open", authorize)

}
