/*
 * Shows which decoration a pomm wishes for, or that his turn is yet to come. RoomPomm sets the
 * state that the subclass names in OwnRoles and leaves the balloon to RoomPommEmotion. DoQuest
 * hides the emotion and passes the remembered decoration to ShowReward.
 */
#include "town/rooms/RoomPomm.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/BuildingSprites.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/draw/Renderer.h"
#include "model/town/DecoLevel.h"

namespace Orbwell {

// ---- The wish

// A decoration that the player hasn't got has no picture.
void RoomPommEmotion::SetReward(int decoId) {
    rewardBalloon->SetActive(true);
    nextRewardBalloon->SetActive(false);
    ShowEmotion(Type::QUEST, true);
    // The new picture arrives later or not at all, and until then the balloon would show the
    // decoration of the wish before.
    rewardDecoSpriteRenderer->sprite = nullptr;
    const auto deco = Data<UserDecoData>().Get(decoId);
    if (!deco || !deco->Now) return;
    const std::string path = BuildingSprites::CreateDecoSpritePath(decoId, deco->Now->EvolveId);
    const auto show = [this](Ref<Sprite> picture) { rewardDecoSpriteRenderer->sprite = picture; };
    AssetBundleLoader::I()->Load<Sprite>(path, {this, show}, {}, {.isOptional = true});
}

void RoomPommEmotion::SetNextReward() {
    rewardBalloon->SetActive(false);
    nextRewardBalloon->SetActive(true);
    ShowEmotion(Type::QUEST, false);
}

// ---- Who has it

RoomPommEmotion& RoomPomm::Balloon() const { return static_cast<RoomPommEmotion&>(PommEmotion()); }

void RoomPomm::SetReward(int decoId) {
    // Kept for DoQuest, which isn't told the decoration, so SetReward has to come before it.
    rewardDecoId = decoId;
    Controller().CreateSetState(OwnRoles().wishing);
    Balloon().SetReward(decoId);
}

void RoomPomm::SetNextReward() {
    Controller().CreateSetState(OwnRoles().waiting);
    Balloon().SetNextReward();
}

void RoomPomm::DoQuest() {
    PommEmotion().HideEmotion();
    ShowReward(rewardDecoId);
}

}
