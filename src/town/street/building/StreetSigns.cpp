/*
 * Passes taps on the town's signs to the row's onSelectSign and keeps the parade sign's picture
 * and arch in line with the parade points and tickets.
 */
#include "town/street/building/StreetSigns.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/TicketData.h"
#include "engine/draw/Renderer.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "town/SE_ID.h"
#include "town/street/StreetManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/ui/StreetUIManager.h"

namespace Orbwell {

void StreetSign::OnSelect() { Houses().onSelectSign(*this); }

// By the points that the player sees. A ticket may expire while he is here.
void StreetParadeSign::OnExecute() {
    const ServerDataManager& data = Data();
    const auto ui = StreetManager::I()->UI();
    // Without the UI the points from the server data have to do. If there are none at all, the
    // sign shows prepare.
    const auto points = ui ? ui->NowParadePoint() : data.UserParadePoint;
    const Ref<Sprite> now = points && points->IsParadeReady() ? ready : prepare;
    const bool isSpecialReady = data.UserSpecialParadeTicket.ExistsEnableTicket();
    // Checked on each OnExecute, so picture and touch box are set anew only when one of the two
    // states has changed.
    if (spriteRenderer->sprite == now && specialReady->Object().IsActive() == isSpecialReady) return;
    SetSprite(now);
    specialReady->Object().SetActive(isSpecialReady);
    // Has to follow SetSprite, which has just fitted the box to the sign; now the arch's picture
    // decides where a finger meets it.
    if (isSpecialReady) SetTouchArea(*specialReady->sprite);
}

void StreetParadeSign::PlayParadeStartEffect() {
    PlaySE(SE_ID::TOWN_ACCEPT_PARADE_EFFECT);
    paradeStartEffectObj->SetActive(true);
}

}
