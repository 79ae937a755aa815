/*
 * Prepares the base scene first, then loads the map into it.
 */
#include "scenes/SceneOutGame.h"
#include "core/scene/SceneManager.h"

namespace Orbwell {

Routine SceneOutGame::PrepareSync() {
    co_await SceneAbstract::PrepareSync();
    co_await SceneManager::I()->LoadSubSceneAsync({SceneType::Map});
}

}
