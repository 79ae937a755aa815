#include "town/ui/StreetUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/ui/Canvas.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "town/ui/UI_StreetGradeUpIcon.h"
#include "town/ui/UI_StreetParadePoint.h"
#include "town/ui/UI_StreetPommExp.h"

namespace Orbwell {

void StreetUIManager::SetStreetWorldUICanvasEnable(bool enabled) {
    for (const auto& canvas : {pommExp->CachedCanvas(), gradeUpIcon->CachedCanvas(), paradePoint->CachedCanvas()})
        canvas->SetEnabled(enabled);
}

// A copy: adding to the player's own would count points twice.
Shared<Net::UserParadePoint> StreetUIManager::NowParadePoint() {
    const auto& stored = GlobalDataManager::I()->Data.UserParadePoint;
    if (!nowParadePoint) SetNowParadePoint(stored ? *stored : Net::UserParadePoint());
    return nowParadePoint;
}

void StreetUIManager::SetNowParadePoint(const Net::UserParadePoint& points) {
    nowParadePoint = std::make_shared<Net::UserParadePoint>(points);
}

}
