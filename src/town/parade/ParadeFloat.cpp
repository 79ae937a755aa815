/*
 * Seats characters on a float and fires bubbles from its locators. Both work through lists set up
 * on the objects, and the bubbles themselves come from the manager that is passed in.
 */
#include "town/parade/ParadeFloat.h"
#include "engine/base/Random.h"
#include "engine/draw/Renderer.h"
#include "engine/template/Templates.h"
#include "town/parade/ParadeBubbleManager.h"
#include "town/pomm/TownCharaModel.h"
#include "ui/model/CharaFigure.h"

namespace Orbwell {

constexpr int BEHIND_THE_RAIL = -25;  // the order of riders: between what stands on a float and its front
constexpr float STRAY = 3;            // how far a shot misses its target at most
constexpr float LOWER = 0.25f;        // flies the second bubble of a place

Routine FloatRidingCharaGroup::PutCharas(std::vector<int> charaIds) {
    // Ids beyond the last seat are dropped. An id of 0 or less, a missing seat or a missing motion
    // leaves that place empty without moving the others up.
    for (std::size_t i = 0; i < std::min(charaIds.size(), charaLocators.size()); ++i) {
        const auto motions = i < ridingCharaAnimatorControllers.size() ? ridingCharaAnimatorControllers[i] : nullptr;
        if (charaIds[i] <= 0 || !charaLocators[i] || !motions) continue;
        const auto figure = std::make_shared<CharaFigure>();
        co_await CharaFigure::Load(charaIds[i], "com_town_chara_ctrl", figure);
        if (!figure->charaResource) continue;
        GameObject& rider = Copy(*figure->charaResource, *charaLocators[i]);
        rider.AddComponent<TownCharaModel>().Initialize(motions, true);
        rider.SetLayerOfAll(Object().layer);
        // Adding keeps the order among the parts of a figure, which setting one value would
        // destroy.
        for (const auto& renderer : rider.FindComponents<Renderer>(Inactive::Include))
            renderer->sortingOrder += BEHIND_THE_RAIL;
    }
}

void ParadeFloat::Shoot(ParadeBubbleManager& bubbles, int count, float interval, Net::ParadeSceneType type,
                        Ref<Transform> target) {
    const int places = int(shootLocator.size());
    for (int i = 0; i < count && places > 0; ++i) {
        // With 3 places, shot 4 leaves from place 1 in the second round and flies at height 0.75
        // instead of 1. Odd rounds are the lower ones.
        const int place = i % places;
        const Vec3 from = shootLocator[std::size_t(place)]->Transform().WorldPosition();
        const float height = 1 - LOWER * float(i / places % 2);
        // With a target 6 to the right, side lies between 3 and 6, so shots fall to its left.
        // Without one, 3 places give -0.75, -0.25 and 0.25.
        const float side = target ? target->WorldPosition().x - from.x - STRAY * GameRandom().Value()
                                  : (float(place) - float(places) / 2) * 0.5f;
        bubbles.Shoot(from, {side, height, 0}, float(i) * interval, type);
    }
}

}
