/*
 * Declares the records and endpoints for three requests: whether the game is under examination,
 * the total size of some files, and adding gold. Each endpoint ties a request to its response, and
 * of the three only the one for gold is marked authorize.
 */
#pragma once
#include "net/Api.h"

// For tools and trials.
namespace Orbwell::Net {

// A declaration is enough for the Shared pointer below; code that looks into the user needs the
// full type.
struct User;

struct GameExamineRequest : Model<GameExamineRequest> {};

struct GameExamineResponse : Model<GameExamineResponse> {
    bool IsExamine = false;
};

struct GameTotalFileSizeRequest : Model<GameTotalFileSizeRequest> {
    List<std::string> FilePathList;
};

struct GameTotalFileSizeResponse : Model<GameTotalFileSizeResponse> {
    int Size = 0;
};

// Only a server for trials has it.
struct DebugGoldAddGoldRequest : Model<DebugGoldAddGoldRequest> {
    std::optional<std::string> ItemId;
    int PurchaseType = 0;
};

struct DebugGoldAddGoldResponse : Model<DebugGoldAddGoldResponse> {
    // Net:: is needed because the member has the same name as its type.
    Shared<Net::User> User;
    bool IsSuccess = false;
};

ENDPOINT(GameExamineApi, GameExamineRequest, GameExamineResponse, Get, "/api/game/examine")
ENDPOINT(GameTotalFileSizeApi, GameTotalFileSizeRequest, GameTotalFileSizeResponse, Get, "/api/game/total-file-size")
ENDPOINT(DebugGoldAddGoldApi, DebugGoldAddGoldRequest, DebugGoldAddGoldResponse, Post, "/debug-api/gold/add-gold",
         authorize)

}
