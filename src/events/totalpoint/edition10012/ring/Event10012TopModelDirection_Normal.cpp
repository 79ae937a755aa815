/*
 * Stages the ring as a view turned about its middle: it settles how many areas count as open,
 * casts and places the pomms, then plays either the meeting with a newcomer or the ring as it now
 * stands. bgProgressIndex, set in Prepare, steers the cast, the turning limit, the marks and who
 * follows. While the view turns the whole ring is drawn; once it rests, FollowCamera hides what
 * lies aside and sends the followers after it. Set-up has to fix the view first, because the
 * placing reads its angle and its limit.
 */
#include "events/totalpoint/edition10012/ring/Event10012TopModelDirection_Normal.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "events/framework/direction/EventDirectionInputManager.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "events/totalpoint/edition10012/balloon/Event10012TopFriendPomm.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBG.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGChara.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGHiddenMark.h"
#include "events/totalpoint/edition10012/ui/UIEventTotalPoint10012EffectFindHiddenMarkParts.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventBehaviour.h"
#include "model/event/adventure/AdventureEventTop.h"

namespace Orbwell {

using Scene = EventTotalPointTopModelManager10012::Scene;

constexpr int IN_A_BLOCK = EventTop10012RoundBGBlock::AREAS;
constexpr float AREA = 360.f / EventTotalPointTopManager10012::AREAS;  // degrees
constexpr float BGM_AHEAD = 20;  // degrees by which its music comes before a quarter
// Degrees a second for a turn without a given time, and the degrees below which a turn counts as
// already done.
constexpr float TURN_SPEED = 10, TURNED = 0.1f;
constexpr const char* TURNING = "Tween_RoundBg_CameraRotate";
constexpr float CLOSE_UP = 3.4f, CLOSE_UP_SECONDS = 0.8f, BESIDE_NEWCOMER = 7;

static Net::AdventureEventTop& Adventure() { return EventTotalPointTopManager10012::I()->Adventure(); }

// ---- How far it is, and who comes

void Event10012TopModelDirection_Normal::Prepare() {
    const Net::AdventureEventCutScene& scenes = *Adventure().CutScene;
    // A direction that another one follows still shows the progress from before, so that the
    // newcomer is not yet among the found; the last one shows the current state.
    bgProgressIndex = Scene(IsLast() ? scenes.CurrentParams : scenes.BeforeParams).progress;
}

bool Event10012TopModelDirection_Normal::IsComplete() const {
    return bgProgressIndex >= EventTotalPointTopManager10012::AREAS;
}

void Event10012TopModelDirection_Normal::OnUpdateCharacterId() {
    Cast(MyPomm, {EventTotalPointTopManager10012::I()->EventMyCharaId()});
}

void Event10012TopModelDirection_Normal::PrepareCharaIdsData() {
    OnUpdateCharacterId();
    std::vector<int> found, visitors;
    // Rounds down to the first area of the block: with 4 areas open and 3 in a block, ids 3, 4 and
    // 5 are cast. An index past the end takes the last id, and an empty list casts nobody.
    const int first = bgProgressIndex / IN_A_BLOCK * IN_A_BLOCK;
    for (int i = 0; i < IN_A_BLOCK && !eventCharaIds.empty(); ++i)
        found.push_back(eventCharaIds[std::size_t(std::min(first + i, int(eventCharaIds.size()) - 1))]);
    Cast(EventPomm, found);
    for (const Net::EventCommunicate& visit : Adventure().EventCommunicateInfo->EventCommunicates)
        visitors.push_back(visit.CharaId);
    Cast(FriendPomm, visitors);
    // With the whole ring open PlaceCharas hides the guests, so none need to be cast.
    if (IsComplete()) return;
    std::vector<int> others = eventCharaIds;
    std::ranges::copy(guestCharaIds, std::back_inserter(others));
    std::vector<int> guests = GetRandomPommId(int(guestChara.size()), others, false);
    // A fixed id above 0 replaces the drawn one at the same place: {0, 7} leaves the first guest
    // random and makes the second one 7.
    for (std::size_t i = 0; i < std::min(guests.size(), guestCharaIds.size()); ++i)
        if (guestCharaIds[i] > 0) guests[i] = guestCharaIds[i];
    Cast(GuestPomm, guests);
}

// ---- Making it

Routine Event10012TopModelDirection_Normal::OnSetUp() {
    // The guard is kept as a member, so input stays blocked after set-up until OnUpdate sees the
    // screen opened.
    if (const auto input = EventDirectionInput()) untouched = input->Block();
    // Comes before PlaceCharas, which reads the yaw, and InviteFriends, which reads the limit. The
    // ring must likewise be found before it is set up and its spots are used.
    SetRoundCamera();
    for (const auto& background : BackGrounds())
        if (const auto ring = Ref<EventTop10012RoundBG>::From(background)) roundBg = ring;
    SetupRoundBg();
    PlaceCharas();
    InviteFriends();
    return {};
}

// It begins in the middle of the newest area.
void Event10012TopModelDirection_Normal::SetRoundCamera() {
    // Reaches one area beyond the open ones, where the next pomm waits. With 2 areas open the
    // limit is 3 * AREA and the view starts at 2.5 * AREA. A complete ring has no limit and starts
    // in the middle of its first area.
    const float end = AREA * float(bgProgressIndex + 1);
    rotationLimit.Y.Enable = !IsComplete();
    rotationLimit.Y.Set(0, end);
    const float start = IsComplete() ? AREA / 2 : end - AREA / 2;
    Target()->SetEulerAngles({0, start, 0});
    TurnTo({start, 0});
}

void Event10012TopModelDirection_Normal::SetupRoundBg() {
    if (!roundBg) return;
    for (const auto& block : roundBg->Blocks()) block->ShowProgress(bgProgressIndex);
    const auto marks = Adventure().GetBehaviour(Net::AdventureEventBehaviourType::HiddenChara);
    // Marks need the last direction, a behaviour that carries a count, and an event that still
    // runs. Otherwise the count is 0 and the list of marks ends up empty.
    const bool hasMarks = IsLast() && marks && !marks->IntParams.empty() && !EventTopResponse()->Event->IsEnded;
    roundBg->SetActiveHiddenMark(bgProgressIndex, hasMarks ? marks->IntParams[0] : 0);
    // Has to follow SetActiveHiddenMark, which rebuilds the list; only the marks chosen there get
    // the handler.
    for (const auto& mark : roundBg->HiddenMarks()) mark->onFound = {this, &Event10012TopModelDirection_Normal::Find};
}

// Those who are found follow the player; the others wait in the areas to come. With the whole ring all follow.
void Event10012TopModelDirection_Normal::PlaceCharas() {
    const float middle = Yaw();
    chara->AppearAt(middle);
    const auto blocks = roundBg ? roundBg->Blocks() : std::vector<Ref<EventTop10012RoundBGBlock>>();
    const std::size_t newest = std::size_t(bgProgressIndex / IN_A_BLOCK);
    // Past the last block there are no spots, so the list stays empty instead of reading out of
    // range.
    const auto spots = newest < blocks.size() ? blocks[newest]->ProgressSpots() : std::vector<Ref<GameObject>>();
    for (std::size_t i = 0; i < eventChara.size(); ++i) {
        // With 4 areas open the newest block is 1 and the remainder 1: the first pomm follows the
        // player, the other two stand at spots 1 and 2 of that block.
        const bool isFound = int(i) < bgProgressIndex % IN_A_BLOCK, follows = IsComplete() || isFound;
        eventChara[i]->SetTapable(isFound);
        if (follows && i < outfiledChaseAngle.size()) eventChara[i]->AppearAt(middle + outfiledChaseAngle[i]);
        else if (i < spots.size()) eventChara[i]->StandAt(spots[i]->Transform());
    }
    // Guests are dealt out over the spots in block order. Spots left over stay empty, and guests
    // left over are not moved.
    std::size_t guest = 0;
    for (const auto& block : blocks)
        for (const auto& spot : block->GuestSpots())
            if (guest < guestChara.size()) guestChara[guest++]->StandAt(spot->Transform());
    for (const auto& one : guestChara) {
        one->SetTapable(false);
        one->Object().SetActive(!IsComplete());
    }
}

// As far as the view reaches.
void Event10012TopModelDirection_Normal::InviteFriends() {
    const auto& visits = Adventure().EventCommunicateInfo->EventCommunicates;
    // At the limit the view still shows half its width beyond the middle, 11.5 degrees with the
    // default range of 23, so a friend standing there may come too.
    const float end = rotationLimit.Y.Enable ? rotationLimit.Y.range.y + cameraAngleRange / 2 : 360;
    for (std::size_t i = 0; i < friendPomms.size(); ++i) {
        // Friend and visit are paired by index. A visit whose friend stands out of reach is not
        // handed on to another friend; that friend is set up with null.
        const bool comes = i < visits.size() && friendPomms[i]->Angle() <= end;
        friendPomms[i]->Setup(comes ? visits.Share(i) : nullptr);
    }
}

// ---- Playing it

Routine Event10012TopModelDirection_Normal::PlayDirection() {
    co_await EventDirectionBase::PlayDirection();
    AllCharaControllerPlayAnimation("Idle");
    FollowCamera();
    // Any direction but the last only shows the newcomer and hands over; friends and the cut-in
    // belong to the last.
    if (!IsLast()) co_return co_await PlayNewcomer();
    for (const auto& guest : friendPomms) guest->Show();
    const Net::AdventureEventCutScene& scenes = *Adventure().CutScene;
    // The cut-in plays only when there was an earlier scene and its direction differs from the
    // current one.
    const bool hasChanged = Scene(scenes.BeforeParams).direction != Scene(scenes.CurrentParams).direction;
    if (scenes.BeforeParams.empty() || !hasChanged) co_return;
    cutIn->Object().SetActive(true);
    co_await cutIn->OnePass();
}

// The view comes close to him, and the player's pomm to his side.
Routine Event10012TopModelDirection_Normal::PlayNewcomer() {
    // Progress is still the earlier one here, so the remainder is the index of the first pomm not
    // yet found: with 4 areas open, index 1. If there is no such pomm or the ring is complete, the
    // direction changes at once.
    const std::size_t newest = std::size_t(bgProgressIndex % IN_A_BLOCK);
    if (newest < eventChara.size() && !IsComplete()) {
        const auto newcomer = eventChara[newest];
        const float angle = newcomer->Angle();
        for (std::size_t i = 0; i < newest; ++i) eventChara[i]->Object().SetActive(false);
        // The view aims halfway between the two: with the newcomer at 60 degrees it looks at 56.5
        // and the player's pomm stands at 53.
        Target()->SetEulerAngles({0, angle - BESIDE_NEWCOMER / 2, 0});
        TurnTo({angle - BESIDE_NEWCOMER / 2, 0});
        // FollowCamera has just hidden what lay outside the earlier view, so all is drawn again
        // before the camera looks elsewhere.
        if (roundBg) roundBg->DrawAll();
        chara->AppearAt(angle - BESIDE_NEWCOMER);
        Transform& camera = BgCamera()->Object().Transform();
        // The offset is turned by the camera's own rotation, so it moves along its line of sight
        // even when it is tilted.
        LocalMoveTo(camera, camera.position + camera.rotation * Vec3(0, 0, CLOSE_UP), CLOSE_UP_SECONDS);
        newcomerCutIn->SetActive(true);
        for (const auto& glad : {chara, newcomer})
            if (const auto pomm = glad->Pomm()) pomm->PlayAnimation("NormalEnd");
        co_await Seconds(directionChangeDuration);
    }
    co_await EventTotalPointTopManager10012::I()->EventTopModelManager()->ChangeDirection(NextDirectionEnumIndex(),
                                                                                          {.maskFadeType = 0});
}

// ---- Turning it

void Event10012TopModelDirection_Normal::OnBegunDrag() {
    if (roundBg) roundBg->DrawAll();
}

void Event10012TopModelDirection_Normal::OnUpdate() {
    if (EventTotalPointTopManager10012::I()->EventTopUiManager()->IsOpened()) untouched.GiveBack();
    // True only in the frame in which the movement ends: exchange gives the old value and stores
    // the new one, which is then tested. Followers thus set out once for each stop, not in every
    // frame.
    if (std::exchange(isMoving, IsMoving()) && !isMoving) FollowCamera();
    if (CommonUIManager::I()->ResistedUICount() <= 1) PlayRotateBGM();
    if (IsLast()) UpdateNotices();
}

// Each follower has his own place beside the player's pomm. The way there says who sets out first.
void Event10012TopModelDirection_Normal::FollowCamera() {
    if (roundBg) roundBg->DrawSeenFrom(BgCamera()->Object().Transform());
    const float middle = TargetRotation().x;
    const std::size_t found = IsComplete() ? eventChara.size() : std::size_t(bgProgressIndex % IN_A_BLOCK);
    // Cut to the shortest of the three counts, since each index is used for both a pomm and its
    // chase angle.
    std::vector<std::size_t> order(std::min({found, eventChara.size(), outfiledChaseAngle.size()}));
    std::iota(order.begin(), order.end(), 0);
    // The player's pomm walks first because its way decides the order: to the left the highest
    // index leads, otherwise the lowest.
    if (chara->WalkTo(middle, 0) == EventTop10012RoundBGChara::Way::Left) std::ranges::reverse(order);
    Random random = Utility::NewRandom();
    // Each follower leaves 0.05 to 0.3 seconds after the one before, so the second has a delay
    // between 0.6 and 0.9.
    float delay = random.Range(0.55f, 0.6f);
    for (const std::size_t i : order) {
        eventChara[i]->WalkTo(middle + outfiledChaseAngle[i] + random.Range(-0.3f, 0.3f), delay);
        delay += random.Range(0.05f, 0.3f);
    }
}

// A negative time means one that follows from the speed: 20 degrees take 2 seconds. If the view is
// already there, onComplete runs at once and input is never blocked.
void Event10012TopModelDirection_Normal::TweenCameraRotate(float angle, float seconds, Ease ease, Action<> onComplete) {
    // An earlier turn and any movement still under way are stopped first, or they would go on
    // setting the angle against this one.
    KillTweens(TURNING);
    StopMove();
    // The remainder lies between -180 and 180: from 350 to 10 the way is 20, and the tween runs on
    // to 370 instead of back through the ring.
    const float start = Yaw(), way = std::remainder(angle - start, 360.f);
    if (std::abs(way) < TURNED) return onComplete();
    if (roundBg) roundBg->DrawAll();
    const auto input = EventDirectionInput();
    TweenFromTo(this, start, start + way, seconds < 0 ? std::abs(way) / TURN_SPEED : seconds,
                [this](float now) { TurnTo({now, 0}); })
        .SetEase(ease)
        .SetId(TURNING)
        .OnComplete({this, [this, onComplete, blocked = std::make_shared<Guard>(input ? input->Block() : Guard())] {
                         // Input comes back before onComplete runs, so a callback that starts
                         // another turn can block it anew.
                         blocked->GiveBack();
                         FollowCamera();
                         onComplete();
                     }});
}

// Each quarter has its own, and all go on where the others are.
void Event10012TopModelDirection_Normal::PlayRotateBGM() {
    if (roundBgmId.empty() || !IsShow()) return;
    // With four ids a yaw of 80 gives 100 / 360 * 4 = 1.1, so the second plays although its
    // quarter starts at 90. The last remainder keeps the index in range should rounding reach the
    // size.
    const float share = std::fmod(Yaw() + BGM_AHEAD, 360.f) / 360;
    const int id = roundBgmId[std::size_t(share * float(roundBgmId.size())) % roundBgmId.size()];
    // This runs from OnUpdate, so the comparison keeps the same music from being started again and
    // again. An id of 0 leaves the current music on.
    if (id > 0 && id != SoundManager::I()->CurrentBGMID())
        SoundManager::I()->PlayBGMKeepTime(id, bgmFadeTime, bgmFadeTime);
}

void Event10012TopModelDirection_Normal::Find(EventTop10012RoundBGHiddenMark& mark) {
    const auto layout = EventTotalPointTopManager10012::I()->EventTopUiManager()->CurrentUiLayout();
    const auto effect = layout ? layout->Find<UIEventTotalPoint10012EffectFindHiddenMarkParts>() : nullptr;
    // A mark with a handler does not vanish by itself when tapped, so without the effect it must
    // be told to here.
    if (effect) effect->Show(mark);
    else mark.Vanish();
}

}
