#pragma once
#include "assets/AssetBundleLoader.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Shows the picture of that bundle when it is there. An image that has none until then is hidden, and so is one whose
// bundle has none or whose name is empty. Of all that one image was asked for only the last counts, so a row of a list
// may be given its next record.
void LoadPicture(Image& image, const std::string& name, LoadOptions options = {});

}
