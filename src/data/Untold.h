#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct AttractionDirection;
struct AttractionTopResponse;
struct EventTopResponse;
struct Item;
struct UserChara;
}

// What a parade of the town has brought, and its leader before and after it.
struct ParadeNews {
    Zelkor::Net::List<Net::Item> rewards;
    Shared<Net::UserChara> before, after;
};

// And a great parade, which is an event.
struct GreatParadeNews {
    Zelkor::Net::List<Net::Item> rewards;
};

// What the server tells only once: the results of days, weeks and matches, what a stage has changed on the map, and
// what parades have brought, as `Data<ParadeNews>()`. All of it waits in the player's data until somebody has shown it,
// and on the device, too, for the game may end before.
namespace Untold {

// An answer adds to it, and never takes anything away.
void Add(const Net::AttractionTopResponse& top);
void Add(const Net::EventTopResponse& top);

void ForgetWeek();  // the castle's: the next one comes in its place

// Of all stages since the map has last shown it, or null. The one that is added takes over what waits. But an event
// can't tell of the park: while that has news, those of the event's stage are only told where he comes back to it.
const Shared<Net::AttractionDirection>& Direction();
void Add(Shared<Net::AttractionDirection> direction, bool isOfEvent);
void Forget(const Shared<Net::AttractionDirection>& told);

void Keep();    // after any other change
void Recall();  // when the player comes in

// When it has been shown.
template<class T>
void Forget(Zelkor::Net::List<T> untold, const Shared<T>& told) {
    untold.RemoveIf([&](const T& each) { return &each == told.get(); });
    Keep();
}

}

}
