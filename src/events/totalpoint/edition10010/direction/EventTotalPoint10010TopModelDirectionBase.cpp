/*
 * Gives the parade's sceneries their common steps: choosing motions, background and fog, casting a
 * random audience, and joining a float's animated objects to the direction. The direction's name
 * leads to a background index. The derived directions put that index into their state info, and
 * SelectFog reads it from there, so the fog settings have to be in the same order as the
 * backgrounds. The two closing directions at the end record that the ending was played, and set up
 * the endless parade.
 */
#include "events/totalpoint/edition10010/direction/EventTotalPoint10010TopModelDirectionBase.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/edition10010/parade/Event10010ParadeController_Complete.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

constexpr float FLOAT_SOUND_FALLOFF = 0.05f;
// The place in this list is the index of the background, so the order can't be changed on its own.
constexpr const char* PARADE_TIMES[] = {"Noon", "Evening", "Night"};

const CameraFogRenderBase::FogSetting& EventTotalPoint10010TopSpecialCameraFog::GetSetting() const {
    // Static, because a reference to it is returned and must outlive the call.
    static const FogSetting NONE;
    // Emptiness is tested first, as the upper bound would otherwise be -1. With three settings, an
    // index of 5 takes the last and -1 the first.
    return fogSettings.empty() ? NONE : fogSettings[std::size_t(std::clamp(current, 0, int(fogSettings.size()) - 1))];
}

// ---- What all have

// The first float of the night still has the motions of noon.
EventTotalPoint10010TopModelDirectionBase::CharaState EventTotalPoint10010TopModelDirectionBase::CharaStateFor(
    Net::VehicleState vehicle) {
    // Depends on the order of VehicleState: each value declared after NightFloat1 counts as
    // Professional.
    return vehicle > Net::VehicleState::NightFloat1 ? Professional : Normal;
}

int EventTotalPoint10010TopModelDirectionBase::BackGroundByName() const {
    const std::string name = NameOf(EventTotalPointTopModelManager10010::DirectionState(GetDirectionEnumIndex()));
    // "Evening_Performance" begins with the second entry and gives 1. A name that begins with none
    // of them gives 0, the background of noon.
    const auto time = std::ranges::find_if(PARADE_TIMES, [&](const char* time) { return name.starts_with(time); });
    return time == std::end(PARADE_TIMES) ? 0 : int(time - PARADE_TIMES);
}

int EventTotalPoint10010TopModelDirectionBase::EventId() const { return EventTopResponse()->Event->Id; }

const Net::List<int>& EventTotalPoint10010TopModelDirectionBase::DirectionCharaIds() const {
    return EventTopResponse()->TotalPointEvent->EventParam->DirectionCharaIds;
}

void EventTotalPoint10010TopModelDirectionBase::CastAudience(int group) const {
    const std::vector<int> all = Data<CharaData>().GetAllRegularCharaIds();
    Random& random = GameRandom();
    std::vector<int> ids;
    // One draw for each place in the group, independent of those before, which is how a pomm can
    // come twice. Without regular pomms the list stays empty.
    for (std::size_t i = 0; i < CharaGroup(group).size() && !all.empty(); ++i)
        ids.push_back(all[std::size_t(random.Range(0, int(all.size())))]);
    Cast(group, ids);
}

void EventTotalPoint10010TopModelDirectionBase::SelectFog() const {
    if (cameraFog) cameraFog->SetIndex(GetDirectionStateInfo().BgState);
}

void EventTotalPoint10010TopModelDirectionBase::AddMovingObjects(const GameObject& parade) {
    // Finds only what is already below the parade, so callers must have loaded the float before.
    for (const auto& object : parade.FindComponents<EventAnimatorGameObject>()) {
        object->SetSoundDistanceRefer(BgCamera()->Object(), FLOAT_SOUND_FALLOFF);
        AddOtherAnimatorObject(object);
    }
}

// ---- The end

void Event10010TopModelDirection_ED::Prepare() { EventUtilityBase::SaveEdPlayed(EventTopResponse()->Event->Id); }

void Event10010TopModelDirection_Complete::PrepareCharaIdsData() {
    CastAudience(Audience_L);
    CastAudience(Audience_R);
}

Routine Event10010TopModelDirection_Complete::OnSetUp() {
    SelectFog();
    // The vehicles come first, then the sounds are asked for and loaded, and the parade begins
    // only when both are there.
    co_await paradeController->LoadVehicles();
    co_await LoadSe(paradeController->GetUsedSE());
    paradeController->Begin(BgCamera()->Object(), FLOAT_SOUND_FALLOFF);
}

}
