#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// An image that brings its own picture, from the bundle that is named like it.
class LoadingImage : public Image {
public:
    // An empty path takes the picture away, and nobody is called. After an error the player is asked what to do, unless
    // there is an `onError`.
    void Load(std::string path, Action<> onLoaded = {}, Action<> onError = {}, bool isSetNativeSize = false,
              bool isHideWhileLoading = false);
    void Set(Ref<Sprite> newSprite, bool isSetNativeSize = false);
    void Unload();

private:
    void Show(Ref<Sprite> newSprite, bool isSetNativeSize);

    std::string loadingPath;  // what it shows or waits for

    REFLECT(LoadingImage, Image)
};

}
