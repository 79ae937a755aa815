/*
 * Builds a row of floats under one root and lets a single animation carry them past.
 * CreateFloatObj comes first: it lays the models end to end, adds up their lengths and prepares
 * the last float for its charge. MoveFloatAnim then starts the motion, whose state answers how
 * long it takes and whether it still runs. PlayCharge needs at least one float.
 */
#include "town/parade/ParadeFloatManager.h"
#include "assets/AssetBundleLoader.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

static const std::vector<int> RIDERS{1, 2, 3};

// One that doesn't tell is as long as its picture.
static float LengthOf(const GameObject& model) {
    // The length set on the model goes first. Otherwise a base picture 512 pixels wide at 100 per
    // unit gives 5.12; with neither it is 0, and the next float would stand on the same spot.
    if (const auto data = model.GetComponent<ParadeFloatData>()) return data->FlaotWidth();
    for (const auto& picture : model.FindComponents<SpriteRenderer>(Inactive::Include))
        if (picture->Object().name == "Base" && picture->sprite)
            return picture->sprite->size.x / picture->sprite->pixelsPerUnit;
    return 0;
}

Routine ParadeFloatManager::CreateFloatObj(int count, std::string nameFormat, bool isSpecial) {
    // The flag serves as index: 0 for the ordinary controller, 1 for the special one. A missing
    // entry throws.
    floatRootAnimator->SetController(floatAnimations.at(isSpecial));
    // Keeps the procession still until MoveFloatAnim, however long loading takes.
    floatRootAnimator->SetEnabled(false);
    for (int i = 0; i < count; ++i) {
        const auto model = co_await AssetBundleLoader::I()->LoadSync<GameObject>(Format(nameFormat, i + 1, ".ab"));
        if (!model.value) continue;
        ParadeFloat& base = floatBaseTemplate.Instantiate(*floatRoot);
        // Lengths of 4 and 6 put the floats at 0 and 4 and make 10 in all. A model that fails to
        // load leaves no gap, as the sum hasn't grown.
        base.Object().Transform().position = {allFloatLength, 0, 0};
        GameObject& object = Copy(*model.value, base.Object());
        const float length = LengthOf(object);
        base.SetLocatorRootX(length / 2);
        // The riders load in a routine of their own, so the row doesn't wait for them.
        if (const auto riders = object.GetComponent<FloatRidingCharaGroup>())
            riders->StartRoutine(riders->PutCharas(RIDERS));
        floats.push_back({base, object, length});
        allFloatLength += length;
    }
    if (!floats.empty()) CreateCharge();
}

bool ParadeFloatManager::IsInSight(const FloatObj& item, float viewX) const {
    // The place is the left end. A float of length 6 at x 10 is in sight while viewX goes from 6
    // to 16, so it counts a little before and after it passes.
    const float x = item.paradeFloat->Object().Transform().WorldPosition().x;
    return x - item.floatLength / 2 <= viewX + 1 && x + item.floatLength >= viewX;
}

// ---- Moving

void ParadeFloatManager::MoveFloatAnim() {
    floatRootAnimator->SetEnabled(true);
    // There are motions for 3 to 5 floats. If only 2 could be loaded, MoveFloat3 plays.
    floatRootAnimator->Play("MoveFloat" + std::to_string(std::clamp(int(floats.size()), 3, 5)));
}

float ParadeFloatManager::MoveDuration() const { return floatRootAnimator->CurrentState().length; }
bool ParadeFloatManager::IsMoving() const { return floatRootAnimator->CurrentState().normalizedTime < 1; }

// ---- The last one

void ParadeFloatManager::CreateCharge() {
    const FloatObj& last = floats.back();
    // Puts the animator between the base and its model, so that the charge moves the model while
    // the locators of the base stay put.
    chargeAnimator = chargeAnimTemplate.Instantiate(last.paradeFloat->Object());
    if (const auto carrier = chargeAnimator->Object().Find("Float"))
        last.floatObj->SetParent(*carrier, Keep::LocalValues);
    if (const auto effect = chargeAnimator->Object().Find("Effect"))
        effect->Transform().position.x = last.floatLength / 2;
    chargeAnimator->SetEnabled(false);
}

// Returns once the clip has played through, with the effect hidden again.
Routine ParadeFloatManager::PlayCharge() {
    const auto effect = chargeAnimator->Object().Find("Effect");
    if (effect) effect->SetActive(true);
    chargeAnimator->SetEnabled(true);
    co_await chargeAnimator->PlayOnce("Charge");
    if (effect) effect->SetActive(false);
}

}
