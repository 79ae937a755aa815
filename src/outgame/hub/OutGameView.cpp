/*
 * Puts parts of the view away for a dialog and brings them back through one guard. Hide notes what
 * it has taken, and its restore step undoes just that. GivingBack ties such a guard to a callback.
 */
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
    std::vector<Shared<Guard>> bars;
    if (header) bars.push_back(hub->Header()->PutAway(slidesBack));
    if (footer) bars.push_back(hub->Footer()->PutAway(slidesBack));
    const auto map = mapButtons ? OutGameUI::ShownMap() : nullptr;
    const Ref<UIMapAttraction> attractionTop = map ? map->MapAttraction() : nullptr;

    if (dim) hub->OutgameDialog()->ShowBlackFade();
    if (attractionTop) attractionTop->HideButtons();
    const auto restore = [=, dim = dim]() mutable {
        // Drops this view's shares of the bars; one that another view still holds stays away.
        bars.clear();
        if (dim) hub->OutgameDialog()->HideFade();
        if (attractionTop) attractionTop->ShowButtons();
    };
    return Guard({hub.Get(), restore});
}

Action<> GivingBack(Guard hold, Action<> then) {
    return [hold = std::make_shared<Guard>(std::move(hold)), then] {
        // The view is back before the callback runs, which may want to hide it anew.
        hold->GiveBack();
        then();
    };
}

}
