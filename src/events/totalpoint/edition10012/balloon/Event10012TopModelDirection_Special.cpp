/*
 * Plays the flight of a special mission, either as a step towards another direction or as the last
 * one. Prepare settles which progress is shown, and the casting and the placing of the pomms both
 * go by it, so it has to be set before them. PlayDirection then hands over to the next direction,
 * or shows what has changed since the last play. IsLast decides between the two all the way
 * through.
 */
#include "events/totalpoint/edition10012/balloon/Event10012TopModelDirection_Special.h"
#include "core/sound/SoundManager.h"
#include "core/util/Collections.h"
#include "engine/animation/Animator.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/EventPommEquipmentController.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "model/event/adventure/AdventureEventTop.h"

namespace Orbwell {

constexpr const char *REST = "Idle", *MOVE = "Move", *TRANSIT = "TransitDirection",
                     *PROGRESS_STATE = "UpdateBgProgress";
constexpr int OF_A_BLOCK = 3, OTHERS = 4;

using Scene = EventTotalPointTopModelManager10012::Scene;

static const Net::AdventureEventCutScene& Scenes() {
    return *EventTotalPointTopManager10012::I()->Adventure().CutScene;
}

void Event10012TopModelDirection_Special::Prepare() {
    // On the way to another direction the scene from before the play is still to be seen; the last
    // one shows the current scene.
    bgProgressIndex = Scene(IsLast() ? Scenes().CurrentParams : Scenes().BeforeParams).progress;
    others->SetActive(!IsLast());
}

void Event10012TopModelDirection_Special::OnUpdateCharacterId() {
    Cast(MyPomm, {EventTotalPointTopManager10012::I()->EventMyCharaId()});
}

// Next to him are two of the three whom he has found last.
void Event10012TopModelDirection_Special::PrepareCharaIdsData() {
    OnUpdateCharacterId();
    const int block = bgProgressIndex / OF_A_BLOCK;
    const auto eventChara = [&](int step) {
        // Progress 4 lies in block 1, which has places 3 to 5: steps 0 and 1 give 4 and 5. At
        // progress 5 the remainder wraps round to 5 and 3, so the pair never leaves its block.
        // Past the end of the list the id is -1.
        const std::size_t place = std::size_t(block * OF_A_BLOCK + (bgProgressIndex + step) % OF_A_BLOCK);
        return place < eventCharaIds.size() ? eventCharaIds[place] : -1;
    };
    Cast(EventPommA, {eventChara(0)});
    Cast(EventPommB, {eventChara(1)});
    std::vector<int> more;
    // Block 1 takes places 4 to 7, or fewer if the list ends sooner. In the last direction the
    // group stays empty, matching the hidden others.
    for (int i = block * OTHERS; !IsLast() && i < std::min((block + 1) * OTHERS, int(otherCharaIds.size())); ++i)
        more.push_back(otherCharaIds[std::size_t(i)]);
    Cast(OtherPomm, more);
}

// Each of them with his balloon.
void Event10012TopModelDirection_Special::PlaceEventPomms() {
    const auto missions = eventPommLocators->Children();
    // Progress without a locator of its own leaves the pomms where they are.
    if (!HasIndex(missions, bgProgressIndex)) return;
    const auto places = missions[std::size_t(bgProgressIndex)]->Children();
    // The order of the children counts: the first is for EventPommA, the second for EventPommB. A
    // third would already move the group OtherPomm.
    for (std::size_t i = 0; i < places.size(); ++i)
        for (const auto& pomm : CharaGroup(EventPommA + int(i))) {
            const Placement place = places[i]->Transform().WorldPlacement();
            pomm->Object().Parent()->Parent()->Transform().SetWorldPose(place.position, place.rotation);
        }
}

// They wear something for the flight, until they arrive.
Routine Event10012TopModelDirection_Special::OnSetUp() {
    PlaceEventPomms();
    // If another direction follows, they keep on what they wear.
    if (!IsLast()) co_return;
    for (const auto& chara : Charas())
        if (const auto clothes = chara->EventPommEquipment()) co_await clothes->ChangePommEquipment(0);
}

Routine Event10012TopModelDirection_Special::PlayDirection() {
    co_await EventDirectionBase::PlayDirection();
    AllAnimatorControllerPlayAnimation(REST);
    if (bgmId > 0) SoundManager::I()->PlayBGM(bgmId);
    if (!IsLast()) {
        co_await Play(TRANSIT);
        // The next direction takes over from here, so nothing below may run for this one.
        co_await EventTotalPointTopManager10012::I()->EventTopModelManager()->ChangeDirection(NextDirectionEnumIndex(),
                                                                                              {.maskFadeType = 0});
        co_return;
    }
    if (Scenes().BeforeParams.empty()) co_return;
    const Scene before(Scenes().BeforeParams), now(Scenes().CurrentParams);
    // A new direction means that the mission has just begun, and gets the cut-in. Otherwise only a
    // changed progress moves them on; if both are equal, they stay at rest.
    if (before.direction != now.direction) {
        cutIn->Object().SetActive(true);
        co_await cutIn->OnePass();
    } else if (before.progress != now.progress) {
        AllCharaControllerPlayAnimation(MOVE);
        co_await Play(PROGRESS_STATE);
        AllCharaControllerPlayAnimation(REST);
    }
}

// Where nothing moves like that, it goes on at once.
Routine Event10012TopModelDirection_Special::Play(std::string state) {
    AllBgControllerPlayAnimation(state);
    AllOtherControllerPlayAnimation(state);
    // The animators need a frame to enter the state; asked at once, the first might not be playing
    // it yet and the wait would end too early.
    co_await NextFrame();
    // Only the first animator is watched, so its motion has to last as long as those of the rest
    // and the background.
    const auto first = OtherAnimatorObjects().empty() ? nullptr : OtherAnimatorObjects().front();
    while (first && first->IsPlayingTargetAnimationState(state)) co_await NextFrame();
}

}
