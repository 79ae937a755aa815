#pragma once

namespace Orbwell {

std::uint64_t ScoreOfSupports();  // which the leader has on top of his own

}
