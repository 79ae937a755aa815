#pragma once
#include "net/Model.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class LoadingImage;

class UIUserItemEffectDescriptionItem : public Behaviour {
public:
    void Setup(const std::string& text, const std::string& icon = {});  // the icon is a bundle's name, or none

private:
    Ref<Label> descriptionText;
    Ref<LoadingImage> iconImage;

    REFLECT(UIUserItemEffectDescriptionItem, Behaviour, descriptionText, iconImage)
};

class PassportEffectScrollView : public ScrollViewBase<UIUserItemEffectDescriptionItem> {
    REFLECT(PassportEffectScrollView, ScrollViewBase)
};

// What the player's passes do for him at the moment, in the server's words.
class UIUserItemEffectDialog : public ClosableDialog {
public:
    // It opens when the server has told them.
    void OpenUserItemEffectDialog(Action<> onClosed = {});

    void OnClickClose() override;

private:
    void Show(Net::List<std::string> effects);

    Ref<PassportEffectScrollView> itemRoot;
    Ref<GameObject> hasNoItemRoot;

    REFLECT(UIUserItemEffectDialog, ClosableDialog, itemRoot, hasNoItemRoot)
};

}
