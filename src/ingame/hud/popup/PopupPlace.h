#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

// Finds room for a popup near where it was won: clear of the screen's sides, the header and the combo's counter.
// Older popups that it covers there vanish, so that the newest can be read.
class PopupPlace : public Behaviour {
public:
    // `area` is what it covers, around its middle.
    void Take(Vec3 worldPosition, Rect area, float lowered = 0);
    void Leave() { area.reset(); }

private:
    bool Covers(const PopupPlace& other) const;
    Rect Covered() const;

    bool givesWay = false;  // it steps below popups that don't, instead of covering them
    std::optional<Rect> area;

    REFLECT(PopupPlace, Behaviour, givesWay)
};

}
