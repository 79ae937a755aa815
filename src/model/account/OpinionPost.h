/*
 * Sends a player's message to the server in an authorized post and gets back whether it was
 * posted.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct OpinionPostRequest : Model<OpinionPostRequest> {
    std::optional<std::string> Message;
};

struct OpinionPostResponse : Model<OpinionPostResponse> {
    bool Posted = false;
};

ENDPOINT(OpinionPostApi, OpinionPostRequest, OpinionPostResponse, Post, "/api/opinion/post", authorize)

}
