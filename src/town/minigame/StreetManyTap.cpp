/*
 * Runs the game in which each tap scores a point and blows the host up a little more. Begin puts
 * him into the tap state and hooks PommTap to his taps; OnPlay draws the view back while he is too
 * wide for it. End unhooks the taps first, lets him sneeze, and a second later Shrivel brings him
 * back to the size that Begin has noted.
 */
#include "town/minigame/StreetManyTap.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "town/SE_ID.h"
#include "town/minigame/StreetMiniGamePomm.h"
#include "town/minigame/UI_StreetMiniGame.h"
#include "town/pomm/TownCharaModel.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float TapAddScale = 0.15f;
constexpr float EnlargeTime = 0.2f;
constexpr float SNEEZE_TIME = 1;
constexpr float GameEndPommScaleTime = 0.3f;

constexpr float HALF_WIDTH = 0.6f;  // of a pomm of the usual size
constexpr float PommVisibleOffset = 1;
constexpr float TapCameraLeaveSpeed = 0.4f;  // of the view, while he doesn't fit in

void StreetManyTap::Begin() {
    Pomm().Controller().CreateSetState(TownPommState::MINI_GAME_TAP);
    Pomm().onTapInGame = {this, &StreetManyTap::PommTap};
    defaultScale = targetScale = Pomm().Object().Transform().scale;
}

void StreetManyTap::PommTap() {
    Screen().AddScore();
    PlaySE(SE_ID::TOWN_MINI_GAME_ENLARGE);
    // The goal is kept apart from the visible scale, so quick taps add up in full though each
    // kills the tween before it. Three taps from 1 lead to 1.45.
    targetScale += Vec3(TapAddScale);
    enlargeTweener.Kill();
    enlargeTweener = ScaleTo(Pomm().Object().Transform(), targetScale, EnlargeTime).SetEase(Ease::OutBack);
}

void StreetManyTap::OnPlay() {
    const Transform& host = Pomm().Object().Transform();
    // His right edge and a margin: at scale 1.45 that is 0.6 * 1.45 + 1 = 1.87 to the right of
    // him.
    const Vec3 edge = host.WorldPosition() + Vec3(HALF_WIDTH * host.scale.x + PommVisibleOffset, 0, 0);
    if (StreetManager::I()->Camera()->IsPointInMainCamera(edge)) return;
    const auto player = StreetManager::I()->Player();
    player->SetDepth(player->Depth + TapCameraLeaveSpeed * Time::DeltaTime(), true);
}

// All the air goes out of him again.
void StreetManyTap::End() {
    Pomm().onTapInGame = {};
    Pomm().Model().PlayMotion(TownMotion::MotionMiniGameSneeze);
    Pomm().Model().ChangeFace(Net::CharaModelFaceType::Sleep);
    Engine::CallLater(this, SNEEZE_TIME, {this, &StreetManyTap::Shrivel});
}

void StreetManyTap::Shrivel() {
    if (Screen().Score() > 0) PlaySE(SE_ID::TOWN_MINI_GAME_SHRIVEL);
    // A last enlarging tween would otherwise pull at the same scale.
    enlargeTweener.Kill();
    ScaleTo(Pomm().Object().Transform(), defaultScale, GameEndPommScaleTime);
}

}
