/*
 * Loads a table for each seat and makes the tables rise or vanish. SetUpLocator hides them first
 * and then fills them, and one of the two show methods brings them up later. Showing and hiding go
 * through the animated objects, loading through the seat list.
 */
#include "events/party/directions/EventPartyTopPommBaseCommonLocator.h"
#include "core/util/Collections.h"
#include "engine/animation/Animator.h"
#include "engine/flow/Answer.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

constexpr const char* AnimatorState_PommBaseAppear = "Party_TableAppear";

static GameObject& TableOf(const Component& seat) { return *seat.Object().Children().at(0); }

Routine EventPartyTopPommBaseCommonLocator::SetUpLocator(std::vector<std::string> paths) {
    HidePommBase();
    std::vector<Ask<Ref<GameObject>>> tables;
    // The shorter list sets the limit: three paths for four seats load three tables. An empty seat
    // is passed over without shifting the others, so path 2 still belongs to seat 2.
    for (std::size_t i = 0; i < std::min(paths.size(), pommBaseLocations.size()); ++i)
        if (pommBaseLocations[i])
            tables.emplace_back([&](auto loaded) {
                EventUtilityBase::LoadModel(TableOf(*pommBaseLocations[i]), paths[i], true, loaded);
            });
    for (auto& table : tables) co_await table;
}

Ref<Transform> EventPartyTopPommBaseCommonLocator::GetPommBaseLocation(int seat) const {
    return HasIndex(pommBaseLocations, seat) ? pommBaseLocations[std::size_t(seat)] : nullptr;
}

void EventPartyTopPommBaseCommonLocator::HidePommBase() {
    for (const auto& seat : BgAnimatorObjects()) TableOf(*seat).SetActive(false);
}

Routine EventPartyTopPommBaseCommonLocator::ShowPommBase() {
    // Walks over a copy, as the list may change during the waits.
    for (const auto& seat : std::vector(BgAnimatorObjects())) {
        co_await Seconds(pommBaseShowSpace);
        TableOf(*seat).SetActive(true);
        seat->PlayAnimation(AnimatorState_PommBaseAppear);
    }
    // Waits for the last table only, as it starts last. back() needs a list that isn't empty.
    if (!BgAnimatorObjects().empty()) co_await BgAnimatorObjects().back()->AnimatorUnit()->OnePass();
}

void EventPartyTopPommBaseCommonLocator::ShowPommBaseImmidiately() {
    for (const auto& seat : BgAnimatorObjects()) {
        TableOf(*seat).SetActive(true);
        seat->PlayAnimation(AnimatorState_PommBaseAppear, 0, 1);
    }
}

}
