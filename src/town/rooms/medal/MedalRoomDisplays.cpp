/*
 * Fills the medal room with a medal, a picture and a light for each of the player's medals, all
 * three at the same x. Create needs the manager's list already sorted, since a place follows from
 * the index in it. A tap on a medal opens its picture, and a second tap, with the picture open,
 * leads on to the medal's details. The pictures read the shared height LogoPosY each frame, so one
 * tween moves all names together.
 */
#include "town/rooms/medal/MedalRoomDisplays.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/object/Transform.h"
#include "model/player/UserMedal.h"
#include "town/rooms/medal/MedalRoomManager.h"
#include "town/rooms/medal/MedalRoomUIManager.h"
#include "town/rooms/medal/UI_MedalRoomPictureInfo.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float FIRST_PLACE = 1;
constexpr float LOGO_TIME = 0.2f;
constexpr float LOGO_FADE = 3;  // it is gone one unit from the middle of the view

static UI_MedalRoomPictureInfo& PictureView() { return *MedalRoomManager::I()->PictureInfo(); }

// ---- The medal. Below its open picture it tells of itself.

void MedalRoomMedal::SetUp(Shared<Net::UserMedal> medal) {
    userMedal = std::move(medal);
    const bool isRanking = userMedal->EventType == Net::GameEventType::FixedTermRanking;
    Init(isRanking ? "collection_room_medal_base_6" : "collection_room_medal_base_common",
         Net::UserMedal::GetMediumIconSpriteAssetName(userMedal->MedalId));
}

void MedalRoomMedal::OnTapUp() {
    RoomDisplay::OnTapUp();
    // An open picture changes what the tap means: the details dialog comes up instead of the
    // picture.
    if (!PictureView().IsClosed())
        return MedalRoomManager::I()->Object().GetComponent<MedalRoomUIManager>()->OnTapMedal(userMedal);
    // Medal and picture are separate objects, matched here by the Id of the medal that both were
    // set up with.
    for (const auto& picture : MedalRoomManager::I()->Displays().Pictures())
        if (picture->UserMedal().Id == userMedal->Id) return PictureView().SetUpOpen(*picture);
}

// ---- The picture

void MedalRoomPicture::SetUp(Shared<Net::UserMedal> medal) {
    userMedal = std::move(medal);
    Init(userMedal->FramePrefabAssetName, userMedal->DisplaySpriteAssetName);
}

bool MedalRoomPicture::HasLogo() const { return logoSpriteRenderer && !userMedal->LogoSpriteAssetName.empty(); }

Routine MedalRoomPicture::Load() {
    co_await RoomDisplay::Load();
    if (HasLogo()) co_await LoadSprite(logoSpriteRenderer, userMedal->LogoSpriteAssetName);
}

void MedalRoomPicture::Unload() {
    RoomDisplay::Unload();
    // Takes the same condition as Load, so only a sprite that was asked for there is dropped here.
    if (HasLogo()) logoSpriteRenderer->sprite = nullptr;
}

void MedalRoomPicture::OnFrame() {
    RoomDisplay::OnFrame();
    const auto room = MedalRoomManager::I();
    // Until the room is prepared, the names are left as they are.
    if (!room->IsPrepared() || !HasLogo()) return;
    const float away = std::abs(room->Camera()->Main()->Object().Transform().WorldPosition().x -
                                Object().Transform().WorldPosition().x);
    logoSpriteRenderer->Object().Transform().position.y = room->Displays().LogoPosY;
    // Full up to two thirds of a unit away, then fading: at 0.8 the alpha is 3 * 0.2 = 0.6, at 1
    // it is 0.
    logoSpriteRenderer->color.a = std::clamp(LOGO_FADE * (1 - away), 0.f, 1.f);
}

void MedalRoomPicture::OnTapDown() {
    if (PictureView().IsClosed()) RoomDisplay::OnTapDown();
}
void MedalRoomPicture::OnTapLeave() {
    if (PictureView().IsClosed()) RoomDisplay::OnTapLeave();
}
void MedalRoomPicture::OnTapUp() {
    RoomDisplay::OnTapUp();
    PictureView().SetUpOpen(*this);
}

void MedalRoomLight::SetUp() { Init("collection_room_light", ""); }

// ---- All of them

float MedalRoomDisplays::PlaceOf(int index) const {
    // Counts from the right. With three medals 2 apart, index 0 stands at 1 + 2 * 2 = 5 and index
    // 2 at 1. Without medals every index gives 1, so both ends of the room fall together.
    const int last = std::max(int(MedalRoomManager::I()->UserMedals().size()) - 1, 0);
    return FIRST_PLACE + displayDeltaX * float(last - std::clamp(index, 0, last));
}

void MedalRoomDisplays::Create() {
    // Set directly, not by tween, so the names begin at their shown height.
    LogoPosY = showLogoPosY;
    int index = 0;
    for (const auto& medal : MedalRoomManager::I()->UserMedals()) {
        const auto put = [place = PlaceOf(index++)](const auto& pattern, GameObject& root) -> auto& {
            auto& display = pattern.Instantiate(root);
            display.Object().Transform().position = {place, 0, 0};
            return display;
        };
        medals.push_back(put(medalTemplate, *medalRoot));
        medals.back()->SetUp(medal);
        pictures.push_back(put(pictureTemplate, *pictureRoot));
        pictures.back()->SetUp(medal);
        put(lightTemplate, *lightRoot).SetUp();
    }
}

void MedalRoomDisplays::MoveLogos(float height) {
    // A tween still running would pull the same field towards its old height.
    logoTweener.Kill();
    logoTweener = TweenField(*this, LogoPosY, height, LOGO_TIME);
}

}
