#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class Animator;
class ParticleSystem;
}

namespace Orbwell {

// Opens treasure bubbles: a launch pad rises with pomms on it, and shoots them high up, from where they drop onto the
// bubbles. A touch hurries what is under way.
class PommShooter : public UI_Base {
public:
    struct Shot {
        int charaId = 0;
        std::vector<int> trailEffectIndex{0};  // a pomm is shot for each
        // Where each of them lands, from the middle of the screen. It is asked when they are fired.
        std::function<std::vector<Vec3>()> getTargetPos = [] { return std::vector{Vec3(0)}; };
        std::function<bool()> canGetOff = {};  // holds it back until then
        bool waitFire = false;                 // for the player's touch
        bool largeChara = false;               // one big pomm, in an arc to the middle of the screen
        bool skipAim = false;                  // the pad is drawn already
        bool completedDestroy = false;
        Action<> onPull = {};  // just before it fires
        Action<> onHit = {};   // for each pomm
        Action<> onComplete = {};
    };

    void SetLaunchPadPrefab(Ref<GameObject> pad) { launchPadPrefab = pad; }  // before the first shot
    RoutineHandle Play(Shot shot);                                           // with the pad drawn already
    Routine PlayAsync(Shot shot);

    void OnSkip() { isSkip = true; }
    bool HasEscapeClose() const override { return false; }

protected:
    void Init() override;
    void OnFrame() override;

private:
    Routine Setup(Shot shot);
    void CreateLaunchPad();
    void ClearLaunchPose(std::string_view state);
    Routine WaitFire(bool forTouch);

    void PlayPad(std::string_view state, float normalizedTime = 0);
    Routine WaitAnimLaunchPad(float endNormalizedTime);
    void ShowMuzzleFlash();

    Routine Shoot(Shot shot);
    Routine ShootLarge(Shot shot);
    void Hit(std::size_t index, Template<Engine::Transform> effect);
    float Gap() const;
    void Clear();

    Ref<GameObject> launchPadRoot, charaRoot, tapImage;
    std::vector<Template<Engine::Transform>> trailPrefabs;
    Template<Engine::Transform> hitEffectObjPrefab, hitEffectLargeObjPrefab;
    Template<ParticleSystem> shootEffectPommChancePrefab;

    Ref<GameObject> launchPadPrefab, launchPad;
    Ref<Animator> launchPadAnimator;
    Ref<ParticleSystem> launchPadShootEffect;
    std::vector<Ref<GameObject>> charaObj;
    std::vector<Ref<GameObject>> bursts;  // where they have hit
    Vec3 padPosition{0};                  // before it rises
    bool isSkip = false;

    REFLECT(PommShooter, UI_Base, launchPadRoot, charaRoot, tapImage, trailPrefabs, hitEffectObjPrefab,
            hitEffectLargeObjPrefab, shootEffectPommChancePrefab)
};

}
