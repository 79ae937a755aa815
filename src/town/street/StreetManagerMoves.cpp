/*
 * Stores the server's answer about a longer road, shows the road growing, and starts the moves
 * from the street to another scene. SaveExtension has to run before BuildExtend, which reads the
 * new length out of top for the grid, the limits of the view and the place of the new plot. The
 * ways out through a door share LeaveThrough, which moves the view and starts the scene move
 * together; the others begin a TownMove directly.
 */
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "model/town/StreetBuild.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/map/SceneMapParam.h"
#include "town/SE_ID.h"
#include "town/scene/SceneRooms.h"
#include "town/scene/TownMove.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/StreetView.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/ui/StreetEffectManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/view/TownInputManager.h"

// How the road gets longer, and how the player leaves it.
namespace Orbwell {

constexpr float TO_PLOT_TIME = 0.8f, BEFORE_PLOT = 0.5f, PLOT_TIME = 1;
constexpr float TO_DOOR_TIME = 0.8f;

// ---- A longer road

void StreetManager::SaveExtension(const Net::BuildingAddToBuildMaxCountResponse& longer) {
    top->AddToBuildCountCoin = longer.AddToBuildCountCoin;
    // The road grows by at least one plot, whatever the answer holds: with 5 stored, an answer of
    // 5 still gives 6, and an answer of 8 gives 8.
    top->BuildMaxCount = std::max(longer.BuildMaxCount, top->BuildMaxCount + 1);
    top->LocationCount = longer.LocationCount;
    top->NextClearStarAmount = longer.NextClearStarAmount;
}

// The new plot takes the place of the sign that has offered it.
Routine StreetManager::BuildExtend() {
    // This guard lives as long as the routine does, so input stays blocked through all the waits
    // below and comes back when the routine ends.
    const Guard blocked = input->Block();
    field->CalcGridWidth(top->BuildMaxCount);
    player->CalcLimits(top->BuildMaxCount, top->DecoMaxCount);
    pomm->InitializeGrid(field);
    background->UpdateRoadLength();

    // The plot is made before the view moves, since its position is where the view has to go, but
    // it stays inactive until the view has got there.
    const Ref<StreetLandSign> plot = static_cast<StreetLandSign&>(building->CreateLandSign(top->BuildMaxCount));
    plot->Object().SetActive(false);
    const Vec3 place = plot->Object().Transform().WorldPosition();
    co_await TweenFromTo(this, player->TargetPosition, place.x, TO_PLOT_TIME, [this](float now) {
        player->MoveTo(now, false);
    }).SetEase(Ease::OutQuad);
    co_await Seconds(BEFORE_PLOT);

    // There may be no sign for sale, and then the plot simply appears.
    if (const auto sign = building->SellSign()) sign->PutAway({});
    plot->Object().SetActive(true);
    plot->PlayFadeInAnimation();
    if (effect) effect->PlayStreetExtendEffect((place + plot->TopPos()) / 2.f);
    PlaySE(SE_ID::TOWN_EXTEND);
    co_await Seconds(PLOT_TIME);
}

// ---- Out of the street

// The view goes up to the door first, past all who are there; whom the window at the park's sign has hidden stays away.
// Where nothing can be had behind it, the street goes on.
void StreetManager::LeaveThrough(const StreetSlotObject& door, TownMove move) {
    move.delay = TO_DOOR_TIME;
    const StreetView view{.blur = false, .pomms = move.to == SceneType::CollectionRoom, .bars = true};
    // The three guards go into onArrived instead of ending with this method, so the bars, the hush
    // and the hidden name outlast it.
    move.onArrived = GivingBack(view.TakeOver(), GivingBack(HushWorld(), GivingBack(pomm->HideMyName())));
    player->MoveToDoor(door.Object().Transform().WorldPosition(), TO_DOOR_TIME);
    move.Begin();
}

void StreetManager::ToAttraction(int locationId) {
    const auto map = std::make_shared<SceneMapParam>();
    map->SelectLocationId = locationId;
    AttractionSaveData& save = *GlobalDataManager::I()->AttractionSaveData;
    save.SetGuideId(save.LastGuideId);
    LeaveThrough(*building->AttractionSign(), {.to = SceneType::Map, .param = map});
}

void StreetManager::MoveToCollectionRoom() {
    const auto room = std::make_shared<SceneCollectionRoom::Param>();
    LeaveThrough(*building->CollectionRoom(), {.to = SceneType::CollectionRoom, .param = room});
}

void StreetManager::ToMapLatestGuide() {
    ServerDataManager& data = Data();
    // An id of 0 or less leaves the guide as it was saved.
    if (data.LatestGuideId() > 0) GlobalDataManager::I()->AttractionSaveData->SetGuideId(data.LatestGuideId());
    TownMove{.to = SceneType::Map}.Begin();
}

void StreetManager::ReloadStreet() { TownMove{.to = SceneType::Street}.Begin(); }

}
