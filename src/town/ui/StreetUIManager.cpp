/*
 * Prepares the points shown over the street, registers the way into the pomm call with the hub,
 * and switches the canvases over the street together. Windows come from the hub's dialog and are
 * only noted here, so OnDestroy has to end them one by one.
 */
#include "town/ui/StreetUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/ui/Canvas.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/hub/Features.h"
#include "town/call/UI_StreetPommCall.h"
#include "town/ui/UI_StreetGradeUpIcon.h"
#include "town/ui/UI_StreetHideTobbin.h"
#include "town/ui/UI_StreetParadePoint.h"
#include "town/ui/UI_StreetPommExp.h"

namespace Orbwell {

void StreetUIManager::OnWake() {
    const auto& own = Data().UserParadePoint;
    // When there are no points yet, a default set is copied, so NowParadePoint() is not null from
    // here on.
    SetNowParadePoint(own ? *own : Net::UserParadePoint());
    const auto openCall = [this](const Visit&) { StartRoutine(OpenPommCall()); };
    if (const auto hub = OutGameUI::I()) hub->features.Add(Feature::PommCall, *this, openCall);
}

Routine StreetUIManager::OpenPommCall() {
    const auto window = co_await Window<UI_StreetPommCall>("streetcall");
    if (window.value) window.value->OpenDialog();
}

void StreetUIManager::OnDestroy() {
    // A window may have gone before the street does.
    for (const auto& window : windows)
        if (window) window->Destroy();
}

void StreetUIManager::SetStreetWorldUICanvasEnable(bool enabled) {
    for (const auto& canvas :
         {pommExp->CachedCanvas(), gradeUpIcon->CachedCanvas(), extendCanvas, paradePoint->CachedCanvas()})
        canvas->SetEnabled(enabled);
}

// A copy: adding to the player's own would count points twice.
void StreetUIManager::SetNowParadePoint(const Net::UserParadePoint& points) {
    nowParadePoint = std::make_shared<Net::UserParadePoint>(points);
}

}
