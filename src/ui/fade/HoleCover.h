#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// A plain area with a round hole.
class HoleCover : public Graphic {
public:
    Vec2 center{0};
    float radius = 0;

protected:
    void Build(UiMesh& mesh) const override;

private:
    REFLECT(HoleCover, Graphic, center, radius)
};

}
