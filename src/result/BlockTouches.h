#pragma once
#include "core/Game.h"

namespace Zelkor::Net {
class ApiBase;
}

namespace Orbwell {

// A cover over the whole screen that nobody sees and no touch passes.
Guard BlockTouches();

// That, and the pomm that runs, while the request is on its way.
void CoverWhileSent(Zelkor::Net::ApiBase& api);

}
