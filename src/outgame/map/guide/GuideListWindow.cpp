/*
 * Runs the window in which the player picks a guide and turns its page to enter the park.
 * OpenRequest asks the server for the list, fills the scroll view and opens on the guide loaded
 * last. A tap on a side page brings it to the middle; a tap on the middle one loads its park under
 * a large picture, which then turns away. The list routine and the tap routine are kept apart, and
 * OnBack stops both, clears the pages and tells the caller.
 */
#include "outgame/map/guide/GuideListWindow.h"
#include "assets/Fetch.h"
#include "core/sound/PlaySE.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/ui/Label.h"
#include "model/map/AttractionTop.h"
#include "model/map/Guide.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SE_ID.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/guide/GuideListScrollView.h"
#include "outgame/map/guide/GuidePageTurn.h"
#include "outgame/scene/SceneOutGame.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/loading/Waiting.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr Vec3 TAP_PUNCH{0.2f};
constexpr float TAP_TIME = 0.5f;

// The page's lower left corner, and from there the way on which it is pulled.
constexpr Vec3 DEFAULT_PAGE_POS{-215, -343, 0};
constexpr Vec3 CORNER_LIFTED{100, 10, 0};
constexpr Vec3 CORNER_ACROSS{430, 30, 0};
constexpr Vec3 CORNER_GONE{850, 0, 0};
constexpr float PAGE_TIME = 1;  // for the lifting, and for the rest
constexpr float BACKDROP_TIME = 0.2f;

// While it turns the page comes closer, and fades.
constexpr float ZOOM_DELAY = 0.1f;
constexpr float ZOOM_TIME = 0.5f;
constexpr float ZOOM_SCALE = 2;
constexpr float ZOOM_PAGE_Y = -350;

static int LastLoadGuideId() { return GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId; }

// ---- Opening and closing

void GuideListWindow::OpenRequest(MapManager& manager, Action<> newOnClosed) {
    mapManager = manager;
    onClosed = std::move(newOnClosed);
    RestartRoutine(request, RequestList());
}

// Those that are on the device. For a download nobody has to wait.
static std::vector<std::string> PicturesOf(const Net::List<Net::Guide>& guides, const std::string& lockAssetSuffix) {
    std::vector<std::string> names{MapManager::GuideAssetPath(lockAssetSuffix)};
    for (const Net::Guide& guide : guides) names.push_back(MapManager::GuideAssetPath(guide.AssetSuffix));
    std::erase_if(names,
                  [](const std::string& name) { return !AssetBundleLoader::I()->IsCacheByFixedAssetBundleName(name); });
    return names;
}

// The dim alone wouldn't keep touches away: it ends with that of the park's news, which may have led here.
Routine GuideListWindow::RequestList() {
    Guard dim = OutGameUI::I()->OutgameDialog()->HoldBlackFade();
    Net::AttractionGuideApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);

    guides = answer.value.Guides;
    guides.RemoveIf([](const Net::Guide& guide) { return guide.isChallenge(); });
    // Challenge guides have been taken out by now, so a list of nothing else closes the window
    // too. The code below needs at least one guide.
    if (guides.empty()) co_return OnBack();
    // This lives until the routine ends, so the bundles are still held while the pages are made
    // and the window opens.
    const auto pictures = std::make_shared<std::vector<BundleHolder>>();
    co_await Fetch(PicturesOf(guides, answer.value.LockGuideAssetSuffix), pictures);
    dim.GiveBack();

    scrollWindow->onSelectIndexAction = {this, &GuideListWindow::SelectOnList};
    scrollWindow->onBeginDrag = {this, [this] { ShowDetails(false); }};
    scrollWindow->Set(guides, answer.value.LockGuideAssetSuffix, {this, &GuideListWindow::OnClickPage});

    // With ids 3, 5 and 8 and 5 loaded last, this becomes 1. A guide that isn't listed, such as a
    // challenge, leaves it at the first page.
    int last = 0;
    for (int i = 0; i < int(guides.size()); ++i)
        if (guides[i].Id == LastLoadGuideId()) last = i;
    HideGuideOpen();
    scrollWindow->ToMoveIndex(last);
    Open();
}

void GuideListWindow::EscapeClose() {
    // Closing goes by way of the footer's map button, and is ignored while a tapped page is still
    // being dealt with.
    if (!change.IsRunning()) OutGameUI::I()->Footer()->OnClickMap();
}

void GuideListWindow::OnBack() {
    request.Stop();
    change.Stop();
    scrollWindow->Clear();
    HideGuideOpen();
    Close();
    // The callback is taken out before it is called, so it may open this window again and set a
    // new one.
    std::exchange(onClosed, {})();
}

// ---- The one in the middle

void GuideListWindow::SelectOnList(int index) {
    const int last = int(guides.size()) - 1;
    // With four guides, -1 becomes 0 and 7 becomes 3. An empty list would put the upper bound
    // below the lower, which is why RequestList closes instead.
    currentIdx = std::clamp(index, 0, last);
    leftArrowObject->SetActive(currentIdx > 0);
    rightArrowObject->SetActive(currentIdx < last);
    ShowDetails(guides[currentIdx].Condition == Net::StageCondition::Open);
    SetClearStar(guides[currentIdx]);
}

void GuideListWindow::ToIndex(int index) {
    SelectOnList(index);
    scrollWindow->ScrollTo(currentIdx);
}

void GuideListWindow::ShowDetails(bool isShown) {
    clearStarObj->SetActive(isShown);
    guideRewardButtonObj->SetActive(isShown);
}

void GuideListWindow::SetClearStar(const Net::Guide& guide) {
    const int total = guide.TotalClearStarAmount;
    gauideIdText->text = TextOf(Message::GUIDE_VOL, guide.Volume());
    currentClearStarText->text = std::to_string(guide.CurrentClearStarAmount);
    totalClearStarText->text = fmt::format("/{}", total);
    // A guide without stars to collect shows an empty bar instead of dividing by zero; 15 of 60
    // gives 0.25.
    clearStarRateImage->SetFillAmount(total > 0 ? float(guide.CurrentClearStarAmount) / float(total) : 0);
}

void GuideListWindow::OnReward() {
    PlayOpenSE();
    OutGameUI::I()->OutgameDialog()->OpenClearStarDialog(guides.Share(currentIdx));
}

// ---- To another guide

void GuideListWindow::OnClickPage(int index) {
    // A second tap is ignored rather than restarting the routine, which might already be loading a
    // park.
    if (!change.IsRunning()) RestartRoutine(change, OnClickChange(index));
}

Routine GuideListWindow::OnClickChange(int index) {
    // Held until the routine ends, so it covers the loading and the turning of the page as well as
    // the punch.
    const Guard touches = OutGameUI::I()->OutgameDialog()->HoldClearFade();
    PlaySE(SE_ID::GUIDE_MAP_TAP);
    co_await PunchScale(scrollWindow->CellItem(index).Rectangle(), TAP_PUNCH, TAP_TIME);
    if (index == currentIdx) co_await OpenPage(guides.Share(index));
    else ToIndex(index);
}

Routine GuideListWindow::OpenPage(Shared<Net::Guide> guide) {
    const auto hub = OutGameUI::I();
    hub->Footer()->SelectFooterButton(hub->Footer()->MapButton());
    Guard loading = CommonUIManager::I()->SimpleLoading()->Show();
    const auto picture =
        co_await AssetBundleLoader::I()->LoadSync<Sprite>(MapManager::GuideAssetPath(guide->AssetSuffix));
    GuideOpenImage->sprite = picture.value;
    ShowGuideOpen();

    // On failure the footer and the large picture are put back as they were, and the list stays
    // open for another choice. The loading sign goes when its guard does.
    if (!co_await SceneOutGame::WaitForAttractionTop(guide->Id)) {
        hub->Footer()->DeSelectAllButton();
        co_return HideGuideOpen();
    }
    if (LastLoadGuideId() == guide->Id) co_await mapManager->PrepareChangeGuide();
    mapManager->MapAttraction()->ShowKeysOfPark();
    // The park is ready now, so the loading sign goes before the page turns and doesn't lie over
    // it.
    loading.GiveBack();

    co_await TweenPage();
    OnBack();
    mapManager->MapAttraction()->ShowAnimation();
}

void GuideListWindow::ShowGuideOpen() {
    hideObject->SetActive(false);
    GuideOpenCanvasGroup->Object().SetActive(true);
    // The last turn left the page transparent and at twice its size, so both are reset before it
    // is shown again.
    GuideOpenCanvasGroup->alpha = 1;
    Transform& page = GuideOpenCanvasGroup->Object().Transform();
    page.scale = Vec3(1);
    pageTurn->SetPosition(page.WorldPlacement().At(DEFAULT_PAGE_POS));

    bgImage->color.a = 0;
    FadeTo(bgImage->color, *bgImage, 1, BACKDROP_TIME);
    // The corner lifts while the park is still loading. TweenPage later takes over the same
    // rectangle from wherever it is.
    pageTween = AnchoredMoveTo(GuideOpenRect, CORNER_LIFTED, PAGE_TIME);
    PlaySE(SE_ID::GUIDE_MAP_OPEN);
}

void GuideListWindow::HideGuideOpen() {
    pageTween.Kill();
    GuideOpenCanvasGroup->Object().SetActive(false);
    hideObject->SetActive(true);
}

Routine GuideListWindow::TweenPage() {
    Transform& corner = *pageTurn->TargetTrans();
    Sequence turn;
    // The path takes the full second, while the zoom and the fade run from 0.1 to 0.6 seconds. The
    // page is thus invisible before its corner reaches the end.
    turn.Append(PathTo(GuideOpenRect, {CORNER_ACROSS, CORNER_GONE}, PAGE_TIME, false));
    turn.InsertCallback(ZOOM_DELAY, {this, [this] { mapManager->HideBlur(ZOOM_TIME); }});
    turn.Insert(ZOOM_DELAY, ScaleTo(GuideOpenCanvasGroup->Object().Transform(), Vec3(ZOOM_SCALE), ZOOM_TIME));
    turn.Insert(ZOOM_DELAY, TweenField(corner, corner.position.y, ZOOM_PAGE_Y, ZOOM_TIME));
    turn.Insert(ZOOM_DELAY, TweenField(*GuideOpenCanvasGroup, GuideOpenCanvasGroup->alpha, 0, ZOOM_TIME));
    // The lifting may still be running if the park loaded quickly, and two tweens would then pull
    // at the same corner.
    pageTween.Kill();
    pageTween = turn;

    PlaySE(SE_ID::GUIDE_MAP_OPEN_2);
    // The cover behind the list fades in the same time as the corner's path, so both are done when
    // the wait below ends.
    mapManager->MapDialog()->HideFade(PAGE_TIME);
    co_await pageTween;
}

}
