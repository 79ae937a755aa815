/*
 * Completes an answer with what the game must learn of the player: his user record, what has
 * changed, and the badges. Tell goes through the fields of any answer by its serializer, and Fill
 * puts a value where a pointer of the right type is still empty. The changes are found by
 * comparing the player now with his kept state from before.
 */
#include "standin/world/Changes.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/photo/CameraFrame.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserMedal.h"
#include "model/player/UserUpdateResource.h"
#include "model/shop/UserSupportItem.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell::Changes {

// None at all, where nothing has.
template<class T>
static Net::List<T> ChangedOf(const Net::List<T>& now, const Net::List<T>& before) {
    // Records are compared by their packed bytes, so one changed field makes the whole record
    // count as changed. With A and B before, and A, a changed B and a new C now, B and C are told.
    // A record that has been removed doesn't show up.
    std::set<std::vector<std::uint8_t>> known;
    for (const T& record : before) known.insert(record.Pack());
    Net::List<T> changed;
    for (std::size_t i = 0; i < now.size(); ++i)
        if (!known.contains(now[i].Pack())) changed.Add(now.Share(i));
    return changed;
}

Shared<Net::UserUpdateResource> SoFar() {
    const auto changes = std::make_shared<Net::UserUpdateResource>();
    const Player& now = ThePlayer();
    const Player before = StandIn::I().KeptBefore<Player>("player");
    // Told without comparing, unlike the lists below.
    changes->User = now.User;
    changes->UserCharas = ChangedOf(now.UserCharas, before.UserCharas);
    changes->UserBuildings = ChangedOf(now.UserBuildings, before.UserBuildings);
    changes->UserDecos = ChangedOf(now.UserDecos, before.UserDecos);
    changes->UserTreasures = ChangedOf(now.UserTreasures, before.UserTreasures);
    changes->CameraFrames = ChangedOf(now.CameraFrames, before.CameraFrames);
    changes->UserSupportItems = ChangedOf(now.UserSupportItems, before.UserSupportItems);
    changes->UserCharaPlusTickets = ChangedOf(now.UserCharaPlusTickets, before.UserCharaPlusTickets);
    changes->UserSpecialParadeTickets = ChangedOf(now.UserSpecialParadeTickets, before.UserSpecialParadeTickets);
    changes->UserMedals = ChangedOf(now.UserMedals, before.UserMedals);
    changes->UserInstructionItems = ChangedOf(now.UserInstructionItems, before.UserInstructionItems);
    return changes;
}

Shared<Net::Badge> CountBadges() {
    const auto badge = std::make_shared<Net::Badge>();
    StandIn::I().Count(*badge);
    return badge;
}

// Its type tells what a place is for.
template<class T, class Make>
static void Fill(const Zelkor::Net::Serializer& kind, void* answer, Make make) {
    // Only the answer's own fields are searched, not those of records within it. The answer must
    // be of the type that kind describes, as places are found by offset.
    for (const Zelkor::Net::Serializer::Field& field : kind.Fields()) {
        if (field.type->record != &Zelkor::Net::serializerOf<T> || !field.type->pointer) continue;
        void* const place = static_cast<char*>(answer) + field.offset;
        // A value that is already there is kept. Asking first also spares the work of comparing or
        // counting when no place needs it.
        if (!field.type->pointer->get(place)) field.type->pointer->set(place, make());
    }
}

void Tell(const Zelkor::Net::Serializer& kind, void* answer) {
    // Without a user there is nothing to tell, and the answer stays as it is.
    if (!ThePlayer().User) return;
    Fill<Net::User>(kind, answer, [] { return ThePlayer().User; });
    Fill<Net::UserUpdateResource>(kind, answer, &SoFar);
    Fill<Net::Badge>(kind, answer, &CountBadges);
}

}
