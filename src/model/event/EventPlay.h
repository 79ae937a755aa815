/*
 * Holds the messages for playing a stage of an event. Prepare brings the puzzle, the costs and the
 * data of the event's kind, along with a condition that decides whether play may begin. Start
 * yields a token and the support items, and finish hands the token back with the score and the
 * play log. Retire takes the place of finish when the stage is given up, and its request has no
 * token.
 */
#pragma once
#include "model/account/TutorialStatus.h"
#include "net/Api.h"

namespace Orbwell {
// Lies in Orbwell and not in Net, and is declared with its underlying type so that
// GuideEventFinish can hold it by value.
enum class StageResultType : int;
}

// A stage of an event: it is prepared, started, and then finished or given up.
namespace Orbwell::Net {

// Names alone suffice for these types here, since the messages hold them through Shared or List.
// Code that looks inside one needs its own header.
struct AdventureEventPrepare;
struct AttractionDirection;
struct AttractionFailed;
struct AttractionResult;
struct AttractionUserCharaExp;
struct BattleEventPrepare;
struct BingoEventPrepare;
struct FixedTermRankingEventPrepare;
struct GuideEventPrepare;
struct InGameData;
struct JigsawEventPrepare;
struct PartyEventPrepare;
struct Puzzle;
struct PuzzlePlayLog;
struct RewardData;
struct RewardItem;
struct TeamMatchEventPrepare;
struct TotalPointEventPrepare;
struct User;
struct UserBuilding;
struct UserChara;
struct UserDeco;
struct UserSupportItem;
struct UserUpdateResource;

// Reload: the event or its day is over, and the play must not begin.
ENUM(EventCondition, int, Lock = 1, Open, Reload)

struct EventPrepareRequest : Model<EventPrepareRequest> {
    int EventId = 0;
    int StageId = 0;
    int CharaId = 0;
    List<int> CharaIds;
    int DailyEventId = 0;
    int EventStageId = 0;
    // Support items are chosen here, at prepare; the start request has no field for them, though
    // its answer brings UserSupportItems.
    List<int> UseSupportItemIds;
};

struct EventPrepareResponse : Model<EventPrepareResponse> {
    Shared<Net::InGameData> InGameData;
    std::string InGameUIAsset;
    Shared<Net::Puzzle> Puzzle;
    int ResultBgmId = 0;
    int ConsumeNormalTicketAmount = 0;
    int ConsumeEventTicketAmount = 0;
    // Read this before the rest. It starts at 0, which is not Open (2), so an unset value must not
    // be taken as leave to play.
    Net::EventCondition EventCondition{};
    std::string EventConditionMsg;
    int TutorialId = 0;
    int LateTutorialId = 0;
    // From here on there is one slot for each kind of event. They are separate pointers, so test
    // the one you need for null.
    Shared<TotalPointEventPrepare> TotalPointEvent;
    Shared<AdventureEventPrepare> AdventureEvent;
    Shared<BattleEventPrepare> BattleEvent;
    Shared<GuideEventPrepare> GuideEvent;
    Shared<BingoEventPrepare> BingoEvent;
    Shared<FixedTermRankingEventPrepare> FixedTermRankingEvent;
    Shared<PartyEventPrepare> PartyEvent;
    Shared<JigsawEventPrepare> JigsawEvent;
    Shared<TeamMatchEventPrepare> TeamMatchEvent;
};

struct EventStartRequest : Model<EventStartRequest> {
    int EventId = 0;
    int StageId = 0;
    int CharaId = 0;
    List<int> CharaIds;
    int DailyEventId = 0;
    // Tells a retry from a first start; the other fields are the same for both.
    bool IsRetry = false;
};

struct EventStartResponse : Model<EventStartResponse> {
    // Keep it until the stage is finished, as EventFinishRequest has to carry it.
    std::string Token;
    int EventId = 0;
    // The start request doesn't send this id, but finish and retire have a field for it.
    int EventStageId = 0;
    List<UserSupportItem> UserSupportItems;
};

struct EventFinishRequest : Model<EventFinishRequest> {
    int EventId = 0;
    int StageId = 0;
    int DailyEventId = 0;
    int EventStageId = 0;
    int Score = 0;
    // Optional, unlike in the start answer: no token at all differs from an empty one.
    std::optional<std::string> Token;
    int MissionValue = 0;
    int MaxCombo = 0;
    Shared<PuzzlePlayLog> PlayLog;
};

// The part of a finish that concerns guide events, kept apart from the fields that
// EventFinishResponse holds for events in general.
struct GuideEventFinish : Model<GuideEventFinish> {
    List<UserBuilding> UserBuildings;
    List<UserDeco> UserDecos;
    std::int16_t FriendCharaQuestBadgeCount = 0;
    List<int> TeamPoints;
    // The full name is needed: the enum is in the outer namespace, and the member hides its name.
    Orbwell::StageResultType StageResultType{};
    Shared<Net::UserUpdateResource> UserUpdateResource;
    Shared<RewardData> ClearReward;
};

struct EventFinishResponse : Model<EventFinishResponse> {
    bool IsClear = false;
    Shared<Net::User> User;
    List<UserChara> UserCharas;
    List<AttractionUserCharaExp> UserCharaExp;
    // Success and failure have separate pointers. Go by IsClear and still test the pointer for
    // null before use.
    Shared<Net::AttractionResult> AttractionResult;
    Shared<Net::AttractionFailed> AttractionFailed;
    int TutorialStep = 0;
    TutorialTreasureStatus TutorialTreasure{};
    TutorialMissionStatus TutorialMission{};
    Shared<Net::AttractionDirection> AttractionDirection;
    List<RewardItem> Rewards;
    bool IsRemindReview = false;
    Shared<GuideEventFinish> GuideEvent;
};

struct EventRetireRequest : Model<EventRetireRequest> {
    int EventId = 0;
    int EventStageId = 0;
    // The same kind of log as in a finish, so a stage that was given up can report its play too.
    Shared<PuzzlePlayLog> PlayLog;
    int DailyEventId = 0;
};

struct EventRetireResponse : Model<EventRetireResponse> {
    Shared<Net::User> User;
};

// The four calls in the order of play, with finish and retire as alternatives at the end.
ENDPOINT(EventPrepareApi, EventPrepareRequest, EventPrepareResponse, Post, "/api/event/prepare", authorize)
ENDPOINT(EventStartApi, EventStartRequest, EventStartResponse, Post, "/api/event/start", authorize)
ENDPOINT(EventFinishApi, EventFinishRequest, EventFinishResponse, Post, "/api/event/finish", authorize)
ENDPOINT(EventRetireApi, EventRetireRequest, EventRetireResponse, Post, "/api/event/retire", authorize)

}
