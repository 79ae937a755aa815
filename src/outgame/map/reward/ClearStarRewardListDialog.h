#pragma once
#include "net/List.h"
#include "outgame/map/reward/ClearStarRewardNode.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell::Net {
struct AttractionGuideRewardsResponse;
struct Guide;
}

namespace Orbwell {

class LoadingImage;

class ClearStarRewardList : public ScrollViewBase<ClearStarRewardNode> {
    REFLECT(ClearStarRewardList, ScrollViewBase)
};

// What the stars of a guide bring: first what is still to be won, then what the player has got.
class ClearStarRewardListDialog : public ListDialogBase<ClearStarRewardNode> {
public:
    // Asks the server, and keeps touches off meanwhile. Without rewards it stays closed, and `onLoaded` hears nothing.
    void OpenDialog(Shared<Net::Guide> guide, Action<> onLoaded = {});

    void OnBack();
    void EscapeClose() override { OnBack(); }

private:
    void OnInit() override;
    void Show(const Net::Guide& guide, const Net::AttractionGuideRewardsResponse& response);
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }

    Ref<Label> guideNoText, currentClearStarText, totalClearStarText;
    Ref<ClearStarRewardList> scrollView;
    Ref<LoadingImage> guideImage;
    Ref<Image> starImg;
    StarInfo challengeStar;
    Ref<Sprite> normalStar;

    REFLECT(ClearStarRewardListDialog, ListDialogBase, guideNoText, currentClearStarText, totalClearStarText,
            scrollView, guideImage, starImg, challengeStar)
    METHODS(OnBack)
};

}
