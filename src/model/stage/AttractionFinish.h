/*
 * Declares the call that reports a played stage and the large answer to it. The request carries
 * the score, the combo and the play log; the answer brings the player's changed state, the rewards
 * and the flags for what to show next.
 */
#pragma once
#include "model/account/UserTop.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct AttractionDirection;
struct AttractionFailed;
struct AttractionResult;
struct AttractionUserCharaExp;
struct Item;
struct PuzzlePlayLog;
struct ResultRewardChara;
struct RewardItem;
struct User;
struct UserBuilding;
struct UserChara;
struct UserUpdateResource;

struct AttractionFinishRequest : Model<AttractionFinishRequest> {
    int StageId = 0;
    int Score = 0;
    /* AttractionStartResponse has a Token too, as a plain string; here it is optional and can be
       absent. */
    std::optional<std::string> Token;
    int MissionValue = 0;
    int MaxCombo = 0;
    Shared<PuzzlePlayLog> PlayLog;
};

struct AttractionFinishResponse : Model<AttractionFinishResponse> {
    bool IsClear = false;
    Shared<Net::User> User;
    List<UserChara> UserCharas;
    List<AttractionUserCharaExp> UserCharaExp;
    Shared<Net::AttractionResult> AttractionResult;
    Shared<Net::AttractionFailed> AttractionFailed;
    List<UserBuilding> UserBuildings;
    int TutorialStep = 0;
    /* Held by value, as TutorialMission is, so its full type must be known here; a forward
       declaration would not do. */
    TutorialTreasureStatus TutorialTreasure{};
    TutorialMissionStatus TutorialMission{};
    /* Only 16 bits wide, unlike the other counts, so it holds at most 32767. */
    std::int16_t FriendCharaQuestBadgeCount = 0;
    Shared<Net::AttractionDirection> AttractionDirection;
    List<RewardItem> Rewards;
    bool IsOpenCastleDialog = false;
    bool IsRemindReview = false;
    Shared<Item> GotStageReward;
    List<ResultRewardChara> ResultRewardCharas;
    int MaxStageId = 0;
    Shared<Net::UserUpdateResource> UserUpdateResource;
};

ENDPOINT(AttractionFinishApi, AttractionFinishRequest, AttractionFinishResponse, Post, "/api/attraction/finish",
         authorize)

}
