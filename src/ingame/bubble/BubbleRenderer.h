#pragma once
#include "core/Game.h"
#include "engine/draw/Renderer.h"

namespace Engine {
class ParentPlaces;
struct Contact2D;
}

namespace Orbwell {

// Draws the shell of a bubble: it flashes up, fades away, wobbles, and never turns with the body. Its motions go on
// while the stage is paused.
class BubbleRenderer : public Behaviour {
public:
    bool IsShow() const { return isShow; }

    virtual void Show();
    virtual void Hide();
    virtual void Select();
    virtual void Unselect();
    virtual void KeepRotation(ParentPlaces& places);

    virtual void SetSharedMaterial(Ref<Material> material);
    virtual void SetLocalScale(Vec3 scale);

    // From full light to its normal look, and from there to nothing.
    void LightIn(float duration) { StartRoutine(LightInAnimation(duration)); }
    void FadeOut(float duration) { StartRoutine(FadeOutAnimation(duration)); }

    // Scales as a whole, less with each cycle.
    virtual void DampedVibrationAnimation(float duration, int vibrato, float scaleRate, float dampRate);

    // Squeezes the shell alone, less and less.
    virtual void DampedShakeOutsideAnimation(float duration, int vibrato, float scaleRate);

    // Only for a bubble that came fast, or was shot.
    void ShakeOnCollideWith(const Contact2D& contact);

protected:
    virtual Ref<Material> DefaultMaterial() const;
    virtual Ref<Material> SelectedMaterial() const { return DefaultMaterial(); }

    void OnWake() override;

    void SetShellShown(bool shown);
    void SetShellLayer(int layer);
    void SetRegistered(bool shown);  // with the manager, which keeps it upright
    static void SetUpright(GameObject& object, ParentPlaces& places);

    bool isSelected = false;
    std::vector<Ref<SpriteRenderer>> bubbleSpriteRenderers;

private:
    Routine LightInAnimation(float duration);
    Routine FadeOutAnimation(float duration);
    Routine DampedVibration(float duration, int vibrato, float scaleRate, float dampRate);
    Routine DampedShakeOutside(float duration, int vibrato, float scaleRate);

    std::vector<Vec3> bubbleSpriteBaseLocalScales;
    RoutineHandle shake;
    bool isShow = false;

    REFLECT(BubbleRenderer, Behaviour, bubbleSpriteRenderers)
};

}
