#pragma once
#include "core/Game.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

class OutlineAndShadowSetting;

// The look of a portal: the main asset of the bundle that the server names.
class PortalSettings : public Asset {
public:
    std::string backGroundImageAssetName;  // a bundle of its own
    Ref<Sprite> topImage, scrollBarBackImage, scrollBarHandleImage;

    Color countDownTextColor = WHITE;
    Ref<OutlineAndShadowSetting> countDownTextOutlineShadowSetting;
    std::string countDownTextFormat = "{0}";  // of the days

    Ref<Sprite> headerImage;
    Color headerTextColor = WHITE;
    Ref<OutlineAndShadowSetting> headerTextOutlineShadowSetting;

    REFLECT(PortalSettings, Asset, backGroundImageAssetName, topImage, scrollBarBackImage, scrollBarHandleImage,
            countDownTextColor, Optional(countDownTextOutlineShadowSetting), countDownTextFormat, headerImage,
            headerTextColor, Optional(headerTextOutlineShadowSetting))
};

}
