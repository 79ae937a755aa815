#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct CharaSupportListRequest : Model<CharaSupportListRequest> {};

// The pomms that support the player's main one.
struct CharaSupportListResponse : Model<CharaSupportListResponse> {
    List<int> YbUserCharaSupportLists;  // a character for each slot, or -1
    std::uint64_t Score = 0;
};

ENDPOINT(CharaSupportListApi, CharaSupportListRequest, CharaSupportListResponse, Get, "/api/chara/support-list",
         authorize)

}
