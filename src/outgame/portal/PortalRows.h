#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct PortalItem;
}

class OutlineAndShadow;
class PortalSettings;

// The title over a section of the portal.
class PortalHeaderItem : public Behaviour {
public:
    void SetUp(const std::string& categoryName, const PortalSettings& settings);

private:
    Ref<Image> background;
    Ref<Label> text;
    Ref<OutlineAndShadow> textOutlineAndShadow;

    REFLECT(PortalHeaderItem, Behaviour, background, text, textOutlineAndShadow)
};

// An entry of it: a picture that leads somewhere.
class PortalListItem : public Behaviour {
public:
    void SetUp(const Net::PortalItem& item, Action<const std::string&> onTap);
    void OnClick() { onClick(urlAction); }

private:
    Ref<Image> background;
    Ref<Label> expireText;
    Ref<OutlineAndShadow> expireTextOutlineAndShadow;
    Ref<GameObject> badge;
    Ref<Label> badgeText;
    Ref<Image> clearImageMask;  // covers the picture, in its shape
    Ref<Label> clearText;

    std::string urlAction;
    Action<const std::string&> onClick;

    REFLECT(PortalListItem, Behaviour, background, expireText, expireTextOutlineAndShadow, badge, badgeText,
            clearImageMask, clearText)
    METHODS(OnClick)
};

}
