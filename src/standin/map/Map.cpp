/*
 * Keeps the map of each guide with the player's stars, answers the request for it, and works out
 * which puzzle a stage plays. MapOf brings a kept map up to the newest one before handing out a
 * reference, so what callers change there is changed in the record. After a stage, RememberStage
 * stores the stars through WinStage, then gives rewards, then opens what follows. Ids are nested:
 * stage 12003 is the third of location 12, which belongs to guide 1.
 */
#include "standin/map/Map.h"
#include "model/map/AttractionDirection.h"
#include "model/map/AttractionTop.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "model/map/Position.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "model/stage/StageClearMission.h"
#include "standin/StandIn.h"
#include "standin/map/DailyNews.h"
#include "standin/map/Guides.h"
#include "standin/scoreattack/Castle.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

namespace Orbwell::StandInMap {

// Each location of a guide begins with the puzzle of that number.
constexpr struct {
    int location, puzzle;
} FIRST_PUZZLES[] = {{11, 101}, {12, 107}, {13, 112}, {21, 115}, {22, 118}, {23, 124}};
// This is 107 - 101: the first location has the puzzles 101 to 106, and events stay within them.
constexpr int PUZZLES_OF_THE_FIRST = 6;
constexpr int STAGES_OF_A_LOCATION = 1000;
constexpr int LOCATIONS_OF_A_GUIDE = 10;
constexpr int END_OF_THE_MAP = -1;

// From a guide to its challenge, which the client knows by its number.
constexpr int GUIDES_TO_CHALLENGE = 8;
// Guide 1 becomes 9, its location 11 becomes 91 and its stage 11001 becomes 91001, so dividing a
// challenge's ids still leads to its own guide.
constexpr int LOCATIONS_TO_CHALLENGE = GUIDES_TO_CHALLENGE * LOCATIONS_OF_A_GUIDE;

static bool IsChallenge(int guideId) { return Net::Guide{.Id = guideId}.isChallenge(); }

// The attraction must have at least one stage, as the first is opened along with it.
static void Open(Net::Map& map, Net::Attraction& attraction) {
    attraction.Condition = attraction.Stages[0].Condition = Net::StageCondition::Open;
    map.LatestLocationId = attraction.LocationId;
}

// All stages of the guide once more, to be won anew.
static void MakeChallenge(const Net::Map& guide, Net::Map& challenge) {
    // The challenge then stays without attractions, too, which callers of MapOf take as a guide
    // that doesn't exist.
    if (guide.Attractions.empty()) return;
    // Packing and unpacking gives the challenge objects of its own. With a plain copy the new
    // guide id would also land in the guide's own record, since CurrentGuide is shared.
    challenge.Unpack(guide.Pack());
    challenge.CurrentGuide->Id += GUIDES_TO_CHALLENGE;
    for (Net::Attraction& attraction : challenge.Attractions) {
        attraction.Id += LOCATIONS_TO_CHALLENGE;
        attraction.LocationId += LOCATIONS_TO_CHALLENGE;
        // Only what counts as open is locked; another condition is carried over from the guide.
        if (attraction.IsOpen()) attraction.Condition = Net::StageCondition::Lock;
        for (Net::Stage& stage : attraction.Stages) {
            stage.Id += LOCATIONS_TO_CHALLENGE * STAGES_OF_A_LOCATION;
            stage.Condition = Net::StageCondition::Lock;
            // No UserStage means no stars yet; WinStage makes one when the stage is first played.
            stage.UserStage = nullptr;
            stage.StageReward = nullptr;
        }
    }
    // Comes after the loop, which has just locked this first stage as well.
    Open(challenge, challenge.Attractions[0]);
}

// ---- A guide that has grown since the player began

// How many stages each guide has by now.
struct Guidebook : Service {
    // By guide id. MapOf fills an entry when it is first asked for that guide, and compares the
    // kept map with it from then on.
    std::map<int, int> stages;
};

static int StagesOf(const Net::Map& map) {
    int stages = 0;
    for (const Net::Attraction& attraction : map.Attractions) stages += int(attraction.Stages.size());
    return stages;
}

// A challenge is built from its guide's map by way of MapOf, so the guide takes over its own new
// stages first and the challenge gets them, too.
static Net::Map NewestOf(int guideId) {
    Net::Map newest;
    if (IsChallenge(guideId)) MakeChallenge(MapOf(guideId - GUIDES_TO_CHALLENGE), newest);
    else StandIn::I().ReadFile(fmt::format("/records/map_{}", guideId), newest);
    return newest;
}

// Stages are matched by their place in the list, not by id, so new ones have to be added at the
// end. Those beyond the player's list keep the condition that the newest map gives them.
static void KeepProgress(const Net::Attraction& own, Net::Attraction& newest) {
    newest.Condition = own.Condition;
    for (std::size_t i = 0; i < std::min(own.Stages.size(), newest.Stages.size()); ++i) {
        newest.Stages[i].Condition = own.Stages[i].Condition;
        newest.Stages[i].UserStage = own.Stages[i].UserStage;
    }
}

// All is as on the newest map, but for what he has won. Who stood at its end can go on.
static void TakeOver(Net::Map newest, Net::Map& own) {
    newest.CurrentGuide->Condition = own.CurrentGuide->Condition;
    newest.LatestLocationId = own.LatestLocationId;
    newest.ScoreAttack = own.ScoreAttack;
    const Net::Attraction* before = nullptr;
    for (Net::Attraction& attraction : newest.Attractions) {
        // A location that had no stages in the player's map takes everything from the newest one,
        // its condition included.
        for (const Net::Attraction& same : own.Attractions)
            if (same.Id == attraction.Id && !same.Stages.empty()) KeepProgress(same, attraction);
        // Someone who had won all of location 12 while nothing came after it finds 13 opened once
        // it is added. The location before already has his progress here, as the loop goes in map
        // order.
        if (before && before->IsLastStageClear() && !attraction.IsOpen() && !attraction.Unpublished())
            Open(newest, attraction);
        before = &attraction;
    }
    // Replaced only at the end, since the loop reads the old progress from it.
    own = newest;
}

Net::Map& MapOf(int guideId) {
    Net::Map& map = StandIn::I().Kept<Net::Map>(fmt::format("map_{}", guideId));
    const auto [known, isNew] = World::I().Get<Guidebook>().stages.try_emplace(guideId);
    // For a challenge this calls MapOf again for its guide, which may add an entry to the same
    // std::map. That leaves the iterator valid.
    if (isNew) known->second = StagesOf(NewestOf(guideId));
    // Growth is told by the number of stages alone. A newest map with as many stages or fewer
    // changes nothing in the kept one.
    if (StagesOf(map) >= known->second) return map;
    if (map.Attractions.empty()) map = NewestOf(guideId);  // a challenge that nobody has seen yet
    else TakeOver(NewestOf(guideId), map);
    return map;
}

Net::Guide GuideOf(int guideId) {
    const Net::Map& map = MapOf(guideId);
    // The stars are added up in a copy, so that repeated calls don't pile them up in the record.
    Net::Guide guide = map.CurrentGuide ? *map.CurrentGuide : Net::Guide();
    for (const Net::Attraction& attraction : map.Attractions) {
        guide.AttractionIds.Add(attraction.Id);
        guide.CurrentClearStarAmount += attraction.GetClearStarAmount();
        guide.TotalClearStarAmount += attraction.GetTotalClearStarAmount();
    }
    // Needs the finished count of stars, so it comes after the loop.
    StandInGuides::TellRewardAmounts(guide);
    return guide;
}

// Lives in the record of guide 1; GiveMap puts a copy of it on whichever map is asked for.
Net::ScoreAttack& Castle() { return *MapOf(1).ScoreAttack; }

// ---- Stages

// An event's location tells its difficulty and its place there: 200312 is the second of the first. They share the
// puzzles of the first location, and each begins two further on than the one before it.
int DifficultyOf(int stageId) { return stageId / STAGES_OF_A_LOCATION / 10 % 10; }

static int PuzzleOfEvent(int stageId, int index) {
    // Stage 200312003 has difficulty 1 and place 2, so one location comes before it. With index 2
    // that makes 2 * 1 + 2 = 4 and puzzle 105. Anything past the sixth puzzle is held at 106.
    const int before = DifficultyOf(stageId) + stageId / STAGES_OF_A_LOCATION % 10 - 2;
    return FIRST_PUZZLES[0].puzzle + std::clamp(2 * before + index, 0, PUZZLES_OF_THE_FIRST - 1);
}

// A challenge has the puzzles of its guide.
int PuzzleOf(int stageId) {
    const int location = stageId / STAGES_OF_A_LOCATION, index = stageId % STAGES_OF_A_LOCATION - 1;
    // A puzzle's own number, such as 103, gives location 0 here and is returned as it is.
    if (location < FIRST_PUZZLES[0].location) return stageId;
    // Stage 91003 has location 91 = 11 + 80 and index 2, hence puzzle 103, the same as stage
    // 11003.
    for (const auto& place : FIRST_PUZZLES)
        if (location == place.location || location == place.location + LOCATIONS_TO_CHALLENGE)
            return place.puzzle + index;
    return PuzzleOfEvent(stageId, index);
}

// The way back from PuzzleOf, for guides only. The last location that starts at or before the
// puzzle wins, so the table must stay in ascending order: 113 passes 11 and 12 and ends as stage
// 13002. Below 101 the result is 0.
static int StageWithPuzzle(int puzzleId) {
    int stageId = 0;
    for (const auto& [location, puzzle] : FIRST_PUZZLES)
        if (puzzle <= puzzleId) stageId = location * STAGES_OF_A_LOCATION + 1 + puzzleId - puzzle;
    return stageId;
}

const Net::Stage* FindStage(int stageId) {
    const int guideId = stageId / STAGES_OF_A_LOCATION / LOCATIONS_OF_A_GUIDE;
    // Puzzle numbers end here, before MapOf is asked for a guide 0.
    if (guideId < 1) return nullptr;
    for (const Net::Attraction& attraction : MapOf(guideId).Attractions)
        for (const Net::Stage& stage : attraction.Stages)
            if (stage.Id == stageId) return &stage;
    return nullptr;
}

// A puzzle that is asked for by its own number is played as on the map, with what is unlocked there.
Net::InGameData DataOf(int stageId) {
    // This is a copy, so what is filled in below for one stage doesn't get into the puzzle's
    // record, which several stages may share.
    auto data = StandIn::I().Kept<Net::InGameData>(fmt::format("stage_{}", PuzzleOf(stageId)));
    if (PuzzleOf(stageId) == stageId) stageId = StageWithPuzzle(stageId);
    data.Normal = std::make_shared<Net::InGameNormal>();
    data.Normal->LocationId = stageId / STAGES_OF_A_LOCATION;
    data.Normal->StageId = stageId;
    // If no map has the stage, the pause picture stays as in the record and no earlier stars are
    // told.
    for (const Net::Attraction& attraction : MapOf(data.Normal->LocationId / LOCATIONS_OF_A_GUIDE).Attractions)
        for (const Net::Stage& stage : attraction.Stages) {
            if (stage.Id != stageId) continue;
            data.PauseAssetSuffix = attraction.AttractionAssetSuffix;
            if (stage.UserStage) data.Normal->PrevClearStar = stage.UserStage->ClearStarAmount;
        }
    return data;
}

// ---- The whole map, over what the answer's file says

static void GiveMap(const Net::AttractionTopRequest& request, Net::AttractionTopResponse& response) {
    const Net::Map& kept = MapOf(request.GuideId);
    if (kept.Attractions.empty()) throw StandIn::Refusal{.message = "这张向导地图还没有开放"};

    DailyNews::I().Tell(response);
    response.ScoreAttackWeeklyReward = StandInCastle::TakeOutcome();
    // The banners come with the answer's file, whose map is replaced by the next line, so they are
    // held until the new map can take them.
    const auto banners = response.Map ? response.Map->Banners : nullptr;
    response.Map = std::make_shared<Net::Map>();
    response.Map->Unpack(kept.Pack());  // a copy all the way down
    response.Map->Banners = banners;
    // A copy again, since the rank is set for this answer only.
    response.Map->ScoreAttack = std::make_shared<Net::ScoreAttack>(Castle());
    response.Map->ScoreAttack->Rank = StandInCastle::Rank();
    // Replaces the guide from the record with one whose stars and reward amounts are worked out.
    response.Map->CurrentGuide = std::make_shared<Net::Guide>(GuideOf(request.GuideId));
    // The missions of a stage are kept with its puzzle, not with the map.
    for (Net::Attraction& attraction : response.Map->Attractions)
        for (Net::Stage& stage : attraction.Stages) stage.ClearMission = DataOf(stage.Id).ClearMission;

    response.Friends = Roster::I().Friends();
    response.FriendCount = int(response.Friends.size());
    response.HasMedalCount = int(ThePlayer().UserMedals.size());

    // A stage that was given up has cost its ticket and its items, too. An event's rewards may have been treasures.
    response.UserUpdateResource = std::make_shared<Net::UserUpdateResource>();
    response.UserUpdateResource->User = ThePlayer().User;
    response.UserUpdateResource->UserSupportItems = ThePlayer().UserSupportItems;
    response.UserUpdateResource->UserTreasures = ThePlayer().UserTreasures;
}

// ---- What a win changes

static Shared<Net::Position> OnCanvas(const Net::Position& inWorld) {
    constexpr float PIXELS_PER_UNIT = 100;
    auto position = std::make_shared<Net::Position>();
    position->X = inWorld.X * PIXELS_PER_UNIT;
    position->Y = inWorld.Y * PIXELS_PER_UNIT;
    return position;
}

// The next location, else the next guide, else the word that there is no more. A challenge waits for its own guide.
static void OpenWhatFollows(int guideId, int locationId, Net::AttractionDirection& direction) {
    Net::Map& map = MapOf(guideId);
    // An unpublished next location counts as none, and the search goes on to the next guide.
    for (Net::Attraction& next : map.Attractions)
        if (next.LocationId == locationId + 1 && !next.Unpublished()) {
            direction.OpenLocationIds = {next.LocationId};
            return Open(map, next);
        }
    if (IsChallenge(guideId)) return;

    Net::Map& nextMap = MapOf(guideId + 1);
    if (nextMap.Attractions.empty()) {
        direction.OpenLocationIds = {END_OF_THE_MAP};
        return;
    }
    // The new guide needs its own condition opened as well as its first location, and the answer
    // names the guide rather than the location.
    nextMap.CurrentGuide->Condition = Net::StageCondition::Open;
    Open(nextMap, nextMap.Attractions[0]);
    direction.OpenGuideIds = {guideId + 1};
    direction.OpenGuideSuffixes = {nextMap.CurrentGuide->AssetSuffix};
}

int WinStage(Net::Attraction& attraction, int stageId, int stars, Net::AttractionDirection& direction) {
    // The stage's number within the location must be from 1 to the number of stages. Nothing here
    // checks it; RememberStage does so before it calls.
    const std::size_t index = std::size_t(stageId % STAGES_OF_A_LOCATION - 1);
    auto& progress = attraction.Stages[index].UserStage;
    if (!progress) progress = std::make_shared<Net::UserStageInfo>();
    // The best result stays: with 2 stars kept and 1 won now, 2 remain and 2 is returned.
    const int before = std::exchange(progress->ClearStarAmount, std::max(progress->ClearStarAmount, stars));
    // Told only when this very result fills the location, not on later replays.
    if (stars > before && attraction.GetClearStarAmount() == attraction.GetTotalClearStarAmount())
        direction.CompleteLocationId = attraction.LocationId;
    // What follows is opened by the first win alone. A replay has opened it before, and a loss
    // opens nothing.
    if (before > 0 || stars == 0) return before;

    if (index + 1 < attraction.Stages.size()) {
        attraction.Stages[index + 1].Condition = Net::StageCondition::Open;
        direction.OpenStageIds = {attraction.Stages[index + 1].Id};
    } else {
        direction.ClearLocationId = attraction.LocationId;
    }
    return before;
}

void RememberStage(int stageId, int stars, Net::AttractionFinishResponse& response) {
    const int locationId = stageId / STAGES_OF_A_LOCATION;
    const int guideId = locationId / LOCATIONS_OF_A_GUIDE;
    // A stage number of 0 would wrap round to the largest size_t, which the size check in the loop
    // turns away.
    const std::size_t index = stageId % STAGES_OF_A_LOCATION - 1;
    response.AttractionDirection = std::make_shared<Net::AttractionDirection>();
    Net::AttractionDirection& direction = *response.AttractionDirection;

    for (Net::Attraction& attraction : MapOf(guideId).Attractions) {
        if (attraction.LocationId != locationId || index >= attraction.Stages.size()) continue;
        const int before = WinStage(attraction, stageId, stars, direction);
        if (response.AttractionResult) response.AttractionResult->PrevClearStarAmount = before;
        // Adds only the gain, so a stage that goes from 1 star to 3 counts 2 more, and a worse
        // replay counts 0.
        ThePlayer().User->ClearStarAmount += attraction.Stages[index].ClearStarAmount() - before;
        if (stars > 0 && !IsChallenge(guideId)) ThePlayer().MaxStageId = std::max(ThePlayer().MaxStageId, stageId);
        // WinStage has stored the new stars by now, which GiveRewards needs to work out the total
        // before them.
        if (stars > before) StandInGuides::GiveRewards(guideId, attraction.Stages[index], before, response);
        if (direction.IsComepleteLocation()) direction.CompletePosition = OnCanvas(*attraction.Position->IconPosition);
        // True only after the first win of a location's last stage; otherwise there is nothing
        // further to open.
        if (!direction.IsClearLocation()) continue;
        // The exchange returns the old value, so the opening is told once, for the first location
        // cleared on any map.
        direction.IsOpenScoreAttack = !std::exchange(Castle().CanPlay, true);
        return OpenWhatFollows(guideId, locationId, direction);
    }
}

static const StandIn::Scripts MAP_SCRIPTS([](StandIn& standIn) { standIn.On<Net::AttractionTopApi>(&GiveMap); });

}
