/*
 * Writes one capped height to both the layout's preferred size and the rectangle, in each late
 * frame.
 */
#include "ui/fit/SnugList.h"

namespace Orbwell {

void SnugList::OnLateFrame() {
    preferredSize.y = std::min(scrollView->content->Size().y, mostHeight);
    Rectangle().SetSize({Rectangle().Size().x, preferredSize.y});
}

}
