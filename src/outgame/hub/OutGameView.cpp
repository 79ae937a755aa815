#include "outgame/hub/OutGameView.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"

namespace Orbwell {

Guard OutGameView::Hide() const {
    const auto hub = OutGameUI::I();
    if (!hub) return {};
    std::vector<Ref<SlidingBar>> bars;
    if (header && hub->Header()->IsShow()) bars.push_back(hub->Header());
    if (footer && hub->Footer()->IsShow()) bars.push_back(hub->Footer());
    const auto map = mapButtons ? OutGameUI::ShownMap() : nullptr;
    const Ref<UIMapAttraction> attractionTop = map ? map->MapAttraction() : nullptr;

    for (const auto& bar : bars) bar->Hide();
    if (dim) hub->OutgameDialog()->ShowBlackFade();
    if (attractionTop) attractionTop->HideButtons();
    const auto restore = [=, dim = dim, slidesBack = slidesBack] {
        for (const auto& bar : bars) slidesBack ? bar->Show() : bar->ShowImmediate();
        if (dim) hub->OutgameDialog()->HideFade();
        if (attractionTop) attractionTop->ShowButtons();
    };
    return Guard({hub.Get(), restore});
}

Action<> GivingBack(Guard hold, Action<> then) {
    return [hold = std::make_shared<Guard>(std::move(hold)), then] {
        hold->GiveBack();
        then();
    };
}

}
