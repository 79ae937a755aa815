#pragma once
#include "core/Game.h"

namespace Orbwell {

// Stands where a banner for packs of diamonds may be. The server names it.
class GoldPurchasePackBannerController : public Behaviour {
public:
    Action<> onClick;

    void InstantiateSingle(const std::string& name);  // empty: none
    void Hide();                                      // until the next one

private:
    Routine Load(std::string name);

    Ref<GameObject> banner;
    RoutineHandle loading;

    REFLECT(GoldPurchasePackBannerController, Behaviour)
};

}
