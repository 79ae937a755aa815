#include "ui/fit/SnugWindow.h"

namespace Orbwell {

void SnugWindow::Stretch() { SetHeight(mostHeight); }

void SnugWindow::OnLateFrame() {
    const RectTransform& view = scrollView->viewport ? *scrollView->viewport : scrollView->Rectangle();
    const float frame = window->Size().y - view.Size().y;
    SetHeight(std::clamp(scrollView->content->Size().y + frame, leastHeight, mostHeight));
}

// Dialogs move their window by its pivot. So that is what keeps the top in its place.
void SnugWindow::SetHeight(float height) {
    if (!window) return;
    window->sizeDelta.y = height;
    if (keepsTop) window->pivot.y = 1 - mostHeight / 2 / height;
}

}
