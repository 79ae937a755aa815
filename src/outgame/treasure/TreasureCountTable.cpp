/*
 * Tallies the bubbles of a list by kind for display. SetupTreasureAmount hands each item below the
 * table the whole list; the item takes its kind, shows the number and keeps it. CountOf adds up
 * those kept numbers, so it holds nothing useful before that call. The functions at the end work
 * from a list alone and need no table.
 */
#include "outgame/treasure/TreasureCountTable.h"
#include "core/text/Amount.h"
#include "engine/ui/Label.h"
#include "ui/widget/TreasureBubble2D.h"

namespace Orbwell {

using Net::UserTreasure;
using Net::UserTreasureStatus;

// An item for any rarity has none to draw, so its bubble gets at least Rarity1. The field itself
// stays as it is, since Takes reads it.
void TreasureCountItem::OnWake() { bubble->Set(type, std::max(rarity, Net::TreasureRarity::Rarity1), -1); }

bool TreasureCountItem::Takes(const UserTreasure& treasure) const {
    return treasure.Type == type && (rarity == Net::TreasureRarity() || treasure.Rarity == rarity);
}

void TreasureCountItem::Show(int newCount) {
    count = newCount;
    amountText->text = AmountText(count);
    Object().SetActive(count > 0);
}

static bool IsStillThere(const UserTreasure& treasure) {
    return treasure.Status != UserTreasureStatus::Accepted && treasure.Status != UserTreasureStatus::UserDelete &&
           treasure.IsExpire();
}

void TreasureCountTable::SetupTreasureAmount(const Treasures& treasures) {
    nextExpiry.reset();
    // Items with a count of 0 have hidden themselves, and have to be found to be shown again.
    for (const auto& item : Object().FindComponents<TreasureCountItem>(Inactive::Include)) {
        int count = 0;
        for (const UserTreasure& treasure : treasures) {
            if (!item->Takes(treasure) || !IsStillThere(treasure)) continue;
            // The first treasure counted is compared with itself; later ones can only bring the
            // time forward.
            nextExpiry = std::min(nextExpiry.value_or(treasure.ExpireDate), treasure.ExpireDate);
            ++count;
        }
        item->Show(count);
    }
}

int TreasureCountTable::CountOf(Net::TreasureType type, std::optional<Net::TreasureRarity> rarity) const {
    int count = 0;
    // An item without a rarity adds to the sum only when no rarity is asked for.
    for (const auto& item : Object().FindComponents<TreasureCountItem>(Inactive::Include))
        if (item->type == type && (!rarity || item->rarity == rarity)) count += item->Count();
    return count;
}

int CountCharaBubbles(const TreasureCountTable::Treasures& treasures) {
    return int(std::count_if(treasures.begin(), treasures.end(), [](const UserTreasure& treasure) {
        return IsCharaBubble(treasure.Type) && treasure.IsExpire();
    }));
}

bool HasCharaBubble(const TreasureCountTable::Treasures& treasures) { return CountCharaBubbles(treasures) > 0; }

bool HasTreasure(const TreasureCountTable::Treasures& treasures) {
    return std::any_of(treasures.begin(), treasures.end(),
                       [](const UserTreasure& treasure) { return treasure.IsExpire(); });
}

}
