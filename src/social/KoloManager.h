#pragma once
#include "core/Game.h"

namespace Orbwell {

// The external messaging service.
class KoloManager : public Singleton<KoloManager> {
public:
    bool IsAssociate = true;  // the player's account there is linked
    std::string AccessToken;  // none in this edition

    REFLECT(KoloManager, Behaviour)
};

}
