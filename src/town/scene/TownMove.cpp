/*
 * Swaps one town scene for another while the screen is dark. Begin copies the TownMove into a
 * routine that SceneManager runs; PlayTownMove fades out, calls onDark, loads the new scene
 * through LoadTownScene, fades in and calls onArrived, each step awaited before the next.
 */
#include "town/scene/TownMove.h"
#include "core/scene/ReadAhead.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/flow/Answer.h"
#include "engine/flow/Guard.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/scene/SceneOutGame.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

static Routine LoadTownScene(SceneType type, Shared<SceneParam> param) {
    SceneOutGame& host = *SceneOutGame::Current();
    switch (type) {
        case SceneType::Map: return host.LoadMapSceneAsync(false, {}, std::dynamic_pointer_cast<SceneMapParam>(param));
        case SceneType::Street: return host.LoadStreetSceneAsync(false, {}, param);
        case SceneType::Parade: return host.LoadParadeSceneAsync(false, {}, param);
        case SceneType::CollectionRoom: return host.LoadCollectionRoomSceneAsync(false, {}, param);
        case SceneType::DecoViewer: return host.LoadDecoViewerSceneAsync(false, {}, param);
        case SceneType::MedalRoom: return host.LoadMedalRoomSceneAsync(false, {}, param);
        default: return host.LoadSubSceneAsync(type, param);
    }
}

// The move is taken by value because the routine outlives the TownMove it was begun from, often a
// temporary. The shield guard sits in the routine's frame, so it is held until the end, also on
// the early return.
static Routine PlayTownMove(TownMove move) {
    const auto hub = OutGameUI::I();
    const Guard shield = hub->Shield()->Hold();
    ReadAhead(move.to, move.param);
    if (move.delay > 0) co_await Seconds(move.delay);
    if (hub->IsFading()) co_await Until([hub] { return !hub->IsFading(); });
    hub->SetNotificationsOpen(false);
    co_await Ask<>([&](auto closed) { move.hasAdvice ? hub->HalfStopFadeOut(closed) : hub->FadeOut(closed); });
    // LoadTownScene dereferences the host, so without one the move ends here, and neither onDark
    // nor onArrived is called.
    if (!SceneOutGame::Current()) co_return;  // all of it was left meanwhile
    move.onDark();
    const auto advice = CommonUIManager::I()->LoadingDialog();
    RoutineHandle opening;
    if (move.hasAdvice) opening = advice->StartRoutine(advice->OpenLoadingDialog());
    // Runs only when the present sub scene is of the same type as the new one, as from street to
    // street.
    if (SceneManager::I()->GetSubSceneType() == move.to) co_await SceneManager::I()->UnloadSubScene(move.to);
    co_await LoadTownScene(move.to, move.param);
    // The dialog's opening runs beside the load; a quick load must still wait for it before
    // CloseLoading.
    co_await opening;
    if (move.hasAdvice && advice->IsOpen()) advice->CloseLoading();
    co_await Ask<>([&](auto open) { hub->FadeIn(open); });
    hub->SetNotificationsOpen(true);
    move.onArrived();
}

RoutineHandle TownMove::Begin() const { return SceneManager::I()->StartRoutine(PlayTownMove(*this)); }

}
