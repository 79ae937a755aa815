/*
 * Holds the look of a jigsaw event, with one asset for its top and one for its result, each built
 * on a base shared with other events.
 */
#pragma once
#include "engine/base/Math.h"
#include "events/framework/data/EventResultDataBase.h"
#include "events/framework/top/EventTopDataBase.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

class EventJigsawOutGameData : public EventTopDataBase {
public:
    Ref<Sprite> LogoSprite;
    std::string puzzleFrameAbString;
    // Of the texts on the top.
    Color eventTopTextOutlineColor{0}, eventTopTextNormalColor = WHITE, eventTopTextHighlightColor = WHITE;

    REFLECT(EventJigsawOutGameData, EventTopDataBase, LogoSprite, puzzleFrameAbString, eventTopTextOutlineColor,
            eventTopTextNormalColor, eventTopTextHighlightColor)
};

// Adds no fields: the states' paths and their graph come from the base.
class EventJigsawInGameData : public EventResultDataBase {
    REFLECT(EventJigsawInGameData, EventResultDataBase)
};

}
