/*
 * Shows an event's pomms and badges on its top and turns taps into sounds, dialogs and messages to
 * the scene. SetEventTop has to come first, since the updates and dialogs work on the response it
 * stores. Changes are written back into that shared response, so its other holders see them too.
 * Escape takes the same way as the back button unless it is locked.
 */
#include "events/framework/controller/UIEventTopScreen.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "events/framework/scenes/EventStart.h"
#include "events/framework/scenes/EventUtil.h"
#include "events/framework/standby/UIEventStandByPommDialog.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/map/StandbyBonus.h"
#include "model/player/Badge.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/effect/UIFooterButton.h"

namespace Orbwell {

void UIEventTopScreen::Init() {
    if (const auto hub = OutGameUI::I()) CachedCanvas()->camera = hub->UiCamera();
}

void UIEventTopScreen::SetEventTop(Shared<Net::EventTopResponse> response) {
    eventTopResponse = std::move(response);
    SetStandbyChara(eventTopResponse->StandbyCharas);
    const auto& badge = eventTopResponse->Badge;
    // A response without a badge shows 0 missions and leaves the count of presents as it was.
    UpdateMissionBadge(badge ? badge->MissionClearCount : 0);
    if (badge) Badges().SetUserPresentCount(badge->PresentCount);
}

void UIEventTopScreen::SetStandbyChara(const Zelkor::Net::List<Net::StandbyChara>& charas) {
    eventTopResponse->StandbyCharas = charas;
    standbyCharaObject->SetActive(!charas.empty());
    // The old pictures go first, so that a second call replaces the row instead of adding to it.
    for (const auto& item : standbyCharaRoot->Children()) item->Destroy();
    for (const Net::StandbyChara& chara : charas)
        standbyCharaResource.Instantiate(*standbyCharaRoot).SetCharaImage(chara.CharaId);
}

void UIEventTopScreen::UpdateMissionBadge(int count) {
    missionBadge->Show(count);
    if (eventTopResponse->Badge) eventTopResponse->Badge->MissionClearCount = count;
}

void UIEventTopScreen::OnOpen() {
    playButton->PlayCreateEffect();
    const auto hub = OutGameUI::I();
    if (!hub) return;
    hub->Header()->Show();
    hub->Footer()->Show();
    hub->Footer()->HideAllButton();
}

// ---- Taps

void UIEventTopScreen::StartStage(Shared<EventStart> start) {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    playButton->PlayCreateEffect();
    // The scene finds its handler by this string, so the two have to be changed together.
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnSelectStart", start);
}

void UIEventTopScreen::OnClickBack() {
    PlaySE(SE_ID::TAP_CLOSE);
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map);
}

Guard UIEventTopScreen::LockEscape() {
    // Escape works again once the guard is given back, so the caller has to keep it for as long as
    // the lock should last.
    isEnableEscapeKey = false;
    return Guard({this, [this] { isEnableEscapeKey = true; }});
}

void UIEventTopScreen::EscapeClose() {
    if (isEnableEscapeKey) OnClickBack();
}

void UIEventTopScreen::OnClickHowTo() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    EventUtil::OpenNewsPage(*eventTopResponse->Event);
}

void UIEventTopScreen::OnClickMission() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The dialog gets UpdateMissionBadge as its callback, which brings a new count to both the
    // badge and the stored response.
    OutGameUI::I()->OutgameDialog()->OpenMissionDialogForEvent(eventTopResponse->Event->Id,
                                                               {this, &UIEventTopScreen::UpdateMissionBadge});
}

void UIEventTopScreen::OnClickStandbyChara() {
    // With no pomms there is neither a sound nor a dialog.
    if (eventTopResponse->StandbyCharas.empty()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenStandbyPommDialog(eventTopResponse->StandbyCharas, false);
}

}
