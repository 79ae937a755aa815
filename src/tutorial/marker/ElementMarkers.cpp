/*
 * Names a pomm's button by its id, and finds the camera on a marker's object.
 */
#include "tutorial/marker/ElementMarkers.h"
#include "data/GlobalDataManager.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

void PickUpCharaButtonMarker::SetId(int pommId) {
    // Without the first test, 0 would match a Tutorial_Chara_ID of 0.
    const bool isTutorials = pommId > 0 && pommId == GlobalDataManager::I()->Tutorial_Chara_ID();
    ChangeMarkerName(isTutorials ? MarkerName::StageTopPickUpTutorialChara : MarkerName::StageTopPickUpChara);
}

Ref<Camera> CameraMarker::MarkingCamera() const { return Object().GetComponent<Camera>(); }

}
