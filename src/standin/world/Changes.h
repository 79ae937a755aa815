#pragma once
#include "core/Game.h"

namespace Orbwell::Net {
struct Badge;
struct UserUpdateResource;
}
namespace Zelkor::Net {
class Serializer;
}

// What a request changes of the player goes along with its answer. Scripts only change him: each place in the answer
// for his record, for what he owns, or for the badges is filled where the script has left it empty.
namespace Orbwell::Changes {

void Tell(const Zelkor::Net::Serializer& kind, void* answer);

// For answers that tell it in places of their own.
Shared<Net::UserUpdateResource> SoFar();
Shared<Net::Badge> CountBadges();

}
