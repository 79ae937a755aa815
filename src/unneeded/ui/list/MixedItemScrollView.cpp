/*
 * Lays rows out by depth and lends them a few recycled views while they are scrolled into sight.
 * Init measures each row from its template and builds the views per kind; after that each scroll
 * event works out the range of visible rows and fills only those that have just come in. The
 * previous indices are the memory between two events, so they have to be reset whenever the rows
 * change. The pinned row is placed after the ordinary ones, since it overrides its place in the
 * content.
 */
#include "unneeded/ui/list/MixedItemScrollView.h"
#include "core/util/Utility.h"
#include "engine/template/Templates.h"

namespace Orbwell {

void MixedItemScrollView::OnWake() {
    scrollRect->onValueChanged.Add(this, &MixedItemScrollView::OnScrollRectValueChanged);
}

// ---- Building

void MixedItemScrollView::Init(std::vector<Shared<IItemModel>> itemModels) {
    // One model without a template or with no height rejects the whole list, and the old rows
    // stay. KindOf divides by the height, and the search by depth needs bottoms that rise.
    for (const auto& model : itemModels)
        if (!model->Template() || model->Template()->RectTransform().Size().y <= 0) return;
    Utility::DestroyChildren(scrollRect->content->Object());
    kinds.clear();
    rows.clear();
    // The range 0 to -1 is empty, so the first pass counts all visible rows as new and shows them.
    previousTopItemModelIndex = 0;
    previousBottomItemModelIndex = previousPinnedItemModelIndex = -1;
    for (auto& model : itemModels) {
        const float top = ContentHeight();
        const int kind = KindOf(model->Template());
        const float height = model->Template()->RectTransform().Size().y;
        // The template is read above because the model is moved from here. ContentHeight() is the
        // bottom of the last row, so each row starts where the one before it ends.
        rows.push_back({std::move(model), kind, ++kinds[kind].rows, top, top + height});
    }
    scrollRect->content->SetSize({scrollRect->content->Size().x, ContentHeight()});
    OnScrollRectValueChanged(scrollRect->NormalizedPosition());
}

// Finds the kind by its template, or makes its views on first sight; rows that share a template
// share the views.
int MixedItemScrollView::KindOf(Ref<IItemView> original) {
    const auto known = std::ranges::find(kinds, original, &Kind::original);
    if (known != kinds.end()) return int(known - kinds.begin());

    Kind kind{original, {}};
    const Engine::RectTransform& rect = original->RectTransform();
    // A view 500 high can touch 6 rows of 120, two of them cut off: ceil(4.17) + 1 = 6. With
    // fewer, two visible rows of a kind would get the same view.
    for (int left = int(std::ceil(ViewHeight() / rect.Size().y)) + 1; left > 0; --left) {
        GameObject& object = Copy(rect.Object(), scrollRect->content->Object());
        object.SetActive(false);
        Engine::RectTransform& place = RectOf(object);
        // Hung by its top edge and stretched over the content's width, so that an anchored y of
        // -row.top puts it in place.
        place.pivot = {0.5f, 1};
        place.anchorMin = {0, 1};
        place.anchorMax = {1, 1};
        place.sizeDelta = {0, rect.Size().y};
        kind.views.push_back(object.GetComponent<IItemView>());
    }
    kinds.push_back(std::move(kind));
    return int(kinds.size()) - 1;
}

// ---- Rows and their places

float MixedItemScrollView::ViewHeight() const {
    return (scrollRect->viewport ? *scrollRect->viewport : scrollRect->Rectangle()).Size().y;
}

// Finds the first row whose bottom lies deeper than the position. With bottoms at 100 and 150,
// -100 gives row 1; anything past the end gives the last row, and an empty list gives -1.
int MixedItemScrollView::GetItemModelIndex(float contentPosition) const {
    const float depth = std::max(-contentPosition, 0.f);
    const auto found = std::ranges::upper_bound(rows, depth, {}, &Row::bottom);
    return std::min(int(found - rows.begin()), int(rows.size()) - 1);
}

// The enum's value picks the point: a row from 100 to 150 gives -100, -125 or -150 for Top, Center
// and Bottom. An index out of range gives 0.
float MixedItemScrollView::GetItemViewPosition(PositionType type, int itemModelIndex) const {
    if (itemModelIndex < 0 || itemModelIndex >= int(rows.size())) return 0;
    const Row& row = rows[itemModelIndex];
    return -glm::mix(row.top, row.bottom, float(type) / 2);
}

// With 6 views, the rows at places 1 and 7 of a kind share one, so the result shows this row only
// while it is in sight or pinned.
Ref<MixedItemScrollView::IItemView> MixedItemScrollView::GetItemView(int itemModelIndex) const {
    if (itemModelIndex < 0 || itemModelIndex >= int(rows.size())) return nullptr;
    const auto& views = kinds[rows[itemModelIndex].kind].views;
    return views[rows[itemModelIndex].place % views.size()];
}

// Counts the index itself and gives -1 if no row up to it is pinned; NextPinned begins after the
// index.
int MixedItemScrollView::LastPinned(int index) const {
    while (index >= 0 && !rows[index].model->IsPinned()) --index;
    return index;
}

int MixedItemScrollView::NextPinned(int index) const {
    while (++index < int(rows.size()))
        if (rows[index].model->IsPinned()) return index;
    return -1;
}

// ---- Following the content

void MixedItemScrollView::Place(int index, float position) {
    GetItemView(index)->RectTransform().SetAnchoredPosition({0, position});
}

// Nothing here switches a view off again: it stays where its row was until another row takes it.
void MixedItemScrollView::Show(int index, float position) {
    Place(index, position);
    GetItemView(index)->RectTransform().Object().SetActive(true);
    GetItemView(index)->Init(*rows[index].model);
}

// Reads the content's position itself, so the argument doesn't matter and Init can call it
// directly.
void MixedItemScrollView::OnScrollRectValueChanged(Vec2) {
    if (rows.empty()) return;
    const int top = GetScrollPositionItemModelIndex(PositionType::Top);
    const int bottom = GetScrollPositionItemModelIndex(PositionType::Bottom);
    const int pinned = LastPinned(top);
    // The row that was pinned goes back to its own place before the loop, because the loop may
    // give the same view to a row just coming in, and that placing has to win.
    const int pinnedBefore = std::exchange(previousPinnedItemModelIndex, pinned);
    if (pinnedBefore >= 0 && pinnedBefore != pinned)
        Place(pinnedBefore, GetItemViewPosition(PositionType::Top, pinnedBefore));

    const int topBefore = std::exchange(previousTopItemModelIndex, top);
    const int bottomBefore = std::exchange(previousBottomItemModelIndex, bottom);
    // Going from rows 3 to 7 to rows 5 to 9 fills only 8 and 9; the others keep their views and
    // contents.
    for (int row = top; row <= bottom; ++row)
        if (row < topBefore || row > bottomBefore) Show(row, GetItemViewPosition(PositionType::Top, row));

    if (pinned < 0) return;
    // Starts at the view's top edge. With the next pinned row at -300 and a height of 40, it can't
    // go below -260, so at a scroll of 280 it is already pushed 20 out of sight.
    float position = -GetScrollPosition(PositionType::Top);
    const float height = rows[pinned].bottom - rows[pinned].top;
    if (const int next = NextPinned(pinned); next >= 0)
        position = std::max(position, GetItemViewPosition(PositionType::Top, next) + height);
    if (pinned == pinnedBefore) Place(pinned, position);
    else Show(pinned, position);
    GetItemView(pinned)->RectTransform().Object().SetAsLastSibling();
}

// ---- Scrolling

float MixedItemScrollView::GetScrollPosition(PositionType type) const {
    return scrollRect->content->AnchoredPosition().y + ViewHeight() * float(type) / 2;
}

void MixedItemScrollView::SetScrollPosition(PositionType type, float scrollPosition, float duration,
                                            Action<> onComplete) {
    scrollTweener.Kill();
    scrollRect->StopMovement();
    const float top = scrollPosition - ViewHeight() * float(type) / 2;
    // The lower bound is applied last, so content shorter than the view rests at 0 rather than at
    // a negative depth.
    const float target = std::max(std::min(top, ContentHeight() - ViewHeight()), 0.f);
    const Vec2 place{scrollRect->content->AnchoredPosition().x, target};
    scrollTweener = AnchoredMoveTo(scrollRect->content, place, duration);
    scrollTweener.OnComplete({this, [this, onComplete] {
                                  scrollRect->StopMovement();
                                  onComplete();
                              }});
}

int MixedItemScrollView::GetScrollPositionItemModelIndex(PositionType type) const {
    return GetItemModelIndex(-GetScrollPosition(type));
}

void MixedItemScrollView::SetScrollPositionItemModelIndex(PositionType type, int itemModelIndex, float duration,
                                                          Action<> onComplete) {
    if (itemModelIndex < 0 || itemModelIndex >= int(rows.size())) return onComplete();
    float position = -GetItemViewPosition(type, itemModelIndex);
    const int pinned = LastPinned(itemModelIndex);
    // A row at depth 500 under a pinned head of 40 scrolls to 460, which leaves it just below the
    // head. A row that is pinned itself goes right to the top.
    if (type == PositionType::Top && pinned >= 0 && pinned != itemModelIndex)
        position -= rows[pinned].bottom - rows[pinned].top;
    SetScrollPosition(type, position, duration, std::move(onComplete));
}

}
