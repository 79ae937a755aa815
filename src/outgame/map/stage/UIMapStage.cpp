/*
 * Runs the screen of one attraction: its stage icons, the dotted paths between them, the scrolling
 * background and the way back. Prepare must have made the pools before Set, which places icons and
 * dots and loads the background in a routine; Show then reveals the screen and scrolls to the
 * stage that matters. While isLoading is set, taps and leaving are ignored. Hide stops the
 * routines, gives the background back to its pool and frees icons and dots for the next
 * attraction.
 */
#include "outgame/map/stage/UIMapStage.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/YbLargeObjectPoolManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OrBack.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/physics/Physics2D.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "model/event/EventTop.h"
#include "model/event/GuideEventTop.h"
#include "model/map/AttractionDirection.h"
#include "model/map/StageLocation.h"
#include "model/stage/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/location/MapLocationControl.h"
#include "platform/sdk/YbSdkManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/motion/BezierCurve.h"

namespace Orbwell {

constexpr float DOT_DIVIDE_VALUE = 0.2f;  // from dot to dot, in units of the world
constexpr float DOT_MARGIN = 0.25f;       // free at both ends of a path
constexpr float MOST_DOTS = 200;          // of a path, wherever the server bends it
constexpr float AUDIO_FADE_TIME = 0.5f;
constexpr float CHEST_BELOW_NOTCH = 20;

void UIMapStage::Init() {
    backButtonTrans->position.y += Utility::SafeArea().bottom;
    if (YbSdkManager::Instance().HasNotchScreen()) m_Chest->Transform().position.y -= CHEST_BELOW_NOTCH;
}

Routine UIMapStage::Prepare() {
    iconPool = {locationIconResource, stageLocationRoot->Object()};
    dotPool = {stageDotTemplate, stageDotRoot->Object()};
    co_await NextFrame();
}

// ---- Filling it

void UIMapStage::Set(Shared<Net::Attraction> newAttraction, Param param, Action<> onComplete, Action<> onBack,
                     const StageIconSprite& normalSprite, const StageIconSprite& exSprite) {
    // A second call during loading is dropped whole, and its callbacks are never stored.
    if (isLoading) return;
    if (isShow) Hide(false);
    attraction = std::move(newAttraction);
    onBackAction = std::move(onBack);
    // Has to follow Hide, which clears the flag on its way through OnDestroyAction.
    isLoading = true;
    backgroundRoot->Object().SetActive(false);

    CreateLocationIcons(normalSprite, exSprite);
    // The icons were just drawn with their present stars. The stage just played goes back to its
    // earlier count, so that the new stars can still be shown arriving. This needs the icons to
    // exist already.
    if (const auto played = GetPrevStageIcon(*param); played && param->Direction->IsShowStarGetEffect())
        played->HideStarUntilCount(param->Direction->PrevClearStartAmount);
    SetChapterRewardButton();
    // GiveUp is the way out of a load that fails; it releases isLoading, without which the screen
    // could not be left.
    RestartRoutine(fill, OrBack(LoadBackground(std::move(onComplete)), {this, &UIMapStage::GiveUp}));
}

void UIMapStage::CreateLocationIcons(const StageIconSprite& normalSprite, const StageIconSprite& exSprite) {
    stageIcons.clear();
    Net::List<Net::Stage> rewardStages;
    for (std::size_t i = 0; i < attraction->Stages.size(); ++i) {
        const auto stage = attraction->Stages.Share(i);
        // A stage without a location has no place on the map, so it gets neither an icon nor a
        // path.
        if (!stage || !stage->Location) continue;
        StageIcon& icon = iconPool.Take();
        icon.CachedTransform().position = stage->Location->GetPosition();
        icon.Set(stage);
        // Must come after Set, which moves the stars back to their original places and would undo
        // the offsets of the look.
        icon.OverrideStarImages(*stage, stage->IsExtra() ? exSprite : normalSprite);
        icon.SetOnClick({this, [this, id = stage->Id] { OnClickStage(id); }});
        icon.SetClickEnabled(!stage->IsLock());
        stageIcons.push_back(icon);
        if (stage->StageReward) rewardStages.Add(stage);
        // The last stage has no successor, so no path leaves it.
        if (i + 1 < attraction->Stages.size()) CreateStageDots(*stage);
    }
    mapManager->SetChapterRewardStages(rewardStages);
}

// The path that leaves the stage, with its dots at even distances.
void UIMapStage::CreateStageDots(const Net::Stage& stage) {
    std::vector<Vec3> points = stage.Location->GetControlPoints();
    points.insert(points.begin(), stage.Location->GetPosition());
    const BezierCurve curve(std::move(points));
    const float length = curve.GetDistance();
    // The margins alone would fill a path this short: at 0.5 units or less there is no room for a
    // dot.
    if (length <= 2 * DOT_MARGIN) return;

    // The curve is evaluated by share of its length, so the margin is turned into one: 0.25 on a
    // path of 2.5 units is 0.1.
    const float margin = DOT_MARGIN / length;
    const int count = int(std::min(MOST_DOTS, std::floor((length - 2 * margin) / DOT_DIVIDE_VALUE)));
    // Divided by count + 1, the steps fall between the margins and not on them; i = 0 and i =
    // count + 1 would be the two ends.
    for (int i = 1; i <= count; ++i)
        dotPool.Take().position = curve.EvaluateUniformSpeed(glm::mix(margin, 1 - margin, float(i) / float(count + 1)));
}

void UIMapStage::SetChapterRewardButton() {
    const int guideId = GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId;
    const bool hasRewards = !GlobalDataManager::GuideMapIsChallengMap(guideId) && attraction->isMapAttraction();
    ShowHeaderKeys(hasRewards ? HeaderPlace::Attraction : HeaderPlace::Elsewhere);
    // The chest goes away once the last stage is cleared, even where the attraction has rewards.
    m_Chest->SetActive(hasRewards && !attraction->IsLastStageClear());

    // The first in the order of the icons, which is the order of attraction->Stages.
    const auto nearest = std::ranges::find_if(
        stageIcons, [](const auto& icon) { return icon->Stage()->StageReward && !icon->Stage()->IsClear(); });
    // Counts the stages still to clear, the rewarded one included: with the reward at id 15 and
    // the first uncleared stage at 12, it says 4. This relies on ids that run without gaps.
    m_Desc->text =
        nearest == stageIcons.end() ? "" : fmt::format("还剩{}关解锁", (*nearest)->StageId() - GetUnClearStageId() + 1);
}

Routine UIMapStage::LoadBackground(Action<> onComplete) {
    const std::string path = MapManager::AttractionLocationPath(attraction->LocationAssetSuffix);
    // Also for one that was kept: its pictures may have gone since.
    const auto loaded = co_await AssetBundleLoader::I()->LoadSync<GameObject>(path);
    if (!loaded.value) co_return GiveUp();
    // A background that was used before is looked up by its path; only if the pool has none is a
    // new copy made.
    backgroundObj = YbLargeObjectPoolManager::I()->LoadSceneObject(path);
    if (!backgroundObj) {
        backgroundObj = Copy(*loaded.value, backgroundRoot->Object());
        backgroundObj->name = path;  // under which the pool will keep it
    }
    PlaceBackground();
    if (mapLocationControl) co_await mapLocationControl->LoadSE();
    // Counts as faded out at first, so the first FadeInLocationAudio brings the count to 0 and
    // turns the sound up.
    locationAudioFadeOutCount = 1;
    // Cleared before the callback, as Set and OnClickClose do nothing while it is set.
    isLoading = false;
    onComplete();
}

void UIMapStage::GiveUp() {
    // Has to be cleared first, or OnClickClose would return without leaving.
    isLoading = false;
    OnClickClose();
}

void UIMapStage::PlaceBackground() {
    backgroundObj->SetParent(backgroundRoot->Object(), Keep::LocalValues);
    backgroundObj->SetLayerOfAll(Constant::LAYER_MASK_MAP);
    backgroundObj->SetActive(true);
    mapLocationControl = backgroundObj->GetComponent<MapLocationControl>();
    if (mapLocationControl) {
        mapLocationControl->Enter(mapManager);
        mapLocationControl->SetIsClear(attraction->IsLastStageClear());
    }

    // The box only tells how large the picture is.
    BoxCollider2D& box = *backgroundObj->GetComponent<BoxCollider2D>();
    box.SetEnabled(false);
    // Moves the middle of the box to height 0: an offset of 1.5 puts the background at -1.5.
    backgroundObj->Transform().position = {0, -box.offset.y, 0};
    StartScrolling(box.size.y);

    // What frames the view stands at its edges, however wide the screen is.
    for (const auto& [name, edge] : {std::pair("Object_L", &MapManager::GetCameraLeftPosition),
                                     std::pair("Object_R", &MapManager::GetCameraRightPosition)})
        if (const auto object = FindRecursively(backgroundObj, name)) {
            // The edge is taken at the depth of the object, since the width in view depends on the
            // distance. Of the result only x is kept; the height becomes 0 and the object's own z
            // is restored.
            Transform& place = object->Transform();
            const float z = place.position.z;
            place.SetWorldPosition(((*mapManager).*edge)(mapManager->CameraDistance() + z));
            place.position = {place.position.x, 0, z};
        }
}

// ---- Shown

void UIMapStage::Show(Param param) {
    Open();
    // A fade-out left over from an earlier Hide would work against the alpha that is set next.
    KillTweens(CanvasGroupFadeOutTweenId());
    SetGroupAlpha(1);
    // Called again while shown, it only makes the screen visible and neither scrolls nor starts
    // the directions anew.
    if (std::exchange(isShow, true)) return;

    backgroundRoot->Object().SetActive(true);
    SetUiDisplay();
    const auto played = GetPrevStageIcon(*param);
    // The stage just played comes first, then the one the event's team is in, and otherwise the
    // first that is open and not cleared.
    const auto inView = played ? played : GetTeamStageIcon();
    SetLimitScrollPosition();
    SetScrollPosition(inView ? inView->StageId() : GetUnClearStageId());
    SetFriendProgress();
    StartDirections(param);
}

// An event has a way back of its own.
void UIMapStage::SetUiDisplay() { backButtonTrans->Object().SetActive(!mapManager->GameEventData()); }

void UIMapStage::Excute() {
    UpdateScroll();
    UpdateFriendPosition();
}

Ref<StageIcon> UIMapStage::GetStageIconByStageId(int id) const {
    const auto found = std::ranges::find(stageIcons, id, [](const auto& icon) { return icon->StageId(); });
    return found == stageIcons.end() ? nullptr : *found;
}

// Null if the last stage was played in another location, or has no icon here.
Ref<StageIcon> UIMapStage::GetPrevStageIcon(const SceneMapParam& param) const {
    return param.SelectLocationId == attraction->LocationId ? GetStageIconByStageId(param.PrevStageId) : nullptr;
}

// The stage that the team of an event is in the middle of, where that is one of this location.
Ref<StageIcon> UIMapStage::GetTeamStageIcon() const {
    if (mapManager->CurrentEventStageIndex() < 0) return nullptr;
    const Net::EventCurrentStage& current = *mapManager->EventCurrentStage();
    return current.StageInAttraction->Id == attraction->Id ? GetStageIconByStageId(current.StageId) : nullptr;
}

// Locked stages are passed over. With every open stage cleared it falls back to the last icon, and
// to 0 when there are no icons.
int UIMapStage::GetUnClearStageId() const {
    for (const auto& icon : stageIcons)
        if (!icon->Stage()->IsLock() && !icon->Stage()->IsClear()) return icon->StageId();
    return stageIcons.empty() ? 0 : stageIcons.back()->StageId();
}

// Fades are counted, so callers can overlap: two fade-outs need two fade-ins before the sound
// returns. Only the step from 0 to 1 fades out, and only the step back to 0 fades in.
void UIMapStage::FadeOutLocationAudio() {
    if (mapLocationControl && locationAudioFadeOutCount++ == 0) mapLocationControl->FadeAudio(0, AUDIO_FADE_TIME);
}

void UIMapStage::FadeInLocationAudio() {
    // The check for a count above 0 keeps surplus calls from making it negative.
    if (mapLocationControl && locationAudioFadeOutCount > 0 && --locationAudioFadeOutCount == 0)
        mapLocationControl->FadeAudio(1, AUDIO_FADE_TIME);
}

// ---- Taps

bool UIMapStage::IsWaitingForEvent() const {
    return mapManager->EventTopResponse() && !mapManager->IsEventStagePrepared();
}

void UIMapStage::OnClickStage(int stageId) {
    if (isLoading || IsWaitingForEvent() || mapManager->IsEventBgModelLoading()) return;
    const bool isInFront = CommonUIManager::I()->GetEndEscapeUI() == Ref<UIMapStage>(this);
    // Taps count only when this screen is the foremost one; a tutorial may have something of its
    // own on top and still needs them.
    if (!isInFront && !TutorialManager::I()->IsTutorialPlaying) return;
    // Stops the scrolling that a swipe may have left running.
    velocity = 0;
    PlayOpenSE();
    ShowHeaderKeys(HeaderPlace::Elsewhere);

    const Action<> open(this, [this, stageId] { mapManager->OpenStageSelect(stageId); });
    // Opens at once if no event stage is under way or the tapped one is the team's own. If the
    // team is in another location, GetTeamStageIcon is null and differs from the tapped icon, so
    // the player is asked first.
    if (mapManager->CurrentEventStageIndex() < 0 || GetTeamStageIcon() == GetStageIconByStageId(stageId)) return open();
    // `open` is handed on as what follows the change of stage.
    mapManager->ResetCurrentEventStage(MessageManager::I()->GetSubMessage("20000_TEAM_STAGE_CHANGE_TITLE"),
                                       MessageManager::I()->GetSubMessage("20000_TEAM_STAGE_CHANGE_CONFIRM"), open);
}

void UIMapStage::OnClickChapterRewardButton() {
    if (isLoading) return;
    PlayOpenSE();
    mapManager->OpenChapterRewardDialog();
}

// ---- Leaving

void UIMapStage::EscapeClose() {
    if (isLoading || IsWaitingForEvent()) return;
    OnClickClose();
    OnEscape();
}

// The map refuses to go back while this is loading, and must not be left without a screen.
void UIMapStage::OnClickClose() {
    if (isLoading) return;
    PlayCloseSE();
    // Runs before Hide, while the icons and the background still stand.
    onBackAction();
    Hide();
    // The footer belongs to the hub, which need not exist here.
    if (const auto hub = OutGameUI::I()) {
        hub->Footer()->ShowAllButton();
        if (!hub->Footer()->IsShow()) hub->Footer()->Show();
    }
}

void UIMapStage::Hide(bool isUIFadeOut) {
    isShow = false;
    if (IsOpen()) CanvasEnable();  // or it would count as closed already
    Close();
    SetGroupAlpha(0);
    if (isUIFadeOut) FadeOut();
    // Also ends a load in progress, so nothing is added to the screen after it has been emptied.
    OnDestroyAction();
    StopScrolling();
    dotPool.HideAll();
    iconPool.HideAll();
}

void UIMapStage::OnDestroyAction() {
    // Stopped before the background is destroyed, or the routine could go on to place one. Once
    // stopped it can't clear isLoading itself, so that is done below.
    fill.Stop();
    StopDirections();
    isLoading = false;
    DestroyBackground();
    DestroyFriendProgress();
}

void UIMapStage::DestroyBackground() {
    // The control takes its leave while its object is still held. Emptying the members first makes
    // a repeated call find nothing, and later fades of the sound are ignored.
    if (const auto control = std::exchange(mapLocationControl, nullptr)) control->Leave();
    const auto background = std::exchange(backgroundObj, nullptr);
    if (const auto pool = YbLargeObjectPoolManager::I()) pool->RecycleSceneObject(background);
}

}
