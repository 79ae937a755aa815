/*
 * Builds a row of copied items and lays it out by the position that its controller reports.
 * OnAwake makes the cells and connects the callbacks; after that, UpdatePosition places, scales
 * and shows or hides them, and PutNearestInFront sorts their drawing order. The count has to be
 * set before OnAwake runs.
 */
#include "ui/paging/HorizontalCoverScrollViewBase.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"

namespace Orbwell {

constexpr float LEFT_EDGE = -600;
constexpr float RIGHT_EDGE = 600;
constexpr float MOST_OVERSCROLL = 0.1f;  // in items

// ---- Items

void CoverScrollItemBase::OnClick() {
    onClick();
    OnClickAction();
}

void CoverScrollItemBase::UpdateScale(float positionRatio) {
    ratedScale = {positionRatio, positionRatio, ratedScale.z};
    Rectangle().scale = ratedScale;
}

// ---- The row

void HorizontalCoverScrollView::OnAwake() {
    Utility::DestroySceneObjects(cellItems);
    cellItems.clear();
    // Matches no item, so the next PutNearestInFront sorts the new cells even if the same index is
    // in front again.
    frontItem = -1;
    GameObject& content = contentRect ? contentRect->Object() : Object();
    for (int i = 0; i < count; ++i) {
        GameObject& cell = Copy(ItemTemplate()->Object(), content);
        cell.name = std::to_string(i);
        cell.SetActive(false);
        Initialize(cell.Transform());
        const auto item = cell.GetComponent<CoverScrollItemBase>();
        item->OnCreate();
        cellItems.push_back(item);
        OnNewItem(*item);
    }
    controller->SetDataCount(count);
    controller->SetUpdatePosition({this, &HorizontalCoverScrollView::UpdatePosition});
    // Has to follow SetUpdatePosition, as the new cells get their first layout through that
    // callback.
    controller->UpdatePosition(0);  // where more covers were, it may stand beyond their end
    controller->SetOnSelectIndex({this, &HorizontalCoverScrollView::OnSelectIndex});
}

void HorizontalCoverScrollView::SetOnClick(Action<> action) {
    for (const auto& item : cellItems) item->SetClickAction(action);
}

void HorizontalCoverScrollView::UpdatePosition(float position) {
    const float last = std::max(float(cellItems.size()) - 1, 0.f);
    currentPosition = std::clamp(position, -MOST_OVERSCROLL, last + MOST_OVERSCROLL);
    for (int i = 0; i < int(cellItems.size()); ++i) {
        CoverScrollItemBase& item = *cellItems[i];
        // With the default interval and offset, the current item gets 0.5 and the next one 0.6,
        // which become x = 0 and x = 120 below.
        const float place = (float(i) - currentPosition) * cellInterval + cellOffset;
        const bool isSeen = place >= 0 && place <= 1;
        if (isSeen) {
            item.SetIndex(i);
            item.SetLocalPosition(glm::mix(LEFT_EDGE, RIGHT_EDGE, place), 0, 0);
            // The middle has scale 1, a place of 0.6 has 0.9, and both edges have 0.5.
            item.UpdateScale(1 - std::abs(place - 0.5f));
        }
        SetActiveCheck(item.Object(), isSeen);
    }
    PutNearestInFront();
}

void HorizontalCoverScrollView::PutNearestInFront() {
    const int last = int(cellItems.size()) - 1;
    const int nearest = int(std::nearbyint(currentPosition));
    if (std::exchange(frontItem, nearest) == nearest) return;
    // Goes from far to near, because each call puts its cell over those moved before. With 5
    // visible items and 2 as the nearest, the order is 0, 4, 1, 3, 2.
    for (int distance = last; distance >= 0; --distance)
        for (const int i : {nearest - distance, nearest + distance})
            if (i >= 0 && i <= last && cellItems[i]->Object().IsActive()) cellItems[i]->Object().SetAsLastSibling();
}

}
