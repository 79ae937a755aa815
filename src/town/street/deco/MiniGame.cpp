/*
 * Runs what the mini games have in common. SetUp must come first, since it sets the owner that the
 * other steps use and decodes the notes. Play keeps the callback and hands over to OnPlay; the
 * derived game then ends with FinishRequest.
 */
#include "town/street/deco/MiniGame.h"
#include "core/sound/AudioData.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/physics/Physics3D.h"
#include "model/player/UserBuilding.h"
#include "town/minigame/MiniGameReport.h"
#include "town/street/StreetManager.h"
#include "town/street/deco/StreetDecoModel.h"

namespace Orbwell {

void MiniGame::SetUp(StreetDecoModel& newOwner) {
    owner = newOwner;
    for (const auto& sound : audioData) sounds.push_back(HoldSE(sound));
    for (DecoAction::Note& note : actions) note.DecodeAction();
    OnSetUp();
}

void MiniGame::Play(Action<> newOnFinish) {
    onFinish = std::move(newOnFinish);
    isPlay = true;
    OnPlay();
}

void MiniGame::PlayAction(int index) {
    if (index < int(actions.size())) actions[std::size_t(index)].PlayAction(*owner);
}

Vec3 MiniGame::ParadePointWorldOffset() const { return {0, owner->BoxCollider()->Bounds().Size().y, 0}; }

Routine MiniGame::FinishRequest(int score) {
    if (const auto answer = co_await ReportMiniGame(owner->UserDeco() ? owner->UserDeco()->MiniGameId : 0, score)) {
        Data<UserDecoData>().Save(answer.value.UserDeco);
        StreetManager::I()->ReceiveParadePoint(answer.value, owner->Object().Transform(), ParadePointWorldOffset());
    }
    isPlay = false;
    // The callback is taken out before it is called, so it may start the next Play without its new
    // callback being wiped.
    std::exchange(onFinish, {})();
}

}
