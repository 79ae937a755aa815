/*
 * Runs the town's own landmarks: the sign to the park, the collection room and the store. Each
 * picks its pictures on waking, from the save data or the server's answer for the street, and
 * loads bundled ones in a routine of its own. The park sign and the collection room also follow
 * the view as it moves, the first by the player's distance and the second by where the camera sees
 * it. The room shares a button in the hub's header, which it switches on with its wishes and off
 * when it is destroyed.
 */
#include "town/street/building/StreetLandmarks.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ResourceManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"
#include "model/town/CollectionRoom.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/slot/StreetSlotRow.h"
#include "town/view/TownCameraManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// ---- The way to the park

constexpr float PosZ = 4.3f;  // on the lawn behind the houses
constexpr int FIRST_OF_EVENTS = 10000;
constexpr float IconShowRange = 1.5f;
constexpr float IconMoveRange = 0.2f;
constexpr float IconDuration = 0.3f;

Vec3 StreetAttractionSign::LocalPlace() const { return {row->PlaceOf(position), 0, PosZ}; }

void StreetAttractionSign::OnWake() {
    StreetSign::OnWake();
    // Matches isShowIcon, which starts as false, so the first approach fades both in from nothing.
    label->color.a = arrow->color.a = 0;
    const int id = GlobalDataManager::I()->AttractionSaveData->LastAttractionId;
    if (id < FIRST_OF_EVENTS) StartRoutine(LoadPicture(id));
    else Object().SetActive(false);  // those have no place on the map
}

Routine StreetAttractionSign::LoadPicture(int attractionId) {
    // Padded to four digits: id 7 gives town_attraction_icon_0007.
    const std::string name = fmt::format("town_attraction_icon_{:04}", attractionId);
    attraction->sprite = (co_await AssetBundleLoader::I()->LoadSync<Sprite>(name, {.isQuiet = true})).value;
}

// Not while something keeps the player from moving on.
void StreetAttractionSign::OnExecute() {
    const StreetPlayer& player = *StreetManager::I()->Player();
    const bool isNear = std::abs(player.Position - Object().Transform().position.x) <= IconShowRange;
    ShowIcon(isNear && player.MoveEnable);
}

void StreetAttractionSign::ShowIcon(bool shown) {
    // Asked again on each OnExecute, so only a change may start a tween; otherwise the fade would
    // begin anew each time.
    if (std::exchange(isShowIcon, shown) == shown) return;
    iconTweener.Kill();
    // Starts from the alpha reached so far, so turning back halfway doesn't make it jump. The same
    // value lifts the icon: at alpha 0.5 it has risen by 0.1.
    iconTweener = TweenFromTo(this, label->color.a, shown ? 1.f : 0.f, IconDuration, [this](float alpha) {
                      label->color.a = arrow->color.a = alpha;
                      moveRoot->position = {0, IconMoveRange * alpha, 0};
                  }).SetEase(Ease::Linear);
}

// ---- The collection room

constexpr float decoRewardColliderHeight = 1;
constexpr float GLIDE_TIME = 1;

void StreetCollectionRoom::OnWake() {
    StreetSign::OnWake();
    const Net::StreetTopResponse& top = StreetManager::I()->Top();
    // Has to come before ShowWishes: SetSprite fits the touch box to the picture, and ShowWishes
    // enlarges that box. Another SetSprite later would take the added height away.
    SetSprite(top.IsCollectionRoomReleased ? released : underConstruction);
    const bool hasWishes = top.IsCollectionRoomReleased && !top.DecoRewards.empty();
    decoRewardSign->SetActive(hasWishes);
    if (hasWishes) ShowWishes();
}

void StreetCollectionRoom::ShowWishes() {
    // Moving the centre by half the added height makes the box grow upwards only: one from 0 to 2
    // then reaches from 0 to 3.
    boxCollider->center.y += decoRewardColliderHeight / 2;
    boxCollider->size.y += decoRewardColliderHeight;
    const auto& wishes = StreetManager::I()->Top().DecoRewards;
    // Cut to the number of wishes so that wishes[i] below stays in range. Wishes beyond the number
    // of images aren't shown.
    if (wishes.size() < decoRewardPommImages.size()) decoRewardPommImages.resize(wishes.size());
    const auto placeOf = [](const auto& image) -> float& { return image->Object().Transform().position.x; };
    // Centres the images that are left: two at 0 and 1 have their middle at 0.5 and go to -0.5 and
    // 0.5. It is worked out before the loop, which moves the very images it is taken from.
    const float middle = (placeOf(decoRewardPommImages.front()) + placeOf(decoRewardPommImages.back())) / 2;
    for (std::size_t i = 0; i < decoRewardPommImages.size(); ++i) {
        const auto image = decoRewardPommImages[i];
        placeOf(image) -= middle;
        ResourceManager::I()->CharaSpriteHolder.LoadAndCache(
            wishes[i].CharaId, {this, [image](Ref<Sprite> face) { image->sprite = face; }});
    }

    const auto hub = OutGameUI::I();
    // Without the hub the faces still show, but there is no header to lead here.
    if (!hub) return;
    hub->features.Add(Feature::CollectionRoom, *this, {this, [this](const Visit&) { LookThere(); }});
    hub->Header()->SetActiveCollectionRoomButton(true);
}

void StreetCollectionRoom::LookThere() {
    StreetPlayer& player = *StreetManager::I()->Player();
    // The player's own TargetDepth is handed back, so only the place along the road changes.
    player.Move(Object().Transform().WorldPosition().x, player.TargetDepth, GLIDE_TIME, GivingBack(Waiting::Covered()));
}

// The header's way there comes as the house leaves the screen to the left.
void StreetCollectionRoom::OnExecute() {
    // Comes first because the hub is used below without a test.
    if (!HasFeature(Feature::CollectionRoom)) return;
    const Camera& camera = *StreetManager::I()->Camera()->Main();
    const Vec3 place = Object().Transform().WorldPosition();
    const float own = camera.WorldToViewport(place).x;
    const float beside = camera.WorldToViewport(place + Vec3(1, 0, 0)).x;
    // own - beside is minus the width of one unit on the screen. If that is 0.1, a house at 0.05
    // gives -0.5 and so alpha 0, one at -0.05 gives 0.5, and from -0.1 on the button is fully
    // there.
    OutGameUI::I()->Header()->SetCollectionRoomButtonAlpha(std::clamp(own / (own - beside), 0.f, 1.f));
}

void StreetCollectionRoom::OnDestroy() {
    // The hub may be gone before the room is, so it is asked for first.
    if (OutGameUI::IsValid()) OutGameUI::I()->Header()->SetActiveCollectionRoomButton(false);
}

// ---- The store

void StreetBrevantStore::OnWake() {
    StreetSign::OnWake();
    const std::string& path = StreetManager::I()->Top().StoreBoard;
    if (!path.empty()) StartRoutine(LoadNotice(path));
}

// The path comes by value, so the routine doesn't depend on the server answer's string while it
// waits for the load.
Routine StreetBrevantStore::LoadNotice(std::string path) {
    noticeRenderer->sprite = (co_await AssetBundleLoader::I()->LoadSync<Sprite>(path, {.isQuiet = true})).value;
}

}
