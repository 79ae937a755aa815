/*
 * Moves the team, the cart and the background of the top screen. StartBGLoopAnimation decides
 * whether the cart drives, and while it does, OnFrame lets the members at places 1 and 2 push the
 * lever in turn. PlayStart and PlayRewardComplete first clear the driving flag so that no new push
 * cuts into their motions. Roads are swapped by ShowRoad at once or by ChangeRoad with a fade, and
 * both keep currentRoad up to date.
 */
#include "events/totalpoint/edition10006/EventTopBackGroundManager10006.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/kit/PlayToEnd.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"

namespace Orbwell {

constexpr const char *CART_RESTS = "Idle", *PICKEL_JOINT = "LHandLoc";
constexpr float ROAD_CHANGES_FOR = 1.5f;

Ref<EventPommController> EventTopBackGroundManager10006::MemberAt(std::size_t place) const {
    if (place >= teamCharacterPlaces.size()) return nullptr;
    const auto pomm = teamCharacterPlaces[place]->FindComponent<EventPommController>();
    return pomm && pomm->CharaID() > 0 ? pomm : nullptr;  // at first nobody is there
}

void EventTopBackGroundManager10006::GivePickel() {
    const auto first = MemberAt(0);
    const auto hand = first ? FindRecursively(first->Object(), PICKEL_JOINT) : nullptr;
    // A hand that already holds something is left alone, so repeated calls don't add a second one.
    if (!pickelObject || !hand || !hand->Children().empty()) return;
    GameObject& pickel = first->InstantiateObjectInJoint(*pickelObject, PICKEL_JOINT);
    // Takes the hand's layer so that it is drawn along with the character.
    pickel.SetLayerOfAll(hand->layer);
    pickel.SetActive(true);  // the original isn't seen
}

// ---- On the way

// Each push waits until all is back at rest.
void EventTopBackGroundManager10006::OnFrame() {
    const auto left = MemberAt(1), right = MemberAt(2);
    const auto rests = [](const auto& pomm) { return pomm && pomm->IsPlayingTargetAnimationState(CART_RESTS); };
    // Both members must be there and idle, so a team with either place empty doesn't push at all.
    if (!isDriving || !leverAnimator->CurrentState().IsName(CART_RESTS) || !rests(left) || !rests(right)) return;
    (currentIndex == 0 ? left : right)->PlayAnimation("Driving");
    // With currentIndex 0 the left one pushes and the lever falls right; the index becomes 1, and
    // the next push is the right one's, with the lever falling left.
    leverAnimator->Play(currentIndex == 0 ? "Fall_Right" : "Fall_Left");
    currentIndex = 1 - currentIndex;
}

void EventTopBackGroundManager10006::SetSpeed(float speed) {
    // Speed 0 freezes the background where it is and doesn't rewind it.
    for (const auto& moving : bgAnimators) moving->speed = speed;
}

void EventTopBackGroundManager10006::StartBGLoopAnimation(bool isOver, Net::TotalPointEventRewardType next) {
    const bool isMission = next == Net::TotalPointEventRewardType::Challenge;
    // A finished event, a mission ahead or no next reward each keep the cart standing.
    SetDrivingFlag(!isOver && !isMission && next != Net::TotalPointEventRewardType::None);
    SetSpeed(isDriving ? 1 : 0);
    SetActiveCheck(missionObject, !isOver && isMission);
}

// As long as the one in front does.
Routine EventTopBackGroundManager10006::PlayTogether(std::string motion) {
    // The others are started without waiting; only the first one's motion is awaited. If nobody
    // stands in front, the routine ends at once.
    for (std::size_t i = 1; i < teamCharacterPlaces.size(); ++i)
        if (const auto member = MemberAt(i)) member->PlayAnimation(motion);
    if (const auto first = MemberAt(0)) co_await PlayToEnd(first->AnimatorUnit(), motion);
}

// Where all is won, the cart has arrived.
Routine EventTopBackGroundManager10006::PlayStart(Net::TotalPointEventRewardType next) {
    using Type = Net::TotalPointEventRewardType;
    // Stops just the start of new pushes; one already under way plays on.
    SetDrivingFlag(false);
    SetSpeed(0);
    if (next != Type::None) co_await PlayToEnd(startAnimator, next == Type::Point ? "NormalStart" : "MissionStart");
    co_await PlayTogether("MissionStart");
}

Routine EventTopBackGroundManager10006::PlayRewardComplete() {
    SetDrivingFlag(false);
    SetActiveCheck(completeObject, true);
    co_await PlayTogether("Complete");
}

// ---- Roads

void EventTopBackGroundManager10006::ShowRoad(int road) {
    currentRoad = HasIndex(roads, road) ? road : 0;
    for (int i = 0; i < RoadCount(); ++i)
        i == currentRoad ? roads[std::size_t(i)]->ShowBackGround() : roads[std::size_t(i)]->HideBackGround();
}

Routine EventTopBackGroundManager10006::ChangeRoad(int road) {
    // Fading a road into itself would start both fades on the same background.
    if (road == currentRoad || !HasIndex(roads, road)) co_return;
    roads[std::size_t(currentRoad)]->FadeOutBackGround(ROAD_CHANGES_FOR);
    roads[std::size_t(road)]->FadeInBackGround(ROAD_CHANGES_FOR);
    // Set before the wait, so a change asked for during the fade starts from the new road.
    currentRoad = road;
    co_await Seconds(ROAD_CHANGES_FOR);
}

}
