/*
 * Sizes and places rectangles of the UI. Each step joins a shared list when it is enabled; on
 * every late frame the shown ones run by rank, from the outside in, once for x and then once for
 * y. Groups and fitters first ask what the content needs, a question that runs down through nested
 * groups, and then write the answer into the rectangles. Groups remember what they wrote and write
 * again only when the result differs.
 */
#include "engine/ui/Layout.h"
#include <unordered_set>
#include "engine/object/GameObject.h"
#include "engine/object/World.h"
#include "engine/ui/Canvas.h"

namespace Engine {

// ---- When

class Layouts : public Service {
public:
    Layouts() {
        World::I().onLateFrame.Add([this] { ArrangeAll(); });
    }

    void Add(LayoutStep& step) {
        // A step may be enabled many times but is listed once. Disabling doesn't take it out;
        // Arrange() passes over it instead.
        if (ids.insert(step.InstanceId()).second) steps.push_back(step);
    }

    static void Arrange(const std::vector<Ref<LayoutStep>>& steps) {
        std::multimap<int, Ref<LayoutStep>> fromOutside;
        // The sorted copy also keeps the loop below apart from the list, which may grow when a
        // step is enabled.
        for (const Ref<LayoutStep>& step : steps)
            if (step->IsEnabled() && IsShown(step->Object())) fromOutside.emplace(Rank(*step), step);
        // Every width has to stand before the first height is asked for, since a text that wraps
        // gets taller as it gets narrower.
        for (const int axis : {0, 1})
            for (const auto& [rank, step] : fromOutside) step->ArrangeAlong(axis);
    }

private:
    void ArrangeAll() {
        if (std::erase_if(steps, [](const Ref<LayoutStep>& step) { return !step; }) > 0) {
            // A step that is gone can't be asked for its id any more, so the set is filled anew
            // from those that remain.
            ids.clear();
            for (const Ref<LayoutStep>& step : steps) ids.insert(step->InstanceId());
        }
        Arrange(steps);
    }

    static bool IsShown(const GameObject& object) {
        const auto canvas = object.FindComponentAbove<Canvas>();
        return object.IsActiveInHierarchy() && (!canvas || canvas->IsShown());
    }

    // An object takes its own size before it arranges what is in it.
    static int Rank(const LayoutStep& step) {
        int depth = 0;
        for (auto above = step.Object().Parent(); above; above = above->Parent()) ++depth;
        // At depth 3 a fitter gets 6 and a group 7; a fitter one level below gets 8.
        return depth * 2 + (step.IsForOwnSize() ? 0 : 1);
    }

    std::vector<Ref<LayoutStep>> steps;
    std::unordered_set<std::uint64_t> ids;  // of the steps: a list may bring thousands at once
};

void LayoutStep::OnEnable() { World::I().Get<Layouts>().Add(*this); }
void LayoutStep::Arrange() { Layouts::Arrange(Object().FindComponents<LayoutStep>()); }

// ---- What an object needs

static float Needed(const GameObject& object, int axis) {
    // A group goes before a graphic: a panel with a background is measured by its children, not by
    // its picture.
    if (const auto group = object.GetComponent<LayoutGroup>()) return group->PreferredLength(axis);
    if (const auto graphic = object.GetComponent<Graphic>()) return graphic->NaturalSize()[axis];
    return 0;
}

static float OrElse(float given, float otherwise) { return given >= 0 ? given : otherwise; }

static float PreferredLengthOf(const GameObject& object, int axis) {
    const auto element = object.GetComponent<LayoutElement>();
    if (!element) return Needed(object, axis);
    const float least = element->minSize[axis];
    const float preferred = element->preferredSize[axis];
    // The minimum wins over a smaller wish: with a minimum of 50, no preferred size and content of
    // 30, the result is 50. An unset minimum of -1 changes nothing here.
    return std::max(least, preferred >= 0 ? preferred : Needed(object, axis));
}

void ContentFitter::ArrangeAlong(int axis) {
    if (!(axis == 0 ? fitsWidth : fitsHeight)) return;
    Vec2 size = Rectangle().Size();
    size[axis] = PreferredLengthOf(Object(), axis);
    Rectangle().SetSize(size);
}

// Its length, also where it is about to get another one.
static float LengthOf(const RectTransform& rectangle, int axis) {
    // The group above runs before the child's own fitter, so the rectangle may still have its old
    // length. The fitter's result is worked out in advance.
    const auto fitter = rectangle.Object().GetComponent<ContentFitter>();
    const bool fits = fitter && fitter->IsEnabled() && (axis == 0 ? fitter->fitsWidth : fitter->fitsHeight);
    return fits ? PreferredLengthOf(rectangle.Object(), axis) : rectangle.Size()[axis];
}

// ---- What all groups share

std::vector<Ref<RectTransform>> LayoutGroup::ArrangedChildren() const {
    std::vector<Ref<RectTransform>> children;
    for (const Ref<GameObject>& child : Object().Children()) {
        if (!child || !child->IsActive()) continue;
        const auto element = child->GetComponent<LayoutElement>();
        if (element && element->ignoresLayout) continue;
        if (const auto rect = child->GetComponent<RectTransform>()) children.push_back(rect);
    }
    return children;
}

float LayoutGroup::PaddingAlong(int axis) const {
    return axis == 0 ? padding.left + padding.right : padding.top + padding.bottom;
}

float LayoutGroup::Alignment(int axis) const {
    const int place = int(childAlignment);
    // The anchors count in rows of three. Value 5 gives 5 % 3 = 2 and so 1 for x, and 5 / 3 = 1
    // and so 0.5 for y.
    return float(axis == 0 ? place % 3 : place / 3) / 2;
}

void LayoutGroup::Place(std::size_t index, RectTransform& child, int axis, float start, float length) {
    if (index >= placed.size()) placed.resize(index + 1);
    Placed& last = placed[index];
    if (last.child != &child) {
        // He may have left a later place, and may come back to it. The earlier ones have been given anew by now.
        const auto left = std::ranges::find(placed.begin() + std::ptrdiff_t(index), placed.end(), &child,
                                            [](const Placed& other) { return other.child.Get(); });
        if (left != placed.end()) *left = {};
        // Start and length fall back to NAN, which equals nothing, so both axes are written for
        // the new child.
        last = {child};
    }
    if (last.start[axis] == start && last.length[axis] == length) return;
    last.start[axis] = start;
    last.length[axis] = length;
    // Both anchors go to the left or the upper edge. As they coincide, sizeDelta is the length
    // itself.
    child.anchorMin[axis] = child.anchorMax[axis] = axis == 0 ? 0 : 1;
    child.sizeDelta[axis] = length;
    // From edge to pivot, with y pointing up: start 10, length 40 and pivot 0.5 give 30 for x and
    // -30 for y.
    child.position[axis] = axis == 0 ? start + length * child.pivot.x : length * (child.pivot.y - 1) - start;
}

// ---- One after another

LinearLayout::Needs LinearLayout::NeedsOf(const RectTransform& child, int axis) const {
    Needs needs;
    if (axis == 0 ? controlsWidth : controlsHeight) {
        const auto element = child.Object().GetComponent<LayoutElement>();
        needs.preferred = PreferredLengthOf(child.Object(), axis);
        needs.least = element ? OrElse(element->minSize[axis], 0) : 0;
        needs.flexible = element ? OrElse(element->flexibleSize[axis], 0) : 0;
    } else {
        // A child that keeps its own length can't be squeezed, so both values are the same.
        needs.least = needs.preferred = LengthOf(child, axis);
    }
    if (axis == 0 ? expandsWidth : expandsHeight) needs.flexible = std::max(needs.flexible, 1.f);
    return needs;
}

float LinearLayout::PreferredLength(int axis) const {
    float sum = 0;
    float largest = 0;
    for (bool isFirst = true; const auto& child : ArrangedChildren()) {
        const float length = NeedsOf(*child, axis).preferred;
        // Spacing lies only between children: three of 50 with a spacing of 10 make 170.
        sum += length + (std::exchange(isFirst, false) ? 0 : spacing);
        largest = std::max(largest, length);
    }
    return PaddingAlong(axis) + (axis == int(isVertical) ? sum : largest);
}

void LinearLayout::ArrangeAlong(int axis) {
    const auto children = ArrangedChildren();
    const bool isAlong = axis == int(isVertical);
    const float room = Rectangle().Size()[axis] - PaddingAlong(axis);

    Needs all;
    // The spacing is in both sums, so only the children give way when room is short. The max keeps
    // the unsigned count from wrapping when there are none.
    if (isAlong) all.least = all.preferred = spacing * float(std::max<std::size_t>(children.size(), 1) - 1);
    std::vector<Needs> needs;
    for (const auto& child : children) {
        needs.push_back(NeedsOf(*child, axis));
        all.least += needs.back().least;
        all.preferred += needs.back().preferred;
        all.flexible += needs.back().flexible;
    }
    const float spare = std::max(room - all.preferred, 0.f);
    // With room for 200, a least sum of 100 and a preferred one of 300 this is 0.5: a child
    // between 20 and 60 gets 40. Below the least sum it stays 0, and the children run over the
    // edge.
    const float squeeze =
        all.preferred > all.least ? std::clamp((room - all.least) / (all.preferred - all.least), 0.f, 1.f) : 1;

    // Alignment moves the row only if no child takes the spare room.
    float start = PaddingBefore(axis) + (all.flexible > 0 ? 0 : spare * Alignment(axis));
    for (std::size_t i = 0; i < children.size(); ++i) {
        const Needs& need = needs[i];
        float cell = 0;
        if (isAlong) {
            cell = glm::mix(need.least, need.preferred, squeeze);
            if (all.flexible > 0) cell += spare * need.flexible / all.flexible;
        } else {
            // Across, a flexible child fills the room and another gets at most what it prefers: of
            // 80, one that prefers 120 gets 80, one that prefers 50 gets 50. The inner max keeps
            // the upper bound from falling below the lower one, which clamp doesn't allow.
            cell = std::clamp(room, need.least, std::max(need.least, need.flexible > 0 ? room : need.preferred));
            start = PaddingBefore(axis) + (room - cell) * Alignment(axis);
        }
        const bool controls = axis == 0 ? controlsWidth : controlsHeight;
        const float length = controls ? cell : need.preferred;
        // A child that isn't controlled may be shorter than its cell and is aligned within it: 60
        // in a centred cell of 100 begins 20 later.
        Place(i, *children[i], axis, start + (cell - length) * Alignment(axis), length);
        start += cell + spacing;
    }
}

// ---- In equal cells

glm::ivec2 GridLayout::Cells(int count) const {
    // Rounded up: 7 children in 3 columns need 3 rows.
    if (columns > 0) return {columns, (count + columns - 1) / columns};
    if (rows > 0) return {(count + rows - 1) / rows, rows};
    const Vec2 room = Rectangle().Size() - Vec2(PaddingAlong(0), PaddingAlong(1));
    // The last cell needs no spacing after it, so one is added to the room: 320 with cells of 100
    // and spacing of 10 gives 330 / 110 = 3. The small extra keeps rounding from losing a cell
    // that just fits, and at least 1 keeps the divisions below from dividing by zero.
    const glm::ivec2 fitting = glm::max(glm::ivec2(glm::floor((room + spacing + 0.001f) / (cellSize + spacing))), 1);
    if (fillsColumnsFirst) return {(count + fitting.y - 1) / fitting.y, fitting.y};
    return {fitting.x, (count + fitting.x - 1) / fitting.x};
}

float GridLayout::PreferredLength(int axis) const {
    // Without fixed columns or rows this depends on the present size, so the width must be settled
    // before the height is asked for.
    const int cells = Cells(int(ArrangedChildren().size()))[axis];
    return PaddingAlong(axis) + std::max(float(cells) * (cellSize[axis] + spacing[axis]) - spacing[axis], 0.f);
}

void GridLayout::ArrangeAlong(int axis) {
    const auto children = ArrangedChildren();
    const int count = int(children.size());
    const glm::ivec2 cells = Cells(count);
    // Two children in a grid of four columns are aligned as a block of two, not of four.
    const int used = std::min(cells[axis], count);
    const float pitch = cellSize[axis] + spacing[axis];
    const float spare = Rectangle().Size()[axis] - PaddingAlong(axis) - (float(used) * pitch - spacing[axis]);
    const float start = PaddingBefore(axis) + spare * Alignment(axis);
    for (int i = 0; i < count; ++i) {
        const glm::ivec2 cell =
            fillsColumnsFirst ? glm::ivec2(i / cells.y, i % cells.y) : glm::ivec2(i % cells.x, i / cells.x);
        Place(i, *children[i], axis, start + pitch * float(cell[axis]), cellSize[axis]);
    }
}

}
