/*
 * Declares the dialog that shows a pack and asks for a confirmation; ShowInfo must come first, as
 * it sets the action and the link that the two buttons use.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BillingPack;
}

class ContentList;

// What is in a pack, before it is bought.
class YbChargeDialog : public ClosableDialog {
public:
    void ShowInfo(const Net::BillingPack& pack, Action<> onConfirm);

    void OnClickConfirm();
    void OnClickDetail();

protected:
    float OpenWidthScale() const override { return 0.87f; }
    float OpenHeightScale() const override { return 0.87f; }

private:
    Ref<Button> Confirmbtn, DetailBtn;
    Ref<Image> imgPath;
    Ref<ContentList> descriptionGroup;
    Ref<Label> NameText, CurPriceText;
    // A copy from the pack, which isn't kept. When empty, DetailBtn is hidden.
    std::string linkUrl;
    Action<> onConfirm;

    REFLECT(YbChargeDialog, ClosableDialog, Confirmbtn, DetailBtn, imgPath, descriptionGroup, NameText, CurPriceText)
    METHODS(OnClickConfirm, OnClickDetail)
};

}
