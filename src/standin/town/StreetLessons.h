#pragma once

namespace Orbwell {

// What the player brings the first one is a present of the park's.
bool HasServedGuests();

}
