/*
 * Puts sets of things on the joints of a pomm, one set at a time. A change takes the old set off,
 * notes the new index and lets PutOn attach what exists and load the rest. Taking off and putting
 * on both count up `changes`, by which a PutOn that still waits for a bundle sees that it is
 * outdated and ends. A custom set stands last in the list and is erased when it is taken off, so
 * no other index shifts.
 */
#include "events/framework/kit/EventPommEquipmentController.h"
#include "assets/AssetBundleLoader.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"

namespace Orbwell {

Routine EventPommEquipmentController::SetUp() {
    const auto first = std::ranges::find(pommEquipmentSets, true, &PommEquipmentSet::LoadAtStart);
    if (first != pommEquipmentSets.end()) co_await ChangePommEquipment(int(first - pommEquipmentSets.begin()));
}

Routine EventPommEquipmentController::ChangePommEquipment(int index) {
    // With three sets, -1 to 2 pass. For -1 the release does the work, and PutOn ends at once.
    if (index == currentIndex || index < -1 || index >= int(pommEquipmentSets.size())) co_return;
    ReleaseCurrentEquipment(true);
    currentIndex = index;
    co_await PutOn();
}

// Also for a pomm that is hidden.
void EventPommEquipmentController::ChangePommEquipmentByMotion(int index) {
    CommonUIManager::I()->StartRoutine(ChangePommEquipment(index));
}

void EventPommEquipmentController::ChangeToCustomEquipment(std::vector<PommEquipment> pieces) {
    ReleaseCurrentEquipment(true);
    // Taken after the release, which may have erased an earlier custom set: with three sets of the
    // template it is 3 each time.
    currentIndex = int(pommEquipmentSets.size());
    pommEquipmentSets.push_back({.pommEquipments = std::move(pieces), .IsCustomEquipmentSet = true});
    // Nothing is loaded here, so a piece without an object is left out.
    for (const PommEquipment& piece : pommEquipmentSets.back().pommEquipments) Attach(piece);
}

void EventPommEquipmentController::ReleaseCurrentEquipment(bool destroysObjects) {
    const int index = std::exchange(currentIndex, -1);
    ++changes;
    if (index < 0) return;
    PommEquipmentSet& worn = pommEquipmentSets[std::size_t(index)];
    // The references are emptied too, so that PutOn loads pieces with a bundle anew when the set
    // comes back.
    if (destroysObjects)
        for (PommEquipment& piece : worn.pommEquipments)
            Utility::DestroySceneObject(std::exchange(piece.equipmentObject, nullptr));
    if (worn.IsCustomEquipmentSet) pommEquipmentSets.erase(pommEquipmentSets.begin() + index);
}

// What it wears goes along.
void EventPommEquipmentController::KeepEquipmentFromOldChara(EventPommEquipmentController& old) {
    pommEquipmentSets = std::exchange(old.pommEquipmentSets, {});
    currentIndex = std::exchange(old.currentIndex, -1);
    // Ends a load that the old controller still waits for, as its sets are gone.
    ++old.changes;
    CommonUIManager::I()->StartRoutine(PutOn());
}

// What is there already at once, and the rest as it comes, unless something else is worn by then.
Routine EventPommEquipmentController::PutOn() {
    if (currentIndex < 0) co_return;
    const Ref<EventPommEquipmentController> self = this;
    const int present = ++changes;
    const std::size_t set = std::size_t(currentIndex), count = pommEquipmentSets[set].pommEquipments.size();
    for (const PommEquipment& piece : pommEquipmentSets[set].pommEquipments) Attach(piece);
    for (std::size_t i = 0; i < count; ++i) {
        const PommEquipment piece = pommEquipmentSets[set].pommEquipments[i];
        if (piece.equipmentObject || piece.EquipmentAbString.empty()) continue;
        const auto model = co_await LoadOptional<GameObject>(ToLower(piece.EquipmentAbString));
        // `self` comes first, since `changes` is gone if the object is.
        if (!self || present != changes) co_return;
        if (!model.value) continue;
        PommEquipment& arrived = pommEquipmentSets[set].pommEquipments[i];
        arrived.equipmentObject = Utility::InstantiateSceneObject(*model.value, Object());
        Attach(arrived);
    }
}

void EventPommEquipmentController::Attach(const PommEquipment& piece) {
    if (!piece.equipmentObject) return;
    // Without such a joint the piece hangs at the root of the model.
    const Ref<GameObject> joint = Object().Find(piece.EquipmentRootPath);
    piece.equipmentObject->SetParent(joint ? *joint : Object(), Keep::LocalValues);
    piece.equipmentObject->SetLayerOfAll(Object().layer);
    Transform& place = piece.equipmentObject->Transform();
    place.SetLocalPosition(piece.LocalPositionOffset);
    place.rotation = piece.LocalRotation;
    place.scale = piece.LocalScale;
}

}
