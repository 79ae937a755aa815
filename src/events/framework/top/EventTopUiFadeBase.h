#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

class InvertMaskImage;

// Covers a top while what it shows is changed: with a color, or around a hole of some shape that closes like an iris.
class EventTopUiFadeBase : public Behaviour {
public:
    struct MaskFade {
        Ref<Sprite> MaskSprite;  // at twice its size it must leave the whole screen free
        Color FadeColor{0, 0, 0, 1};
        FIELDS(MaskSprite, FadeColor)
    };

    // Dropped, with their completion, on a top that is covered already. One that still opens is covered again.
    void Show(Color color, float seconds, Ease ease, Action<> onComplete = {});
    void Show(int maskFade, float seconds, Ease ease, Action<> onComplete = {});

    // And this one on a top that isn't. What still closes is closed at once.
    void Hide(float seconds, Ease ease, Action<> onComplete = {});

protected:
    void OnWake() override;
    void OnDestroy() override;

    // What is heard when it begins to cover or to open, with a color or the mask of that number. 0 is nothing.
    static constexpr int COLOR = -1;
    virtual std::uint32_t SoundOf(int maskFade, bool covers) const;
    virtual std::vector<std::uint32_t> GetUsedAudio() const;

private:
    enum class State { None, ColorFade, MaskFade };

    bool Begin(State next);
    void SetHole(float openness);
    void SetAlpha(float alpha);
    void Play(State kind, float from, float to, float seconds, Ease ease, Action<> onComplete);

    Ref<Image> maskImage;            // the hole
    Ref<InvertMaskImage> fadeImage;  // below it, and large enough for any screen
    std::vector<MaskFade> maskFades;

    State state = State::None;  // what covers it, until it begins to open
    int lastFaderType = COLOR;
    Tween tweener;
    Guard shield;

    REFLECT(EventTopUiFadeBase, Behaviour, maskImage, fadeImage, maskFades)
};

}
