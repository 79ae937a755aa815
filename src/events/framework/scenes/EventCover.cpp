#include "events/framework/scenes/EventCover.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

static bool IsCovered() {
    const auto scenes = SceneManager::I();
    const auto loading = CommonUIManager::I() ? CommonUIManager::I()->LoadingDialog() : nullptr;
    return (scenes && scenes->IsSubSceneChangeWorking()) || (loading && loading->IsOpen());
}

Routine UntilUncovered() {
    while (IsCovered()) co_await NextFrame();
}

}
