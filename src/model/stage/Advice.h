/*
 * Describes advice texts with the scene and condition they are meant for, and the call that
 * fetches them all in one list.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

ENUM(AdviceType, int, Normal = 1, Chara = 2)

ENUM(AdviceSceneType, int, Common = 1, ToInGame = 2, ToMap = 3, ToStreet = 4, OnFail = 5, OnSuccess = 6)

ENUM(AdviceConditionType, int, None = 0, Tutorial = 1, FirstPlay = 2)

struct Advice : Model<Advice> {
    int Id = 0;
    /* Starts at 0, which none of the named types has, and SceneType likewise; ConditionType starts
       as None. */
    AdviceType Type{};
    AdviceSceneType SceneType{};
    int SceneTargetId = 0;
    AdviceConditionType ConditionType{};
    int Weight = 0;
    std::string ImagePrefix;
    std::string Text;
    DateTime EndAt;

    int GetKey() const { return Id; }
};

struct AdviceListRequest : Model<AdviceListRequest> {};

struct AdviceListResponse : Model<AdviceListResponse> {
    List<Advice> Advices;
};

/* Declared without authorize, unlike the friend and attraction calls. */
ENDPOINT(AdviceListApi, AdviceListRequest, AdviceListResponse, Get, "/api/advice/list")

}
