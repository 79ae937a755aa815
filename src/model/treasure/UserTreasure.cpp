/*
 * Ties treasures and their tickets to the fields that travel, compares a treasure's date with the
 * game's clock, and tells which types count as pomm bubbles.
 */
#include "model/treasure/UserTreasure.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(UserTreasure, Id, Type, Rarity, Attribute, CharaId, Status, ExpireDate, ModelName)
SERIALIZER(UserTreasureTicket, Id, ExpireAt)

bool UserTreasure::IsExpire() const { return ExpireDate > GlobalDataManager::I()->Now(); }

bool IsCharaBubble(TreasureType type) {
    // PickupChara is not among them and gives false, like Coin and Ticket.
    return type == TreasureType::Chara || type == TreasureType::DefinedChara || type == TreasureType::TutorialChara;
}

}
