#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

class TownCharaModel;
class TownCharaModelShadow;
class TownPommEmotion;
class TownTapEvent;

// What everybody in the town has besides his model: a body for fingers, a shadow and a balloon. They go with him.
class TownPommParts : public Behaviour {
public:
    // On him or on his balloon. Without it, a finger meets what is behind him.
    void SetOnTap(Action<> newOnTap);

    // They are this model's from now on. The higher that place is, the smaller is the shadow.
    void Follow(TownCharaModel& model, Ref<Transform> raised, float shadowRate = 0.25f);
    TownPommEmotion& Emotion() const;
    void ShowShadow();
    void HideShadow();

    // With the model.
    bool IsShow() const { return isShow; }
    void Show();
    void Hide();
    void SetColliderEnable(bool enabled);

    // A lesson may keep him from being touched, and his balloon from being seen.
    bool IsReachable() const { return isReachable; }
    void SetReachable(bool reachable);
    bool isTapUp = false;  // since a lesson has last asked

protected:
    void OnWake() override;

private:
    void OnTapDown();
    void OnTapLeave();
    void OnTapUp();
    void Swell(float scale, float seconds);

    Ref<TownTapEvent> body;
    Ref<TownCharaModelShadow> shadow;
    Ref<TownPommEmotion> emotion;

    Ref<TownCharaModel> model;
    Action<> onTap;
    bool isShow = true;
    bool isTappable = true;
    bool isReachable = true;
    Tween swelling;

    REFLECT(TownPommParts, Behaviour, body, shadow, emotion)
};

}
