#pragma once
#include "town/street/slot/StreetSlotObject.h"

namespace Engine {
class Sprite;
class SpriteRenderer;
}

namespace Orbwell {

class StreetBuildingManager;

// What stands in the row of the houses. Each is a picture, and neighbours stand a little before and behind one another.
class StreetBuildObject : public StreetSlotObject {
public:
    Vec3 LocalPlace() const override;
    void SetSprite(Ref<Sprite> sprite);

    void SetHighlight(bool highlighted) override;
    void SetAsMoveTarget(bool isTarget) override;
    void PlayFadeInAnimation();

protected:
    StreetBuildingManager& Houses() const;  // the row
    virtual float LocalPositionZ() const { return 0.3f; }
    virtual float OffsetPosition() const { return 0; }
    void OnWake() override;
    void OnPutAway() override;
    void PlayBuildSound() override;
    void PlayBuildAnimation(float startScale) override;
    void SetTouchArea(const Sprite& sprite);
    Tween& Fade(float alpha, float seconds);

    Ref<SpriteRenderer> spriteRenderer;

private:
    Tween fading;

    REFLECT(StreetBuildObject, StreetSlotObject, spriteRenderer)
};

// An empty plot. It comes and goes without a sound.
class StreetLandSign : public StreetBuildObject {
public:
    bool IsMoveObject() const override { return true; }
    void PutAway(Action<> onComplete) override { PutAwayAtOnce(std::move(onComplete)); }

protected:
    void OnSelect() override;
    void PlayBuildSound() override {}
    void PlayBuildAnimation(float) override { PlayFadeInAnimation(); }

    REFLECT(StreetLandSign, StreetBuildObject)
};

}
