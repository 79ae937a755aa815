/*
 * Shows a collected item once: it copies the picture, plays the clip on it, destroys the copy and
 * goes inactive. That last step hands the effect back to the stock it came from.
 */
#include "town/parade/ParadeGetItemEffect.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Renderer.h"
#include "engine/template/Templates.h"

namespace Orbwell {

constexpr float LARGER = 1.5f;
constexpr int IN_FRONT = 100;
constexpr float LINGER = 1;  // of the trail

void ParadeGetItemEffect::Show(BubbleItemData::Type type, GameObject& picture, Vec3 place) {
    // Marks the effect as busy right away, so that a second item in the same frame gets another
    // one.
    Object().SetActive(true);
    Object().Transform().position = place;
    for (std::size_t i = 0; i < trails.size(); ++i) trails[i]->SetActive(i == std::size_t(type));
    gokou->color = lights.at(std::size_t(type));
    GameObject& copy = Copy(picture, *item);
    copy.Transform().position = Vec3(0);
    copy.Transform().scale *= Vec3(LARGER, LARGER, 1);
    // Added to what is there, so that layered parts keep their order.
    for (const auto& renderer : copy.FindComponents<Renderer>(Inactive::Include)) renderer->sortingOrder += IN_FRONT;
    bubbleItem = copy;
    // Only after the copy is made, which would otherwise be hidden too.
    picture.SetActive(false);
    StartRoutine(Play());
}

Routine ParadeGetItemEffect::Play() {
    co_await animator->PlayOnce("Get");
    Utility::DestroySceneObject(std::exchange(bubbleItem, nullptr));
    // The copy is gone by now, but the trail may fade out before the object is switched off.
    co_await Seconds(LINGER);
    Object().SetActive(false);
}

}
