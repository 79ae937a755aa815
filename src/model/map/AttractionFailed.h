/*
 * Holds what a failed attraction shows, and the request and response for the options the player
 * then has.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct ContinueItem;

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
    int Type = 0;
    std::string Count;
    std::string ProductId;
    /* Text, as Count is; it needs converting before any arithmetic. */
    std::string CurrentGold;
    List<ContinueItem> WillGetItems;
};

}
