#pragma once

#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Font;
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct MapBanner;
}

class OutlineAndShadow;

// A banner of the attraction top: a picture from a bundle of its own, with the words that the server gives it.
class UIMapBannerIcon : public Behaviour {
public:
    // It is hidden until it is shown.
    void Set(Shared<Net::MapBanner> banner, Ref<Font> font);
    void Show(Vec3 position);

    Ref<Image> BannerImage() const { return image; }
    Ref<Label> ExpireText() const { return expireText; }
    const Net::MapBanner& CachedBanner() const { return *cachedBanner; }

private:
    void SetExpireTextOutlineShadowSetting(const std::string& bundleName);

    Ref<Image> image;
    Ref<Label> expireText;
    Ref<OutlineAndShadow> expireTextOutlineShadow;
    Ref<Label> infoText;  // on a plate, which is its parent
    Shared<Net::MapBanner> cachedBanner;

    REFLECT(UIMapBannerIcon, Behaviour, image, Optional(expireText), Optional(expireTextOutlineShadow),
            Optional(infoText))
};

}
