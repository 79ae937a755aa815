#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class PointerEvents;
}

namespace Orbwell {

// Keeps touches away from everything below it, for as long as anybody asks for it.
class UIShield : public Behaviour {
public:
    // Seen as a shade where `isFade`; above all cameras where `isOverlay`.
    Guard Hold(bool isFade = false, bool isOverlay = false);

    // The same counted, for what can't keep a guard. Empty takes back the latest one.
    void Fill(bool isFade = true, bool isOverlay = false);
    void Empty();

    bool IsFilled() const;

    // Who taps on it.
    Ref<PointerEvents> Trigger() const { return trigger; }

protected:
    void OnWake() override;

private:
    struct Shield {
        bool IsFade = false;
        bool IsOverlay = false;
        int hold = 0;  // 0: counted
    };

    void Apply();

    Ref<Canvas> canvas;
    Ref<Image> fillImage;
    Ref<PointerEvents> trigger;

    std::vector<Shield> shieldStack;
    int lastHold = 0;
    float alpha = 0;  // of the shade

    REFLECT(UIShield, Behaviour, canvas, fillImage, trigger)
};

}
