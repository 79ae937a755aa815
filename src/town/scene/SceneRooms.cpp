/*
 * Sets up header, footer and camera for the rooms behind the street. RoomScene does what they
 * share, and each room adds its own buttons or banners after calling it. What SetUpBars changes,
 * RestoreBars puts back for the park. Leaving goes through the room's manager, which gets the
 * scene from Outside.
 */
#include "town/scene/SceneRooms.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/UIGlobalHeader.h"

namespace Orbwell {

constexpr float ENTRY_DELAY = 0.5f;
constexpr float ENTRY_TIME = 1;

static UIGlobalHeader& Header() { return *OutGameUI::I()->Header(); }
static UIFooterControl& Footer() { return *OutGameUI::I()->Footer(); }

// ---- All rooms

void RoomScene::SetUpBars() {
    // Paired with UnloadSE, which releases the footsteps again.
    SoundManager::I()->AddResourcesSE(SE_ID::POMM_FOOTSTEP);
    Header().UpdateHeader();
    ShowHeader(HeaderPlace::Elsewhere);
    Footer().SelectFooterButton(Footer().MainStreetButton());
    if (HasFooter()) Footer().Show();
    else Footer().Hide();
}

Routine RoomScene::PlayEntry() {
    // Mirrors the layout's pose through the origin: position (0, 1, -5) becomes (0, -1, 5), and a
    // pitch of 10 becomes -10.
    if (IsEnteredFromBehind())
        cameraRig->SetWorldPose(-cameraRig->WorldPosition(), FromEuler(-cameraRig->EulerAngles()));
    co_await Seconds(ENTRY_DELAY);
    // Not awaited, so it runs along with the move below, which takes just as long. The base entry
    // therefore follows after 1.5 seconds.
    RotateTo(cameraRig, Vec3(0), ENTRY_TIME).SetEase(Ease::OutQuad);
    co_await MoveTo(cameraRig, Vec3(0), ENTRY_TIME).SetEase(Ease::OutQuad);
    co_await TownScene::PlayEntry();
}

void RoomScene::OnCloseTreasure() {
    TownScene::OnCloseTreasure();
    SetBarsAfterTreasure(true, HasFooter());
}

void RoomScene::OnClickBack() {
    PlaySE(SE_ID::TAP_CLOSE);
    // Outside is only a request: the medal room's manager ignores it and goes to the collection
    // room.
    manager->MoveTo(Outside());
}

void RoomScene::UnloadSE() {
    TownScene::UnloadSE();
    SoundManager::I()->UnloadResourcesSE(SE_ID::POMM_FOOTSTEP);
}

void RoomScene::RestoreBars() {
    ShowHeader(HeaderPlace::Park);
    Footer().DeSelectAllButton();
    Footer().Show();
}

// ---- The collection

// The way to the medals shows when the player comes near it.
static void SetRoomButtons(Action<> onBack, Action<> onMedalRoom) {
    // An empty action hides the button. It has to be tested before the next line moves it away.
    Footer().SetActiveBackButton(bool(onBack));
    Footer().SetOnClickBackButton(std::move(onBack));
    Footer().SetActiveMedalRoomButton(false);
    Footer().SetActiveMedalRoomButtonBadge(false);
    Footer().SetOnClickMedalRoomButton(std::move(onMedalRoom));
}

void SceneCollectionRoom::SetUpBars() {
    RoomScene::SetUpBars();
    SetRoomButtons({this, &RoomScene::OnClickBack}, {this, &SceneCollectionRoom::OnClickMedalRoom});
}

bool SceneCollectionRoom::IsEnteredFromBehind() const {
    const auto from = ParamAs<Param>();
    // Without a param, or with one left at its defaults, the player counts as coming in from the
    // front.
    return from && (from->lastViewedDecoId > 0 || from->isPrevSceneMedalRoom);
}

void SceneCollectionRoom::OnClickMedalRoom() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    manager->MoveTo(SceneType::MedalRoom);
}

void SceneCollectionRoom::RestoreBars() {
    RoomScene::RestoreBars();
    // Clears the actions too, since they point to this scene and the footer outlives it.
    SetRoomButtons({}, {});
}

// ---- One decoration

void SceneDecoViewer::SetUpBars() {
    RoomScene::SetUpBars();
    ShowHeaderKeys(HeaderPlace::Decoration);
    UIMiniBanner& banners = *OutGameUI::I()->MiniBanner();
    banners.SetBannerData(UIMiniBanner::MiniBannerButtonPosition::Right, Data().MiniBannerRight);
    // The left banner is emptied so that none from elsewhere stays there.
    banners.SetBannerData(UIMiniBanner::MiniBannerButtonPosition::Left, nullptr);
    banners.SetUIMiniBannerState(UIMiniBanner::UIMiniBannerState::DecoViewerSceneState);  // hides one that has expired
}

void SceneDecoViewer::StepDeco(int step) {
    // Sorted by DecoOrder; a multimap, so that decorations with the same order are all kept.
    std::multimap<int, int> byOrder;
    for (const Net::UserDeco& deco : Data().UserDeco) byOrder.emplace(deco.DecoOrder, deco.DecoId);
    if (byOrder.empty()) return;
    const int decoId = ParamAs<Param>()->decoId;
    const auto shown = std::ranges::find_if(byOrder, [&](const auto& entry) { return entry.second == decoId; });
    // If the shown one is not in the list, -1 lets a step forward begin at the first.
    const int index = shown == byOrder.end() ? -1 : int(std::distance(byOrder.begin(), shown));
    const int count = int(byOrder.size());
    // Adding the count twice keeps the sum from going negative, even for -1 - 1 with a single
    // decoration. Of three with the first shown, a step back gives (0 - 1 + 6) % 3 = 2, the last.
    onChangeDeco(std::next(byOrder.begin(), (index + step + 2 * count) % count)->second);
}

void SceneDecoViewer::RestoreBars() {
    RoomScene::RestoreBars();
    OutGameUI::I()->MiniBanner()->SetUIMiniBannerState(UIMiniBanner::UIMiniBannerState::HideState);
}

}
