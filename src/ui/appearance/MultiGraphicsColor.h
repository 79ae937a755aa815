#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Graphic;
class MeshModifier;
}

namespace Orbwell {

// Tints all graphics and text effects of a widget as one: each has its own colors times this one. White shows them as
// they were drawn.
class MultiGraphicsColor : public Behaviour {
public:
    struct GraphicData {
        Ref<Graphic> TargetGraphic;
        Ref<MeshModifier> TargetEffect;  // goes before the graphic
        bool Enable = true;
        std::vector<Engine::Color> PrevColor;  // untinted

        void SetColorMultiply(Engine::Color color);
        std::vector<Engine::Color> GetColor() const;
        void CachePrevColor() { PrevColor = GetColor(); }

        FIELDS(Optional(TargetGraphic), Optional(TargetEffect), Enable, PrevColor)
    };

    Engine::Color Color() const { return color; }
    void SetColor(Engine::Color tint);
    void SetColorMultiply(Engine::Color tint);

    // Takes in all that is on and below the root. What was known keeps its colors.
    void ReloadGraphics();

    // ---- Only other editions call these

    std::vector<GraphicData>& Tragets() { return targets; }

protected:
    void OnWake() override;

private:
    void Add(Ref<Graphic> graphic, Ref<MeshModifier> effect, const std::vector<GraphicData>& known);

    Ref<Transform> root;               // none: its own
    std::vector<GraphicData> targets;  // none: all there are when it wakes
    Engine::Color color = WHITE;

    REFLECT(MultiGraphicsColor, Behaviour, Optional(root), targets, color)
};

}
