/*
 * Fills the wall of the collection room with the player's decorations and runs the door to the
 * medals. Create places the decorations column by column, and the manager uses Columns, LastView
 * and PlaceOf to limit and place the player. A tap on a decoration or on the door opens the
 * fitting window, or leads on to the medal room. Each frame the door compares its place with the
 * player's to fade its sign, and with the screen's edge to fade the footer's button.
 */
#include "town/rooms/collection/CollectionRoomDisplays.h"
#include "assets/sprite/BuildingSprites.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "model/town/DecoLevel.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/collection/CollectionRoomInfos.h"
#include "town/rooms/collection/CollectionRoomManager.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr const char* NICHES[] = {"collection_room_deco_background_1", "collection_room_deco_background_2",
                                  "collection_room_deco_background_1", "collection_room_deco_background_0"};
constexpr const char* DOOR = "collection_room_door";
constexpr float BESIDE_DOOR = 0.5f;
constexpr float FADE_DURATION = 0.4f;
constexpr float ARROW_SINKS = 0.25f;

// ---- One decoration

void CollectionRoomDeco::SetUp(Shared<Net::UserDeco> deco, int index) {
    userDeco = std::move(deco);
    // A decoration without a current level is drawn as grade 1.
    const int grade = userDeco->Now ? userDeco->Now->EvolveId : 1;
    // The niches repeat after four, so index 5 has the same one as index 1.
    Init(NICHES[std::size_t(index) % std::size(NICHES)],
         BuildingSprites::CreateDecoSpritePath(userDeco->DecoId, grade));
}

void CollectionRoomDeco::OnTapUp() {
    RoomDisplay::OnTapUp();
    CollectionRoomManager::I()->Displays().DecoInfo()->SetUpOpen(*this);
}

// ---- The door

void CollectionRoomDoor::OnWake() {
    Init(DOOR, "");
    // The height set in the scene is where the shown arrow rests, so it must be read before any
    // fade moves it.
    arrowHeight = arrow->Object().Transform().position.y;
}

float CollectionRoomDoor::Place() const { return Object().Transform().WorldPosition().x; }

void CollectionRoomDoor::Open() {
    const auto animator = Background() ? Background()->FindComponent<Animator>() : nullptr;
    if (animator) animator->SetTrigger("Open");
}

float CollectionRoomDoor::PlaceOnScreen(float aside) const {
    const Vec3 point = Object().Transform().WorldPosition() + Vec3(aside, 0, 0);
    return CollectionRoomManager::I()->Camera()->Main()->WorldToViewport(point).x;
}

void CollectionRoomDoor::OnFrame() {
    const auto room = CollectionRoomManager::I();
    // Until then the player has no limits and no starting place, and the answer about the medals
    // may not be there.
    if (!room->IsPrepared()) return;
    // The button fades in while the door leaves on the left. It is invisible as long as the point
    // beside the door is on the screen, and full once the door itself reaches the edge: with the
    // point at -0.05 and the door at 0.05, it is -0.05 / -0.1 = 0.5.
    const float beside = PlaceOnScreen(-BESIDE_DOOR);
    if (const auto hub = OutGameUI::I())
        hub->Footer()->SetMedalRoomButtonAlpha(std::clamp(beside / (beside - PlaceOnScreen(0)), 0.f, 1.f));
    arrow->Object().SetActive(room->HasMedalRoom());
    const float away = room->Player()->Position - Place() - BESIDE_DOOR;
    // Acts only when the player crosses the line half a unit right of the door, so a running fade
    // isn't restarted in every frame.
    if (isShown ? away > 0 : away < 0) ShowSign(!isShown);
}

void CollectionRoomDoor::ShowSign(bool shown) {
    isShown = shown;
    fading.Kill();
    fading = Sequence();
    fading.Join(FadeTo(sign->color, *sign, shown, FADE_DURATION));
    fading.Join(FadeTo(arrow->color, *arrow, shown, FADE_DURATION));
    // A hidden arrow lies a quarter unit lower, so it rises while it fades in and sinks while it
    // fades out.
    fading.Join(TweenField(*arrow, arrow->Object().Transform().position.y, arrowHeight - (shown ? 0 : ARROW_SINKS),
                           FADE_DURATION));
}

void CollectionRoomDoor::OnTapUp() {
    RoomDisplay::OnTapUp();
    const auto room = CollectionRoomManager::I();
    // The order matters: HasMedalRoom is also false for an unreleased room, which would then show
    // the window about getting a medal.
    if (!room->IsMedalRoomReleased()) return room->Displays().UnderConstructionInfo()->SetUpOpen(*this);
    if (!room->HasMedalRoom()) return room->Displays().GetMedalInfo()->SetUpOpen(*this);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    room->MoveTo(SceneType::MedalRoom);
}

// ---- All of them

int CollectionRoomDisplays::Columns() const {
    // Rounds up: 7 decorations at 3 in each column give 6 / 3 + 1 = 3 columns. An empty collection
    // still has the minimum.
    return std::max((Data<UserDecoData>().Count() - 1) / displayNumY + 1, displayNumMinX);
}

void CollectionRoomDisplays::Create() {
    auto owned = SharesOf(Data<UserDecoData>().GetAllByList());
    // Highest DecoOrder first, so this order decides the columns and also each one's niche.
    std::ranges::sort(owned, std::greater(), [](const auto& deco) { return deco->DecoOrder; });
    for (const auto& record : owned) {
        const int index = int(decos.size());
        CollectionRoomDeco& deco = decoTemplate.Instantiate(Object());
        // Columns start one step to the right of the origin, and each is filled downwards. With 3
        // in a column, index 4 stands at two steps right and one step down.
        deco.Object().Transform().position = {displayDeltaX * float(1 + index / displayNumY),
                                              -displayDeltaY * float(index % displayNumY), 0};
        deco.SetUp(record, index);
        decos.push_back(deco);
    }
}

// A visit begins at the second column, unless that is still empty.
float CollectionRoomDisplays::PlaceOf(int decoId) const {
    for (const auto& deco : decos)
        if (deco->UserDeco().DecoId == decoId) return deco->Object().Transform().WorldPosition().x;
    // The second column is in use only if there are more decorations than fit in one: with 3 in
    // each, 3 decorations give the first column and 4 the second.
    return displayDeltaX * (int(decos.size()) > displayNumY ? 2.f : 1.f);
}

}
