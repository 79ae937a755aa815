/*
 * Builds the collection room from one answer of the server and leads out of it again. Prepare
 * keeps that answer in top, and the bars, the wishes, the door and the next scenes all read from
 * there. It then fills the wall, places the player and lets the pomms come, each step needing the
 * one before. The ways out pass on parts of top as scene parameters, so the next room starts with
 * what is known here.
 */
#include "town/rooms/collection/CollectionRoomManager.h"
#include "core/scene/ReadAhead.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/banner/MiniBanner.h"
#include "model/player/Item.h"
#include "model/player/UserMedal.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomWall.h"
#include "town/rooms/collection/CollectionRoomDisplays.h"
#include "town/rooms/collection/CollectionRoomPomms.h"
#include "town/scene/SceneRooms.h"
#include "town/scene/SceneStreet.h"
#include "town/scene/TownMove.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

constexpr float WAY_TO_DOOR = 1;
constexpr float DOOR_TIME = 1.3f;  // until one sees what is behind it

CollectionRoomDisplays& CollectionRoomManager::Displays() const { return *displays; }

// Without an answer there is only the bare room, and the way back.
Routine CollectionRoomManager::Prepare(Shared<SceneParam> param) {
    Net::CollectionRoomTopApi api;
    // The wall and the door are built before the answer is checked, so that even a failed visit
    // has a room to show.
    const auto answer = co_await WaitForApi(api);
    co_await wall->Build();
    co_await displays->Door().Build();
    if (!answer) {
        // Started and not awaited, so Prepare can end first. isPrepared is not set here, and the
        // door's frame update then does nothing.
        StartRoutine(TurnBack(SceneType::Street));
        co_return;
    }
    top = answer.value;
    Data().MiniBannerRight = top.MiniBanner;
    // Has to follow the assignment of top, from which the bars take the medals.
    UpdateBars();

    displays->Create();
    const auto room = std::dynamic_pointer_cast<SceneCollectionRoom::Param>(param);
    // Create must come first, since PlaceOf looks among the created decorations.
    Player()->SetLimits(displays->Door().Place(), displays->LastView());
    // A parameter of another kind, or none, casts to null and asks for decoration 0. If none has
    // that id, PlaceOf gives the usual start of a visit.
    Player()->MoveTo(displays->PlaceOf(room ? room->lastViewedDecoId : 0), true);
    const auto pomms = Ref<CollectionRoomPommManager>::From(Pomm());
    // CreatePomms takes the number of onlookers from the field's width, so the grid has to exist
    // before it.
    pomms->InitializeGrid(std::make_shared<CollectionRoomField>(displays->Columns(), displays->Spacing()));
    co_await pomms->CreatePomms();
    isPrepared = true;
}

void CollectionRoomManager::UpdateBars() const {
    const auto hub = OutGameUI::I();
    if (!hub) return;
    const bool hasNew = std::ranges::any_of(SharesOf(top.UserMedals), [](const auto& medal) { return medal->IsNew; });
    hub->Footer()->SetActiveMedalRoomButton(HasMedalRoom());
    // The badge checks the release by itself, because new medals can be there while the room is
    // still closed.
    hub->Footer()->SetActiveMedalRoomButtonBadge(top.IsMedalRoomReleased && hasNew);
}

void CollectionRoomManager::AddMedals(const Net::List<Net::UserMedal>& received) {
    for (const auto& medal : SharesOf(received)) top.UserMedals.Add(medal);
    // The first medal turns HasMedalRoom true in a released room, so the footer's button must be
    // set again.
    UpdateBars();
}

// ---- Wishes

Shared<Net::DecoReward> CollectionRoomManager::CurrentAvailableDecoReward() const {
    return top.DecoRewards.empty() ? nullptr : top.DecoRewards.Share(0);
}

Net::List<Net::DecoReward> CollectionRoomManager::NextAvailableDecoRewards() const {
    Net::List<Net::DecoReward> next;
    // Begins at 1, since the first reward is the current one. An empty list or a single reward
    // gives an empty result.
    for (std::size_t i = 1; i < top.DecoRewards.size(); ++i) next.Add(top.DecoRewards.Share(i));
    return next;
}

// ---- The ways out

void CollectionRoomManager::MoveTo(SceneType neighbour) {
    if (neighbour == SceneType::MedalRoom) {
        StartRoutine(GoThroughDoor());
        return;
    }
    // Every neighbour but the medal room leads to the street, and the flag tells it where the
    // player comes from.
    const auto param = std::make_shared<SceneStreet::Param>();
    param->isPrevSceneCollectionRoom = true;
    TownMove{.to = SceneType::Street, .param = param}.Begin();
}

void CollectionRoomManager::MoveToDecoViewer(int decoId, bool receivesReward, float delay) {
    const auto param = std::make_shared<SceneDecoViewer::Param>();
    param->decoId = decoId;
    // The viewer gets the whole list, with the current reward still at its head.
    param->decoRewards = top.DecoRewards;
    param->receiveReward = receivesReward;
    param->bgmId = top.DecoBgmId;
    TownMove{.to = SceneType::DecoViewer, .param = param, .delay = delay}.Begin();
}

Routine CollectionRoomManager::GoThroughDoor() {
    // A local of the coroutine, so it holds through the walk and is released only after the move
    // has begun.
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    const auto param = std::make_shared<SceneMedalRoom::Param>();
    param->userMedals = top.UserMedals;
    param->bgmId = top.MedalRoomBgmId;
    // Loading starts before the walk, so the second on the way and the 1.3 seconds at the door are
    // already used for it. The same param goes to the move.
    ReadAhead(SceneType::MedalRoom, param);
    const float door = displays->Door().Place();
    // Waits until the player has arrived, so the door doesn't open before he stands there.
    co_await Ask<>([&](auto there) { Player()->Move(door, Player()->Depth, WAY_TO_DOOR, there); });
    displays->Door().Open();
    TownMove{.to = SceneType::MedalRoom, .param = param, .delay = DOOR_TIME}.Begin();
}

}
