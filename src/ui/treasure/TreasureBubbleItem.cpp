/*
 * Fills one slot of the shelf from a treasure, or from none, and tells the caller whether a new
 * bubble has come into it.
 */
#include "ui/treasure/TreasureBubbleItem.h"
#include "engine/ui/Label.h"
#include "model/treasure/UserTreasure.h"
#include "ui/treasure/TreasureBubble2D.h"

namespace Orbwell {

constexpr Vec3 COIN_SCALE{0.7f, 0.7f, 1};

bool TreasureBubbleItem::Set(const Shared<Net::UserTreasure>& treasure, int number) {
    inactiveObj->SetActive(!treasure);
    ShowBubble(treasure && treasure->Status != Net::UserTreasureStatus::Accepted);
    SetEnableNew(false);
    numberText->text = std::to_string(number);
    // The old id is kept for the check below: the same treasure set again returns before its
    // bubble is set up anew.
    const std::uint64_t before = std::exchange(userTreasureId, treasure ? treasure->Id : 0);
    if (!treasure || before == userTreasureId) return false;
    treasureIconRoot->scale = treasure->Type == Net::TreasureType::Coin ? COIN_SCALE : Vec3(1);
    treasureBubble->Set(treasure->Type, treasure->Rarity, treasure->CharaId, {}, treasure->ModelName);
    return true;
}

}
