/*
 * Puts characters at the audience's places one by one, then starts an endless cheering loop at
 * each place, staggered by activateInterval. Setup has to be through before ActivateInOrder, as
 * the loop of a place where nobody stands ends at once.
 */
#include "events/totalpoint/edition10010/parade/Event10010ParadeAudienceController.h"
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "events/framework/kit/PommPlace.h"

namespace Orbwell {

constexpr const char* CHEERS[] = {"IdleA", "IdleC", "IdleD"};
constexpr float BETWEEN_CHEERS = 0.5f;

Routine Event10010ParadeAudienceController::Setup() {
    for (std::size_t i = 0; i < std::min(audienceLocators.size(), charaIds.size()); ++i)
        co_await PutPomm(audienceLocators[i], charaIds[i]);
}

Routine Event10010ParadeAudienceController::ActivateInOrder() {
    for (std::size_t i = 0; i < audienceLocators.size(); ++i) {
        StartRoutine(PlayLoopAnimation(audienceLocators[i]));
        co_await Seconds(activateInterval);
    }
}

Routine Event10010ParadeAudienceController::PlayLoopAnimation(Ref<GameObject> place) {
    Random& random = GameRandom();
    while (const auto pomm = PommAt(place)) {
        pomm->PlayAnimation(CHEERS[random.Range(0, int(std::size(CHEERS)))]);
        // The length is read a frame later, when the animator has had time to enter the new state.
        co_await NextFrame();
        co_await Seconds(pomm->CurrentAnimatorStateLength() + BETWEEN_CHEERS);
    }
}

}
