/*
 * Writes a texture offset to a material each frame, once one is known: UVScroll derives it from
 * the clock, UVScrollWithInterval adds it up and can pause.
 */
#include "unneeded/ui/motion/UVScroll.h"
#include "core/time/Time.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

void UVScrollAbstract::OnFirstFrame() {
    const Ref<Renderer> renderer = Object().GetComponent<Renderer>();
    // An assigned material wins over the renderer's first.
    if (!uvScrollMaterial && renderer && !renderer->sharedMaterials.empty())
        uvScrollMaterial = renderer->sharedMaterials[0];
}

void UVScrollAbstract::OnFrame() {
    if (uvScrollMaterial) OnUpdate();
}

void UVScroll::OnUpdate() {
    // Taken in double, so that a long running time doesn't eat up the fraction's precision.
    const auto offset = [](float speed) { return float(std::fmod(double(speed) * Time::Now(), 1)); };
    uvScrollMaterial->textureOffset = {offset(m_speed.x), offset(m_speed.y)};
}

void UVScrollWithInterval::OnUpdate() {
    const float step = Time::DeltaTime();
    if (restInterval > 0) {
        restInterval -= step;
        return;
    }
    const bool rests[] = {provideIntervalByX, provideIntervalByY};
    for (int axis = 0; axis < 2; ++axis) {
        m_offset[axis] += step * m_speed[axis];
        // Passing 1 keeps the remainder, 1.02 becoming 0.02, which is still written this frame;
        // the rest begins with the next.
        if (m_offset[axis] <= 1) continue;
        m_offset[axis] = std::fmod(m_offset[axis], 1.f);
        if (rests[axis]) restInterval = interval;
    }
    uvScrollMaterial->textureOffset = m_offset + intervalOffset;
}

}
