/*
 * Moves blocks to their places while they fade in, each after its own delay; RememberPlaces has to
 * run before SlideIn, which takes every target from block.place.
 */
#include "ui/motion/SlideIn.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr float SLIDE_IN_TIME = 0.5f;

void RememberPlaces(std::vector<SlideInBlock>& blocks) {
    for (SlideInBlock& block : blocks) block.place = Vec2(block.rect->position);
}

void SlideIn(const std::vector<SlideInBlock>& blocks) {
    for (const SlideInBlock& block : blocks) {
        // Tweens of an earlier run would go on writing the position and alpha set below.
        KillTweens(RefBase(block.rect));
        KillTweens(RefBase(block.group));
        block.rect->position = {block.place + Vec2(0, block.from), 0};
        block.group->alpha = 0;
        AnchoredMoveTo(block.rect, block.place, SLIDE_IN_TIME).SetDelay(block.delay).SetEase(Ease::OutCubic);
        TweenField(*block.group, block.group->alpha, 1, SLIDE_IN_TIME).SetDelay(block.delay).SetEase(Ease::OutCubic);
    }
}

}
