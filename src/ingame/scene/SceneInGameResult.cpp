/*
 * Once the base scene is prepared, hands the result control its camera and the stage's outcome and
 * opens it, and on unloading cleans the event stage's sprites after the base has done its part.
 */
#include "ingame/scene/SceneInGameResult.h"
#include "core/view/LightManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/GameEvent.h"
#include "result/UIResultControl.h"
#include "result/event/EventResultParts.h"

namespace Orbwell {

bool SceneInGameResultParam::CheckEventType(Net::GameEventType type) const {
    return eventData && eventData->EventType == type;
}

Routine SceneInGameResult::PrepareSync() {
    if (const auto light = LightManager::I()) light->ChangeSceneLight(SceneLightType::InGame);
    co_await SceneAbstract::PrepareSync();
    const auto stage = ParamAs<InGameParam>();
    result->CachedCanvas()->camera = uiCamera;
    // Like the camera, this is set before Open. Without an InGameParam it is null.
    result->SceneParam = stage ? stage->subSceneParam : nullptr;
    result->Open();
}

void SceneInGameResult::Unload() {
    SceneAbstract::Unload();
    if (const auto eventStage = result->EventStageUI()) eventStage->CleanSprites();
}

}
