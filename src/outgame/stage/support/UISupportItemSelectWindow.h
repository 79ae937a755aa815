#pragma once
#include "net/List.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct SupportItem;
struct SupportItemCategory;
struct UserSupportItem;
}

class UISupportItemSelectNode;

// The player's support items of one category, of which he takes at most one along.
class UISupportItemSelectWindow : public ClosableDialog {
public:
    void OpenSelectWindow(Shared<Net::SupportItemCategory> category, Action<> onUpdate);
    void SetItemSelectAction(Action<const Net::SupportItem&, bool> action) { onSelectItemAction = std::move(action); }

    void OnClickSupportItem(const Net::UserSupportItem& item);
    void OnClickClose() override;

    // ---- Only other editions call these

    void SetupCanvasCamera(Ref<Camera> camera) { CachedCanvas()->camera = camera; }
    void SetupCanvasSortingOrder(int order) { CachedCanvas()->sortingOrder = order; }
    void CloseRequest();  // without a sound

protected:
    void OnInit() override;
    virtual Zelkor::Net::List<Net::UserSupportItem> ShownItems() const;

    Shared<Net::SupportItemCategory> selectCategory;

private:
    void SetIconData();
    void ShowTerms(const Net::SupportItem& item);

    Ref<Label> itemNameText, descriptionText, limitDescriptionText, expireText;
    std::vector<Ref<UISupportItemSelectNode>> supportItemIcons;
    bool isPlayIconChangeAnimation = false;  // set by a clip: meanwhile it takes no tap and stays open

    Action<> onUpdateSelectItem;
    Action<const Net::SupportItem&, bool> onSelectItemAction;

    REFLECT(UISupportItemSelectWindow, ClosableDialog, itemNameText, descriptionText, limitDescriptionText, expireText,
            supportItemIcons, isPlayIconChangeAnimation)
};

// Only the category's first item, also where the player has none of it.
class UIGuideEventSupportItemSelectWindow : public UISupportItemSelectWindow {
    Zelkor::Net::List<Net::UserSupportItem> ShownItems() const override;
    REFLECT(UIGuideEventSupportItemSelectWindow, UISupportItemSelectWindow)
};

}
