/*
 * Chooses the name under which a party member appears and the friend icon beside it.
 */
#include "events/party/PartyPeople.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Graphic.h"
#include "model/event/party/UserPartyEventStatus.h"

namespace Orbwell {

std::string ShownNameOf(const Net::PartyEventUser& member) {
    if (member.UserId == 0) return "";
    return member.IsSelf() ? MessageManager::I()->GetSubMessage("70000_PARTY_SELF_NAME") : member.FetchedDisplayName;
}

void PartyFriendMark::ShowOn(Image& mark, Net::Friend::FriendType type) const {
    using enum Net::Friend::FriendType;
    // The last branch takes whatever type is left, NotFriend too, but the next line hides the mark
    // for that one.
    mark.sprite = type == KoloOnlyFriend ? koloFriendIcon : type == NormalFriend ? normalFriendIcon : bestFriendIcon;
    mark.Object().SetActive(type != NotFriend);
}

}
