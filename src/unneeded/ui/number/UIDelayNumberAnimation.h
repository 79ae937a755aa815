#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Animator;
class Font;
}

namespace Orbwell {

class UINumber;

// A number whose digits, and what stands beside them, each play their animation "Show".
class UIDelayNumberAnimation : public UiBehaviour {
public:
    static constexpr int POOL_NUM = 2;

    virtual void Init();

    // Above where it stood, and within the width of the screen.
    virtual void ShowNumber(int newNumber, Action<> onComplete = {});
    bool IsPlaying() const { return isPlaying; }

protected:
    void OnWake() override;
    void OnDisable() override { isPlaying = false; }

    virtual void InitPrefixImages();  // back to where they were before the last number
    void PlaceDigits(int newNumber, Ref<Font> font = nullptr);
    void PlacePrefixes(float offset);
    std::size_t Length() const;  // in digits, with the sign
    void Play(Action<> onComplete);

    std::vector<Ref<RectTransform>> prefixes;
    std::vector<Ref<UINumber>> numbers;  // those that are not shown wait in the pool
    int number = 0;
    float xOffset = 0;  // the width of all digits

private:
    UINumber& AddDigit();
    void StayInField();
    Routine WaitForEnd(Action<> onComplete);

    float animationTime = 1;
    float animationDelayDuration = 0;
    Ref<UINumber> comboNumberTemplate;
    Ref<RectTransform> pool;

    std::vector<Ref<Animator>> animators;
    bool isPlaying = false;
    int plays = 0;

    REFLECT(UIDelayNumberAnimation, UiBehaviour, animationTime, animationDelayDuration, comboNumberTemplate, pool,
            Optional(prefixes))
};

}
