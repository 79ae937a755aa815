/*
 * Switches off the frame and caption images in the owner's eventItemParam at construction, before
 * any routine of the state can run.
 */
#include "result/event/ResultState_EventItem.h"
#include "core/util/Utility.h"
#include "result/UIResultControl.h"

namespace Orbwell {

ResultState_EventItem::ResultState_EventItem(UIResultControl& owner) : ResultState(owner, ResultStateId::EventItem) {
    Utility::SetActiveSceneObject(owner.eventItemParam.FrameImage, false);
    Utility::SetActiveSceneObject(owner.eventItemParam.CaptionImage, false);
}

}
