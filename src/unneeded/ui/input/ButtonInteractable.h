#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Image;
}

namespace Orbwell {

// Covers a button with a picture while it can't be used.
class ButtonInteractableCover : public Behaviour {
public:
    Ref<Engine::Button> Button() const { return button; }
    void SetInteractable(bool value);

protected:
    void OnWake() override { Show(); }
    void OnFrame() override { Show(); }

private:
    void Show();

    Ref<Engine::Button> button;
    Ref<Image> coverImage;

    REFLECT(ButtonInteractableCover, Behaviour, Optional(button), Optional(coverImage))
};

}
