#pragma once

namespace Orbwell {

class UIResultControl;

// Shows on the key for another try who plays then, and gives him the first place of the event's team once that is
// offered. Below 1 there is nobody.
void OfferNextMember(UIResultControl& screen, int charaId);

}
