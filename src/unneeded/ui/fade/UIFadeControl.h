#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
}

namespace Orbwell {

// A picture that covers something and fades away, or fades in over it.
class UIFadeControl : public Behaviour {
public:
    void FadeIn(float seconds);   // its object is inactive afterwards
    void FadeOut(float seconds);  // whoever calls has activated it

protected:
    void OnFirstFrame() override;

private:
    std::string TweenId() const;

    Ref<Image> fade;

    REFLECT(UIFadeControl, Behaviour, fade)
};

}
