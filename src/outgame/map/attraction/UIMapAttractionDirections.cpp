/*
 * Plays the map's timed scenes: the fall of the icons, and after a stage the celebration of a
 * finished location and the releases of locations, castle and guides. The scenes are routines that
 * wait for dialogs, camera moves and pauses, and ShowDirection awaits them in turn so that they
 * don't overlap. Touches, shield, fade and other screens are held by guards in local variables,
 * which undo their effect when the scope is left. The releases expect icons that were built with a
 * locked look, and swap that look here.
 */
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "model/map/Attraction.h"
#include "model/map/AttractionDirection.h"
#include "model/map/Position.h"
#include "model/player/User.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapChara.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SE_ID.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/AreaIcon.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/attraction/UIMapAttractionAdditional.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/input/MapInput.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

// In seconds
constexpr float BETWEEN_FALLS = 0.1f;
// From the start of an icon's fall to its sound.
constexpr float UNTIL_LANDING = 0.45f;
constexpr float BEFORE_DIRECTIONS = 0.5f;
constexpr float BEFORE_FANFARE = 0.1f;
constexpr float CAMERA_MOVE = 0.3f;
constexpr float BETWEEN_LOCATIONS = 0.25f;

// The pomm stands in front of the park.
constexpr float CHARA_Z = 7.5f;
constexpr const char* CHARA_IDLE = "Com_MapIcon";
constexpr const char* CHARA_GLAD = "Com_GladB";

// ---- The fall

void UIMapAttraction::ShowAnimation() {
    // The icons may be in view from an earlier fall, so they are hidden before a new one starts.
    for (const auto& icon : attractionIcons) {
        icon->HideName();
        icon->HideSpriteObj();
        icon->HideBubble();
    }
    RestartRoutine(fall, FallAttraction());
}

Routine UIMapAttraction::FallAttraction() {
    const auto setTouchable = [this](bool isTouchable) {
        mapManager->MapInput()->SetHandleEnable(isTouchable);
        SetEventButtonClickEnabledFlag(isTouchable);
    };
    setTouchable(false);
    // A guard rather than a call at the end, so that touches also come back when
    // PrepareChangeGuide stops the fall midway.
    const Guard touches({mapManager.Get(), [setTouchable] { setTouchable(true); }});
    const Guard shield = OutGameUI::I()->Shield()->Hold();

    std::vector<RoutineHandle> falls;
    for (const auto& icon : attractionIcons) {
        // The icons start 0.1 s apart and their falls may overlap: the third starts at 0.3 s, and
        // its sound follows at 0.75 s.
        co_await Seconds(BETWEEN_FALLS);
        icon->ShowSpriteObj();
        icon->ShowBubble();
        falls.push_back(icon->PlayFallAnimation({this, [this, icon] {
                                                     icon->ShowNameTween();
                                                     // Opening is tried at a landing already, not just at
                                                     // the end. An icon that lands after the fall was
                                                     // stopped must not open the screen.
                                                     if (fall.IsRunning()) Open();
                                                 }}));
        if (!mapManager->SceneParameter()->isOpenTreasure)
            CallWaitForSeconds(*this, UNTIL_LANDING, [] { PlaySE(SE_ID::FALL_ATTRACTION); });
    }
    // Waits for the slowest icon before the banners and the pomm appear.
    for (const RoutineHandle& one : falls) co_await one;

    if (!Open()) mapManager->ShowInfo();  // a guide may have no attractions, and one that was open has news of its own
    additionalUI->ShowBanner(UIMapAttractionAdditional::BannerShowDuration);
    CreateChara(GlobalDataManager::I()->User().CharaId);
}

// ---- What a stage has changed

Routine UIMapAttraction::ShowDirection(Shared<Net::AttractionDirection> direction) {
    // This notice replaces the whole sequence: once it is closed, none of the scenes below is
    // played.
    if (mapManager->IsOpenLastGuideDialog()) {
        co_await Ask<>([&](auto closed) {
            CommonUIManager::I()->OpenDialog(
                Dialog::ButtonType::OKAndCloseField, "", TextOf(Message::MAP_SHOW_OVER),
                [](Dialog::Result) { PlaySE(SE_ID::TAP_CLOSE); }, {}, closed);
        });
        co_return;
    }

    // Held until the routine ends, across the scenes and the pauses between them.
    const Guard cover = OutGameUI::I()->OutgameDialog()->HoldClearFade();
    co_await Seconds(BEFORE_DIRECTIONS);

    if (direction->IsComepleteLocation())
        co_await ShowAttractionComplete(direction->CompleteLocationId, Net::PointOf(direction->CompletePosition));
    if (direction->IsOpenLocation()) co_await ShowOpenLocations(direction->OpenLocationIds);
    if (direction->IsOpenScoreAttack) co_await ShowCastleRelease();
    if (direction->IsOpenGuide()) {
        co_await ShowReleaseGuide(direction->OpenGuideIds, direction->OpenGuideSuffixes);
        // Comes last, when ShowReleaseGuide has already saved the guide to offer.
        mapManager->OnClickGuideList();
    }
}

Routine UIMapAttraction::ShowAttractionComplete(int locationId, Vec3 position) {
    // A location that the map manager doesn't find gets no celebration; the later scenes still
    // follow.
    if (!mapManager->GetAttraction(locationId)) co_return;
    PlaySE(SE_ID::ATTRACTION_COMPLETE);
    co_await Ask<>([&](auto closed) { mapManager->MapDialog()->OpenAttractionCelebration(position, closed); });
    mapManager->MapDialog()->DestroyAttractionCelebration();
}

// The views stay hidden as long as the returned guard lives, so the caller must keep it in a
// variable; dropping it would bring them back at once. This canvas, the other screens and the
// banners return together.
Guard UIMapAttraction::ShowOnlyThePark() {
    CachedCanvas()->SetEnabled(false);
    const Action<> showAgain(this, [this] { CachedCanvas()->SetEnabled(true); });
    return GivingBack(OutGameView{.dim = false}.Hide(), GivingBack(OutGameUI::I()->HideBanners(), showAgain));
}

Routine UIMapAttraction::ShowOpenLocations(Net::List<int> locationIds) {
    // One guard for the whole list, so that the screens don't flash up between two locations.
    const Guard view = ShowOnlyThePark();
    for (const int id : locationIds) {
        co_await ShowOpenLocation(id);
        co_await Seconds(BETWEEN_LOCATIONS);
    }
}

// A little above it, and so near that it fills the width of any screen.
static Vec3 CloseUpOf(const AttractionIcon& icon) {
    const float thinness = Utility::GetAspectRatioCoeff();
    // A coefficient of 1.2 puts the camera 7.2 away from the icon; with 1 or less it is the fixed
    // 5.5.
    return icon.CachedTransform().position + Vec3(0, 0.5f, thinness > 1 ? -6 * thinness : -5.5f);
}

Routine UIMapAttraction::ShowOpenLocation(int locationId) {
    if (locationId < 1) co_return;
    const auto icon = GetAttractionIcon(locationId);
    if (!icon) co_return;  // it belongs to an event, from whose stage the player has gone elsewhere
    const auto gauge = Find(areaIcons, [&](const Ref<AreaIcon>& each) { return each->LocationId() == locationId; });

    co_await MoveCamera(CloseUpOf(*icon));
    // If the look can't be loaded the dialog is skipped, but the camera still returns below.
    if (const auto look = co_await LoadOpenLook(*icon); look.value) {
        icon->SetOpenAttraction(*look.value);
        // Opened here and awaited further down, so that the sound starts while the dialog is up.
        Ask<> dialog([&](auto closed) {
            mapManager->MapDialog()->OpenAttractionReleaseDialog(icon, gauge, closed,
                                                                 {this, [this] { chara->Play(CHARA_GLAD); }});
        });
        co_await Seconds(BEFORE_FANFARE);
        PlaySE(SE_ID::OPEN_NEXT_ATTRACTION);
        co_await dialog;
        chara->Play(CHARA_IDLE);
    }
    co_await MoveCamera(mapManager->GetCameraDefaultPosition());
}

Routine UIMapAttraction::ShowCastleRelease() {
    if (!eventAttractionIcon) co_return;
    SetFadeEnable(true);
    if (const auto look = co_await LoadOpenLook(*eventAttractionIcon); look.value) {
        eventAttractionIcon->SetOpenAttraction(*look.value);
        co_await Seconds(BEFORE_FANFARE);
        PlaySE(SE_ID::CASTLE_RELEASE);
        // Lives until the end of this block, so the screens are back before ShowScoreAttack fills
        // in the score.
        const Guard view = ShowOnlyThePark();
        co_await Ask<>(
            [&](auto closed) { mapManager->MapDialog()->OpenCastleReleaseDialog(eventAttractionIcon, closed); });
    }
    SetFadeEnable(false);
    // Must be cleared first: LooksCastleOpen is false while it is set, and ShowScoreAttack would
    // hide the score. This happens even if the look failed to load.
    isOpenScoreAttack = false;
    ShowScoreAttack();
}

// The last of them is the one that the guide list offers.
Routine UIMapAttraction::ShowReleaseGuide(Net::List<int> guideIds, Net::List<std::string> suffixes) {
    // The shorter list sets the number of dialogs: ids 4 and 5 with a single suffix give one
    // dialog, and 5 is saved.
    for (std::size_t i = 0; i < std::min(guideIds.size(), suffixes.size()); ++i)
        co_await Ask<>([&](auto closed) { mapManager->MapDialog()->OpenGuideReleaseDialog(suffixes[i], closed); });
    // The ids must not be empty here, as the size is unsigned and the index would wrap around.
    GlobalDataManager::I()->AttractionSaveData->SetGuideId(guideIds[guideIds.size() - 1]);
}

Ask<Ref<GameObject>> UIMapAttraction::LoadOpenLook(const AttractionIcon& icon) {
    // The 0 picks the open look, as in SetAttractionIcon.
    return AssetBundleLoader::I()->LoadSync<GameObject>(MapManager::AttractionIconTemplatePath(icon.AssetSuffix(), 0));
}

Ask<> UIMapAttraction::MoveCamera(Vec3 position) {
    return Ask<>([&](auto arrived) { mapManager->MoveCamera(position, CAMERA_MOVE, arrived); });
}

// ---- The pomm

void UIMapAttraction::CreateChara(int charaId) {
    const auto latest = mapManager->GetAttraction(Data().LatestLocationId());
    // Without a latest location, or a position for it, the pomm is left as it is.
    if (!latest || !latest->Position) return;

    // Just x and y come from the server; the depth is fixed.
    chara->Object().Transform().position = {Vec2(Net::PointOf(latest->Position->CharaPosition)), CHARA_Z};
    // A pomm that is already the right one goes back to idling instead of being loaded again.
    if (charaId == chara->Id()) chara->Play(CHARA_IDLE);
    else StartRoutine(chara->Load(charaId, CHARA_IDLE));
}

}
