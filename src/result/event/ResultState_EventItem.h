#pragma once
#include "engine/ui/Graphic.h"
#include "result/ResultState.h"

namespace Orbwell {

// No stage leads to it. It only keeps out of sight what a layout has for it.
class ResultState_EventItem : public ResultState {
public:
    struct Param {
        Ref<Image> FrameImage, CaptionImage;
        Ref<GameObject> ContentRoot;
        Template<Transform> EventItemListItemResource;

        FIELDS(Optional(FrameImage), Optional(CaptionImage), Optional(ContentRoot), Optional(EventItemListItemResource))
    };

    explicit ResultState_EventItem(UIResultControl& owner);
};

}
