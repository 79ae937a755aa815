#pragma once
#include "model/event/jigsaw/Jigsaw.h"

namespace Orbwell {

namespace Net {
struct AdventureEventTop;
}

// Makes the game's own records of pictures from what the server tells: a jigsaw event by its stages, an adventure by
// what it calls behaviours.
namespace JigsawParser {

Shared<Net::Jigsaw> JigsawOf(int eventId, const Net::JigsawEventStageGroup& group,
                             const Net::UserJigsawEventStatus& status);

// Whatever shows a picture finds it from then on.
void AddJigsawMaster(int eventId, const Net::List<Net::JigsawEventStageGroup>& groups,
                     const Net::UserJigsawEventStatus& status);
void AddJigsawMaster(int eventId, const Net::AdventureEventTop& adventure);

std::optional<UserJigsaw> TryConvert(const Net::AdventureEventTop& adventure);  // the player's

}

}
