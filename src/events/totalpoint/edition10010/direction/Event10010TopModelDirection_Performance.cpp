/*
 * Puts the player's pomm and a partner before a float with riders, and fills the streets behind
 * them with watching pomms. Prepare settles which float it is, which then decides the partner, the
 * motions and the model to load. It also settles whether the start effect is due, and
 * PlayDirection plays that effect last, once the scenery is shown.
 */
#include "events/totalpoint/edition10010/direction/Event10010TopModelDirection_Performance.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Random.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/totalpoint/edition10010/direction/Event10010DirectionText.h"
#include "events/totalpoint/edition10010/direction/Event10010TopSpecialBg.h"
#include "events/totalpoint/edition10010/parade/Event10010Vehicle.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"

namespace Orbwell {

constexpr float BEFORE_START_EFFECT = 0.5f, START_EFFECT = 1.9f;

void Event10010TopModelDirection_Performance::Prepare() {
    const Event10010DirectionText ofEvent(EventTopResponse()->Event->BackgroundAsset);
    // The event's own text wins if it has more than one field, since only then does its last field
    // name a float. Otherwise the text of the direction is read.
    vehicleState = ofEvent.HasFloat() ? ofEvent.Vehicle()
                                      : Event10010DirectionText(EventTopResponse()->DirectionBackgroundAsset).Vehicle();
    PrepareStartEffectEnable();
}

// What is saved also keeps the march before from being shown again.
void Event10010TopModelDirection_Performance::PrepareStartEffectEnable() {
    using enum EventTotalPointTopModelManager10010::DirectionState;
    const int shown = GetDirectionEnumIndex();
    const bool isMission = shown == int(Evening_Performance) || shown == int(Night_Performance);
    // The comparison has to come before the save below, or the present direction would always
    // count as shown already. Directions other than the two performances save as well, but never
    // get the effect.
    isShowStartEffect = isMission && EventTotalPointUtility::LoadDirectionProgress(EventId()) != shown;
    EventTotalPointUtility::SaveDirectionProgress(EventId(), shown);
    specialMissionStartEffect->SetActive(false);
}

// ---- Who is there

void Event10010TopModelDirection_Performance::PrepareCharaIdsData() {
    const int vehicle = int(vehicleState);
    // A float without an entry in pairCharaIds gets -1 in place of a partner.
    Cast(PairChara, {HasIndex(pairCharaIds, vehicle) ? pairCharaIds[std::size_t(vehicle)] : -1});
    OnUpdateCharacterId();
}

void Event10010TopModelDirection_Performance::OnUpdateCharacterId() { Cast(MyPomm, {Top()->EventMyCharaId()}); }

// Who came last sits in front.
Routine Event10010TopModelDirection_Performance::OnLoadAssets() {
    const auto vehicle =
        (co_await Event10010Vehicle::Load(*vehicleLocator, vehicleState, Event10010Vehicle::VehicleCategory::Main))
            .value;
    // Without a float there is nothing to seat the riders on and nothing on it that moves, so the
    // rest is left out.
    if (!vehicle) co_return;
    // Works on a copy, so that the list in the response keeps its order. Ids 4, 7, 9 are seated as
    // 9, 7, 4.
    std::vector<int> riders(DirectionCharaIds().begin(), DirectionCharaIds().end());
    std::ranges::reverse(riders);
    co_await vehicle->PutCharas(riders);
    AddMovingObjects(*vehicleLocator);
}

Routine Event10010TopModelDirection_Performance::OnSetUp() {
    SelectFog();
    std::vector<int> watching = Data<CharaData>().GetAllRegularCharaIds();
    Utility::ShuffleSelf(watching, GameRandom());
    // Cutting after the shuffle leaves a random choice. With a limit of 20, 50 pomms become 20
    // while 12 stay 12. A limit of zero or less keeps them all.
    if (regularCharaChoiceLength > 0) watching.resize(std::min(watching.size(), std::size_t(regularCharaChoiceLength)));
    // Backgrounds of another type give null here and are passed over. Each street gets its own
    // copy of the same choice.
    for (const auto& background : BackGrounds())
        if (const auto street = Ref<Event10010TopSpecialBg>::From(background)) co_await street->Setup(watching);
    if (const auto effect = specialMissionStartEffect->GetComponent<EventEffectController>())
        co_await LoadSe(effect->GetUsedSE());
}

// ---- The show

Routine Event10010TopModelDirection_Performance::PlayDirection() {
    Show();
    ShowAllBg();
    AllOtherControllerPlayAnimation("");
    AllCharaControllerPlayAnimation("Idle");
    // An event that has ended shows no start effect, even if this is the first visit.
    if (!isShowStartEffect || EventTopResponse()->Event->IsEnded) co_return;
    co_await Seconds(BEFORE_START_EFFECT);
    specialMissionStartEffect->SetActive(true);
    co_await Seconds(START_EFFECT);
}

}
