/*
 * Puts pomms on their places at the top of the league and keeps the player's and the rival's
 * moving. The Set methods load and place them through PutPomm, and OnFrame looks them up again
 * with PommAt, so a pomm that is replaced or not there yet needs no bookkeeping here. Two timers
 * decide when the next idle motion is due.
 */
#include "events/battle/stage/BattleEventCharaLocator.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "events/framework/kit/PommPlace.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

constexpr float IdleAnimInteval = 5;
constexpr const char* DefaultIdleStateName = "Idle";
constexpr const char* AppearState = "Com_Appear";
constexpr const char* charaIdleAnimStateNames[] = {"IdleA", "IdleB", "IdleC"};

Routine BattleEventCharaLocator::CreateCharaStands(std::string bundle) {
    // Without a bundle, or when its model can't be loaded, both roots stay without a stand and the
    // pomms can still be placed.
    if (bundle.empty()) co_return;
    const auto stand = co_await EventUtilityBase::LoadModelPrefab(bundle);
    if (!stand.value) co_return;
    for (const auto& root : {myCharaStandRoot, rivalCharaStandRoot}) Copy(*stand.value, *root);
}

Routine BattleEventCharaLocator::SetMyChara(int charaId) {
    co_await PutPomm(myCharaRoot, charaId, DefaultIdleStateName);
    // A new pomm rests for the full 5 seconds before its first random motion.
    myCharaAnimInterval = 0;
}

Routine BattleEventCharaLocator::SetRivalChara(int charaId) {
    co_await PutPomm(rivalCharaRoot, charaId, AppearState);
    // The animator needs a frame to enter the entrance state; before that its current state's
    // length would not be the entrance's.
    co_await NextFrame();
    if (const auto rival = PommAt(rivalCharaRoot)) co_await Seconds(rival->CurrentAnimatorStateLength());
}

// Takes its lists by value: the callers hand the routine back without awaiting it, so references
// to their arguments could be gone when it goes on. Pairs are made by index up to the shorter
// list, so 3 ids on 5 places leave 2 free.
static Routine PutPomms(std::vector<Ref<GameObject>> places, std::vector<int> charaIds) {
    for (std::size_t i = 0; i < std::min(places.size(), charaIds.size()); ++i) co_await PutPomm(places[i], charaIds[i]);
}

Routine BattleEventCharaLocator::SetWatcherCharas(std::vector<int> charaIds) {
    return PutPomms(watcherCharaRoots, std::move(charaIds));
}

Routine BattleEventCharaLocatorExpiredEvent::SetEventCharas(std::vector<int> charaIds) {
    return PutPomms(eventCharaRoots, std::move(charaIds));
}

// ---- The player's pomm moves now and then, whatever it does; the rival's when it has rested for as long

static void PlayRandomIdleMotion(const Ref<EventPommController>& pomm) {
    const int count = int(std::size(charaIdleAnimStateNames));
    if (pomm) pomm->PlayAnimation(charaIdleAnimStateNames[Utility::NewRandom().Range(0, count)]);
}

void BattleEventCharaLocator::OnFrame() {
    const auto rival = PommAt(rivalCharaRoot);
    const bool rests = rival && rival->IsPlayingTargetAnimationState(DefaultIdleStateName);
    myCharaAnimInterval += Time::DeltaTime();
    // Any other state sets it back to 0: after 3 seconds of rest and a motion, a full 5 must pass
    // again.
    rivalCharaAnimInterval = rests ? rivalCharaAnimInterval + Time::DeltaTime() : 0;
    if (myCharaAnimInterval >= IdleAnimInteval) {
        myCharaAnimInterval = 0;
        PlayRandomIdleMotion(PommAt(myCharaRoot));
    }
    if (rivalCharaAnimInterval >= IdleAnimInteval) {
        rivalCharaAnimInterval = 0;
        PlayRandomIdleMotion(rival);
    }
}

}
