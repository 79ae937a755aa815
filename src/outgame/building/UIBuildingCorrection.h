#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

class UIBuildingCorrectionListItem : public UiBehaviour {
public:
    void SetDescription(const std::string& text);  // as large as it fits

private:
    Ref<Image> iconImage;
    Ref<Label> description;

    REFLECT(UIBuildingCorrectionListItem, UiBehaviour, Optional(iconImage), description)
};

// Lists what the player's buildings grant. The window is as high as it needs to be.
class UIBuildingCorrection : public DialogBase {
public:
    void OnCloseButton() {
        if (IsOpened()) CloseDialog();
    }

protected:
    void OnOpen() override;
    void CloseAction(Action<> onComplete) override;

private:
    void SetRows(const std::vector<std::string>& texts);

    Ref<RectTransform> correctionRoot;
    Ref<GameObject> noneTextRootObj;
    Ref<RectTransform> listItemRoot;
    Template<UIBuildingCorrectionListItem> listItemTemplate;
    std::vector<Ref<UIBuildingCorrectionListItem>> list;

    REFLECT(UIBuildingCorrection, DialogBase, correctionRoot, noneTextRootObj, listItemRoot, listItemTemplate)
    METHODS(OnCloseButton)
};

}
