#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

struct Padding {
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;
    FIELDS(left, right, top, bottom)
};

// What an object asks of the layout above it. Below 0: whatever its content needs.
class LayoutElement : public UiBehaviour {
public:
    bool ignoresLayout = false;
    Vec2 minSize{-1};
    Vec2 preferredSize{-1};
    Vec2 flexibleSize{-1};  // its share of what is left over
    REFLECT(LayoutElement, UiBehaviour, ignoresLayout, minSize, preferredSize, flexibleSize)
};

// Works out sizes and places before each drawing: all widths first, from the outside in, then all heights, which may
// depend on them.
class LayoutStep : public UiBehaviour {
public:
    // At once, with all that is below.
    void Arrange();

protected:
    void OnEnable() override;

private:
    friend class Layouts;
    virtual void ArrangeAlong(int axis) = 0;  // 0 for x, 1 for y
    virtual bool IsForOwnSize() const { return false; }

    REFLECT(LayoutStep, UiBehaviour)
};

// Arranges the active children of its object. What has found its place stays free to move until the layout changes.
class LayoutGroup : public LayoutStep {
public:
    Padding padding;
    TextAnchor childAlignment = TextAnchor::UpperLeft;

    Vec2 PreferredSize() const { return {PreferredLength(0), PreferredLength(1)}; }
    virtual float PreferredLength(int axis) const = 0;

protected:
    std::vector<Ref<RectTransform>> ArrangedChildren() const;
    float PaddingAlong(int axis) const;
    float PaddingBefore(int axis) const { return axis == 0 ? padding.left : padding.top; }
    float Alignment(int axis) const;  // 0 for left and top, 1 for right and bottom

    // Distances run from the left and from the top.
    void Place(std::size_t index, RectTransform& child, int axis, float start, float length);

private:
    struct Placed {
        Ref<RectTransform> child;
        Vec2 start{NAN};
        Vec2 length{NAN};
    };
    std::vector<Placed> placed;

    REFLECT(LayoutGroup, LayoutStep, padding, childAlignment)
};

class LinearLayout : public LayoutGroup {
public:
    bool isVertical = false;
    float spacing = 0;
    bool controlsWidth = false;  // of the children; else they keep their own
    bool controlsHeight = false;
    bool expandsWidth = false;  // spreads what is left over
    bool expandsHeight = false;

    float PreferredLength(int axis) const override;

private:
    struct Needs {
        float least = 0;
        float preferred = 0;
        float flexible = 0;
    };
    Needs NeedsOf(const RectTransform& child, int axis) const;
    void ArrangeAlong(int axis) override;

    REFLECT(LinearLayout, LayoutGroup, isVertical, spacing, controlsWidth, controlsHeight, expandsWidth, expandsHeight)
};

class GridLayout : public LayoutGroup {
public:
    Vec2 cellSize{100};
    Vec2 spacing{0};
    int columns = 0;  // 0: as many as fit
    int rows = 0;
    bool fillsColumnsFirst = false;

    float PreferredLength(int axis) const override;

private:
    glm::ivec2 Cells(int count) const;
    void ArrangeAlong(int axis) override;

    REFLECT(GridLayout, LayoutGroup, cellSize, spacing, columns, rows, fillsColumnsFirst)
};

// Gives its rectangle the size of its content.
class ContentFitter : public LayoutStep {
public:
    bool fitsWidth = false;
    bool fitsHeight = true;

private:
    void ArrangeAlong(int axis) override;
    bool IsForOwnSize() const override { return true; }

    REFLECT(ContentFitter, LayoutStep, fitsWidth, fitsHeight)
};

}
