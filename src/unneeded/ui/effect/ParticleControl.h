#pragma once
#include "core/Game.h"

namespace Engine {
class ParticleSystem;
}

namespace Orbwell {

// Shows particles as large and as fast as what they belong to needs them.
class ParticleControl : public Behaviour {
public:
    MEMBER_ENUM(Type, int, None, Speed)

    void Show(float scale);
    void Hide();

protected:
    void OnFirstFrame() override;

private:
    void ReadBase();

    Ref<ParticleSystem> particle;
    float baseScale = 1;  // at which it is as it was drawn
    Type type = Type::None;

    float baseSpeed = 0;
    float baseSize = 0;
    bool isRead = false;

    REFLECT(ParticleControl, Behaviour, particle, baseScale, type)
};

}
