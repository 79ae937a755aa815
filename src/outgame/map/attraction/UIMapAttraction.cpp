/*
 * Runs the attraction top as a screen. OnOpen sets up the buttons, banners, clicks and the
 * footer's listener, and OnClose takes them back. A tap on an icon ends in a stage, a dialog about
 * the lock or a request to update. On late frames the canvas part is rescaled to the size at which
 * the camera sees the park. Much of the rest passes orders on to the icons, the banners and the
 * gate.
 */
#include "outgame/map/attraction/UIMapAttraction.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "model/map/Attraction.h"
#include "model/player/User.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/banner/UITimePickBanner.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/map/AppReviewOffer.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/UIMapAttractionAdditional.h"
#include "outgame/web/UrlUtil.h"

namespace Orbwell {

void UIMapAttraction::Init() {
    scoreAttackObj->SetActive(false);
    // Moves the header down by the inset at the top: 40 there gives a y of -40.
    if (headerGroupTrans) headerGroupTrans->position.y = -Utility::SafeArea().top;
    // A link takes the same way as a tap on the castle. The part it names is noted in the scene's
    // parameter before that.
    const auto openCastle = [this](const std::string& part) {
        if (part == "friendCharaTraining")
            mapManager->SceneParameter()->scoreAttackSubUIParam = ScoreAttackSubUIParam::FriendCharaTraining;
        OnClickCastle();
    };
    UrlUtil::I().places["scoreAttack"] = {.open = {this, openCastle}, .hasOwnSound = true, .isBelowPanels = true};
}

// ---- Opening and closing

void UIMapAttraction::OnOpen() {
    OutGameUI::I()->Footer()->onUpdateMyChara.Add(this, &UIMapAttraction::CreateChara);
    ShowAttractions();
    ShowScoreAttack();
    FadeIn();
    ShowButtons();
    // Under a stage top the header is left as it is.
    if (mapManager->State() != MapState::STAGE_TOP) ShowKeysOfPark();
    SetHubBannersShown(true);
    SetClickEnabledAllAttractionIcons(true);
    StartRoutine(OfferAppReview([map = mapManager] { return map->IsPlayingMapSceneDirection(); }));
    mapManager->ShowInfo();
}

void UIMapAttraction::OnClose() {
    if (fall.IsRunning()) {  // its end would open this screen again, over whatever has closed it
        fall.Stop();
        // Icons that had not fallen yet would otherwise stay hidden at the next opening.
        ShowAllAttractionParts();
    }
    FadeOut();
    HideButtons();
    ShowHeaderKeys(HeaderPlace::Elsewhere);
    SetHubBannersShown(false);
    // Pairs with the Add in OnOpen; a closed screen does not follow a change of character.
    OutGameUI::I()->Footer()->onUpdateMyChara.Remove(this, &UIMapAttraction::CreateChara);
    SetEnableScoreAttackCampaignEffect(false);
    SetClickEnabledAllAttractionIcons(false);
}

void UIMapAttraction::ShowKeysOfPark() const {
    // The keys may be asked for before the screen is open, and then take the place meant for the
    // opening.
    ShowHeaderKeys(IsOpen() ? HeaderPlace::Park : HeaderPlace::ParkOpening);
}

void UIMapAttraction::SetHubBannersShown(bool isShown) {
    const auto hub = OutGameUI::I();
    if (!hub || !hub->MiniBanner()) return;  // the program is closing
    using enum UIMiniBanner::UIMiniBannerState;
    hub->MiniBanner()->SetUIMiniBannerState(isShown ? MapSceneState : HideState);
    hub->TimePickBanner()->ShowButton(isShown);
}

// The camera sees more or less of the park as the screen's shape has it, and while it pulls back. Gauges stay beside
// their attractions all the same.
void UIMapAttraction::OnLateFrame() {
    if (!mapManager || !CachedCanvas()->IsEnabled()) return;
    const Camera& camera = *mapManager->MapCamera();
    const Vec3 unitUp = attractionsTrans->WorldPlacement().At(Vec3(0, 1, ATTRACTION_BG_POSITION_Z));
    // How long one unit of the park is on the canvas, measured from the middle of the view, 0.5. A
    // point seen at 0.6 on a canvas 1000 high gives 100, and the scale becomes 100 /
    // Canvas::UNITS.
    const float unit = (camera.WorldToViewport(unitUp).y - 0.5f) * CachedCanvas()->ViewSize().y;
    parkRoot->scale = Vec3(unit / Canvas::UNITS);
}

// ---- Taps

void UIMapAttraction::OnClickAttraction(Shared<Net::Attraction> attraction) {
    PlayOpenSE();
    // Comes before the question of open or locked, so even an open attraction asks for the update
    // first. One without a PlayableVersion passes.
    if (attraction->PlayableVersion && !attraction->PlayableVersion->IsPlayable())
        CommonUIManager::I()->OpenOKDialog(TextOf(Message::VERSION_UPDATE_MESSAGE));
    else if (attraction->IsOpen()) mapManager->OpenStage(attraction->LocationId);
    else OutGameUI::I()->OutgameDialog()->OpenLockAttraction(attraction);
}

void UIMapAttraction::OnClickGuideList() { mapManager->OnClickGuideList(); }

// ---- What is seen of it

void UIMapAttraction::SetButtonsShown(bool isShown) {
    changeGuideButtonObject->SetActive(isShown);
    isShowMapButton = isShown;
}

void UIMapAttraction::SetFadeEnable(bool enable) { fadeSpriteRenderer->SetEnabled(enable); }

Ref<AttractionIcon> UIMapAttraction::GetAttractionIcon(int locationId) const {
    return Find(attractionIcons, [&](const Ref<AttractionIcon>& icon) { return icon->LocationId() == locationId; });
}

// Each icon gets the same calls and sorts them out by its own state: a locked one ignores
// ShowName, and ShowBubble hides the bubble of an open one unless its opening is still to come.
void UIMapAttraction::ShowAllAttractionParts() {
    ShowAttractionIcons();
    for (const auto& icon : attractionIcons) {
        icon->ShowName();
        icon->ShowBubble();
        icon->ShowSpriteObj();
    }
}

void UIMapAttraction::ShowAttractionIcons() { Utility::SetActiveAllSceneObject(attractionIcons, true); }
void UIMapAttraction::HideAttractionIcons() { Utility::SetActiveAllSceneObject(attractionIcons, false); }

void UIMapAttraction::SetClickEnabledAllAttractionIcons(bool enabled) {
    for (const auto& icon : attractionIcons) icon->SetClickEnabled(enabled);
}

// ---- Its banners and the gate

void UIMapAttraction::SetAdditionalUIEnabled(bool enabled) { additionalUI->Object().SetActive(enabled); }
void UIMapAttraction::SetEventButtonEnabled(bool enabled) { additionalUI->Gate().SetShown(enabled); }
// One of two conditions for a tap on the gate; canClick is the other, and this leaves it alone.
void UIMapAttraction::SetEventButtonClickEnabledFlag(bool enabled) { additionalUI->Gate().isClickEnabled = enabled; }
void UIMapAttraction::SetBannerButtonEnabled(bool enabled) { additionalUI->SetBannerButtonEnabled(enabled); }
Ref<GameObject> UIMapAttraction::GetEventListButton() const { return additionalUI->Gate().Object(); }
void UIMapAttraction::CheckAndShowEventListButtonEffect() { additionalUI->Gate().CheckAndShowEffect(); }
void UIMapAttraction::StopEventListButtonEffect() { additionalUI->Gate().StopEffect(); }

}
