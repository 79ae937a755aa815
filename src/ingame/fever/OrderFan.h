#pragma once
#include "engine/ui/control/Controls.h"
#include "ingame/fever/MagicInstructManager.h"

namespace Orbwell {

// Buttons of orders, which pop up one after the other. They can be pressed once all are there.
class OrderFan : public Behaviour {
public:
    struct Order {
        MagicInstructManager::InstrcuType type{};
        Ref<Button> button;
        Ref<Label> cost;  // in layers
        FIELDS(type, button, cost)
    };

    void Init(Action<MagicInstructManager::InstrcuType> onOrder);

    void SetOpen(bool open);
    bool IsOpen() const { return isOpen; }
    bool IsAnimating() const { return animation.IsRunning(); }

private:
    Routine Animate();
    Routine Pop(Ref<GameObject> button);

    std::vector<Order> orders;
    bool isOpen = false;
    RoutineHandle animation;

    REFLECT(OrderFan, Behaviour, orders)
};

}
