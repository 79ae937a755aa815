/*
 * Turns a count into text, so that 100 reads "99+" where limited, and shows itself only above
 * zero.
 */
#include "outgame/hub/bar/CountBadge.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void CountBadge::Show(int count) {
    text->text = isLimited && count > 99 ? "99+" : std::to_string(count);
    Object().SetActive(count > 0);
}

}
