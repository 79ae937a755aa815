#pragma once

namespace Orbwell {

void GrantTickets();  // by those friends who have had the time to

}
