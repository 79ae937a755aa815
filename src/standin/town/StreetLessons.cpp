/*
 * Remembers which lessons are done in two kept records, one for the street and one for its rooms.
 * Handlers added to other requests set the flags, and the street's answer carries a copy of both
 * records. For a newcomer they start afresh.
 */
#include "standin/town/StreetLessons.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/town/CollectionRoom.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"
#include "standin/world/Newcomer.h"

// Which lessons of the street and its rooms the player has had. Only somebody new has any left.
namespace Orbwell {

static Net::TutorialCharaQuest& Learnt() { return StandIn::I().Kept<Net::TutorialCharaQuest>("streetlessons"); }
static Net::TutorialCollectionRoom& LearntInRooms() {
    return StandIn::I().Kept<Net::TutorialCollectionRoom>("roomlessons");
}

// ServeGuest asks this while it handles a guest, so the flag must still be unset for the first
// one; that makes his goods a present.
bool HasServedGuests() { return Learnt().IsTutorialFriendOrder; }

static const StandIn::Scripts STREET_LESSON_SCRIPTS([](StandIn& standIn) {
    ForNewcomers(standIn, [] {
        Learnt() = {};
        LearntInRooms() = {};
    });
    standIn.Also<Net::StreetTopApi>([](const auto&, Net::StreetTopResponse& response) {
        // Copied, so that flags set later don't change an answer already filled.
        response.TutorialCharaQuest = std::make_shared<Net::TutorialCharaQuest>(Learnt());
        response.TutorialCollectionRoom = std::make_shared<Net::TutorialCollectionRoom>(LearntInRooms());
    });
    standIn.Also<Net::CharaQuestFinishFriendOrderApi>([](auto&, auto&) { Learnt().IsTutorialFriendOrder = true; });
    standIn.Also<Net::CharaQuestOrderToFriendApi>([](auto&, auto&) { Learnt().IsTutorialOrderToFriend = true; });
    // Whoever welcomes a pomm back must have sent it out before, so that lesson is marked as done
    // too.
    standIn.Also<Net::CharaQuestFinishOrderedToFriendApi>([](const auto&, auto&) {
        Learnt().IsTutorialOrderToFriend = Learnt().IsTutorialFinishOrderedToFriend =
            Learnt().IsTutorialFinishOrderedToFriendSuccess = true;
    });
    standIn.Also<Net::CollectionRoomReceiveDecoRewardApi>(
        [](auto&, auto&) { LearntInRooms().IsDecoRewardReceived = true; });
    standIn.Also<Net::CollectionRoomShowMedalApi>([](auto&, auto&) { LearntInRooms().IsMedalRoomVisited = true; });
});

}
