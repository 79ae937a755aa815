#pragma once
#include "core/Game.h"

namespace Orbwell {

class MapChara;

// A pomm of the player on a pedestal among the UI. It drops onto it, and then whiles away the time.
class PommStand : public Behaviour {
public:
    // Unseen until it drops. The latest call counts.
    Routine Load(int charaId);
    void Clear();
    bool HasModel() const;

    Routine Drop();
    Routine Idle();  // for ever, with a little reaction now and then

    // To the end of that motion.
    Routine PlayAnimation(std::string state);

private:
    Ref<MapChara> chara;
    Ref<Transform> charaRoot;  // falls
    Ref<Transform> modelRoot;  // is squashed

    REFLECT(PommStand, Behaviour, chara, charaRoot, modelRoot)
};

}
