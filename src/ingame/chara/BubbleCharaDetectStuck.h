#pragma once
#include "core/Game.h"
#include "engine/physics/Physics2D.h"

namespace Orbwell {

class BubbleChara;

// While it is enabled, a bubble that is squeezed between walls for too long loses one of its characters.
class BubbleCharaDetectStuck : public Behaviour, public ITrigger2D {
public:
    static constexpr float PreserveTime = 3;  // shared out among those that squeeze it

protected:
    void OnEnable() override { Watch(true); }
    void OnDisable() override { Watch(false); }
    void OnTriggerEnter(const Contact2D& contact) override;
    void OnTriggerExit(const Contact2D& contact) override;
    void OnFrame() override;

private:
    void Watch(bool watches);
    int CountPressing() const;

    Ref<BubbleChara> parent;
    Ref<CircleCollider2D> detectCollider2D;
    int touchCount = 0;
    float preserveRemainingTime = PreserveTime;

    REFLECT(BubbleCharaDetectStuck, Behaviour, Optional(parent), Own(detectCollider2D))
};

}
