/*
 * Finds the camera that sees what a lesson points at, or the main one if nothing is picked.
 */
#include "tutorial/TutorialManager.h"
#include "engine/draw/Camera.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

namespace Orbwell {

Ref<Camera> TutorialManager::PickUpCamera() const {
    return pickUp ? TutorialCommonUIManager::FrontCameraOf(*pickUp) : Camera::Main();
}

}
