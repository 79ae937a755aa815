/*
 * Fetches the login bonuses in an authorized post. The answer holds a list of bonuses, and a bonus
 * holds its rewards in entries that have a DayCount and items of their own.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct LoginBonus;
struct LoginBonusReward;
struct ResultRewardChara;
struct User;

struct UserLoginBonusRequest : Model<UserLoginBonusRequest> {
    int PurchaseType = 0;
    std::optional<std::string> Ud;
    std::optional<std::string> KoloId;
};

struct UserLoginBonusResponse : Model<UserLoginBonusResponse> {
    List<Net::LoginBonus> LoginBonus;
    int AddPresentCount = 0;
    DateTime LoginBonusDate;
    /* The answer brings a User along, so the caller need not ask for one separately. */
    Shared<Net::User> User;
};

struct LoginBonus : Model<LoginBonus> {
    int Id = 0;
    std::string Title;
    std::string AssetName;
    std::string PageText;
    int TermDayCount = 0;
    int DayCount = 0;
    List<LoginBonusReward> RewardList;
    /* A plain list of items, while RewardList wraps its items in LoginBonusReward entries with a
       DayCount. */
    List<Item> NextRewards;
    List<ResultRewardChara> ResultRewardCharas;
    bool IsKoloBonus = false;
};

struct LoginBonusReward : Model<LoginBonusReward> {
    int DayCount = 0;
    List<Item> Rewards;
    bool IsPickup = false;
};

ENDPOINT(UserLoginBonusApi, UserLoginBonusRequest, UserLoginBonusResponse, Post, "/api/user/login-bonus", authorize,
         checkAssetBundleManifest)

}
