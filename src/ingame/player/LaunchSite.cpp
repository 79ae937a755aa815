/*
 * Keeps the launch pad supplied while the game is in its playing mode, and places the jelly that
 * shows a pull. Init must come first, since it readies the pad and subscribes to the mode that
 * starts the feeding.
 */
#include "ingame/player/LaunchSite.h"
#include "ingame/player/BenchChara.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/player/SlimeController.h"

namespace Orbwell {

constexpr float JELLY_STRETCH = 1.2f;
constexpr Vec2 OUT_OF_VIEW{1000, 0};

void LaunchSite::Init(const AttractionPuzzleStage& stage) {
    launchPad->Init(*this, stage);
    benchChara->Init(stage);
    HidePullControl();
    GameManager::I()->SetOnChangeCurrentMode(this, &LaunchSite::OnChangeMode);
}

// ---- The jelly

static void PutAt(Engine::Transform& transform, Vec2 place) {
    transform.SetWorldPosition({place, transform.WorldPosition().z});
}

void LaunchSite::ShowPullControl(Vec2 position, Vec2 tipPosition, float length, float angle) {
    PutAt(pullControl->Object().Transform(), position);
    pullControl->Object().Transform().SetEulerAngles({0, 0, angle});
    // The shortest pull that shoots, 0.5, becomes 0.6 and so stays above the length at which the
    // jelly lets go.
    pullControl->m_TargetVector = {0, length * JELLY_STRETCH, 0};
    pullControl->SetTip(tipPosition);
}

void LaunchSite::HidePullControl() {
    pullControl->m_TargetVector = Vec3(0);
    PutAt(pullControl->Object().Transform(), OUT_OF_VIEW);
}

// ---- The next character

void LaunchSite::OnChangeMode(GameManager::Mode mode) {
    if (mode == GameManager::Mode::PLAYING) RestartRoutine(feedRoutine, CharaFeed());
    else feedRoutine.Stop();
}

Routine LaunchSite::CharaFeed() {
    for (;;) {
        co_await Until([this] { return launchPad->IsReady() && GameManager::I()->IsShootable(); });
        // Seating a character takes the pad out of Ready, so the loop waits here until that one is
        // shot or returned.
        launchPad->SetBubbleChara(PlayerManager::I()->FeedNextChara());
    }
}

}
