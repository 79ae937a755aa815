/*
 * Counts the bubbles of either kind of parade through their common interface, and lists the parade
 * messages for the serializer.
 */
#include "model/town/StreetParade.h"
#include "model/player/UserUpdateResource.h"
#include "model/treasure/UserTreasure.h"

namespace Orbwell {

// Adds up Count and not the entries: two of the type with 3 and 2 give 5, and none gives 0.
int IParadeSceneData::GetBubbleCount(Net::ItemType type) const {
    int count = 0;
    for (const Net::ParadeScene& scene : GetScenes())
        for (const Net::ParadeBubble& bubble : scene.BubbleItems) count += bubble.ItemType == type ? bubble.Count : 0;
    return count;
}

}

namespace Orbwell::Net {

SERIALIZER(ParadeBubble, ItemType, Count, Attribute)
SERIALIZER(ParadeScene, SceneType, BubbleCount, BubbleItems)
SERIALIZER(StreetParadeRequest)
SERIALIZER(StreetParadeResponse, User, GetTreasures, UserParadePoint, UserChara, Rewards, SceneInfo, FloatCount,
           UserPresentCount)
SERIALIZER(StreetSpecialParadeRequest, TicketId)
SERIALIZER(StreetSpecialParadeResponse, UserUpdateResource, Rewards, SceneInfo, Badge, UsedSpecialParadeTicket, CanSkip)

Shared<User> StreetSpecialParadeResponse::GetUser() const {
    // The user comes inside the update resource. Null if either is missing, so callers have to
    // test it.
    return UserUpdateResource ? UserUpdateResource->User : nullptr;
}

}
