#pragma once

namespace Orbwell::Net {
struct JigsawEventTop;
}

namespace Orbwell {

// What the top of an event tells of the help that the player has sent: what has come back is handed over with it.
void TellAssists(int eventId, Net::JigsawEventTop& top);

}
