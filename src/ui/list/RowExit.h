#pragma once
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
}

namespace Orbwell {

// A row that is done with leaves its list: a step back to the left, then out to the right. There it waits until the
// list fills it anew, which also ends the motion.
Engine::Tween PlayRowExit(Engine::RectTransform& row, Engine::CanvasGroup& group);

}
