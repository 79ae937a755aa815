/*
 * Gives the serializer the start directions and the support effects, and finds which support
 * effects are due. CheckPlaySupportAction moves through the list once, so an effect is queued a
 * single time.
 */
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell::Net {

SERIALIZER(PuzzleStartDirection, Id, EventId, Type, AssetPath, Priority, Attribute)
SERIALIZER(PuzzleSupportEffectList, TriggerType, List)
SERIALIZER(PuzzleSupportEffect, Type, DirectionType, TriggerCount, ItemId, ItemCount, TriggerAttribute, DestAmount,
           DestType, DestItem, DestChara, EffectDataAsset)
SERIALIZER(PuzzleSupportItem, ItemId)
SERIALIZER(PuzzleSupportChara, CharaId, SkillPointRate)

bool PuzzleSupportEffectList::CheckPlaySupportAction(int progress) {
    // Progress that has not grown is ignored, so calling again with the same value does nothing,
    // and neither does 0 at the start.
    if (progress <= supportCounter || nextEffectIndex >= List.size()) return false;
    // Moves on even if nothing turns out to be due.
    supportCounter = progress;
    std::vector<Shared<PuzzleSupportEffect>> batch;
    // Stops at the first effect that is not due, so the list must be in ascending order of
    // TriggerCount. With counts 3, 5, 5, 9 and progress 5, three effects form the batch and the
    // index stays at 3 until progress reaches 9.
    for (; nextEffectIndex < List.size() && List[nextEffectIndex].TriggerCount <= progress; ++nextEffectIndex)
        batch.push_back(List.Share(nextEffectIndex));
    if (batch.empty()) return false;
    // Queued before the event is raised, so that the listeners already find the batch there.
    SupportEffectQueue.push(std::move(batch));
    supportAction();
    return true;
}

}
