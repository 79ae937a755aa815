#pragma once
#include "net/Api.h"

// Items that work for a time: for draws, gift boxes and others. The season pass is none of them.
namespace Orbwell::Net {

struct LimitedTermItem;
struct LotteryTreasureTransform;

ENUM(GachaPassportType, int, RepeatableReward = 1)

struct GachaPassport : Model<GachaPassport> {
    int Id = 0;
    int GachaId = 0;
    GachaPassportType Type{};
};

struct GiftBoxPassport : Model<GiftBoxPassport> {
    int Id = 0;
    int GachaId = 0;
    DateTime EndAt;
};

struct PassportListRequest : Model<PassportListRequest> {
    bool NoDelay = false;
};

struct PassportListResponse : Model<PassportListResponse> {
    List<LimitedTermItem> LimitedTermItems;
    List<LotteryTreasureTransform> LotteryTreasureTransforms;
    List<GachaPassport> GachaPassports;
    List<GiftBoxPassport> GiftBoxPassports;
};

ENDPOINT(PassportListApi, PassportListRequest, PassportListResponse, Get, "/api/passport/list", authorize)

}
