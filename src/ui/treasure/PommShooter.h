#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// Opens a treasure bubble: a launch pad rises with a pomm on it, and at the player's touch shoots it high up, from
// where it drops onto the bubble.
class PommShooter : public UI_Base {
public:
    struct Shot {
        int charaId = 0;
        int trailEffectIndex = 0;
        Vec3 targetPos{0};  // from the middle of the screen
        bool skipAim = false;
        std::function<bool()> canGetOff;  // none: at once
    };

    void SetLaunchPadTemplate(Ref<GameObject> pad) { launchPadTemplate = pad; }
    Routine PlayAsync(Shot shot);

    bool HasEscapeClose() const override { return false; }

private:
    Routine Rise(Shot shot);
    Routine WaitFire();
    Routine PlayPad(std::string state);
    Routine Fly(Shot shot);

    Ref<GameObject> launchPadRoot, charaRoot, tapImage;
    std::vector<Template<Engine::Transform>> trailPrefabs;
    Template<Engine::Transform> hitEffectObjPrefab;

    Ref<GameObject> launchPadTemplate, launchPad, charaObj;

    REFLECT(PommShooter, UI_Base, launchPadRoot, charaRoot, tapImage, trailPrefabs, hitEffectObjPrefab)
};

}
