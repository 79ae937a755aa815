#pragma once
#include <string>

namespace Orbwell {

// Content that an edition of an event may bring along, like "event_resultui_50003", and that it else shares with the
// others of its kind, like "event_resultui_50000".
std::string EditionBundle(const std::string& name, int eventId);

}
