#pragma once
#include "core/Game.h"
#include "engine/ui/Layout.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

// For a scroll view among other things in a window that grows with them: it is as high as its content, up to a limit.
class SnugList : public LayoutElement {
protected:
    void OnLateFrame() override;

private:
    Ref<ScrollView> scrollView;
    float mostHeight = 400;

    REFLECT(SnugList, LayoutElement, Own(scrollView), mostHeight)
};

}
