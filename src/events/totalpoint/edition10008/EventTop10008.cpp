/*
 * Sets up and plays the top screen of an event whose background is a road with levels of light.
 * OnSetup compares the type of the next reward with the one saved at the last visit and builds the
 * scenery either as it is now or as it was before the change; OnOpen then plays that change.
 * Opening and ending may use another scenery, after which CreateRoad builds the road anew. What
 * the last visit saved must be read before OnSetup overwrites it.
 */
#include "events/totalpoint/edition10008/EventTop10008.h"
#include "data/save/SaveData.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "events/framework/scenes/EventUtil.h"
#include "events/totalpoint/edition10008/EventTopBackGroundManager10008.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

using RewardType = Net::TotalPointEventRewardType;

constexpr int StageLevelMax = EventTopBackGroundManager10008::StageLevelMax;
constexpr float UNTIL_LIGHT_CHANGES = 1, MISSION_BEGINS_FOR = 2, BLACK_STAYS_FOR = 1, END_IS_SEEN_FOR = 3;

static std::string KeyOf(const Net::GameEvent& event) { return std::to_string(event.Id); }

// ---- What the last visit has left

static RewardType NextTypeOf(const Net::TotalPointEventTop& top) {
    // The first reward not yet won decides; with all of them won, or none listed, it is None.
    for (const Net::TotalPointEventReward& reward : top.Rewards)
        if (!reward.IsAcquired) return reward.RewardType;
    return RewardType::None;
}

std::string EventTop10008::DirectionScenery() const {
    // The asset does two jobs: a number such as 2 is the level of the light, and any other text
    // names a scenery.
    const std::string& asset = eventTopResponse->DirectionBackgroundAsset;
    return ReadNumber<int>(asset) ? "" : asset;
}

bool EventTop10008::CanPlayOpening() const {
    // Asked twice, by OnSetup for the scenery and by EventInviteCardProcess for the show.
    // EventOpening sets the saved mark after both, so the mark can't make the answers differ.
    return SaveData::GetInt(SaveData::Key::EventSpecialStart, KeyOf(Event())) < 1 && !IsOver() &&
           Top().UserPointEventStatus->Point <= 0 && !DirectionScenery().empty();
}

// What is neither points nor a mission looks like the road before it.
bool EventTop10008::HasRoadChanged() const {
    constexpr RewardType SHOWN[] = {RewardType::None, RewardType::Point, RewardType::Challenge};
    // From one reward for points to the next the type stays Point and the road stays as it is;
    // from Challenge to Point it changes.
    return IsRewardChanged() && lastMissionType != currentMissionType &&
           std::ranges::count(SHOWN, currentMissionType) > 0;
}

// Levels go round: before 3 comes 2, and before 1 comes 3.
int EventTop10008::PreviousLevel() const { return currentStageLevel > 1 ? currentStageLevel - 1 : StageLevelMax; }

// A change of the road begins with how it looked then.
std::string EventTop10008::SceneryOfLastVisit() const {
    const bool changesRoad = !Event().IsEnded && IsRewardChanged() &&
                             (currentMissionType == RewardType::None || currentMissionType == RewardType::Point);
    return changesRoad ? SaveData::GetString(SaveData::Key::EventBackGroundAsset, KeyOf(Event()), SceneryName())
                       : SceneryName();
}

Routine EventTop10008::OnSetup() {
    const std::string key = KeyOf(Event());
    currentStageLevel =
        std::clamp(ReadNumber<int>(eventTopResponse->DirectionBackgroundAsset).value_or(1), 1, StageLevelMax);
    currentMissionType = NextTypeOf(Top());
    // Without a saved type the current one stands in, so a first visit sees no change.
    lastMissionType = RewardType(SaveData::GetInt(SaveData::Key::EventLastState, key, int(currentMissionType)));
    const std::string scenery = SceneryOfLastVisit();
    SaveData::SetInt(SaveData::Key::EventLastState, key, int(currentMissionType));
    SaveData::SetString(SaveData::Key::EventBackGroundAsset, key, SceneryName());
    SaveData::Save();
    if (CanPlayOpening()) co_return co_await CreateBackground(DirectionScenery());
    co_await CreateBackground(scenery);
    // A changed road first gets the light of the level before, so that OnOpen has a look to change
    // from.
    if (!HasRoadChanged()) co_await LightRoad();
    else if (const auto road = Road()) co_await road->SetStageLevel(PreviousLevel());
}

Ref<EventTopBackGroundManager10008> EventTop10008::Road() const { return SceneryAs<EventTopBackGroundManager10008>(); }

Routine EventTop10008::CreateRoad() {
    co_await CreateBackground(SceneryName());
    co_await LightRoad();
}

Routine EventTop10008::LightRoad() {
    const auto road = Road();
    if (!road) co_return;
    // While a mission is open the light stays one level behind: with currentStageLevel 2 the road
    // is lit for 1.
    if (Top().isCompleteReward()) co_await road->PlayStageFin();
    else if (currentMissionType == RewardType::Challenge) co_await road->SetStageMission(PreviousLevel());
    else co_await road->SetStageLevel(currentStageLevel);
}

// ---- The first visit

// The news come last, when the player has seen what they are about.
Routine EventTop10008::Open() {
    co_await TotalPointTopBase::Open();
    if (std::exchange(isShowWebNews, false)) OnClick("Help");
}

Routine EventTop10008::EventInviteCardProcess() {
    isShowWebNews = EventUtil::IsOpenEventStartEffect(eventTopResponse->Event);
    if (isShowWebNews) {
        const auto view = SceneryAs<Camera>();
        // The mask has to be kept before ShowOnly(0) clears it, or the layers couldn't be brought
        // back.
        const std::uint32_t layers = view ? view->layerMask : 0;
        co_await BehindBlack(ShowOnly(0));
        co_await EventUtil::EventStartEffectRoutine(eventTopResponse->Event, false);
        co_await BehindBlack(ShowOnly(layers));
    }
    if (CanPlayOpening()) co_await EventOpening();
}

// Without any there is the colour of the sky.
Routine EventTop10008::ShowOnly(std::uint32_t layers) {
    if (const auto view = SceneryAs<Camera>()) view->layerMask = layers;
    co_return;
}

Routine EventTop10008::EventOpening() {
    if (const auto road = Road()) co_await road->PlayOpeningDirection();
    co_await BehindBlack(EndOpening());
    // Marked when the opening is through, so a player who leaves in the midst of it can see it
    // again.
    SaveData::SetInt(SaveData::Key::EventSpecialStart, KeyOf(Event()), 1);
    SaveData::Save();
}

Routine EventTop10008::EndOpening() {
    co_await CreateRoad();
    co_await Seconds(BLACK_STAYS_FOR);
}

// ---- Back from a stage

Routine EventTop10008::OnOpen() {
    const auto road = Road();
    if (!road || !HasRoadChanged()) co_return;
    if (currentMissionType == RewardType::Challenge) {
        co_await BehindBlack(LightRoad());
        co_await Seconds(MISSION_BEGINS_FOR);
    } else if (currentMissionType == RewardType::None) {
        co_await PlayEventCompletePerformance();
    } else if (currentStageLevel > 1) {
        co_await Seconds(UNTIL_LIGHT_CHANGES);
        co_await road->PlayChangeStageLevel(currentStageLevel);
    } else {  // after the last lamp the road begins anew
        co_await road->PlayStageMissionComp();
        co_await BehindBlack(CreateRoad());
    }
}

Routine EventTop10008::PlayEventCompletePerformance() {
    // There must be a road here; OnOpen checks that before it comes this way.
    co_await Road()->PlayStageMissionComp();
    if (const std::string end = DirectionScenery(); !end.empty()) {
        co_await BehindBlack(CreateBackground(end));
        // Asked for anew, since CreateBackground has put another scenery in place of the one used
        // above.
        if (const auto direction = Road()) co_await direction->PlaySpiralDirection();
    }
    co_await BehindBlack(CreateRoad());
    co_await Seconds(END_IS_SEEN_FOR);
}

// ---- Lessons

Routine EventTop10008::PlayTutorialProcess() {
    const bool hasPoints = Top().UserPointEventStatus->Point > 0;
    // hasPoints picks one of the last two lessons; the one for missions goes by the next reward
    // alone.
    return PlayLessons({{"event_10008_special_mission", currentMissionType == RewardType::Challenge},
                        {"event_10008_shop_item", hasPoints},
                        {"event_10008_outgame_interval_tips", !hasPoints}});
}

}
