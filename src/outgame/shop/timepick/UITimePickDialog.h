#pragma once
#include "net/List.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct YbTimePack;
}

class ContentList;
class ShopClerk;
class UIPageDotList;

// Packs that are sold for a short time, one after the other.
class UITimePickDialog : public ClosableDialog {
public:
    // Those that can still be had. Where there are none, the player is told so.
    void OpenPacks(Action<> onClosed);

    void OnClickNext() { OnArrowButtonClick(true); }
    void OnClickPrevious() { OnArrowButtonClick(false); }
    void OnBuyButtonClicked();

protected:
    void OnClose() override;

private:
    void ShowPages(int index);
    void ShowMsg(int index);
    void OnArrowButtonClick(bool right);
    Routine Buy(std::string productId);
    void deletePickMsg(const std::string& productId);

    Ref<ShopClerk> clerk;
    Ref<Image> headerImg;
    Ref<Label> discountTxt, timeTxt, priceTxt, userDiaAmountTxt;
    Ref<Button> buyButton;
    Ref<ContentList> itemGrid;
    Ref<UIPageDotList> dotGrid;
    Ref<GameObject> leftArrow, rightArrow;

    Zelkor::Net::List<Net::YbTimePack> pickMsgs;
    int currentIndex = 0;
    bool isBuying = false;

    REFLECT(UITimePickDialog, ClosableDialog, clerk, headerImg, discountTxt, timeTxt, priceTxt, userDiaAmountTxt,
            buyButton, itemGrid, dotGrid, leftArrow, rightArrow)
    METHODS(OnClickNext, OnClickPrevious, OnBuyButtonClicked)
};

}
