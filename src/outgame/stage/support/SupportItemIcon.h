#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct SupportItem;
struct SupportItemCategory;
struct UserSupportItem;
}

class ButtonMarker;
class LoadingImage;

// A place that shows a support item, or a whole category of them, and whether the player takes it along.
class SupportItemIcon : public Behaviour {
public:
    MEMBER_ENUM(DispType, int, Empty, NoneSelect, Select, Disable)

    bool IsEmpty() const { return dispType == DispType::Empty; }
    bool IsSelected() const { return dispType == DispType::Select; }

    void SetOnCkickAction(Action<> action) { onClickIcon = std::move(action); }
    void OnClickIcon();

    static std::string IconOf(int itemId);

protected:
    void Draw(DispType type, const std::string& iconName, std::optional<int> count);
    void ShowCount(std::optional<int> count);

    Ref<ButtonMarker> marker;

private:
    Ref<GameObject> countRoot;
    Ref<Label> countText;
    Ref<Image> baseImage, bgMaskImage, noneReleaseImage;
    Ref<LoadingImage> iconImage;
    Ref<Button> button;
    Ref<Sprite> emptyBaseSprite, noneSelectBaseSprite, selectBaseSprite;
    Ref<GameObject> selectMark;

    DispType dispType = DispType::Empty;
    Action<> onClickIcon;

    REFLECT(SupportItemIcon, Behaviour, countRoot, countText, baseImage, bgMaskImage, noneReleaseImage, iconImage,
            button, emptyBaseSprite, noneSelectBaseSprite, selectBaseSprite, Optional(selectMark), Optional(marker))
    METHODS(OnClickIcon)
};

// A category on the preparation of a stage. The item that is chosen shows how many will be left.
class UIMapStageSelectSupportItem : public SupportItemIcon {
public:
    void SetCategoryData(Shared<Net::SupportItemCategory> category);  // none, or all expired: empty
    const Shared<Net::SupportItemCategory>& Category() const { return categoryData; }

private:
    Shared<Net::SupportItemCategory> categoryData;
    bool isGuideEvent = false;  // where it can always be tapped, also to learn what one would do

    REFLECT(UIMapStageSelectSupportItem, SupportItemIcon, isGuideEvent)
};

// A picture of an item that is taken along, for layouts to place.
class UIMapStageSelectUseItemIcon : public Behaviour {
public:
    void Show(int itemId);
    void Hide() { Object().SetActive(false); }

private:
    Ref<LoadingImage> iconImage;

    REFLECT(UIMapStageSelectUseItemIcon, Behaviour, iconImage)
};

// One item in the window of its category.
class UISupportItemSelectNode : public SupportItemIcon {
public:
    void SetItemData(Shared<Net::UserSupportItem> item, bool isSelected);  // none: empty
    const Shared<Net::UserSupportItem>& UserItem() const { return userItemData; }
    void MarkerInit(int position);

    void PlayUseSupportItemEffect();  // its stage begins

    // ---- Only other editions call these

    void PlayChangeAnimation(Action<> onComplete);
    std::uint64_t userItemId() const;  // 0 while it is empty

private:
    Shared<Net::UserSupportItem> userItemData;

    REFLECT(UISupportItemSelectNode, SupportItemIcon)
};

}
