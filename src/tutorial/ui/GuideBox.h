#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// What somebody says in a lesson.
class GuideBox : public DialogBase {
public:
    void SetText(const std::string& text);
    Tween Move(Vec3 end, float seconds);  // all of it, from the middle of the screen

protected:
    Ref<Label> guideText;

    REFLECT(GuideBox, DialogBase, guideText)
};

// In a bubble without buttons, which the lesson takes away again.
class GuideComment : public GuideBox {
public:
    void SetOffset(Vec2 place) { offsetRoot->SetAnchoredPosition(place); }
    bool HasEscapeClose() const override { return false; }

private:
    Ref<RectTransform> offsetRoot;

    REFLECT(GuideComment, GuideBox, offsetRoot)
};

}
