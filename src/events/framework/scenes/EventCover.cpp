/*
 * Holds a routine back, frame by frame, while a change of sub-scene is working or the loading
 * dialog is open and not yet closing; where neither manager exists it ends at once.
 */
#include "events/framework/scenes/EventCover.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

static bool IsCovered() {
    const auto scenes = SceneManager::I();
    const auto loading = CommonUIManager::I() ? CommonUIManager::I()->LoadingDialog() : nullptr;
    const bool isTelling = loading && loading->IsOpen() && !loading->IsState(UIState::Closing);  // else it fades out
    return (scenes && scenes->IsSubSceneChangeWorking()) || isTelling;
}

Routine UntilUncovered() {
    while (IsCovered()) co_await NextFrame();
}

}
