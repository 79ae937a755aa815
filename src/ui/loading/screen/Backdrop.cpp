/*
 * Loads a sprite from a bundle into an image that has none yet, and otherwise leaves it alone.
 */
#include "ui/loading/screen/Backdrop.h"
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

Routine LoadBackdrop(Ref<Image> image, std::string bundle) {
    const auto loader = AssetBundleLoader::I();
    if (image->sprite || !loader || !loader->Initialized()) co_return;
    const auto picture = co_await loader->LoadSync<Sprite>(bundle);
    // The image may have gone during the load.
    if (image) image->sprite = picture.value;
}

}
