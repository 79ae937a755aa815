#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/tween/Tween.h"
#include "town/pomm/TownPomm.h"

namespace Engine {
class Sprite;
class SphereCollider3D;
class SpriteRenderer;
}

namespace Orbwell {

class TownTapEvent;

// The balloon above somebody's head that tells what he wants. A tap on it is one on him.
class TownPommEmotion : public Behaviour {
public:
    using Type = TownPommWish;

    static constexpr float SWELL = 1.2f;  // under a finger

    // The owner says whether he himself is seen.
    void SetUp(Ref<Transform> followTarget, std::function<bool()> isOwnerShown);
    Ref<TownTapEvent> TapEvent() const { return tapEvent; }

    // Until it is hidden, or for some seconds. What is shown already stays as it is.
    void ShowEmotion(Type type, bool isTap, float lifeTime = 0);
    void HideEmotion();
    bool IsShow() const { return isEnableInHide; }
    Type CurrentType() const { return currentType; }

    // With its owner.
    void Show();
    void Hide();

    // It swells under the finger, as he does.
    void OnTapDown();
    void OnTapLeave();

protected:
    virtual Vec2 Offset() const { return {0, 0.5f}; }
    virtual void Follow();

private:
    void OnWake() override;
    void OnLateFrame() override { Follow(); }
    void TakeTaps(bool isTaken);

    Ref<SpriteRenderer> spriteRenderer;
    Ref<SphereCollider3D> emotionCollider;
    Ref<TownTapEvent> tapEvent;
    std::vector<Ref<Sprite>> emotionSprites;  // by type

    Type currentType = Type::NONE;
    bool isEnableInHide = false;  // it is wanted
    bool isTappable = false;      // while it is seen
    Vec3 defaultScale{1};
    Ref<Transform> followTarget;
    std::function<bool()> isOwnerShown;
    Tween tap, showHide, end;

    REFLECT(TownPommEmotion, Behaviour, spriteRenderer, Optional(emotionCollider), Optional(tapEvent), emotionSprites)
};

}
