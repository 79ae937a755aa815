#include "ingame/player/LaunchSite.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"

namespace Orbwell {

void LaunchSite::OnWake() {
    GameManager& game = *GameManager::I();
    launchPad->onShotBubbleChara.Add(PlayerManager::I().Get(), &PlayerManager::OnShot);
    launchPad->onShotBubbleChara.Add(&game, &GameManager::OnShotChara);
    game.SetOnChangeCurrentMode(this, &LaunchSite::OnChangeMode);
}

void LaunchSite::OnChangeMode(GameManager::Mode mode) {
    if (mode == GameManager::Mode::PLAYING) RestartRoutine(feedRoutine, CharaFeed());
    else feedRoutine.Stop();
}

Routine LaunchSite::CharaFeed() {
    for (;;) {
        co_await Until([this] { return launchPad->IsReady() && GameManager::I()->IsShootable(); });
        launchPad->SetBubbleChara(PlayerManager::I()->FeedNextChara());
    }
}

}
