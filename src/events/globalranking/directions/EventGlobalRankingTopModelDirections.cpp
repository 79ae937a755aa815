/*
 * Casts and dresses the sceneries of the global ranking from the answer of the event's top. In
 * each of them PrepareCharaIdsData fills the groups of charas, and OnSetUp sees to the logos, cars
 * or drum that it has. The scenery of the days and that of the end also turn the player's standing
 * into a state and hold their light from PlayDirection on. That of the end decides in Prepare
 * whether the results are out, and its later steps rely on that.
 */
#include "events/globalranking/directions/EventGlobalRankingTopModelDirections.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/draw/Renderer.h"
#include "events/drumbackground/RoundBgController.h"
#include "events/framework/data/RankingEventData.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr int BEST_CHARAS = 5;
constexpr int NOBODY = -1;
constexpr const char* TapStateName = "tap{0}";

// Gives NOBODY for a place beyond the list, so callers may ask for all five: with three best
// charas, places 3 and 4 are NOBODY.
static int BestChara(const Net::FixedTermRankingEventTop& event, int place) {
    const auto best = event.TopScoreCharas();
    return std::size_t(place) < best.size() ? best[std::size_t(place)].CharaId : NOBODY;
}

// It turns bare where the plants can't be had.
static Routine StartDrum(GameObject& direction, std::string plants) {
    const auto drum = direction.FindComponent<RoundBgController>(Inactive::Include);
    if (!drum || plants.empty()) co_return;
    const auto data = co_await EventUtilityBase::LoadAssetRecord<RoundBgPlantingObjData>(plants);
    // The drum may have been destroyed during the load, so it is checked again. A failed load only
    // skips the plants.
    if (!drum) co_return;
    if (data.value) drum->OnLoaded(*data.value);
    drum->PlayRotate();
}

static Ref<Sprite> LogoOf(const Ref<EventTopDataBase>& resource) {
    const auto data = Ref<EventGlobalRankingOutGameData>::From(resource);
    return data ? data->EventLogo : nullptr;
}

// ---- The days

// Before his first play the player's partner drives alone.
void EventGlobalRankingTopModelDirectionCommon_Day::PrepareCharaIdsData() {
    const auto& event = *EventTopResponse()->FixedTermRankingEvent;
    const bool isNew = event.IsEventNotPlayed();
    const int partner = GlobalDataManager::I()->User().CharaId;
    // Groups 0 to 4 get one chara each. For a new player that is the partner in group 0 and NOBODY
    // in the other four.
    for (int i = 0; i < BEST_CHARAS; ++i) Cast(i, {!isNew ? BestChara(event, i) : i == 0 ? partner : NOBODY});
    const int drivers = int(CharaEnum::BackCarDriver);
    // Draws as many drivers as the group has places, so the number of rivals follows the template.
    Cast(drivers, Utility::GetRandomIds(int(CharaGroup(drivers).size()), EnemyCarDriverRandomIds, {}));
}

// A change of partner matters only until the first play. After that the best charas drive, whoever
// the partner is.
void EventGlobalRankingTopModelDirectionCommon_Day::OnUpdateCharacterId() {
    if (EventTopResponse()->FixedTermRankingEvent->IsEventNotPlayed())
        Cast(0, {GlobalDataManager::I()->User().CharaId});
}

// The state is the player's RankId, or 0 as long as the end isn't known, the event is still in its
// start preparation or there is no rank. A negative id also becomes 0: 3 gives {3, 0}, -1 gives
// {0, 0}.
EventDirectionBase::DirectionStateInfo EventGlobalRankingTopModelDirectionCommon_Day::PrepareStateData() const {
    const auto& event = *EventTopResponse()->FixedTermRankingEvent;
    const auto end = EventTopResponse()->Event->EndAt;
    const bool isKnown = end && !event.IsEventInStartPrepare(*end) && event.Rank();
    return {isKnown ? std::max(event.Rank()->RankId, 0) : 0, 0};
}

Routine EventGlobalRankingTopModelDirectionCommon_Day::OnSetUp() { co_await StartDrum(Object(), RoundBgPlantABName); }

// The rivals have the next lower tiers, as far as there are any.
Routine EventGlobalRankingTopModelDirectionCommon_Day::OnDirectionCharaStateChanged(int state, bool) {
    if (HasIndex(carMaterials, state))
        for (int car = 0; car < int(carRenderers.size()); ++car) {
            // The player's car is number 0 and takes the material of the state itself. With five
            // materials, state 2 gives the cars 2, 3 and 4, while state 3 gives 3, 4 and 4. In
            // state 0 they all share material 0.
            const int lower = state == 0 ? 0 : std::min(state + car, int(carMaterials.size()) - 1);
            carRenderers[std::size_t(car)]->sharedMaterials = {carMaterials[std::size_t(lower)]};
        }
    if (HasIndex(otherBackgroundAnimatorStateName, state))
        AllOtherControllerPlayAnimation(otherBackgroundAnimatorStateName[std::size_t(state)]);
    return {};
}

Routine EventGlobalRankingTopModelDirectionCommon_Day::PlayDirection() {
    // Kept in a member, so that the hold on the light outlasts this call.
    if (const auto lights = LightManager::I()) lit = lights->Hold(light);
    return EventDirectionBase::PlayDirection();
}

void EventGlobalRankingTopModelDirectionCommon_Day::OnClick(int tapObject) {
    const auto drivers = CharaGroup(0);
    // Answers a tap on the player's car only while its first driver is in the "loop" state, so a
    // tap during another animation doesn't start "tap1" over.
    if (tapObject == int(CarType::MyCar) && !drivers.empty() && drivers[0] &&
        drivers[0]->IsPlayingTargetAnimationState("loop"))
        AllCharaControllerPlayAnimation(Format(TapStateName, 1), 0.3f);
}

// ---- The opening

void EventGlobalRankingTopModelDirectionCommon_OP::PrepareCharaIdsData() {
    const auto data = Ref<EventGlobalRankingOutGameData>::From(EventTopResource());
    // Each id fills its whole group: id 7 for a group of three places gives 7, 7, 7. Without the
    // data nothing is cast.
    for (int i = 0; data && i < int(data->OpenningCharaId.size()); ++i)
        Cast(i, std::vector(CharaGroup(i).size(), data->OpenningCharaId[std::size_t(i)]));
}

Routine EventGlobalRankingTopModelDirectionCommon_OP::OnSetUp() {
    logoSprite->sprite = LogoOf(EventTopResource());
    co_await StartDrum(Object(), RoundBgPlantABName);
}

// ---- The end

void EventGlobalRankingTopModelDirectionCommon_ED::Prepare() {
    const auto end = EventTopResponse()->Event->EndAt;
    isPublished = end && EventTopResponse()->FixedTermRankingEvent->IsEventInEndRewardPublish(*end);
}

void EventGlobalRankingTopModelDirectionCommon_ED::PrepareCharaIdsData() {
    const auto& event = *EventTopResponse()->FixedTermRankingEvent;
    std::vector<int> best;
    for (int i = 0; i < BEST_CHARAS; ++i) {
        const int id = isPublished ? BestChara(event, i) : NOBODY;
        Cast(i, {id});
        best.push_back(id);
    }
    // Each draw is handed all those cast so far and then adds its own to them, so the order of the
    // calls matters. A group that doesn't come is cast with an empty list.
    const auto castRandomly = [&](int group, std::vector<int> from, bool comes) {
        const int places = int(CharaGroup(group).size());
        const auto drawn = comes ? Utility::GetRandomIds(places, from, best) : std::vector<int>();
        best.insert(best.end(), drawn.begin(), drawn.end());
        Cast(group, drawn);
    };
    castRandomly(int(CharaEnum::Reporters), Data<CharaData>().GetAllSRegularCharaIds(),
                 isPublished && !event.IsEventNotPlayed());
    // Relies on the three audiences following one another in CharaEnum. They come only before the
    // results, the reporters only after them, so the two don't meet.
    for (int group = int(CharaEnum::Audience1); group <= int(CharaEnum::Audience3); ++group)
        castRandomly(group, Data<CharaData>().GetAllRegularCharaIds(), !isPublished);
}

// Whether the player has taken part counts only once the results are out. Before that the
// background is PrepareState for everyone.
EventDirectionBase::DirectionStateInfo EventGlobalRankingTopModelDirectionCommon_ED::PrepareStateData() const {
    const bool hasPlayed = !EventTopResponse()->FixedTermRankingEvent->IsEventNotPlayed();
    return {0, int(!isPublished ? BgEnum::PrepareState
                   : hasPlayed  ? BgEnum::PlayedEndingState
                                : BgEnum::NotPlayedEndingState)};
}

Routine EventGlobalRankingTopModelDirectionCommon_ED::OnSetUp() {
    const auto& event = *EventTopResponse()->FixedTermRankingEvent;
    car->SetActive(isPublished);
    reporters->SetActive(isPublished && !event.IsEventNotPlayed());
    // Without a rank, or with one that has no material, the car keeps the material it came with.
    if (const auto rank = event.Rank(); rank && HasIndex(carMaterials, rank->RankId))
        carRenderer->sharedMaterials = {carMaterials[std::size_t(rank->RankId)]};
    for (const auto& logo : logoSprites) logo->sprite = LogoOf(EventTopResource());
    return {};
}

Routine EventGlobalRankingTopModelDirectionCommon_ED::PlayDirection() {
    if (const auto lights = LightManager::I()) lit = lights->Hold(light);
    return EventDirectionBase::PlayDirection();
}

}
