#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "engine/flow/Routine.h"

namespace Orbwell {

ENUM(ClientCheckTypeMask, int, HasNonGameFriend = 1, KoloLogin = 2)

// What a reminder is about: the asset that the server names for it.
class RemindTutorialAsset : public Asset {
public:
    std::string CustomGuideAssetPath;               // asks the player whether he wants to see it
    std::string TutorialAssetPath;                  // its lesson
    std::vector<std::string> SubTutorialAssetPath;  // what that may go on with
    bool SendRequestAPI = true;                     // the server hears what has become of it
    int CheckTypeMask = 0;                          // of ClientCheckTypeMask: whom it is for

    REFLECT(RemindTutorialAsset, Asset, CustomGuideAssetPath, TutorialAssetPath, SubTutorialAssetPath, SendRequestAPI,
            CheckTypeMask)
};

}

// The server may remind the player of something that he hasn't used yet.
namespace Orbwell::RemindTutorial {

// Offers the first that can be. Ends with his answer; the lesson plays on.
Engine::Routine Play();

}
