#pragma once
#include "assets/AssetBundleLoader.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Shows the picture of that bundle when it is there; where the bundle has none, or the name is empty, the image is
// hidden. Of all that one image was asked for only the last counts, so a row of a list may be given its next record.
void LoadPicture(Image& image, const std::string& name, LoadOptions options = {});

}
