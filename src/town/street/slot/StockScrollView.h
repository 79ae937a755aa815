#pragma once
#include "net/List.h"
#include "ui/paging/HorizontalCoverScrollViewBase.h"

namespace Orbwell::Net {
struct UserBuilding;
struct UserDeco;
}

namespace Orbwell {

class LoadingImage;

// What a card of the stock shows.
struct StockCard {
    std::string picture;  // a bundle
    bool isNew = false;
};

std::vector<StockCard> CardsOf(const Zelkor::Net::List<Net::UserBuilding>& buildings);
std::vector<StockCard> CardsOf(const Zelkor::Net::List<Net::UserDeco>& decos);

// Its picture shrinks quickly away from the middle. The mark of a new one is only where it can be read.
class StockScrollItem : public CoverScrollItemBase {
public:
    void Set(const StockCard& card, float limitHeight, float customScaleRatio);
    void OnCreate() override;
    void UpdateScale(float ratio) override;

private:
    void UpdateDeltaSize();

    Ref<RectTransform> scalingTrans;
    Ref<LoadingImage> picture;
    Ref<RectTransform> newRoot;
    float displayNewLogoThresholdSize = 70;

    float positionRatio = 1;
    float limitHeight = 0;
    float customScaleRatio = 1;
    bool isNew = false;

    REFLECT(StockScrollItem, CoverScrollItemBase, scalingTrans, picture, newRoot, displayNewLogoThresholdSize)
};

// Buildings or decorations to choose from, with an arrow towards each side that has more.
class StockScrollView : public HorizontalCoverScrollViewBase<StockScrollItem> {
public:
    // Begins with the first. Heights and scale are those of the pictures; 0 is no limit.
    void Set(const std::vector<StockCard>& cards, float itemLimitHeight = 0, float customScaleRatio = 1);
    Action<int> onSelectIndexAction;

    void OnCLickLeft() { Step(-1); }
    void OnCLickRight() { Step(1); }

private:
    void OnAwake() override {}
    void OnSelectIndex(int index) override;
    void Step(int way);

    Ref<GameObject> leftArrow, rightArrow;
    bool wraps = false;  // the arrows lead on from either end to the other

    REFLECT(StockScrollView, HorizontalCoverScrollViewBase, leftArrow, rightArrow, wraps)
    METHODS(OnCLickLeft, OnCLickRight)
};

}
