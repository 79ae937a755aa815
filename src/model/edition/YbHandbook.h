/*
 * Holds the messages of the handbook: the list of series and themes, the receiving of theme
 * rewards, the unlocking of a chara and the details behind them. The list brings each theme with
 * up to two goals, one for collecting and one for levels, and both build on ThemeGoal. A receive
 * names a theme and a kind of goal, and its answer is written back into the theme by ApplyTo.
 * Receiving everything at once brings whole goals instead.
 */
#pragma once
#include "model/edition/YbIllustrate.h"
#include "net/Api.h"

// The themes of the handbook, and what the player can do there.
namespace Orbwell::Net {

// Declared only, because the structs below hold them through Shared. YbHandbook.cpp includes their
// headers.
struct Item;
struct YbThemeScorePlus;

// What both kinds of goal have in common. ApplyTo fills it by position, so the order of these
// three fields must stay as it is.
struct ThemeGoal {
    int TargetNum = 0;
    int TargetCompletionNum = 0;
    bool IsAllowReceive = false;  // its reward waits

    // Reaching the target isn't enough, since the reward may still wait. At 5 of 5 this is false
    // while IsAllowReceive is set and true once it is cleared; at 4 of 5 it is false either way. A
    // goal left at its defaults, 0 of 0, counts as received.
    bool IsReceived() const { return TargetCompletionNum >= TargetNum && !IsAllowReceive; }
};

// To have so many of its pomms. It brings an item.
struct YbThemeCollect : Model<YbThemeCollect>, ThemeGoal {
    Shared<Item> RewardItem;
};

// To bring all of them together to such a level. It brings points for all of the theme.
struct YbThemeLevel : Model<YbThemeLevel>, ThemeGoal {
    std::int16_t RewardType = 0;
    int RewardNum = 0;
    std::string RewardDesc;  // a title, "|" and a text
};

struct YbTheme : Model<YbTheme> {
    int Id = 0;
    std::optional<std::string> Name;
    // Either goal may be null, and both HasReward and ApplyTo test for it before they look inside.
    Shared<YbThemeCollect> Collection;
    Shared<YbThemeLevel> Level;
    List<int> Charas;

    bool HasReward() const { return (Collection && Collection->IsAllowReceive) || (Level && Level->IsAllowReceive); }
};

struct YbHandbookListRequest : Model<YbHandbookListRequest> {};

struct YbHandbookListResponse : Model<YbHandbookListResponse> {
    List<YbIllustrate> Illustrates;
    List<YbTheme> Themes;
};

// ---- Rewards. An answer tells the next goal of that kind

ENUM(ThemeGoalType, std::int16_t, Collection = 1, Level)

struct YbHandbookReceiveRequest : Model<YbHandbookReceiveRequest> {
    int ThemeId = 0;
    ThemeGoalType Type{};
};

// One flat shape serves both kinds of goal. ApplyTo takes RewardItem for a collection, and
// RewardAmount and RewardDesc for a level.
struct YbHandbookReceiveResponse : Model<YbHandbookReceiveResponse> {
    bool ReceiveRes = false;
    int ThemeId = 0;
    // Starts at 0, which is neither Collection (1) nor Level (2); with it ApplyTo changes nothing.
    ThemeGoalType Type{};
    int TargetNum = 0;
    int TargetCompletionNum = 0;
    std::int16_t RewardType = 0;
    int RewardAmount = 0;
    Shared<Item> RewardItem;
    std::string RewardDesc;
    bool IsReceive = false;
    Shared<YbThemeScorePlus> ScorePlus;

    // The caller must pick the theme that ThemeId names and look at ReceiveRes first, as neither
    // is checked inside. A goal that the theme lacks is not created.
    void ApplyTo(YbTheme& theme) const;
};

struct YbThemeReceiveAll : Model<YbThemeReceiveAll> {
    int Id = 0;
    // A whole goal, not the flat fields of the single receive, so ApplyTo has no part in it.
    Shared<YbThemeCollect> Collection;
    Shared<YbThemeLevel> Level;
    Shared<YbThemeScorePlus> ScorePlus;
};

struct YbHandbookReceiveAllRequest : Model<YbHandbookReceiveAllRequest> {};

struct YbHandbookReceiveAllResponse : Model<YbHandbookReceiveAllResponse> {
    bool ReceiveRes = false;
    List<YbThemeReceiveAll> Themes;  // those that have changed
};

// ---- Pomms

struct YbHandbookUnlockRequest : Model<YbHandbookUnlockRequest> {
    int CharaId = 0;
};

struct YbHandbookUnlockResponse : Model<YbHandbookUnlockResponse> {
    bool UnlockRes = false;
    int CharaId = 0;
};

struct YbHandbookCharaRequest : Model<YbHandbookCharaRequest> {
    int CharaId = 0;
};

// Answers two endpoints, chara and chara-illustrate, so a change here reaches both.
struct YbHandbookCharaResponse : Model<YbHandbookCharaResponse> {
    List<YbIllustrateChara> Charas;
    int CharaId = 0;
};

struct YbHandbookIllustrateDetailRequest : Model<YbHandbookIllustrateDetailRequest> {
    int YbIllustrateId = 0;
};

struct YbHandbookIllustrateDetailResponse : Model<YbHandbookIllustrateDetailResponse> {
    List<YbIllustrateChara> Charas;
};

// Both receive calls use Get although they change something for the player; they carry isDeed,
// which the other calls here don't.
ENDPOINT(YbHandbookListApi, YbHandbookListRequest, YbHandbookListResponse, Get, "/api/yb-handbook/list", authorize)
ENDPOINT(YbHandbookReceiveApi, YbHandbookReceiveRequest, YbHandbookReceiveResponse, Get, "/api/yb-handbook/receive",
         authorize, isDeed)
ENDPOINT(YbHandbookReceiveAllApi, YbHandbookReceiveAllRequest, YbHandbookReceiveAllResponse, Get,
         "/api/yb-handbook/receive-all", authorize, isDeed)
ENDPOINT(YbHandbookUnlockApi, YbHandbookUnlockRequest, YbHandbookUnlockResponse, Post, "/api/yb-handbook/unlock",
         authorize)
ENDPOINT(YbHandbookCharaApi, YbHandbookCharaRequest, YbHandbookCharaResponse, Get, "/api/yb-handbook/chara", authorize)
ENDPOINT(YbHandbookCharaIllustrateApi, YbHandbookCharaRequest, YbHandbookCharaResponse, Get,
         "/api/yb-handbook/chara-illustrate", authorize)
ENDPOINT(YbHandbookIllustrateDetailApi, YbHandbookIllustrateDetailRequest, YbHandbookIllustrateDetailResponse, Get,
         "/api/yb-handbook/illustrate-detail", authorize)

}
