#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class MiniCharaIcon;

// Who is in one place of a decoration.
class DecoViewerPommListItem : public Behaviour {
public:
    void Setup(int charaId, Action<> onSelect);
    void OnClickSelect() { onSelect(); }

private:
    Ref<MiniCharaIcon> pommImage;
    Ref<Label> pommNameText, pommAppearanceText;

    int charaId = 0;
    Action<> onSelect;

    REFLECT(DecoViewerPommListItem, Behaviour, pommImage, pommNameText, pommAppearanceText)
    METHODS(OnClickSelect)
};

// Asks which one is to be replaced, where a decoration has several.
class DecoViewerPommListDialog : public ClosableDialog {
public:
    // It has a fixed number of rows, and doesn't open for another number of pomms.
    void OpenDialog(const std::vector<int>& charaIds, Action<int> onSelect, Action<> onStartClose);

protected:
    void OnOpen() override { PlayOpenSE(); }

private:
    std::vector<Ref<DecoViewerPommListItem>> items;

    REFLECT(DecoViewerPommListDialog, ClosableDialog, items)
};

}
