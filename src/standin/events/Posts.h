#pragma once
#include "model/player/ShareParam.h"

namespace Orbwell {

// What the player may tell his friends of.
inline Shared<Net::KoloTimeLine> PostAbout(Net::KoloTimelineType type, const std::string& text) {
    return std::make_shared<Net::KoloTimeLine>(Net::KoloTimeLine{.Type = type, .TextParams = {text}});
}

}
