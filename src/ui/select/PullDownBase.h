#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

// The base of menus that fold out. Their kinds put the entries into the box, and say what a choice does.
class PullDownBase : public UiBehaviour {
public:
    MEMBER_ENUM(StretchDirection, int, Vertical, Horizontal)

    // As a click on the button does: nothing, while the menu still moves.
    Routine SwitchFolding();

    Routine Expand() { return Stretch(true); }
    Routine Collapse() { return Stretch(false); }

    Ref<LayoutGroup> ElementsRoot() const { return elementsRoot; }

    // ---- Only other editions call these

    void ExpandImmediately() { Fold(true); }
    void CollapseImmediately() { Fold(false); }
    float StretchDuration() const { return stretchDuration; }

protected:
    virtual void OnAwake() {}
    virtual void OnExpand(Sequence&) {}  // may join what else moves
    virtual void OnCollapse(Sequence&) {}

    bool isExpanded = false;  // as of the end of the last motion

private:
    void OnWake() override;
    void OnClickFolding() { StartRoutine(SwitchFolding()); }
    Routine Stretch(bool expand);
    void Fold(bool expand);
    Vec3 FoldedScale(bool expand) const;

    Ref<Button> foldingButton;
    Ref<Image> arrowImage;
    Ref<LayoutGroup> elementsRoot;
    bool expandOnAwake = false;
    StretchDirection stretchDirection = StretchDirection::Vertical;
    float stretchDuration = 0.2f;

    Tween stretchSequence;

    REFLECT(PullDownBase, UiBehaviour, foldingButton, Optional(arrowImage), elementsRoot, expandOnAwake,
            stretchDirection, stretchDuration)
};

}
