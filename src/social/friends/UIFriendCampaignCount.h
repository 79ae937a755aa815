#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

// How many more times a campaign with friends rewards something. It is there only while it does.
class UIFriendCampaignCount : public Behaviour {
public:
    void SetActive(bool active) { rootObject->SetActive(active); }
    bool IsActive() const { return rootObject->IsActive(); }
    void SetCount(int count);
    void SetText(const std::string& text);

    // ---- Only other editions call these

    void SetBannerSprite(Ref<Sprite> sprite, bool hasNativeSize);
    void SetBannerEnable(bool enabled);

private:
    std::string GetFormatMessage() const;

    Ref<GameObject> rootObject;
    Ref<Label> countText;
    Ref<Image> bannerImage;
    std::string countFormat = "{0}";
    std::string keyString;  // the name of a message that stands in place of the format

    REFLECT(UIFriendCampaignCount, Behaviour, rootObject, countText, Optional(bannerImage), countFormat, keyString)
};

}
