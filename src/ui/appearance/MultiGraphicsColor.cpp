/*
 * Tints a tree of graphics and mesh effects by multiplying the colours stored for them.
 * ReloadGraphics lists the parts and Add has their colours cached, so a new tint replaces the last
 * one instead of piling up on it. SetColor also remembers the tint, while SetColorMultiply just
 * applies it.
 */
#include "ui/appearance/MultiGraphicsColor.h"
#include "engine/ui/Graphic.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/appearance/TextGradient.h"

namespace Orbwell {

using Colors = std::vector<std::reference_wrapper<Color>>;

// Returns references, so writing to them changes the effect itself. Keep the order of the colours,
// as PrevColor is matched to them by index. Other kinds of effect give an empty list.
static Colors ColorsOf(MeshModifier& effect) {
    if (auto* gradient = CastTo<TextGradient>(effect)) return {gradient->TopColor, gradient->BottomColor};
    if (auto* outline = CastTo<OutlineAndShadow>(effect)) return {outline->OutlineColor, outline->ShadowColor};
    if (auto* shadow = CastTo<Shadow>(effect)) return {shadow->color};
    return {};
}

// ---- One part

std::vector<Color> MultiGraphicsColor::GraphicData::GetColor() const {
    // An effect without known colours falls through to the graphic, or to white, so the result has
    // at least one colour.
    if (TargetEffect)
        if (const Colors colors = ColorsOf(*TargetEffect); !colors.empty()) return {colors.begin(), colors.end()};
    return {TargetGraphic ? TargetGraphic->color : WHITE};
}

void MultiGraphicsColor::GraphicData::SetColorMultiply(Engine::Color tint) {
    if (!Enable) return;
    if (TargetEffect) {
        const Colors colors = ColorsOf(*TargetEffect);
        // Fewer stored colours than the effect has would put PrevColor[i] out of range, so they
        // are cached first.
        if (PrevColor.size() < colors.size()) CachePrevColor();
        for (std::size_t i = 0; i < colors.size(); ++i) colors[i].get() = PrevColor[i] * tint;
    } else if (TargetGraphic && glm::distance(TargetGraphic->color, tint) > 1e-5f) {
        // White stands in when nothing is stored and leaves the tint unchanged. A stored 0.5 under
        // a tint of 0.5 gives 0.25.
        TargetGraphic->color = (PrevColor.empty() ? WHITE : PrevColor[0]) * tint;
    }
}

// ---- All of them

void MultiGraphicsColor::OnWake() {
    // Targets that were set up beforehand are kept, and the tree isn't searched.
    if (targets.empty()) ReloadGraphics();
}

void MultiGraphicsColor::SetColor(Engine::Color tint) {
    color = tint;
    SetColorMultiply(tint);
}

void MultiGraphicsColor::SetColorMultiply(Engine::Color tint) {
    for (GraphicData& target : targets) target.SetColorMultiply(tint);
}

void MultiGraphicsColor::ReloadGraphics() {
    // The old entries stay at hand for Add. Caching a part afresh would take its tinted colour for
    // the original, and the next tint would multiply it again.
    const std::vector<GraphicData> known = std::exchange(targets, {});
    GameObject& top = root ? root->Object() : Object();
    for (const Ref<Transform>& transform : top.FindComponents<Transform>()) {
        const auto components = transform->Object().Components();
        for (const Ref<Component>& component : components)
            if (auto* graphic = CastTo<Graphic>(*component)) Add(graphic, nullptr, known);
        for (const Ref<Component>& component : components)
            if (auto* effect = CastTo<MeshModifier>(*component)) Add(nullptr, effect, known);
    }
}

void MultiGraphicsColor::Add(Ref<Graphic> graphic, Ref<MeshModifier> effect, const std::vector<GraphicData>& known) {
    const auto found = std::ranges::find_if(
        known, [&](const GraphicData& data) { return data.TargetGraphic == graphic && data.TargetEffect == effect; });
    // A known pair of graphic and effect is carried over whole, with its Enable and its stored
    // colours.
    if (found != known.end()) return targets.push_back(*found);
    targets.push_back({.TargetGraphic = graphic, .TargetEffect = effect});
    targets.back().CachePrevColor();
}

}
