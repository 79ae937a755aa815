#pragma once
#include "ingame/item/BubbleItemRenderer.h"
#include "ingame/itemeffect/ItemEffect.h"

namespace Orbwell {

// What item bubbles and gimmicks have in common: a shell that takes some hits, and an effect that acts when it breaks.
struct ItemShell {
    Ref<BubbleItemRenderer> renderer;
    Ref<PuzzleObjectResource> objectResource;
    Ref<PuzzleEffectResource> effectResource;
    Shared<ItemEffectAbstract> itemEffect;
    int hp = 1;

    static bool CanHold(Net::PuzzleEffectType type);

    // Their resources are named by the ends of their names; there may be none.
    void SetAssets(const std::string& objectSuffix, const std::string& effectSuffix);

    // As new, with a new effect.
    void Fill(int fullHp, Net::PuzzleEffectType type, std::string_view params, PhysicsObjectAbstract& owner);

    // What it holds acts, and lasts for as long as that takes, also when the shell is filled anew meanwhile.
    Routine InvokeBreakAction(Shared<const Damage> damage, ItemEffectAbstract::ScoreAction onScoreAction) const;

    // True when that was the last hit that it took.
    bool Lose(int hits);

    void PlayNoMatchHitSE() const;
    bool PlayBreakEffect(Vec3 position) const;  // false when it has none of its own
    void PlayBreakSE() const;
};

}
