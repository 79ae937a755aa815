/*
 * Builds the medal room step by step and leads back out of it. Prepare takes the medals from the
 * scene's param, reports the new ones, sorts them, and then sets up displays, player, pomms, wall
 * and tutorial in turn. The displays read the sorted list through UserMedals, and the player's
 * limits come from the displays.
 */
#include "town/rooms/medal/MedalRoomManager.h"
#include "model/player/UserMedal.h"
#include "model/town/CollectionRoom.h"
#include "net/call/WaitForApi.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomWall.h"
#include "town/rooms/medal/MedalRoomDisplays.h"
#include "town/rooms/medal/MedalRoomPomms.h"
#include "town/rooms/medal/UI_MedalRoomPictureInfo.h"
#include "town/scene/SceneRooms.h"
#include "town/scene/TownMove.h"
#include "tutorial/StreetTutorials.h"

namespace Orbwell {

MedalRoomDisplays& MedalRoomManager::Displays() const { return *displays; }

Routine MedalRoomManager::Prepare(Shared<SceneParam> param) {
    if (const auto room = std::dynamic_pointer_cast<SceneMedalRoom::Param>(param))
        userMedals = SharesOf(room->userMedals);
    co_await ReportNewMedals();
    // Must come before Create, which gives out places by index: the highest MedalOrder gets the
    // right end.
    std::ranges::sort(userMedals, std::greater(), [](const auto& medal) { return medal->MedalOrder; });
    displays->Create();
    // Only after Create, as the left end is reckoned from the number of medals created.
    Player()->SetLimits(displays->PosLeftX(), displays->PosRightX());
    Player()->MoveTo(displays->PosRightX(), true);
    const auto pomms = Ref<MedalRoomPommManager>::From(Pomm());
    pomms->InitializeGrid(std::make_shared<MedalRoomField>(int(userMedals.size()), displays->Spacing()));
    co_await pomms->CreatePomms();
    co_await wall->Build();
    co_await StreetTutorials::StartCollectionRoomMedalRoomTutorial();
    // Last of all, since the pictures leave their logos alone until this is set.
    isPrepared = true;
}

// They stay new for this visit. Where the server refuses, it hears of them the next time.
Routine MedalRoomManager::ReportNewMedals() {
    Net::CollectionRoomShowMedalApi api;
    for (const auto& medal : userMedals)
        if (medal->IsNew) api.Param.UserMedalIds.Add(medal->Id);
    // With nothing new the server is not called.
    if (!api.Param.UserMedalIds.empty()) co_await WaitForApi(api);
}

void MedalRoomManager::MoveTo(SceneType) {
    const auto param = std::make_shared<SceneCollectionRoom::Param>();
    param->isPrevSceneMedalRoom = true;
    TownMove{.to = SceneType::CollectionRoom, .param = param}.Begin();
}

}
