/*
 * Declares the request for the list of limited-term item effects. The request carries nothing, and
 * each effect in the answer has one icon name and any number of descriptions.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct LimitedTermItemEffect : Model<LimitedTermItemEffect> {
    std::string IconAssetName;
    List<std::string> Descriptions;
};

struct LimitedTermItemEffectListRequest : Model<LimitedTermItemEffectListRequest> {};

struct LimitedTermItemEffectListResponse : Model<LimitedTermItemEffectListResponse> {
    List<LimitedTermItemEffect> LimitedTermItemEffects;
};

ENDPOINT(LimitedTermItemEffectListApi, LimitedTermItemEffectListRequest, LimitedTermItemEffectListResponse, Get,
         "/api/limited-term-item/effect-list", authorize)

}
