/*
 * Covers what follows a lost stage: a hint to show, a call that asks on what terms the player can
 * continue, and a call to retire that sends the play log and returns the user.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct ContinueItem;
struct PuzzlePlayLog;
struct User;

// A hint for whoever has lost a stage.
struct AttractionFailed : Model<AttractionFailed> {
    std::string ImagePath;
    std::string IconPath;
    std::string HintText;
};

struct AttractionFailureOptionsRequest : Model<AttractionFailureOptionsRequest> {
    int StageId = 0;
    std::optional<std::string> SeqId;
};

struct AttractionFailureOptionsResponse : Model<AttractionFailureOptionsResponse> {
    int Type = 0;       // of the continue: 1 free, 2 for gold, 3 as a product
    // Text, as CurrentGold is, so comparing the two as amounts takes a conversion first: as
    // strings, "90" sorts after "100".
    std::string Count;  // the price in gold
    std::string ProductId;
    std::string CurrentGold;
    List<ContinueItem> WillGetItems;
};

struct AttractionRetireRequest : Model<AttractionRetireRequest> {
    Shared<PuzzlePlayLog> PlayLog;
};

struct AttractionRetireResponse : Model<AttractionRetireResponse> {
    // Net:: keeps the type reachable beside a member of the same name.
    Shared<Net::User> User;
};

ENDPOINT(AttractionFailureOptionsApi, AttractionFailureOptionsRequest, AttractionFailureOptionsResponse, Post,
         "/api/attraction/failure-options", authorize)
ENDPOINT(AttractionRetireApi, AttractionRetireRequest, AttractionRetireResponse, Post, "/api/attraction/retire",
         authorize)

}
