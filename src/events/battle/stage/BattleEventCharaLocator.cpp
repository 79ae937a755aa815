#include "events/battle/stage/BattleEventCharaLocator.h"
#include "core/util/Utility.h"
#include "events/framework/kit/PommPlace.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

constexpr float IdleAnimInteval = 5;
constexpr const char* DefaultIdleStateName = "Idle";
constexpr const char* AppearState = "Com_Appear";
constexpr const char* charaIdleAnimStateNames[] = {"IdleA", "IdleB", "IdleC"};

Routine BattleEventCharaLocator::CreateCharaStands(std::string bundle) {
    if (bundle.empty()) co_return;
    const auto stand = co_await EventUtilityBase::LoadModelPrefab(bundle);
    if (!stand.value) co_return;
    for (const auto& root : {myCharaStandRoot, rivalCharaStandRoot}) Copy(*stand.value, *root);
}

Routine BattleEventCharaLocator::SetMyChara(int charaId) { return PutPomm(myCharaRoot, charaId, DefaultIdleStateName); }

Routine BattleEventCharaLocator::SetRivalChara(int charaId) {
    co_await PutPomm(rivalCharaRoot, charaId, AppearState);
    co_await NextFrame();
    if (const auto rival = PommAt(rivalCharaRoot)) co_await Seconds(rival->CurrentAnimatorStateLength());
}

static Routine PutPomms(std::vector<Ref<GameObject>> places, std::vector<int> charaIds) {
    for (std::size_t i = 0; i < std::min(places.size(), charaIds.size()); ++i) co_await PutPomm(places[i], charaIds[i]);
}

Routine BattleEventCharaLocator::SetWatcherCharas(std::vector<int> charaIds) {
    return PutPomms(watcherCharaRoots, std::move(charaIds));
}

Routine BattleEventCharaLocatorExpiredEvent::SetEventCharas(std::vector<int> charaIds) {
    return PutPomms(eventCharaRoots, std::move(charaIds));
}

// ---- Whoever has rested for a while moves

void BattleEventCharaLocator::OnEnable() {
    for (const auto& place : {myCharaRoot, rivalCharaRoot}) StartRoutine(MoveNowAndThen(place));
}

Routine BattleEventCharaLocator::MoveNowAndThen(Ref<GameObject> place) {
    for (;;) {
        co_await Seconds(IdleAnimInteval);
        const auto pomm = PommAt(place);
        if (pomm && pomm->IsPlayingTargetAnimationState(DefaultIdleStateName))
            pomm->PlayAnimation(
                charaIdleAnimStateNames[Utility::NewRandom().Range(0, int(std::size(charaIdleAnimStateNames)))]);
    }
}

}
