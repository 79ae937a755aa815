#pragma once
#include "core/Game.h"
#include "engine/flow/Action.h"
#include "engine/flow/Routine.h"

namespace Orbwell::Net {
struct GameInitialAssetsResponse;
}

namespace Orbwell {

// What the ways into the game share: the title, the first run, and a start in the middle.
namespace StartUp {

// Nothing goes on without these, so a request that is refused is made again after the player has read why.
Routine Provision();  // the content's version, and what has to be agreed to
Routine FetchInitialAssets(Shared<Net::GameInitialAssetsResponse> assets);
Routine FetchAdvices();  // for the loading screens

Routine LoadCpkInfoData();  // which packed movies there are
Routine LoadAdvicePictures();

// Fetches all that the player has, and leads to the out-game.
void RequestUserTop(Action<> onError);

}

}
