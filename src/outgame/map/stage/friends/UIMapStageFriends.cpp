/*
 * Creates a marker for each stage icon at which at least one friend stands, and keeps it beside
 * the icon while the map's camera moves. SetFriendProgress groups the friends by stage and creates
 * the markers, UpdateFriendPosition shows, hides and moves them, and UpdateFriends builds them
 * anew. They share friendProgresses, the pairs of icon and marker, which is also the sign that
 * markers exist at all.
 */
#include "core/ui/CommonUIManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "engine/draw/Camera.h"
#include "model/event/EventTop.h"
#include "model/event/GuideEventTop.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/map/stage/friends/StageFriendProgress.h"

// Where friends have got to: a marker in the screen's canvas beside each such stage.
namespace Orbwell {

// From the icon to the right edge of its marker, in units of the world.
constexpr float MARKER_ON_THE_LEFT = -0.5f;
constexpr float MARKER_ON_THE_RIGHT = 2.4f;

void UIMapStage::SetFriendProgress() {
    for (const auto& icon : stageIcons) {
        const Friends friends =
            Data<FriendData>().GetAll([&](const Net::Friend& other) { return StageIdOf(other) == icon->StageId(); });
        if (!friends.empty()) CreateFriendProgress(*icon, friends);
    }
}

// An event tells of its own stages.
int UIMapStage::StageIdOf(const Net::Friend& other) const {
    // Without an event the friend's own stage counts. During one, only the event's list does: a
    // friend who isn't in it gets 0, not his stage on the normal map.
    const auto top = mapManager->EventTopResponse();
    if (!top) return other.CurrentStageId;
    for (const Net::FriendProgress& progress : top->GuideEvent->FriendProgresses)
        if (progress.UserId == other.UserId) return progress.StageId;
    return 0;
}

// Any of them, but a best friend where there is one.
static const Net::Friend& ChooseShown(const Net::List<Net::Friend>& friends) {
    // Indexes are collected, so that the result refers to the caller's list and not to a local
    // copy. The list must not be empty, which SetFriendProgress checks before it creates a marker.
    std::vector<std::size_t> candidates;
    for (std::size_t i = 0; i < friends.size(); ++i)
        if (friends[i].IsBestFriend) candidates.push_back(i);
    Random random = Utility::NewRandom();
    if (candidates.empty()) return friends[random.Range(0, int(friends.size()))];
    return friends[candidates[random.Range(0, int(candidates.size()))]];
}

void UIMapStage::CreateFriendProgress(StageIcon& icon, Friends friends) {
    StageFriendProgress& marker = friendProgressResource.Instantiate(friendRoot->Object());
    marker.Set(icon.CachedTransform().position, ChooseShown(friends), int(friends.size()));
    // The action keeps its own copy of the list, as it runs long after this method has returned.
    // Several friends open the window that lists them, a single one his profile.
    marker.SetOnClick({this, [this, friends] {
                           if (friends.size() > 1) return mapManager->MapDialog()->OpenFriendProgressWindow(friends);
                           OutGameUI::I()->OutgameDialog()->OpenProfileDialog(friends[0].UserId,
                                                                              {.state = FriendWindowState::OpenMap});
                       }});
    SetFriendPosition(icon, marker);
    friendProgresses.emplace_back(icon, marker);
}

void UIMapStage::SetFriendPosition(const StageIcon& icon, StageFriendProgress& marker) const {
    // Icon and marker are seen by different cameras. The viewport is what both have in common: the
    // icon's place goes through the map's camera into it, through the canvas' camera out of it,
    // and then into the space of friendRoot.
    const Vec3 seen = mapManager->MapCamera()->WorldToViewport(icon.CachedTransform().WorldPosition());
    const Vec3 world = CachedCanvas()->ActiveCamera()->ViewportToWorld(seen);
    const bool isOnTheRight = icon.CachedTransform().position.x <= StageFriendProgress::reverseXPosition;
    // An icon at x = -0.75 or further left gets its marker shifted by 2.4 units to the right, one
    // at -0.74 by 0.5 to the left.
    const float shift = (isOnTheRight ? MARKER_ON_THE_RIGHT : MARKER_ON_THE_LEFT) * Canvas::UNITS;
    const Vec3 inCanvas = friendRoot->WorldPlacement().Inside(world);
    marker.Object().Transform().SetLocalPosition({inCanvas.x + shift, inCanvas.y, 0});
}

// They hide from every screen over which no notification would show either.
void UIMapStage::UpdateFriendPosition() {
    const bool isCovered = CommonUIManager::I()->HasWindowOpen();
    // Null stands for no exception, since no living icon equals it.
    const auto hidden = areFriendsAtTeamHidden ? GetTeamStageIcon() : nullptr;
    for (const auto& [icon, marker] : friendProgresses) {
        const bool isShown = !isCovered && icon != hidden;
        SetActiveCheck(marker->Object(), isShown);
        // Hidden markers aren't moved. They need no catching up, as the call that shows one again
        // also places it.
        if (isShown) SetFriendPosition(*icon, *marker);
    }
}

void UIMapStage::UpdateFriends() {
    if (friendProgresses.empty()) return;  // also while the stages aren't shown
    DestroyFriendProgress();
    SetFriendProgress();
}

void UIMapStage::DestroyFriendProgress() {
    // The list is emptied before the first marker goes, so it doesn't hold markers that are being
    // destroyed.
    for (const auto& [icon, marker] : std::exchange(friendProgresses, {})) Utility::DestroySceneObject(marker);
}

}
