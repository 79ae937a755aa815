#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Badge;
struct GachaResult;
struct RewardData;
struct User;
struct UserChara;
struct UserGachaCoupon;
struct UserGachaTicket;
struct UserUpdateResource;

struct GachaLotRequest : Model<GachaLotRequest> {
    int NowGold = 0;
    std::int16_t UseGold = 0;
    int GachaId = 0;
    bool UseTicket = false;
    bool UseDiscount = false;
    std::optional<std::string> Token;  // a new one for each draw
    int DrawCount = 0;
    int AttributeId = 0;  // of the cabinet
};

// The pomms that were drawn, and what the show of them is made of.
struct GachaLotResponse : Model<GachaLotResponse> {
    Shared<Net::User> User;
    List<UserChara> UserCharas;
    std::int16_t EffectRate = 0;
    List<GachaResult> GachaResults;
    List<UserGachaTicket> UserGachaTickets;  // all that are left
    List<UserGachaCoupon> UserGachaCoupons;
    Shared<RewardData> Reward;  // comes on top now and then
    Shared<Net::UserUpdateResource> UserUpdateResource;
    std::string OkButtonPath;  // empty: the usual one
    bool Retryable = false;
    Shared<Net::Badge> Badge;
    std::string BackgroundPath;  // empty: the usual one
    List<std::string> EffectPaths;
};

ENDPOINT(GachaLotApi, GachaLotRequest, GachaLotResponse, Post, "/api/gacha/lot", authorize)

}
