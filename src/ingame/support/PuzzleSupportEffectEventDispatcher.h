#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct PuzzleSupportEffect;
struct PuzzleSupportEffectList;
}

class BubbleChara;

using SupportBatch = std::vector<Shared<Net::PuzzleSupportEffect>>;

// Watches the shots, the combo or the seconds of a stage for as long as it lives, and reports each effect of its list
// once, when that count is reached. What is due from the start is never reported.
class PuzzleSupportEffectEventDispatcher : public Referable {
public:
    explicit PuzzleSupportEffectEventDispatcher(const Net::PuzzleSupportEffectList& list);

    Event<const SupportBatch&> OnConsumed;  // all that are due at once, in the order of the list

private:
    void OnUpdateShootingChara(Ref<BubbleChara>);
    void OnUpdateCombo(int combo, int) { Consume(combo); }
    Routine WatchSeconds();
    void Consume(int count);

    SupportBatch stock;
};

}
