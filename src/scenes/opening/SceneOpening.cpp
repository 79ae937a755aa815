#include "scenes/opening/SceneOpening.h"
#include "core/ui/CommonUIManager.h"

namespace Orbwell {

Routine SceneOpening::PrepareSync() {
    CommonUIManager::I()->HideFade();
    co_await SceneAbstract::PrepareSync();
}

}
