/*
 * Moves a strip of items so that it comes to rest on one of them. SetCurrentIndex limits the index
 * and reports a change, and GlideToCurrent brings the strip to its place; taps on items and the
 * end of a drag use both. All places are measured from origin, where the strip stands at index 0.
 * The button and page number classes follow the strip through OnIndexChanged and OnCountChanged.
 */
#include "ui/paging/SnapScrollView.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

namespace Orbwell {

constexpr float GLIDE_TIME = 0.1f;

// ---- Items and their places

float SnapScrollView::UnitSize() const {
    // The distance from one item to the next, taken from the first one: a size of 200 and a
    // spacing of 20 give 220. Items of other sizes would not fit these places.
    const auto items = content->Object().Children();
    const auto layout = content->Object().GetComponent<LinearLayout>();
    return (items.empty() ? 0 : RectOf(*items.front()).Size()[Along()]) + (layout ? layout->spacing : 0);
}

// Later items lie to the right of earlier ones, or above them.
Vec2 SnapScrollView::IndexToPosition(int index) const {
    Vec2 position = origin;
    // The strip moves against the index: with a unit of 220, item 2 puts it 440 below origin on
    // this axis.
    position[Along()] -= UnitSize() * float(index);
    return position;
}

int SnapScrollView::PositionToIndex(Vec2 position) const {
    const float unit = UnitSize();
    // The reverse of IndexToPosition: with a unit of 220, a strip 300 below origin is at 1.36,
    // which rounds to 1. Without a size there is nothing to divide by, and 0 is the answer.
    return unit > 0 ? int(std::nearbyint((origin - position)[Along()] / unit)) : 0;
}

void SnapScrollView::SetCurrentIndex(int index) {
    // The upper bound is applied last, so the index is -1 while there are no items.
    index = std::min(std::max(index, 0), ContentItemCount() - 1);
    if (std::exchange(currentIndex, index) != index) OnIndexChanged(index);
}

void SnapScrollView::To(int index) {
    SetCurrentIndex(index);
    GlideToCurrent();
}

void SnapScrollView::GlideToCurrent() {
    // An earlier glide would still pull the strip towards its old target.
    KillTweens(content);
    LocalMoveTo(content, Vec3(IndexToPosition(currentIndex), 0), GLIDE_TIME);
}

// ---- Other items

void SnapScrollView::Insert(GameObject& item, int index) {
    item.SetParent(content->Object(), Keep::LocalValues);
    const auto button = AddComponentIfNotExists<Button>(item);
    // An item may bring a button with listeners from an earlier place, which would lead to the
    // wrong index.
    button->onClick.RemoveAll();
    button->onClick.Add({this, [this, index] { To(index); }});
}

void SnapScrollView::AddItem(GameObject& item) {
    Insert(item, ContentItemCount());
    OnCountChanged(ContentItemCount());
}

void SnapScrollView::AddItem(const std::vector<Ref<GameObject>>& items) {
    // The taps are numbered from 0, so the content has to be empty before this call.
    for (int i = 0; i < int(items.size()); ++i) Insert(*items[i], i);
    OnCountChanged(ContentItemCount());
}

void SnapScrollView::Replace(std::vector<Ref<GameObject>> items) {
    Utility::DestroyChildren(content->Object());
    RestartRoutine(replacing, ReplaceNextFrame(std::move(items)));
}

// Until the end of this frame the old ones still count.
Routine SnapScrollView::ReplaceNextFrame(std::vector<Ref<GameObject>> items) {
    co_await NextFrame();
    // Insert gets a reference to each item, so entries that are null have to go first.
    std::erase(items, nullptr);
    AddItem(items);
    To(0);
    // SetCurrentIndex reports only a change. The listeners have to hear of the new items even if
    // the index was 0 before.
    OnIndexChanged(currentIndex);
}

// ---- Under the finger

float SnapScrollView::PlaceOf(const Pointer& pointer) const {
    return ScreenToLocal(Rectangle(), pointer.position)[Along()];
}

void SnapScrollView::OnBeginDrag(Pointer& pointer) {
    // A value in dragTime marks a drag in progress; OnDrag and OnEndDrag do nothing without one.
    dragTime = 0;
    dragStartPosition = dragPosition = PlaceOf(pointer);
}

void SnapScrollView::OnDrag(Pointer& pointer) {
    if (!dragTime) return;
    Vec3 place = content->LocalPosition();
    // Follows the strip during the drag, so the listeners hear of each new index before the finger
    // lifts.
    SetCurrentIndex(PositionToIndex(Vec2(place)));
    *dragTime += Time::DeltaTime();

    const float now = PlaceOf(pointer);
    const float step = now - std::exchange(dragPosition, now);
    // With a unit of 220 and 3 items, the indices -1, 0, 2 and 3 give 220, 0, -440 and -660.
    const auto limit = [&](int index) { return (IndexToPosition(index) - origin)[Along()]; };
    place[Along()] += CalcMoment(step, place[Along()] - origin[Along()], limit(0), limit(-1),
                                 limit(ContentItemCount() - 1), limit(ContentItemCount()));
    content->SetLocalPosition(place);
}

float SnapScrollView::CalcMoment(float source, float current, float lowerDecay, float lowerLimit, float upperDecay,
                                 float upperLimit) const {
    float step = dragCompensation * source;
    // Pulling on beyond the first item gets harder: with a limit of 220, a step counts 0.75 at 55
    // and nothing at 220. Steps back are not damped here.
    if (current > lowerDecay && step > 0) step *= 1 - current / lowerLimit;
    if (current < upperDecay && step < 0) step *= 1 - current / upperLimit;
    return step;
}

int SnapScrollView::GetFlickIndex(float end) const {
    const float distance = end - dragStartPosition;
    // Too slow or too short for a flick: 0 keeps the index that OnDrag found.
    if (*dragTime > dragThreshold || std::abs(distance) < flickDistance) return 0;
    return distance >= 0 ? -1 : 1;
}

void SnapScrollView::OnEndDrag(Pointer& pointer) {
    if (!dragTime) return;
    SetCurrentIndex(currentIndex + GetFlickIndex(PlaceOf(pointer)));
    // Only now, because GetFlickIndex still reads the time.
    dragTime.reset();
    GlideToCurrent();
    PlaySE(SE_ID::SCROLL_MYPOMMU_LIST);
    OnSnap(currentIndex);
}

// ---- Buttons to the neighbours

void SnapScrollFromButton::OnWake() {
    prevButton->onClick.Add(this, &SnapScrollFromButton::OnClickPrev);
    nextButton->onClick.Add(this, &SnapScrollFromButton::OnClickNext);
    snapScroll->OnIndexChanged.Add(this, &SnapScrollFromButton::ActivateButtons);
    snapScroll->OnCountChanged.Add(this, &SnapScrollFromButton::OnCountChanged);
    // The events tell only of later changes, so the buttons get their first state here.
    ActivateButtons(snapScroll->CurrentIndex());
}

void SnapScrollFromButton::OnDestroy() {
    // The buttons may be gone before this object is.
    if (prevButton) prevButton->onClick.Remove(this, &SnapScrollFromButton::OnClickPrev);
    if (nextButton) nextButton->onClick.Remove(this, &SnapScrollFromButton::OnClickNext);
}

void SnapScrollFromButton::OnClickPrev() {
    snapScroll->ToPrev();
    PlaySE(SE_ID::SCROLL_MYPOMMU_LIST);
}

void SnapScrollFromButton::OnClickNext() {
    snapScroll->ToNext();
    PlaySE(SE_ID::SCROLL_MYPOMMU_LIST);
}

// The index can stay while a new count adds or removes a next item.
void SnapScrollFromButton::OnCountChanged(int) { ActivateButtons(snapScroll->CurrentIndex()); }

void SnapScrollFromButton::ActivateButtons(int index) {
    const int count = snapScroll->ContentItemCount();
    // With 3 items, index 0 shows only the next button, 1 shows both and 2 only the previous one;
    // a single item shows neither.
    prevButton->Object().SetActive(index >= 1 && count > 1);
    nextButton->Object().SetActive(index < count - 1 && count > 1);
}

// ---- The page number

void SnapScrollIndexViewer::OnWake() {
    snapScroll->OnIndexChanged.Add(this, &SnapScrollIndexViewer::OnIndexChanged);
    snapScroll->OnCountChanged.Add(this, &SnapScrollIndexViewer::OnCountChanged);
    // Fetches the present values, since the strip may have been filled before this object
    // listened.
    OnIndexChanged(snapScroll->CurrentIndex());
    OnCountChanged(snapScroll->ContentItemCount());
}

// Indices start at 0 and pages at 1; the -1 of an empty strip shows as 0.
void SnapScrollIndexViewer::OnIndexChanged(int index) { indexText->text = std::to_string(index + 1); }
void SnapScrollIndexViewer::OnCountChanged(int count) { countText->text = "/" + std::to_string(count); }

}
