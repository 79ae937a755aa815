/*
 * Defines the calls that make up a score attack play. The player's character is sent to get a
 * deck, the play is prepared and started, and then it ends either by finishing or by retiring.
 * Starting returns a Token, and the finish request has a field for one beside the score, while
 * retiring sends only the play log. Both the prepare and the start responses can carry the puzzle
 * and the data for it.
 */
#pragma once
#include "model/account/UserTop.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct AttractionResult;
struct AttractionUserCharaExp;
struct InGameData;
struct Puzzle;
struct PuzzlePlayLog;
struct User;
struct UserChara;

struct ScoreAttackLotDeckCharasRequest : Model<ScoreAttackLotDeckCharasRequest> {
    int MyCharaId = 0;
};

/* Names the helping friend by user and by character, while the start request has only the friend's
   user id. */
struct ScoreAttackPrepareRequest : Model<ScoreAttackPrepareRequest> {
    List<int> CharaIds;
    int LimitedTermItemId = 0;
    int LotteryTreasureTransformId = 0;
    int CampaignId = 0;
    int FriendUserId = 0;
    int FriendCharaId = 0;
};

struct ScoreAttackStartRequest : Model<ScoreAttackStartRequest> {
    List<int> CharaIds;
    bool IsRetry = false;
    int FriendUserId = 0;
};

struct ScoreAttackFinishRequest : Model<ScoreAttackFinishRequest> {
    int Score = 0;
    /* Optional here though a plain string in ScoreAttackStartResponse, so a request with no token
       differs from one with an empty token. */
    std::optional<std::string> Token;
    int MaxCombo = 0;
    Shared<PuzzlePlayLog> PlayLog;
};

struct ScoreAttackRetireRequest : Model<ScoreAttackRetireRequest> {
    Shared<PuzzlePlayLog> PlayLog;
};

struct ScoreAttackLotDeckCharasResponse : Model<ScoreAttackLotDeckCharasResponse> {
    List<int> DeckCharaIds;
};

struct ScoreAttackPrepareResponse : Model<ScoreAttackPrepareResponse> {
    /* The Net:: in these members lets the type be found although the member has its name. */
    Shared<Net::InGameData> InGameData;
    Shared<Net::Puzzle> Puzzle;
    std::string TutorialAsset;
};

struct ScoreAttackStartResponse : Model<ScoreAttackStartResponse> {
    std::string Token;
    Shared<Net::InGameData> InGameData;
    Shared<Net::Puzzle> Puzzle;
};

/* Brings the user and the characters along with the result, whereas retiring brings back only the
   user. */
struct ScoreAttackFinishResponse : Model<ScoreAttackFinishResponse> {
    Shared<Net::User> User;
    List<UserChara> UserCharas;
    List<AttractionUserCharaExp> UserCharaExp;
    Shared<Net::AttractionResult> AttractionResult;
    /* Held by value, so its type must be complete here, unlike those behind Shared and List, which
       are only declared. */
    TutorialTreasureStatus TutorialTreasure{};
};

struct ScoreAttackRetireResponse : Model<ScoreAttackRetireResponse> {
    Shared<Net::User> User;
};

/* The five calls of a play are all Post. */
ENDPOINT(ScoreAttackLotDeckCharasApi, ScoreAttackLotDeckCharasRequest, ScoreAttackLotDeckCharasResponse, Post,
         "/api/score-attack/lot-deck-charas", authorize)
ENDPOINT(ScoreAttackPrepareApi, ScoreAttackPrepareRequest, ScoreAttackPrepareResponse, Post,
         "/api/score-attack/prepare", authorize)
ENDPOINT(ScoreAttackStartApi, ScoreAttackStartRequest, ScoreAttackStartResponse, Post, "/api/score-attack/start",
         authorize)
ENDPOINT(ScoreAttackFinishApi, ScoreAttackFinishRequest, ScoreAttackFinishResponse, Post, "/api/score-attack/finish",
         authorize)
ENDPOINT(ScoreAttackRetireApi, ScoreAttackRetireRequest, ScoreAttackRetireResponse, Post, "/api/score-attack/retire",
         authorize)

}
