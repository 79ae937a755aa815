#pragma once
#include "core/Game.h"
#include "core/util/Listeners.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

class BubbleChara;

// Dots that march along the way that a shot would take, walls included.
class BallisticGuide : public Behaviour {
public:
    static constexpr float DefaultMaxGuideLength = 10;
    static constexpr float DefaultMaxGuideHeight = 0.5f;  // in the world; above it the player has to guess

    void SetBubbleChara(Ref<BubbleChara> chara);

    // From a place in the world; at 0 degrees straight up, counter-clockwise.
    void Show(Vec2 origin, float degrees);
    void Hide();

    Event<bool> onChangeShowing;
    LISTENERS(ChangeShowing, isShow)

    // A longer guide, for a time of favour.
    void ChangeGuideLengthRatio(float lengthRatio, float heightRatio);

    // Where it turns, from its start to its end.
    const std::vector<Vec2>& Points() const { return points; }
    int DotCount() const;

protected:
    void OnLateFrame() override;

private:
    void Sweep(Vec2 from, Vec2 direction, float length);
    bool CanPenetrate(const GameObject& object) const;
    void MakeDots();

    Ref<Sprite> dotSprite, starSprite, specialDotSprite, specialStarSprite;
    float maxGuideLength = DefaultMaxGuideLength;
    float maxGuideHeight = DefaultMaxGuideHeight;

    bool isShow = false;
    Ref<BubbleChara> bubbleChara;
    float colliderRadius = 0;
    std::vector<Vec2> points;
    std::vector<Ref<SpriteRenderer>> dots;
    float march = 0;

    REFLECT(BallisticGuide, Behaviour, dotSprite, starSprite, specialDotSprite, specialStarSprite)
};

}
