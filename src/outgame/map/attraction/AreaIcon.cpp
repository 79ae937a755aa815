/*
 * Fills a gauge with the stars won in one attraction and shows or hides it together with its
 * count. Set reads the icon's own position, so the icon must be placed first.
 */
#include "outgame/map/attraction/AreaIcon.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/map/Attraction.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float GAUGE_POSITION = 100;

void AreaIcon::Set(const Net::Attraction& attraction) {
    locationId = attraction.LocationId;
    gaugeObj->SetActive(attraction.IsOpen());
    // A closed attraction keeps its id but gets no numbers.
    if (!attraction.IsOpen()) return;

    starImg->sprite = attraction.isChallenge() ? challengeSp : normalSp;
    SetGaugePosition();

    const int won = attraction.GetClearStarAmount();
    const int total = attraction.GetTotalClearStarAmount();
    // 15 of 60 stars fill a quarter. A total of zero would divide by zero, so it leaves the gauge
    // empty.
    gaugeImage->SetFillAmount(total > 0 ? float(won) / float(total) : 0);
    starCountText->text = fmt::format("{}/{}", won, total);
}

// Towards the nearer edge of the screen.
void AreaIcon::SetGaugePosition() {
    gaugeObj->Transform().position.x = Object().Transform().LocalPosition().x < 0 ? -GAUGE_POSITION : GAUGE_POSITION;
}

// The count may have been taken out, to be drawn above all gauges.
void AreaIcon::SetShown(bool isShown) {
    Object().SetActive(isShown);
    Utility::SetActiveSceneObject(starCountText, isShown);
}

Transform& AreaIcon::TextTran() const { return starCountText->Object().Transform(); }

}
