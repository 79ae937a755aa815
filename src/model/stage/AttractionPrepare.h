/*
 * Declares the calls around playing a stage: preparing it with a chara and support items, starting
 * it, and proceeding after a failure. Preparing and starting both return the game data and the
 * puzzle, but only starting gives a token.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct ContinueItem;
struct InGameData;
struct Puzzle;
struct User;
struct UserSupportItem;

struct AttractionPrepareRequest : Model<AttractionPrepareRequest> {
    int StageId = 0;
    int CharaId = 0;
    /* Ids only; the start answer instead returns full UserSupportItem records. */
    List<int> UseSupportItemIds;
};

struct AttractionPrepareResponse : Model<AttractionPrepareResponse> {
    Shared<Net::InGameData> InGameData;
    Shared<Net::Puzzle> Puzzle;
    int TutorialId = 0;
    int LateTutorialId = 0;
};

struct AttractionStartRequest : Model<AttractionStartRequest> {
    int StageId = 0;
    int CharaId = 0;
    bool IsRetry = false;
};

struct AttractionStartResponse : Model<AttractionStartResponse> {
    std::string Token;
    Shared<Net::InGameData> InGameData;
    Shared<Net::Puzzle> Puzzle;
    List<UserSupportItem> UserSupportItems;
};

struct AttractionProceedRequest : Model<AttractionProceedRequest> {
    int StageId = 0;
    /* AttractionFailureOptionsRequest has a SeqId of the same kind, also optional. */
    std::optional<std::string> SeqId;
    int Type = 0;
    /* A number here, while AttractionFailureOptionsResponse has its Count as text. */
    int Count = 0;
    std::optional<std::string> OrderId;
};

struct AttractionProceedResponse : Model<AttractionProceedResponse> {
    List<ContinueItem> GotItems;
    Shared<Net::User> User;
};

ENDPOINT(AttractionPrepareApi, AttractionPrepareRequest, AttractionPrepareResponse, Post, "/api/attraction/prepare",
         authorize)
ENDPOINT(AttractionStartApi, AttractionStartRequest, AttractionStartResponse, Post, "/api/attraction/start", authorize)
ENDPOINT(AttractionProceedApi, AttractionProceedRequest, AttractionProceedResponse, Post, "/api/attraction/proceed",
         authorize)

}
