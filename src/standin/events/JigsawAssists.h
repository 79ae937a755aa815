#pragma once

namespace Orbwell::Net {
struct Friend;
struct JigsawEventTop;
struct JigsawEventUser;
}

namespace Orbwell {

Net::JigsawEventUser JigsawUserOf(const Net::Friend& who, bool isFriend);

// What the top of an event tells of the help that the player has sent: what has come back is handed over with it.
void TellAssists(int eventId, Net::JigsawEventTop& top);

// The event has ended: what the player hasn't been handed over yet comes to his present box.
void EndAssists(int eventId);

}
