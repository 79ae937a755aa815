#pragma once
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"
#include "journeys/Stranger.h"
#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomPommManager.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/view/TownCameraManager.h"

// Where on the screen the house of that slot is, or its plot.
inline Engine::Vec2 PlaceOfHouse(int slot) {
    const auto street = Orbwell::StreetManager::I();
    const auto house = street->Building()->GetObjectByPosition(slot);
    const Engine::Vec3 foot = house->Object().Transform().WorldPosition();
    return Engine::Vec2(street->Camera()->Main()->WorldToScreen((foot + house->TopPos()) / 2.f));
}

// False where there is none.
inline bool TapHouse(Stranger& player, int slot) {
    const auto house = Orbwell::StreetManager::I()->Building()->GetObjectByPosition(slot);
    if (!house) return false;
    Orbwell::StreetManager::I()->Player()->MoveTo(house->Object().Transform().WorldPosition().x, true);
    player.Wait(0.1f);
    player.Tap(PlaceOfHouse(slot));
    return true;
}

// The first one who stands in the street and wants that, or none.
inline Engine::Ref<Orbwell::TownPomm> PommWhoWants(Orbwell::TownPommWish wish) {
    using enum Orbwell::TownPommWish;
    using Type = Orbwell::TownPomm::PommType;
    const auto type = wish == FRIEND_QUEST ? Type::FriendPomm : Type::TownPomm;
    for (const auto& pomm : Orbwell::StreetManager::I()->Pomm()->GetPommsByType(type))
        if (pomm->Wish() == wish && pomm->Controller().IsState(Orbwell::TownPommState::QUEST_WALK) &&
            !pomm->Controller().IsMove())
            return pomm;
    return nullptr;
}

// In the middle of the street, unless a lesson keeps the view where it is.
inline void TapPomm(Stranger& player, const Orbwell::TownPomm& pomm) {
    const Engine::Vec3 place = pomm.Object().Transform().WorldPosition();
    const auto view = Orbwell::StreetManager::I()->Player();
    if (view->MoveEnable) view->MoveTo(place.x, true);
    player.Wait(0.1f);
    player.Tap(Orbwell::StreetManager::I()->Camera()->Main()->WorldToScreen(place + Engine::Vec3(0, 0.5f, 0)));
}

// In the collection room, the one who may have his wish now.
inline bool TapWisher(Stranger& player) {
    const auto room = Orbwell::RoomManager::I();
    const auto wishers = room->Pomm()->GetPommsByState(Orbwell::TownPommState::COLLECTION_ROOM_REWARD);
    if (wishers.empty()) return false;
    const Engine::Vec3 place = wishers[0]->Object().Transform().WorldPosition();
    room->Player()->MoveTo(place.x, true);
    player.Wait(0.1f);
    player.Tap(room->Camera()->Main()->WorldToScreen(place + Engine::Vec3(0, 0.5f, 0)));
    return true;
}
