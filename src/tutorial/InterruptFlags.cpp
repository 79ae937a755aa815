/*
 * Answers from the present state of the game whether the condition behind a tutorial flag holds,
 * and which id belongs to it. Nothing is kept between calls: release flags, friend counts and the
 * event on the right mini banner are read anew each time.
 */
#include "tutorial/InterruptFlags.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/account/TutorialDataSave.h"
#include "model/banner/MiniBanner.h"
#include "model/event/GameEvent.h"
#include "outgame/hub/OutGameUI.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell {

static Shared<Net::GameEvent> AdvertisedEvent() {
    const auto banner = Data().MiniBannerRight;
    return banner ? banner->GameEvent : nullptr;
}

bool InterruptFlag(TutorialFlagType type) {
    // Read before the switch, so the release flags must be there whatever the type is.
    const Net::ReleaseFlag& released = *GlobalDataManager::I()->ReleaseFlag;
    const auto kolo = KoloManager::I();
    // Without the manager both counts are 0, which makes the friend conditions false.
    const int players = kolo ? kolo->GameFriendsCount : 0, others = kolo ? kolo->NonGameFriendsCount : 0;
    switch (type) {
        case TutorialFlagType::ReleaseInviteSNS: return released.IsReleaseSimplicityFriend;
        case TutorialFlagType::CanReturnEventFromStreet: return AdvertisedEvent() && !AdvertisedEvent()->IsEnded;
        case TutorialFlagType::ReleaseGacha: return true;
        case TutorialFlagType::ReleaseKolo: return released.IsReleaseKoloCoordination;
        case TutorialFlagType::LoginedKoloAndAnyFriends: return players > 0;
        case TutorialFlagType::LoginedKoloAndHasAnyNonGameFriends:
            return released.IsReleaseKoloCoordination && others > 0;
        case TutorialFlagType::LoginedKoloAndHasAnyGameFriendsNode:
            return OutGameUI::IsValid() && released.IsReleaseKoloCoordination && players != 0;
        default: return false;
    }
}

std::optional<int> InterruptFlagId(TutorialFlagType type) {
    if (type != TutorialFlagType::CanReturnEventFromStreet) return std::nullopt;
    // No value means that the type has no id at all, while -1 means that it has one but no event
    // is advertised now.
    return AdvertisedEvent() ? int(AdvertisedEvent()->Id) : -1;
}

}
