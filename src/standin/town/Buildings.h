#pragma once

namespace Orbwell::Net {
struct UserBuilding;
}

namespace Orbwell {

// By a level. At its last one nothing changes.
void MakeBetter(Net::UserBuilding* building);

}
