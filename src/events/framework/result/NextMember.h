#pragma once

namespace Orbwell {

class UIResultControl;

// The key for another try tells who of the event's team plays next, and he does. Nothing where there is nobody.
void OfferNextEventMember(UIResultControl& screen, int charaId);

}
