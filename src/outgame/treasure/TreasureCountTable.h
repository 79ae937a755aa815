#pragma once
#include "core/Game.h"
#include "model/treasure/UserTreasure.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class TreasureBubble2D;

// How many bubbles of a kind there are. It is gone while there are none.
class TreasureCountItem : public Behaviour {
public:
    Net::TreasureType type{};
    Net::TreasureRarity rarity{};  // none: of any

    bool Takes(const Net::UserTreasure& treasure) const;

    void Show(int count);
    int Count() const { return count; }

private:
    void OnWake() override;

    Ref<TreasureBubble2D> bubble;
    Ref<Label> amountText;
    int count = 0;

    REFLECT(TreasureCountItem, Behaviour, type, rarity, bubble, amountText)
};

// What is on the shelf, before the player opens or throws away any of it. The items below it say which kinds count.
class TreasureCountTable : public Behaviour {
public:
    using Treasures = Zelkor::Net::List<Net::UserTreasure>;

    // Counts those that are still there and in time.
    void SetupTreasureAmount(const Treasures& treasures);
    std::optional<DateTime> NextExpiry() const { return nextExpiry; }  // of one that has been counted

    int CountOf(Net::TreasureType type, std::optional<Net::TreasureRarity> rarity = {}) const;

private:
    std::optional<DateTime> nextExpiry;

    REFLECT(TreasureCountTable, Behaviour)
};

// Those with a pomm that are still in time: what opening all of them is paid for.
int CountCharaBubbles(const TreasureCountTable::Treasures& treasures);

// Whether a list has a bubble that is still in time: one with a pomm, or any.
bool HasCharaBubble(const TreasureCountTable::Treasures& treasures);
bool HasTreasure(const TreasureCountTable::Treasures& treasures);

}
