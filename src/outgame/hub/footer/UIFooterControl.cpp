/*
 * Runs the bottom bar: OnFrame spreads the shown buttons and keeps their pickups up to date, while
 * data events refresh the badges and the partner's face. Init hooks up those events and registers
 * the map, town and partner taps as link targets, so a link takes the same path as a finger. The
 * taps on the five main buttons pass CanBeTapped before they change the scene or open a window.
 * When the friend menu or the partner's list closes, SelectSubSceneButton marks the button that
 * fits the scene below. The partner's part is in UIFooterControlPartner.cpp.
 */
#include "outgame/hub/footer/UIFooterControl.h"
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/ui/Canvas.h"
#include "model/banner/MiniBanner.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/footer/PommQuestMark.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/scene/SceneOutGame.h"
#include "outgame/web/UrlUtil.h"
#include "town/scene/SceneStreet.h"
#include "town/scene/TownMove.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/screen/LoadingDialog.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

constexpr float ROW_WIDTH = 600;  // that five buttons share
constexpr float WIDEST_PITCH = 168;
constexpr float BAR_MARGIN = 20;
constexpr Vec2 PARTNER_CORNER{-92, 80};  // from the lower right
constexpr Color NOT_RELEASED{0.5f, 0.5f, 0.5f, 1};

void UIFooterControl::FooterButton::SetSelected(bool selected) const {
    selectedObject->SetActive(selected);
    notSelectedObject->SetActive(!selected);
}

void UIFooterControl::FooterButton::UpdateBadge(int count) const {
    if (badgeObject) badgeObject->Show(count);
}

// From left to right, which is also the order of the pickups' types.
std::array<const UIFooterControl::FooterButton*, 5> UIFooterControl::Buttons() const {
    // UpdatePickups relies on this order: the button at index i takes pickups of type i + 1, and
    // its slot in pickupFooterObjects has the same index. A button that moves here needs its type
    // to move along.
    return {&mapButton, &mainStreetButton, &myPommButton, &treasureButton, &friendButton};
}

void UIFooterControl::Init() {
    // The second value is negative, so the bar hides 400 below its place, which itself lies above
    // the safe area's lower inset.
    InitBar(Utility::SafeArea().bottom, -FooterHidePosYOffset);
    SelectFooterButton(mapButton);
    // What follows reads the player's data, so without them the bar stops here, with the map
    // button selected but no events or links hooked up.
    if (!GlobalDataManager::IsValid()) return SetEnabled(false);

    const auto town = mainStreetButton.rootObject->Object().GetComponent<ButtonMarker>();
    if (town && TutorialManager::IsValid() && !TutorialManager::I()->IsReleaseMainStreet())
        town->SetUnlockMultiplyColor(NOT_RELEASED);
    onShow.Add({this, [] { OutGameUI::I()->MiniBanner()->SetTouchEnable(true); }});
    onHide.Add({this, [] { OutGameUI::I()->MiniBanner()->SetTouchEnable(false); }});
    Data().onChangeTownBadge.Add(this, &UIFooterControl::UpdateTownBadge);
    Data().onChangeUser.Add(this, &UIFooterControl::OnChangeUser);
    // The events tell only of changes, so the first friend badge and partner's face are set by
    // hand.
    OnChangeUser();
    auto& links = UrlUtil::I().places;
    links["map"] = {.open = {this, [this](const std::string&) { OnClickMap(); }}, .isBelowPanels = true};
    links["street"] = {.open = {this, [this](const std::string&) { OnClickTown(); }}, .isBelowPanels = true};
    links["pomm"] = {.open = {this, [this](const std::string&) { OnClickPomm(); }}, .isBelowPanels = true};
}

void UIFooterControl::OnChangeUser() {
    UpdateFriendBadge();
    UpdatePommButtonImage(GlobalDataManager::I()->User().CharaId);
    CommonUIManager::I()->InvokeUpdateMyPommIconEvent();
}

void UIFooterControl::OnFrame() {
    LayOut();
    UpdatePickups();
}

// ---- The buttons

void UIFooterControl::LayOut() {
    std::vector<Ref<RectTransform>> shown;
    for (const FooterButton* button : Buttons())
        if (button->rootObject->IsShown()) shown.push_back(RectOf(button->rootObject->Object()));
    const float count = float(shown.size());
    // With five buttons the pitch is 600 / 5 = 120 and the background 5 * 120 + 40 = 640 wide.
    // With three, 200 is cut to 168, which gives 544. The inner max avoids a division by zero when
    // no button is shown.
    const float pitch = std::min(WIDEST_PITCH, ROW_WIDTH / std::max(count, 1.f));
    wholeBg->sizeDelta.x = count * pitch + 2 * BAR_MARGIN;
    for (std::size_t i = 0; i < shown.size(); ++i) {
        // A lone partner hangs on the lower right corner, the row on the middle of the lower edge.
        // The anchors have to change with the position, since both kinds of position are measured
        // from them.
        shown[i]->anchorMin = shown[i]->anchorMax = {isPartnerAlone ? 1 : 0.5f, 0};
        // Centres the row around 0: three buttons at a pitch of 168 stand at -168, 0 and 168.
        const Vec2 inRow{(float(i) - (count - 1) / 2) * pitch, PARTNER_CORNER.y};
        shown[i]->SetAnchoredPosition(isPartnerAlone ? PARTNER_CORNER : inRow);
    }
}

void UIFooterControl::SetPartnerAlone(bool alone) {
    isPartnerAlone = alone;
    for (const FooterButton* button : Buttons())
        if (button != &myPommButton) button->rootObject->SetWanted(!alone);
    wholeBg->Object().SetActive(!alone);
    // Places the buttons right away, so the partner doesn't wait for the next OnFrame to change
    // places.
    LayOut();
}

void UIFooterControl::ShowPommButton() { myPommButton.rootObject->SetWanted(true); }
void UIFooterControl::HidePommButton() { myPommButton.rootObject->SetWanted(false); }
Ref<GameObject> UIFooterControl::GetTreasureButton() const { return treasureButton.rootObject->Object(); }

void UIFooterControl::HideAllButton() {
    HidePommQuestMark();
    SetPartnerAlone(true);
}

void UIFooterControl::ShowAllButton() {
    if (SceneManager::I()->GetSubSceneType() == SceneType::Street) ShowPommQuestMark();
    // SetPartnerAlone leaves the partner's own button as it is, so one that HidePommButton has
    // hidden must be asked for here.
    ShowPommButton();
    SetPartnerAlone(false);
}

void UIFooterControl::DeSelectAllButton() {
    for (const FooterButton* button : Buttons()) button->SetSelected(false);
}

void UIFooterControl::SelectFooterButton(const FooterButton& button) {
    DeSelectAllButton();
    button.SetSelected(true);
    MoveEffectTo(button);
}

void UIFooterControl::ChangeMapOrStreetButton(SceneType type) {
    if (type == SceneType::Street) MoveEffectTo(mainStreetButton);
    if (type != SceneType::Map) return;
    // The badge is read afresh from the player's data, as the count may differ from the last one
    // shown.
    UpdateTownBadge(Badges().FriendCharaQuestBadgeCount);
    MoveEffectTo(mapButton);
}

void UIFooterControl::MoveEffectTo(const FooterButton& button) {
    // The sparkle becomes a child of the button's selected object and keeps its local values, so
    // it sits at the same offset on each button.
    selectedButtonEffect->SetParent(*button.selectedObject, Keep::LocalValues);
}

// When a window has closed.
void UIFooterControl::SelectSubSceneButton() {
    // The guide list belongs to no button, so none is marked there. In a scene that is neither map
    // nor street the selection stays as it was.
    const auto map = OutGameUI::ShownMap();
    if (map && map->State() == MapState::GUIDE_LIST) DeSelectAllButton();
    else if (map) SelectFooterButton(mapButton);
    else if (SceneManager::I()->GetSubSceneType() == SceneType::Street) SelectFooterButton(mainStreetButton);
}

void UIFooterControl::UpdateFriendBadge() {
    // One badge stands for both kinds of request: 2 friend requests and 3 ticket requests show 5.
    friendButton.UpdateBadge(Badges().FriendRequestCount + Badges().TotalTicketRequestCount);
}

// ---- Taps

bool UIFooterControl::CanBeTapped() const {
    return canClick && !IsButtonAnimationPlaying() && !OutGameUI::I()->IsFading();
}

void UIFooterControl::OnClickMap() {
    if (!CanBeTapped()) return;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    const auto map = OutGameUI::ShownMap();
    // Without a map on show it has to be loaded. A map in another state only returns to its top,
    // and one that is there already does nothing beyond the sound.
    if (!map) {
        StartRoutine(GoToMap());
    } else if (map->State() != MapState::ATTRACTION_TOP) {
        SelectFooterButton(mapButton);
        map->ChangeState(MapState::ATTRACTION_TOP);
    }
}

// The map closes the advice when it is ready. Until that is up, the back key would lead elsewhere at the same time.
Routine UIFooterControl::GoToMap() {
    const auto hub = OutGameUI::I();
    // Blocks input through the fade-out and until the loading dialog is up. As a guard it is also
    // released if the routine ends early.
    Guard shield = hub->Shield()->Hold();
    hub->SetNotificationsOpen(false);
    co_await Ask<>([&](auto closed) { hub->FadeOut(closed); });
    co_await CommonUIManager::I()->LoadingDialog()->OpenLoadingDialog();
    // Given back by hand, because the guard would otherwise last until the map has been loaded and
    // the routine ends.
    shield.GiveBack();
    hub->FadeIn();
    co_await SceneOutGame::Current()->LoadMapSceneAsync();
    hub->SetNotificationsOpen(true);
}

void UIFooterControl::OnClickTown() {
    if (!CanBeTapped() || SceneManager::I()->GetSubSceneType() == SceneType::Street) return;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    VisitStreet();
}

// From the collection room it is only a step, and needs no advice.
void UIFooterControl::VisitStreet(int charaId) {
    // Links and other callers come here without passing the button's look, so the lock is checked
    // again and answered with a message instead of a move.
    if (!TutorialManager::I()->IsReleaseMainStreet())
        return CommonUIManager::I()->OpenOKDialog(
            TextOf(Message::TOWN_IS_LOCKED), [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); }, false);
    const auto param = std::make_shared<SceneStreet::Param>();
    param->charaID = charaId;
    param->isPrevSceneCollectionRoom = SceneManager::I()->GetSubSceneType() == SceneType::CollectionRoom;
    TownMove{.to = SceneType::Street, .param = param, .hasAdvice = !param->isPrevSceneCollectionRoom}.Begin();
}

void UIFooterControl::OnClickTreasure() {
    if (CanBeTapped()) OpenFeature(Feature::Gacha);
}

void UIFooterControl::OnClickNews() {
    // News needs neither canClick nor a bar at rest; only a fade holds it back.
    if (!OutGameUI::I()->IsFading()) OpenFeature(Feature::News);
}

void UIFooterControl::OnClickFriendMenu() {
    if (CanBeTapped()) OpenFriendMenu();
}

void UIFooterControl::OpenFriendMenu(Argument state) {
    // Checked here as well, since this can be called without a tap. It must come before the view
    // is hidden below, or a refusal would have to bring the header back.
    if (OutGameUI::I()->IsFading() || !HasFeature(Feature::Friends)) return;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    const Action<> onClosed =
        GivingBack(OutGameView{.header = false, .dim = false}.Hide(), {this, &UIFooterControl::SelectSubSceneButton});
    OpenFeature(Feature::Friends, {.argument = std::move(state), .onClosed = onClosed});
}

// ---- What the town adds

void UIFooterControl::ShowPommQuestMark() {
    // The faces are refreshed before the mark is activated, so old ones aren't shown first.
    UpdatePommQuestMark();
    pommMark->Object().SetActive(true);
}

void UIFooterControl::UpdatePommQuestMark() { pommMark->Refresh(); }
void UIFooterControl::HidePommQuestMark() { pommMark->Object().SetActive(false); }

void UIFooterControl::SetActiveBackButton(bool active) { backButtonCanvasGroup->Object().SetActive(active); }
void UIFooterControl::SetActiveMedalRoomButton(bool active) {
    medalRoomButtonCanvasGroup->Object().GetComponent<Entrance>()->SetWanted(active);
}

void UIFooterControl::SetMedalRoomButtonAlpha(float alpha) {
    medalRoomButtonCanvasGroup->alpha = alpha;
    // At alpha 0 the button would still catch touches unseen, so both switches go off with it. Any
    // alpha above 0, even 0.1, leaves it usable.
    medalRoomButtonCanvasGroup->isInteractable = medalRoomButtonCanvasGroup->blocksTouches = alpha > 0;
}

// ---- Pickups: what the server wants on top of a button, for a time

void UIFooterControl::UpdatePickups() {
    const auto buttons = Buttons();
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        Pickup& shown = pickupFooterObjects[i];
        const Net::PickupFooter* due = nullptr;  // the first one, or what the button wears already
        for (const Net::PickupFooter& pickup : Data().PickupFooters) {
            // Type 1 is for the map button at index 0. A pickup still counts at the very moment of
            // EndAt and is passed over after it.
            if (std::size_t(pickup.Type) != i + 1 || GlobalDataManager::I()->Now() > pickup.EndAt) continue;
            // The first match is taken, but the one worn already replaces it while still due. With
            // 7 and 9 both due and 9 worn, 9 stays; without this the decoration would change
            // whenever the list's order did.
            if (!due || (shown.object && pickup.Id == shown.id)) due = &pickup;
        }
        if (shown.object && (!due || due->Id != shown.id)) shown.object->Destroy();
        // A button that wears something is left alone, so a successor is put on only once the old
        // object reads as gone.
        if (!due || shown.object) continue;
        GameObject& place = buttons[i]->rootObject->Object().AddChild(NameOf(due->Type) + "_PickupFooter");
        // Noted before the image is asked for, so the next frames find the place taken and don't
        // start the same load again. If no image comes, the empty place stays until the pickup is
        // no longer due.
        shown = {due->Id, place};
        const auto put = [&place](Ref<GameObject> decoration) {
            if (decoration) Copy(*decoration, place);
        };
        AssetBundleLoader::I()->Load<GameObject>(due->Image, {&place, put}, {}, {.isOptional = true});
    }
}

}
