#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

// Unpacks a scene that is about to open and makes its template, so that the frame that opens it only has to copy that.
void ReadAhead(SceneType type);

}
