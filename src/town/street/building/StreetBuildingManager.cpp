/*
 * Fills the row of houses with the player's buildings, the empty plots and the town's signs, and
 * sends changes of place to the server. CreateBuildings puts up the fixed signs first and then has
 * the row filled from record ids; Create turns each id into a record, a picture and a house.
 * Pictures are kept by building and level, and both new and upgraded houses get theirs from
 * GetSprite. After a move the answer goes into the caches first and from there on to the houses
 * that stand.
 */
#include "town/street/building/StreetBuildingManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "model/town/BuildingLevel.h"
#include "model/town/StreetBuild.h"
#include "net/NetworkManager.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_TownExtendIcon.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr int PARADE_SLOT = -1, ATTRACTION_SLOT = 0;
constexpr int ROOM_BEHIND_DECOS = 2, STORE_BEHIND_DECOS = 3;  // in slots, to the left
constexpr int MAX_EVOLUTION_NUM = 8;
// Neighbours stand at 0.3 and -0.3 from the row, so -0.35 is beyond both.
constexpr float BEFORE_ALL = -0.35f;  // where a house is that a finger moves

// ---- What stands there

static int PictureLevel(const Net::UserBuilding& building) {
    // Kept within 1 to 8 because GetSprite uses level - 1 as an index. A house without Now counts
    // as level 1, and level 11 shows picture 8.
    return std::clamp(building.Now ? int(building.Now->Level) : 1, 1, MAX_EVOLUTION_NUM);
}

std::vector<std::string> StreetBuildingManager::Needs(const Shared<SceneParam>&) const {
    std::vector<std::string> names;
    // The names are built just as in GetSprite, level included, so that what is read ahead is what
    // gets asked for later.
    for (const Net::UserBuilding& building : Data<UserBuildingData>().GetBuildBuildings())
        names.push_back(BuildingSprites::CreateSpritePath(building.BuildingId, PictureLevel(building)));
    return names;
}

Routine StreetBuildingManager::CreateBuildings() {
    // Decorations take the slots to the left, so the landmarks there move with their number: with
    // 10 of them the room is at -12 and the store at -13.
    const int decos = StreetManager::I()->Top().DecoMaxCount;
    paradeSign = PutUp(paradeSignTemplate, PARADE_SLOT);
    attractionSign = PutUp(attractionSignTemplate, ATTRACTION_SLOT);
    PutUp(brevantStoreTemplate, -decos - STORE_BEHIND_DECOS);
    collectionRoom = PutUp(collectionRoomTemplate, -decos - ROOM_BEHIND_DECOS);
    CreateSellSign();
    std::vector<std::uint64_t> houses;
    for (const Net::UserBuilding& building : Data<UserBuildingData>().GetBuildBuildings())
        houses.push_back(building.Id);
    co_await Fill(houses, StreetManager::I()->Top().BuildMaxCount);
}

template<class T>
T& StreetBuildingManager::PutUp(const Template<T>& pattern, int slot) {
    T& sign = pattern.Instantiate(Object());
    // Row and slot are set before Add, so the object already knows its place when it joins the
    // others.
    sign.Initialize(*this, slot);
    Add(sign);
    return sign;
}

Routine StreetBuildingManager::LoadAndCreate(Shared<Net::UserBuilding> record, Reply<Ref<StreetSlotObject>> reply) {
    const auto sprite = co_await GetSprite(*record);
    // Tested before the house is made, so a missing picture leaves no empty object in the row.
    if (!sprite.value) co_return reply.Fail();
    StreetBuilding& building = buildingTemplate.Instantiate(Object());
    building.SetUp(*this, record, sprite.value);
    Add(building);
    reply(building);
}

Ask<Ref<StreetSlotObject>> StreetBuildingManager::Create(std::uint64_t recordId) {
    return Ask<Ref<StreetSlotObject>>([&](Reply<Ref<StreetSlotObject>> reply) {
        const auto record = FindRecord(Data<UserBuildingData>(), recordId);
        if (record) StartRoutine(LoadAndCreate(record, reply));
    });
}

bool StreetBuildingManager::IsTaken(int slot) const { return StandsIn(Data<UserBuildingData>(), slot); }

StreetSlotObject& StreetBuildingManager::CreateLandSign(int slot) { return PutUp(landSignTemplate, slot); }

void StreetBuildingManager::CreateSellSign() {
    const Net::StreetTopResponse& top = StreetManager::I()->Top();
    // With 20 slots open of 30 the sign goes to slot 21. At 30 of 30 there is nothing left to
    // sell, and sellSign isn't set here.
    if (top.BuildMaxCount >= top.LocationCount) return;
    sellSign = PutUp(sellSignTemplate, top.BuildMaxCount + 1);
    if (const auto ui = StreetManager::I()->UI()) ui->ExtendIcon()->Show(*sellSign);
}

Ask<Ref<Sprite>> StreetBuildingManager::GetSprite(const Net::UserBuilding& building) {
    return Ask<Ref<Sprite>>([&](Reply<Ref<Sprite>> reply) {
        const int level = PictureLevel(building);
        // The entry is made on first use. Adding others to a std::map doesn't move it, so the
        // callback below can hold a reference to it while the picture loads.
        BuildingSprites& sprites = buildingSprites[building.BuildingId];
        // Level 3 is at index 2. A picture that is already there is answered at once, without
        // another load.
        if (sprites[level - 1]) return reply(sprites[level - 1]);
        sprites.Load(level - 1, BuildingSprites::CreateSpritePath(building.BuildingId, level),
                     {&sprites, [=, &sprites] { reply(sprites[level - 1]); }});
    });
}

// ---- Finding it

std::vector<Ref<StreetBuilding>> StreetBuildingManager::GetBuildings() const {
    std::vector<Ref<StreetBuilding>> buildings;
    // Signs and empty plots are in the same row; the cast leaves them out.
    for (const auto& object : AllObjects())
        if (const auto building = Ref<StreetBuilding>::From(object)) buildings.push_back(building);
    std::ranges::sort(buildings, {}, [](const auto& building) { return building->position; });
    return buildings;
}

Ref<StreetBuilding> StreetBuildingManager::GetBuildingByPosition(int slot) const {
    return Ref<StreetBuilding>::From(GetObjectByPosition(slot));
}

Ref<StreetBuilding> StreetBuildingManager::GetBuildingById(int buildingId) const {
    // If several houses share a building id, the one in the lowest slot is found, since
    // GetBuildings sorts by slot.
    for (const auto& building : GetBuildings())
        if (building->Param().BuildingId == buildingId) return building;
    return nullptr;
}

// ---- Changing it

Ask<> StreetBuildingManager::RequestPlace(std::uint64_t recordId, int location) {
    return Ask<>([&](auto reply) {
        Net::BuildingBuildApi api;
        api.Param = {.UserBuidingId = recordId, .Location = location};
        api.HoldWhileSent(&Waiting::Shielded);
        api.onSuccess.Add(this, [this, reply](const Net::BuildingBuildResponse& response) {
            // Saved before the reply, so that whoever waits for it finds caches and houses up to
            // date.
            Save(response);
            reply();
        });
        Net::NetworkManager::I()->Request(api);
    });
}

void StreetBuildingManager::Save(const Net::BuildingBuildResponse& response) {
    Data<UserCharaData>().Save(response.UserCharas);
    Data<UserBuildingData>().Save(response.UserBuildings);
    // A step of 0 or less leaves the tutorial where it is.
    if (response.TutorialStep > 0) TutorialManager::I()->SetTutorialStep(response.TutorialStep);
    Renew(response.UserBuildings, &StreetBuilding::SetParam);
}

Vec2 StreetBuildingManager::DragModePosLimits() const {
    // Leaves the width of PlaceOf(1) free at the right end. If that is 2, a limit of 20 gives 2 to
    // 18. On a short road with a limit of 3, max lifts the right bound from 1 to 2, so it never
    // falls below the left one.
    return {PlaceOf(1), std::max(PlaceOf(1), StreetManager::I()->Player()->PosLimitRight() - PlaceOf(1))};
}
float StreetBuildingManager::MovePositionZ() const { return Object().Transform().WorldPosition().z + BEFORE_ALL; }

}
