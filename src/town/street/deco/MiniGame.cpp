#include "town/street/deco/MiniGame.h"
#include "core/sound/AudioData.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "model/player/UserBuilding.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/street/deco/StreetDecoModel.h"
#include "ui/loading/Waiting.h"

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

// The header adds the points to those that the player has, as the server has done.
static void ShowParadePoint(const Net::MiniGameFinishResponse& result) {
    if (result.AddParadePoint <= 0 || !result.UserParadePoint) return;
    if (OutGameUI::IsValid()) OutGameUI::I()->Header()->ParadePoint()->UpdateParadePoint(result.AddParadePoint);
    else GlobalDataManager::I()->Data.UserParadePoint = result.UserParadePoint;
}

Routine MiniGame::FinishRequest(int score) {
    Net::MiniGameFinishApi api;
    api.Param.Id = owner->UserDeco() ? owner->UserDeco()->MiniGameId : 0;
    api.Param.Score = score;
    {
        const Guard shield = Waiting::Shielded();
        if (const auto answer = co_await Net::WaitForApi(api)) {
            GlobalDataManager::I()->Data.UserDeco.Save(answer.value.UserDeco);
            ShowParadePoint(answer.value);
        }
    }
    isPlay = false;
    std::exchange(onFinish, {})();
}

}
