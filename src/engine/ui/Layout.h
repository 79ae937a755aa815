#pragma once
#include "engine/Behaviour.h"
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

// What an object asks of the layout above it. Below 0: whatever its graphic needs.
class LayoutElement : public Behaviour {
public:
    bool ignoresLayout = false;
    Vec2 minSize{-1};
    Vec2 preferredSize{-1};
    Vec2 flexibleSize{-1};
    REFLECT(LayoutElement, Behaviour, ignoresLayout, minSize, preferredSize, flexibleSize)
};

// Arranges the active children of its object: before drawing, and when told to.
class LayoutGroup : public Behaviour {
public:
    Padding padding;
    TextAnchor childAlignment = TextAnchor::UpperLeft;

    virtual void Arrange() = 0;
    virtual Vec2 PreferredSize() const = 0;

protected:
    void OnLateFrame() override { Arrange(); }

private:
    REFLECT(LayoutGroup, Behaviour, padding, childAlignment)
};

class LinearLayout : public LayoutGroup {
public:
    bool isVertical = false;
    float spacing = 0;
    bool controlsWidth = false;  // of the children; else they keep their own
    bool controlsHeight = false;
    bool expandsWidth = false;  // spreads what is left over
    bool expandsHeight = false;

    void Arrange() override;
    Vec2 PreferredSize() const override;
    REFLECT(LinearLayout, LayoutGroup, isVertical, spacing, controlsWidth, controlsHeight, expandsWidth, expandsHeight)
};

class GridLayout : public LayoutGroup {
public:
    Vec2 cellSize{100};
    Vec2 spacing{0};
    int columns = 0;  // 0: as many as fit
    int rows = 0;
    bool fillsColumnsFirst = false;

    void Arrange() override;
    Vec2 PreferredSize() const override;
    REFLECT(GridLayout, LayoutGroup, cellSize, spacing, columns, rows, fillsColumnsFirst)
};

// Gives its rectangle the size of its content.
class ContentFitter : public Behaviour {
public:
    bool fitsWidth = false;
    bool fitsHeight = true;

    void Fit();

protected:
    void OnLateFrame() override { Fit(); }

private:
    REFLECT(ContentFitter, Behaviour, fitsWidth, fitsHeight)
};

}
