/*
 * Shows the item of a reward, lets it swell and sends it in a curve to the menu button, which then
 * flashes. All of it is laid out at once in one sequence, whose times count from its beginning.
 */
#include "town/decoviewer/DecoViewerRewardEffect.h"
#include "core/ui/CommonUIManager.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "ui/marker/Marker.h"
#include "ui/motion/BezierCurve.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

// The icon appears at 1, is largest at 1.4, has its own size at 1.8 and arrives at 2.6. The flash
// is brightest at 2.8 and gone at 3.
constexpr float POP_TIME = 1, FLIGHT_BEGIN = 1.8f, FLIGHT_TIME = 0.8f, FLASH_TIME = 0.2f;
constexpr float SWOLLEN = 1.2f;

void DecoViewerRewardEffect::PlayAnimation(const Net::IItemIconData& item) {
    Object().SetActive(true);
    const Ref<RectTransform> icon = itemRoot;
    // Nothing is seen of it until POP_TIME.
    icon->scale = Vec3(0);
    ItemIcon::Create(icon->Object()).SetItem(item, icon->Size().x, false);

    Transform& menu = menuButtonImage->Object().Transform();
    // The flash is moved onto the real button before the curve is made, as the curve ends there.
    // With no marker it stays where it is.
    for (const auto& marker : CommonUIManager::I()->GetMarkers(MarkerName::HeaderMenu))
        menu.SetWorldPosition(marker->Object().Transform().WorldPosition());
    const BezierCurve way({icon->WorldPosition(), itemControlPoint->WorldPosition(), menu.WorldPosition()});

    Sequence show;
    show.InsertCallback(POP_TIME, {this, [this] { burst->SetActive(true); }});
    show.Insert(POP_TIME, ScaleTo(icon, Vec3(SWOLLEN), 0.4f).SetEase(Ease::OutCubic));
    show.Insert(POP_TIME + 0.4f, ScaleTo(icon, Vec3(1), 0.4f).SetEase(Ease::OutCubic));
    show.Insert(FLIGHT_BEGIN, ScaleTo(icon, Vec3(0), FLIGHT_TIME).SetEase(Ease::InCubic));
    // Icon and curve are copied, since the flight goes on long after this method has ended. It
    // shrinks during the same time and is gone on arrival.
    show.Insert(FLIGHT_BEGIN, TweenFromTo(this, 0.f, 1.f, FLIGHT_TIME, [icon, way](float part) {
                                  icon->SetWorldPosition(way.Evaluate(part));
                              }).SetEase(Ease::InOutSine));
    const float arrival = FLIGHT_BEGIN + FLIGHT_TIME;
    CanvasGroup& flash = *menuButtonImage;
    show.Insert(arrival, TweenField(flash, flash.alpha, 1, FLASH_TIME).SetEase(Ease::OutCubic));
    show.Insert(arrival + FLASH_TIME, TweenField(flash, flash.alpha, 0, FLASH_TIME).SetEase(Ease::OutCubic));
}

}
