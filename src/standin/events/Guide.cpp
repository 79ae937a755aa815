/*
 * Runs a relay of team turns over stages and makes stars, rewards and newly opened attractions
 * from the team's mission value. The kept guide of an event holds the progress and, between turns,
 * the stage under way with its score, combo and mission value. Preparing a turn feeds these into
 * the puzzle data; finishing it either stores new values for the next member or ends the stage. A
 * won stage goes through Win and then FindRewards, which compares the guide with a deep copy taken
 * before. If the event ends between turns, EndRelay settles the stored values in the same way.
 */
#include "core/util/Collections.h"
#include "core/util/OutGameUtil.h"
#include "ingame/scene/SceneInGameResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/GuideReward.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/AttractionDirection.h"
#include "model/map/Position.h"
#include "model/map/StageLocation.h"
#include "model/map/StandbyBonus.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "model/player/UserChara.h"
#include "model/player/UserUpdateResource.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "model/stage/StageClearMission.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Teams.h"
#include "standin/ingame/Deck.h"
#include "standin/ingame/Plan.h"
#include "standin/ingame/Play.h"
#include "standin/ingame/Preparation.h"
#include "standin/map/Map.h"
#include "standin/world/Changes.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

// Guide events. The event's file has the attractions of each difficulty, and may say with how many stars the player
// begins there. What the stars bring is a record, content/server/records/guide_rewards_20002.json and so on. A team
// plays its stages in turns, and its members add up.
namespace Orbwell {

constexpr int ALL_STARS = 3;
constexpr int QUARTERS_OF_A_TEAM = 8;  // of what one play would have to reach; each difficulty wants one more

// The reference leads to the kept progress itself, so what callers change there stays. Whoever
// needs a state to compare or to send takes CopyOf.
static Net::GuideEventTop& GuideOf(const RunningEvent& event) {
    return StandIn::I().Kept<Net::GuideEventTop>(fmt::format("guideevent_{}", event.Id()));
}

static const Net::EventGuideRewardsResponse& RewardsOf(const RunningEvent& event) {
    return StandIn::I().Kept<Net::EventGuideRewardsResponse>(fmt::format("guide_rewards_{}", event.Id()));
}

static Shared<Net::Stage> StageOf(const Net::GuideEventTop& guide, int stageId) {
    // Integer division cuts the stage's own part off the id. An unknown location gives null, and
    // PrepareTurn and FinishTurn test for null before they ask about the lock.
    const int locationId = stageId / Net::Stage::IDS_OF_A_LOCATION;
    const auto attraction = Net::AttractionGroupExtentions::GetAttraction(guide.AttractionGroups, locationId);
    return attraction ? Find(attraction->Stages, [=](const Net::Stage& each) { return each.Id == stageId; }) : nullptr;
}

static Shared<Net::StageClearMission> MissionOf(int stageId) {
    const auto data = StandInMap::DataOf(StandInMap::PuzzleOf(stageId));
    // Scales a copy, because the map's data holds the mission by pointer: changing it in place
    // would raise the targets again with each call.
    const auto mission = std::make_shared<Net::StageClearMission>(*data.ClearMission);
    // Multiplies before it divides, so the quarters count and the remainder is cut off: a target
    // of 10 becomes 20 where DifficultyOf gives 1, 22 where it gives 2 (90 / 4) and 25 where it
    // gives 3.
    for (int* target : {&mission->TargetValue1, &mission->TargetValue2, &mission->TargetValue3})
        *target = *target * (QUARTERS_OF_A_TEAM + StandInMap::DifficultyOf(stageId) - 1) / 4;
    return mission;
}

static int StarsFor(int stageId, int value) {
    // Reaching a target exactly counts: with targets of 20, 30 and 40, a value of 30 brings two
    // stars.
    const auto targets = MissionOf(stageId)->GetClearStarConditions();
    return int(std::ranges::count_if(targets, [=](int target) { return value >= target; }));
}

// ---- Stars. An attraction may have a track of its own; else each difficulty counts for itself

static int StarsOf(const Net::GuideEventTop& guide, int track) {
    // A track with no stars to win is taken as the id of an attraction group instead. If there is
    // no such group either, the count stays 0 before and after a win, so rewards bound to it don't
    // come due.
    if (guide.GetTotalStarAmount(track) > 0) return guide.GetClearStarAmount(track);
    const auto group = guide.FindAttractionGroup(track);
    return group ? group->GetClearStarAmount(0) : 0;
}

// The next attraction, also that of another difficulty.
static void OpenNext(Net::GuideEventTop& guide, int locationId, Net::AttractionDirection& direction) {
    // Declared outside both loops, so that it carries over from the last attraction of one group
    // to the first of the next.
    bool isNext = false;
    for (Net::AttractionGroup& group : guide.AttractionGroups)
        for (Net::Attraction& attraction : group.Attractions) {
            // The exchange yields whether the previous attraction was the one asked for and notes
            // the same about this one. With locations 11, 12 and 21, asking for 12 passes over
            // both 11 and 12 and opens 21; asking for 21 opens nothing.
            if (std::exchange(isNext, attraction.LocationId == locationId)) {
                // The first stage has to open along with its attraction, since PrepareTurn sends
                // the player back from a locked stage.
                attraction.Condition = attraction.Stages[0].Condition = Net::StageCondition::Open;
                direction.OpenLocationIds = {attraction.LocationId};
                return;
            }
        }
}

static int Win(Net::GuideEventTop& guide, int stageId, int stars, Net::AttractionDirection& direction) {
    const int locationId = stageId / Net::Stage::IDS_OF_A_LOCATION;
    const auto attraction = Net::AttractionGroupExtentions::GetAttraction(guide.AttractionGroups, locationId);
    // The stage's attraction must be in the guide. WinStage has to run before the question below,
    // as it fills the direction that tells whether the location is cleared. Its result is the
    // stars from before; 0 tells callers that this is the first win.
    const int before = StandInMap::WinStage(*attraction, stageId, stars, direction);
    if (direction.IsClearLocation()) OpenNext(guide, locationId, direction);
    return before;
}

// What these stars bring.
static std::vector<Shared<Net::Item>> FindRewards(const RunningEvent& event, const Net::GuideEventTop& before,
                                                  const Net::GuideEventTop& now, Net::AttractionDirection& direction) {
    std::vector<Shared<Net::Item>> items;
    // The lower bound is open and the upper one closed, so a reward comes due once: going from 4
    // stars to 7 brings those at 5 and 7, but not the one at 4.
    const auto isDue = [](int amount, int had, int has) { return amount > had && amount <= has; };
    // Collects what is due and enters it in the direction, but hands nothing out. That is left to
    // the callers: EndRelay uses PayOut, FinishTurn uses Give.
    for (const Net::GuideReward& reward : RewardsOf(event).GuideRewards)
        if (isDue(reward.ClearStarAmount, before.GetClearStarAmount(0), now.GetClearStarAmount(0))) {
            direction.GuideClearStarRewards.Add(reward);
            items.push_back(reward.Item);
        }
    for (const Net::GuideSubRewardGroup& group : RewardsOf(event).GuideSubRewardGroups)
        for (const Net::GuideSubReward& reward : group.GuideSubRewards)
            if (isDue(reward.SubClearStarAmount, StarsOf(before, reward.SubClearStarId),
                      StarsOf(now, reward.SubClearStarId))) {
                direction.GuideSubClearStarRewards.Add(reward);
                items.push_back(reward.Item);
            }
    return items;
}

// ---- The end of a stage

static Net::GuideEventTop CopyOf(const Net::GuideEventTop& guide) {
    // A plain copy would share what the guide holds by pointer, such as the current stage.
    // FindRewards needs a state from before that Win can't change.
    Net::GuideEventTop copy;
    copy.Unpack(guide.Pack());  // all the way down
    return copy;
}

static void EndStage(const RunningEvent& event) {
    // Without a current stage the next PrepareTurn starts afresh, and EndRelay finds nothing to
    // settle.
    GuideOf(event).EventCurrentStage = nullptr;
    BeginTurns(TeamOf(event));
}

// The event has ended between two turns. Nobody can go on, so the stars that the team has by then count.
static void EndRelay(const RunningEvent& event) {
    Net::GuideEventTop& guide = GuideOf(event);
    // Keeps the stage alive through a pointer of its own, as EndStage clears the one in the guide.
    // Once that is cleared, a further call returns at once, so asking for the top again after the
    // end doesn't pay twice.
    const auto current = guide.EventCurrentStage;
    if (!current) return;
    EndStage(event);
    // The stored value is what the team had after its last finished turn; a turn that was begun
    // but not finished adds nothing.
    const int stars = StarsFor(current->StageId, current->InitMissionValue);
    if (stars == 0) return;
    const Net::GuideEventTop had = CopyOf(guide);
    // Win and FindRewards need a direction to write into, though no response carries this one to
    // the player.
    Net::AttractionDirection unheard;
    // The stage's own reward comes with its first win, which shows in zero stars before. The
    // rewards for star counts don't depend on that.
    const bool isFirst = Win(guide, current->StageId, stars, unheard) == 0;
    std::vector<Shared<Net::Item>> rewards = FindRewards(event, had, guide, unheard);
    if (const auto& reward = StageOf(guide, current->StageId)->StageReward; reward && isFirst)
        rewards.push_back(reward);
    for (const auto& reward : rewards) PayOut(*reward, event.plan.Event->Name);
}

// ---- The top

// All locations have their stages in the same places, on the road that is painted there.
static void BeginGuide(const RunningEvent& event) {
    // Replaces the progress of an earlier run. The plan is copied because the wins below and later
    // turns change the guide.
    Net::GuideEventTop& guide = GuideOf(event) = CopyOf(*event.plan.Top->GuideEvent);
    const auto& places = StandIn::I().Kept<Net::Attraction>("guideevent_places").Stages;
    std::vector<int> stageIds;
    for (Net::AttractionGroup& group : guide.AttractionGroups)
        for (Net::Attraction& attraction : group.Attractions)
            for (std::size_t i = 0; i < attraction.Stages.size(); ++i) {
                // Stages beyond the kept places stay at the location that the plan gives them.
                if (i < places.size()) attraction.Stages[i].Location = places[i].Location;
                stageIds.push_back(attraction.Stages[i].Id);
            }
    // Stars given at the start become whole stages with three stars each, from the first one on. A
    // remainder is dropped, so 7 stars win two stages. The order matters, as clearing a location
    // opens the next. No rewards are looked up for these stars.
    for (std::size_t i = 0; int(i) < guide.CurrentClearStarAmount / ALL_STARS && i < stageIds.size(); ++i) {
        Net::AttractionDirection unheard;
        Win(guide, stageIds[i], ALL_STARS, unheard);
    }
    BeginTurns(TeamOf(event));
}

// The player's friends have begun, too, two by two.
static Net::List<Net::FriendProgress> FriendsOn(const Net::List<Net::Stage>& stages) {
    Net::List<Net::FriendProgress> progresses;
    for (const Net::Friend& other : Roster::I().Friends()) {
        // Derived from the entries so far: at 0 and 1 a friend goes to the first stage, at 2 and 3
        // to the second. When the stages run out, the list stops growing and the other friends are
        // left out, so three stages take six at most.
        const std::size_t stage = progresses.size() / 2;
        if (stage < stages.size()) progresses.Add({.UserId = other.UserId, .StageId = stages[stage].Id});
    }
    return progresses;
}

static void ShowGuide(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    if (event.IsOver()) {
        // Comes before the guide is copied, so that the stars shown include those of a relay
        // settled just now.
        EndRelay(event);
        TellTeam(event, response);
    }
    // Works on a copy, because the totals, friends and scaled missions below are made for the
    // response and must stay out of the kept guide.
    response.GuideEvent = std::make_shared<Net::GuideEventTop>(CopyOf(GuideOf(event)));
    Net::GuideEventTop& guide = *response.GuideEvent;
    guide.CurrentClearStarAmount = guide.GetClearStarAmount(0);
    guide.TotalClearStarAmount = guide.GetTotalStarAmount(0);
    guide.FriendProgresses = FriendsOn(guide.AttractionGroups[0].Attractions[0].Stages);
    for (Net::AttractionGroup& group : guide.AttractionGroups)
        for (Net::Attraction& attraction : group.Attractions)
            for (Net::Stage& stage : attraction.Stages) {
                stage.ClearMission = MissionOf(stage.Id);
                if (!stage.StandbyCharaData.empty())  // the screen only asks whether there are any
                    stage.StandbyBonuses = stage.StandbyCharaData[0].StandyBonusParams;
            }
}

static void TellRewards(RunningEvent& event, const Net::EventGuideRewardsRequest&,
                        Net::EventGuideRewardsResponse& response) {
    // Replaces the whole response, so the star counts have to be set after it.
    response = RewardsOf(event);
    response.CurrentClearStarAmount = GuideOf(event).GetClearStarAmount(0);
    response.TotalClearStarAmount = GuideOf(event).GetTotalStarAmount(0);
}

// ---- The team on a stage that expects some of its members

static bool IsForAll(const RunningEvent& event, int bonusId) {
    return std::ranges::any_of(event.plan.Top->StandbyBonuses, [=](const Net::StandbyBonus& bonus) {
        return bonus.Id == bonusId && bonus.TargetType == int(Net::StandbyBonusTargetType::AllMember);
    });
}

// By bonuses of its own, and by those that any member brings for all.
static int ExtraScoreOf(const RunningEvent& event, int charaId, const Net::Stage& stage) {
    const Net::UserChara* const pomm = ThePlayer().Owned(charaId);
    if (!pomm) return 0;
    int extra = 0;
    // The bonuses come from the members expected on this stage, but are worked out from the score
    // of charaId. With 5 and 8 both expected, 5 gets the bonuses of its own and, of those of 8,
    // the ones for all members. A member who isn't expected brings nothing.
    for (const Net::EventTeamMember& member : TeamOf(event).Members) {
        const int memberId = int(member.CharaId);
        const auto expected =
            Find(stage.StandbyCharaData, [=](const Net::StandbyChara& each) { return each.CharaId == memberId; });
        if (!expected) continue;
        for (const Net::StandbyBonusParam& bonus : expected->StandyBonusParams)
            if (memberId == charaId || IsForAll(event, bonus.Id))
                extra += OutGameUtil::GetStandByBonusAddScore(pomm->Score, {.Id = bonus.Id}, bonus);
    }
    return extra;
}

// Generic, so that getting and updating the team can share it though their request and response
// types differ. An unknown stage sets AddScore to 0 instead of leaving an earlier value.
static constexpr auto TELL_BONUSES = [](RunningEvent& event, const auto& request, auto& response) {
    const auto stage = StageOf(GuideOf(event), request.StageId);
    for (Net::EventTeamMember& member : response.UserEventTeam->Members)
        member.AddScore = stage ? std::uint32_t(ExtraScoreOf(event, int(member.CharaId), *stage)) : 0;
};

// ---- A turn. What the others have left goes on

static void PrepareTurn(RunningEvent& event, const Net::EventPrepareRequest& request,
                        Net::EventPrepareResponse& response) {
    const int puzzle = StandInMap::PuzzleOf(request.StageId);
    const int locationId = request.StageId / Net::Stage::IDS_OF_A_LOCATION;
    Net::GuideEventTop& guide = GuideOf(event);
    const auto attraction = Net::AttractionGroupExtentions::GetAttraction(guide.AttractionGroups, locationId);
    if (!attraction) throw StandIn::Refusal{.message = "没有这个关卡"};
    // May be null although the attraction exists. Such a stage is still prepared, but without
    // standby bonuses, hence the second test below.
    const auto shown = StageOf(guide, request.StageId);
    if (shown && shown->IsLock()) {  // chosen before the event has ended and begun anew
        response.EventCondition = Net::EventCondition::Reload;
        return;
    }

    response.EventCondition = Net::EventCondition::Open;
    response.Puzzle = StandInPlay::MakePuzzle(puzzle);
    const int leaderId = NextMember(event);
    response.InGameData = StandInPlay::WithDeck(StandInMap::DataOf(puzzle), StandInPlay::DeckFor(leaderId, puzzle));
    Net::InGameData& stage = *response.InGameData;
    if (shown) {
        stage.CharaInfos[0].StandbyChara = shown->isStandbyChara(leaderId);
        // Uses the same sum as TELL_BONUSES, so the extra score that the team screen gets is the
        // one that counts in the play.
        stage.CharaInfos[0].Score += ExtraScoreOf(event, leaderId, *shown);
    }
    stage.Normal = std::make_shared<Net::InGameNormal>();
    stage.Normal->LocationId = locationId;
    stage.Normal->StageId = request.StageId;
    stage.ClearMission = MissionOf(request.StageId);
    stage.PauseAssetSuffix = attraction->AttractionAssetSuffix;
    // A reference to the kept pointer, so a new stage is stored at once. Going on with the same
    // stage keeps the values of earlier turns; choosing another one drops them.
    auto& current = guide.EventCurrentStage;
    if (!current || current->StageId != request.StageId) {
        current = std::make_shared<Net::EventCurrentStage>();
        current->StageId = request.StageId;
    }
    // The play's own record gets the same starting score as the puzzle data, so both begin from
    // what earlier turns have left.
    stage.InitScore = StandInPlay::ThePlay().ScoreBefore = current->InitScore;
    stage.InitCombo += current->InitCombo;  // to what the stage itself gives
    stage.InitMissionValue = current->InitMissionValue;
    // Takes both the puzzle and the stage data, so it follows the lines that fill them.
    StandInPlay::UseSupportItems(request.UseSupportItemIds, *response.Puzzle, stage);
    response.GuideEvent = std::make_shared<Net::GuideEventPrepare>();
    response.GuideEvent->SubClearStarId = attraction->SubClearStarId;
}

static bool IsLastStage(const Net::GuideEventTop& guide, int stageId) {
    // Returns a reference, which spares copying whole groups. None of the three lists may be
    // empty.
    const auto lastOf = [](const auto& list) -> const auto& { return list[list.size() - 1]; };
    return lastOf(lastOf(lastOf(guide.AttractionGroups).Attractions).Stages).Id == stageId;
}

// For the first time. Who has won the last stage of all can tell his friends.
static Shared<Net::RewardData> GiveStageReward(const Net::GuideEventTop& guide, int stageId) {
    const auto stage = StageOf(guide, stageId);
    if (!stage->StageReward) return nullptr;
    // Give hands the reward over here and now, so a second call would give it again. FinishTurn
    // prevents that by calling only when the stage had no stars before.
    Net::RewardDataItem item{.Item = stage->StageReward, .ResultRewardChara = ThePlayer().Give(*stage->StageReward)};
    if (IsLastStage(guide, stageId))
        item.ShareParam = std::make_shared<Net::ShareParam>(
            Net::ShareParam{.Message = "我走完了全部的探险路线！", .FileName = "guide_event"});
    const auto reward = std::make_shared<Net::RewardData>();
    reward->RewardDataItems.Add(item);
    return reward;
}

// The turn has gone to the next member by now.
static void FinishTurn(RunningEvent& event, const Net::EventFinishRequest& request,
                       Net::EventFinishResponse& response) {
    Net::GuideEventTop& guide = GuideOf(event);
    Net::UserEventTeam& team = TeamOf(event);
    const int members = int(team.Members.size());
    // Steps back by one and wraps round: with three members, an index of 1 means that 0 has
    // played, and an index of 0 means that 2 has.
    const int played = (team.CurrentIndex + members - 1) % members;
    const int before = guide.EventCurrentStage ? guide.EventCurrentStage->InitMissionValue : 0;
    // The mission value runs on through the relay, so a member's share is what he adds to it: 30
    // after 18 makes 12. The lower bound of 0 keeps a smaller value from wrapping round in the
    // unsigned field.
    team.Members[std::size_t(played)].AcquiredPoint = std::uint32_t(std::max(0, request.MissionValue - before));

    const int stars = StarsFor(request.StageId, request.MissionValue);
    // Further turns can't add to all three stars, so the relay ends early with them, otherwise
    // after the last member.
    const bool isOver = stars == ALL_STARS || played == members - 1;
    response.GuideEvent = std::make_shared<Net::GuideEventFinish>();
    for (const Net::EventTeamMember& member : team.Members)
        response.GuideEvent->TeamPoints.Add(int(member.AcquiredPoint));
    response.GuideEvent->StageResultType = !isOver     ? StageResultType::Continue
                                           : stars > 0 ? StageResultType::Clear
                                                       : StageResultType::Fail;
    // A relay that goes on counts as clear even without stars, so a turn in the middle isn't
    // reported as a failure.
    response.IsClear = !isOver || stars > 0;
    response.AttractionResult->ClearStarAmount = stars;
    if (!isOver) {
        // Begun before the event has ended and begun anew: nobody could go on from there.
        if (const auto shown = StageOf(guide, request.StageId); shown && shown->IsLock()) return EndStage(event);
        guide.EventCurrentStage = std::make_shared<Net::EventCurrentStage>();
        // The next PrepareTurn starts from these. They replace the old values instead of being
        // added to them, since this turn already began from those.
        guide.EventCurrentStage->StageId = request.StageId;
        guide.EventCurrentStage->InitScore = request.Score;
        guide.EventCurrentStage->InitCombo = request.MaxCombo;
        guide.EventCurrentStage->InitMissionValue = request.MissionValue;
        return;
    }
    EndStage(event);
    if (stars == 0) {
        response.AttractionFailed = StandInPlay::PlanOf(StandInMap::PuzzleOf(request.StageId)).Hint;
        return;
    }
    // Has to be taken before Win: a later copy would show no difference, and no reward would come
    // due.
    const Net::GuideEventTop had = CopyOf(guide);
    response.AttractionDirection = std::make_shared<Net::AttractionDirection>();
    response.AttractionResult->PrevClearStarAmount = Win(guide, request.StageId, stars, *response.AttractionDirection);
    for (const auto& item : FindRewards(event, had, guide, *response.AttractionDirection))
        if (const auto pomm = ThePlayer().Give(*item)) response.AttractionDirection->ResultCharas.Add(pomm);
    if (response.AttractionResult->PrevClearStarAmount == 0)
        response.GuideEvent->ClearReward = GiveStageReward(guide, request.StageId);
    // Asked after the last Give, so that buildings and decos among the rewards can be part of it.
    const auto changes = Changes::SoFar();
    response.GuideEvent->UserBuildings = changes->UserBuildings;
    response.GuideEvent->UserDecos = changes->UserDecos;
}

static const EventKind GUIDE_KIND(Net::GameEventType::Guide, [](EventKind& kind) {
    kind.begin = &BeginGuide;
    kind.end = &EndRelay;
    kind.Also<Net::EventTopApi>(&ShowGuide);
    kind.Also<Net::EventPrepareApi>(&PrepareTurn);
    kind.Also<Net::EventFinishApi>(&FinishTurn);
    kind.Also<Net::EventGuideRewardsApi>(&TellRewards);
    kind.Also<Net::EventTeamGetApi>(TELL_BONUSES);
    kind.Also<Net::EventTeamUpdateApi>(TELL_BONUSES);
    kind.Also<Net::EventResetEventTeamApi>([](RunningEvent& event, const auto&, auto&) {
        // After the end a reset settles the relay with the stars it has; before that, it throws
        // the stage's progress away.
        event.IsOver() ? EndRelay(event) : EndStage(event);  // then nobody can begin anew
    });

    // Whoever gives up loses only what this turn has brought, as the game tells him, and can try again.
    kind.Also<Net::EventRetireApi>([](RunningEvent& event, const auto&, auto&) {
        // At index 0 no finished turn of this relay is stored, so there is nothing to keep. Later
        // the stored values stay, and the next PrepareTurn for that stage begins from them again.
        if (TeamOf(event).CurrentIndex == 0) EndStage(event);
    });
});

}
