#pragma once
#include "net/List.h"
#include "ui/paging/HorizontalCoverScrollViewBase.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell::Net {
struct Guide;
}

namespace Orbwell {

class GuideListMarker;
class LoadingImage;

// The page of one guide. Away from the middle it is smaller and darker.
class GuideListScrollItem : public CoverScrollItemBase {
public:
    void Set(const Net::Guide& guide, const std::string& lockAssetSuffix);
    void SetIndex(int) override;
    void UpdateScale(float positionRatio) override;

private:
    Ref<LoadingImage> guideImage;
    Ref<Button> button;
    Ref<Label> lockText;
    Ref<GuideListMarker> marker;  // beside the page, which has a shade of its own
    std::string loadPath;         // until it is first seen

    REFLECT(GuideListScrollItem, CoverScrollItemBase, guideImage, button, lockText, marker)
};

class GuideListScrollView : public HorizontalCoverScrollViewBase<GuideListScrollItem> {
public:
    // `onClick` hears of taps on the pages of open guides.
    void Set(const Zelkor::Net::List<Net::Guide>& guides, const std::string& lockAssetSuffix, Action<int> onClick);
    void Clear();
    using HorizontalCoverScrollViewBase::CellItem;

    Action<int> onSelectIndexAction;  // it has come to rest there
    Action<> onBeginDrag;

private:
    void OnAwake() override {}
    void OnSelectIndex(int index) override { onSelectIndexAction(index); }
    void OnFrame() override;

    bool prevDrag = false;

    REFLECT(GuideListScrollView, HorizontalCoverScrollViewBase)
};

}
