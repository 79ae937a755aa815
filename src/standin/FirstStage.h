#pragma once
#include "ingame/stage/InGameParam.h"

namespace Orbwell {

// The stage in content/server/records, as if the map had opened it.
Ask<std::shared_ptr<InGameParam>> FirstStage();

}
