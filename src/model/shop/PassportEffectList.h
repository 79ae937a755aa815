/*
 * Fetches the texts of the player's active passport effects with one authorised Get call that
 * needs no parameters.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct PassportEffectListRequest : Model<PassportEffectListRequest> {};

struct PassportEffectListResponse : Model<PassportEffectListResponse> {
    List<std::string> PassportEffects;  // a text for each that is active
};

ENDPOINT(PassportEffectListApi, PassportEffectListRequest, PassportEffectListResponse, Get, "/api/passport/effect-list",
         authorize)

}
