#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
}

// Pictures that a stage can do without. Each routine ends whether its picture comes or not; if not, the image stays as
// its template has it.
namespace Orbwell {

// From the bundle of that name.
Routine ShowPicture(Ref<Image> image, std::string name);

Routine ShowFace(Ref<Image> image, int charaId);
Routine ShowGladFace(Ref<Image> image, int charaId);  // the usual one, for a pomm that has no other

}
