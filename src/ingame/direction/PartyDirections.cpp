/*
 * Shows the faces of a party's members, and in the second class lets them cheer. MultiPlayer fills
 * its places from the lobby during setup, or switches itself off where there is no lobby.
 * MissionClearPerformance links the game to a banner: a cleared mission goes to the banner's
 * Request, whose start chooses the message and whose showing sets off the cheer.
 */
#include "core/time/RoutineManager.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Graphic.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/hud/Pictures.h"
#include "ingame/hud/party/SlidingBanner.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventPrepares.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"

namespace Orbwell {

// Presents the members of a party by their pomms. The stage doesn't wait for these faces.
class MultiPlayer : public StartDirectionControl {
    Routine OnSetup() override {
        const auto prepare = EventParam().partyEventPrepare;
        // Outside an event EventParam is an empty object, so prepare is null there and this covers
        // that case too.
        if (!prepare || !prepare->PartyLobbyInfo) co_return SwitchOff();
        const auto& members = prepare->PartyLobbyInfo->PartyEventUsers;
        for (std::size_t i = 0; i < pommImages.size(); ++i) {
            // With four images and two members, the last two places are hidden. Members beyond the
            // number of images get no face.
            pommImages[i]->Object().Parent()->SetActive(i < members.size());
            if (i < members.size()) RoutineManager::Start(ShowGladFace(pommImages[i], members[i].CharaId), Object());
        }
    }

    std::vector<Ref<Image>> pommImages;  // each in a place of its own

    REFLECT(MultiPlayer, StartDirectionControl, pommImages)
};

// They cheer whenever the party passes a star.
class MissionClearPerformance : public MultiPlayer {
    void OnStartDirectionEventStart() override {
        // The animator rests until Cheer, which has to enable it again before it plays the clip.
        pommAnimator->SetEnabled(false);
        banner->onStart.Add(this, &MissionClearPerformance::ShowMessage);
        banner->onShown.Add(this, &MissionClearPerformance::Cheer);
        GameManager::I()->SetOnClearMission(banner.Get(), &SlidingBanner::Request);
    }

    void ShowMessage(int star) {
        // Stars count from 1 and the list from 0: star 2 shows entry 1 and hides the others.
        for (int i = 0; i < int(missionClearMessages.size()); ++i) missionClearMessages[i]->SetActive(star == i + 1);
    }

    void Cheer() {
        pommAnimator->SetEnabled(true);
        pommAnimator->Play("mission_clear_performance");
    }

    std::vector<Ref<GameObject>> missionClearMessages;  // one for each star
    Ref<Animator> pommAnimator;
    Ref<SlidingBanner> banner;

    REFLECT(MissionClearPerformance, MultiPlayer, missionClearMessages, pommAnimator, Own(banner))
};

}
