/*
 * Fills the street's decoration slots from the player's records and keeps the objects in step with
 * them. CreateDecos picks the records, LoadAndCreate makes an object for one and adds it only when
 * its model is there, and the finding methods work on what was added. When a decoration is placed,
 * the server's answer goes to the cache first and then to the objects on the street.
 */
#include "town/street/deco/StreetDecoManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "model/town/StreetBuild.h"
#include "net/NetworkManager.h"
#include "town/street/StreetManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float DragFrontOffset = -2;  // where one is that a finger moves

// The presents of a game keep out of the way while something is moved here.
void StreetDecoManager::OnWake() {
    onMove.Add({this, [this](bool moves) {
                    // DecoModel needs no check here, because LoadAndCreate adds no decoration that
                    // lacks a model.
                    for (const auto& deco : GetDecos()) deco->DecoModel().SetMiniGameObjectsEnabled(!moves);
                }});
}

std::vector<std::string> StreetDecoManager::Needs(const Shared<SceneParam>&) const {
    std::vector<std::string> names;
    // These are the assets that StreetDeco::CreateNewModel loads, with the game's two only while
    // one is offered. A change to one list has to be made in the other too.
    for (const Net::UserDeco& deco : Data<UserDecoData>().GetStreetBuildDecos()) {
        names.insert(names.end(), {deco.ModelAssetPath(), deco.NormalSequenceAssetPath()});
        if (deco.IsPlayMiniGame())
            names.insert(names.end(), {deco.MiniGameSequenceAssetPath(), deco.MiniGameAssetPath()});
    }
    return names;
}

Routine StreetDecoManager::CreateDecos() {
    const auto slots = std::size_t(StreetManager::I()->Top().DecoMaxCount);
    std::vector<std::uint64_t> decos;
    // Records beyond the number of slots are left out: with 3 slots and 5 records, the first 3 are
    // taken.
    for (const Net::UserDeco& deco : Data<UserDecoData>().GetStreetBuildDecos())
        if (decos.size() < slots) decos.push_back(deco.Id);
    co_await Fill(decos, int(slots));
}

Routine StreetDecoManager::LoadAndCreate(Shared<Net::UserDeco> record, Reply<Ref<StreetSlotObject>> reply) {
    StreetDeco& deco = decoTemplate.Instantiate(Object());
    // Has to end before the check below, since the model is worn only at the end of loading.
    co_await deco.SetUp(Ref<StreetSlotRow>(*this), record);
    if (!deco.IsThere()) {
        // It was never added, so destroying the object is enough to undo it.
        deco.Object().Destroy();
        co_return reply.Fail();
    }
    Add(deco);
    reply(deco);
}

Ask<Ref<StreetSlotObject>> StreetDecoManager::Create(std::uint64_t recordId) {
    return Ask<Ref<StreetSlotObject>>([&](Reply<Ref<StreetSlotObject>> reply) {
        const auto record = FindRecord(Data<UserDecoData>(), recordId);
        if (record) StartRoutine(LoadAndCreate(record, reply));
    });
}

// Asks the records and not the objects, so a slot is taken even while its decoration is still
// loading.
bool StreetDecoManager::IsTaken(int slot) const { return StandsIn(Data<UserDecoData>(), slot); }

StreetSlotObject& StreetDecoManager::CreateLandSign(int slot) {
    StreetDecoLandSign& sign = landSignTemplate.Instantiate(Object());
    sign.Initialize(*this, slot);
    Add(sign);
    return sign;
}

// ---- Finding it

std::vector<Ref<StreetDeco>> StreetDecoManager::GetDecos() const {
    std::vector<Ref<StreetDeco>> decos;
    // The objects include the land signs, which the cast turns into null and so leaves out.
    for (const auto& object : AllObjects())
        if (const auto deco = Ref<StreetDeco>::From(object)) decos.push_back(deco);
    // Sorted by slot, so callers don't depend on the order in which loading ended.
    std::ranges::sort(decos, {}, [](const auto& deco) { return deco->position; });
    return decos;
}

// This is DecoId, not the record's own Id that Create takes. If several decorations share it, the
// one in the lowest slot is returned.
Ref<StreetDeco> StreetDecoManager::GetDecoById(int decoId) const {
    for (const auto& deco : GetDecos())
        if (deco->Param().DecoId == decoId) return deco;
    return nullptr;
}

// ---- Changing it

Ask<> StreetDecoManager::RequestPlace(std::uint64_t recordId, int location) {
    return Ask<>([&](auto reply) {
        Net::DecoBuildApi api;
        api.Param = {.UserDecoId = recordId, .Location = location};
        api.HoldWhileSent(&Waiting::Shielded);
        api.onSuccess.Add(this, [this, reply](const Net::DecoBuildResponse& response) {
            // The order matters: cache and objects have the new records before the reply, so
            // whoever waits for it never reads the old places.
            Data<UserDecoData>().Save(response.UserDecos);
            Renew(response.UserDecos, &StreetDeco::SetParam);
            reply();
        });
        Net::NetworkManager::I()->Request(api);
    });
}

Vec2 StreetDecoManager::DragModePosLimits() const {
    // Slots count from 1, so these are the places of the last slot and the first.
    return {PlaceOf(StreetManager::I()->Top().DecoMaxCount), PlaceOf(1)};
}
// Measured from the manager's own place: if that is at a z of 10, a dragged decoration is at 8.
float StreetDecoManager::MovePositionZ() const { return Object().Transform().WorldPosition().z + DragFrontOffset; }

}
