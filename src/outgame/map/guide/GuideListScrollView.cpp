/*
 * Builds the row of guide pages, and puts off each picture until its page is given an index. Set
 * on the view clears the old pages, has the base class make new ones and fills them in; each page
 * only stores the path of its picture, which SetIndex later takes and loads.
 */
#include "outgame/map/guide/GuideListScrollView.h"
#include "assets/sprite/LoadingImage.h"
#include "core/text/InChinese.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/map/Guide.h"
#include "outgame/map/MapFromAfar.h"
#include "tutorial/marker/ElementMarkers.h"

namespace Orbwell {

constexpr const char* USUAL_LOCK_TEXT = "ステージを進めると\n遊べるようになります";

// ---- A page

void GuideListScrollItem::Set(const Net::Guide& guide, const std::string& lockAssetSuffix) {
    const bool isOpen = guide.Condition == Net::StageCondition::Open;
    lockText->SetEnabled(!isOpen);
    lockText->text = guide.UnlockDescription.empty() ? InChinese(USUAL_LOCK_TEXT) : guide.UnlockDescription;
    button->isInteractable = isOpen;
    marker->SetIndex(guide.Id);
    loadPath = MapFromAfar::GuideAssetPath(isOpen ? guide.AssetSuffix : lockAssetSuffix);
}

// The picture is the page's button, so one that can't be had is shown blank.
void GuideListScrollItem::SetIndex(int) {
    const Action<> showBlank(this, [this] { guideImage->Set(nullptr); });
    // Taking the path out leaves it empty, so later calls for the same page don't load the picture
    // again.
    if (!loadPath.empty()) guideImage->Load(std::exchange(loadPath, {}), {}, showBlank, false, true);
}

void GuideListScrollItem::UpdateScale(float positionRatio) {
    CoverScrollItemBase::UpdateScale(positionRatio);
    guideImage->color = {Vec3(positionRatio), guideImage->color.a};
}

// ---- The row of them

void GuideListScrollView::Set(const Net::List<Net::Guide>& guides, const std::string& lockAssetSuffix,
                              Action<int> onClick) {
    Clear();
    count = int(guides.size());
    // This class overrides OnAwake to do nothing, because the base can make its cells only once
    // count is known. It is therefore called by name here.
    HorizontalCoverScrollViewBase::OnAwake();
    for (int i = 0; i < count; ++i) {
        CellItem(i).Set(guides[i], lockAssetSuffix);
        CellItem(i).SetClickAction([onClick, i] { onClick(i); });
    }
}

void GuideListScrollView::Clear() {
    Utility::DestroySceneObjects(cellItems);
    cellItems.clear();
}

void GuideListScrollView::OnFrame() {
    // The exchange returns the last frame's value and stores this one's, so going from false to
    // true calls once, and a drag that goes on doesn't call again.
    if (!std::exchange(prevDrag, controller->IsDrag()) && prevDrag) onBeginDrag();
}

}
