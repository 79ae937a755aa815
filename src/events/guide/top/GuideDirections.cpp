#include "events/guide/top/ClearStarCounter.h"
#include "events/guide/top/GuideStageTop.h"
#include "model/map/AttractionDirection.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"

// What a play has changed in a guide event, one after the other.
namespace Orbwell {

Routine GuideStageTop::ShowDirection(Shared<Net::AttractionDirection> direction) {
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    if (direction->IsComepleteLocation()) co_await stars->ShowClearStarComplete();
}

void GuideStageTop::CheckUnlockHard() {}

}
