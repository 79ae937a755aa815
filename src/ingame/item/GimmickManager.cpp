/*
 * Creates the gimmicks of a layout, places them in the field and passes each one's breaking on
 * through a single event, so listeners needn't know the gimmicks themselves.
 */
#include "ingame/item/GimmickManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/Gimmick.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

void GimmickManager::CreateGimmicks(const Net::List<Net::PuzzleGimmickPosition>& layout) {
    for (const Net::PuzzleGimmickPosition& place : layout) {
        const auto gimmick = CreateGimmick(GameManager::I()->FindPuzzleGimmick(place.Id));
        // A place with an unknown id or an unsupported effect is skipped, and the rest still
        // appear.
        if (!gimmick) continue;
        // Connected before it enters the field, so no break can go unheard.
        gimmick->onBreak.Add(this, &GimmickManager::OnBreakGimmick);
        gimmick->EnterInField({place.X, place.Y});
    }
}

Ref<Gimmick> GimmickManager::CreateGimmick(Shared<const Net::PuzzleGimmick> master) {
    if (!master || !ItemShell::CanHold(master->EffectType)) return nullptr;
    Gimmick& gimmick = Engine::Instantiate<Gimmick>(FieldManager::I()->GimmickSpaceTrans().Object());
    gimmick.Object().name = fmt::format("Gimmick[{}]", gimmickNameIndex++);
    gimmick.SetGimmickData(std::move(master));
    return gimmick;
}

}
