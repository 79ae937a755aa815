#pragma once

namespace Orbwell {

class UIResultControl;

// Another try is the next member's turn: the key for it shows him, and he leads the event's team. Nothing where the
// server names none.
void OfferNextMember(UIResultControl& screen, int charaId);

}
