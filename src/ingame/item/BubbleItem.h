/*
 * Declares the bubble that carries an item. The flag isInvokingBreakAction marks the time between
 * the shell opening and the end of the item's effect, and the overrides below consult it to keep
 * other code from breaking, fading or counting the bubble meanwhile.
 */
#pragma once
#include "ingame/bubble/BubbleObject.h"
#include "ingame/item/ItemShell.h"

namespace Orbwell {

namespace Net {
struct PuzzleItem;
}

// A bubble with an item in it: it takes hits, and what it holds acts when it breaks.
class BubbleItem : public BubbleObject {
public:
    // Must come before ItemId(), EffectType() or a hit, which read the data without a null check.
    void SetItemData(Shared<const Net::PuzzleItem> item);
    const Shared<const Net::PuzzleItem>& Data() const { return puzzleItem; }
    int ItemId() const;
    Net::PuzzleEffectType EffectType() const;
    int Hp() const { return shell.hp; }

    Type ObjectType() const override { return Type::Item; }
    Net::ShotCollideReactionType ShotCollideReactionType() const override;
    bool IsMatch(const PhysicsObjectCondition& condition) const override;
    // While the item acts, the game has to wait for this bubble although it is no longer valid in
    // the field.
    bool IsRequiredWaiting() const override { return isInvokingBreakAction || BubbleObject::IsRequiredWaiting(); }
    bool IsValidInField() const override { return !isInvokingBreakAction && BubbleObject::IsValidInField(); }
    bool IsSteady() const override;

    void Hit(const Damage& damage) override;
    // A skill ignores the remaining hit points and passes no damage, so the effect receives null.
    void BreakBySkill() override {
        if (!isInvokingBreakAction) StartRoutine(BreakOpen(nullptr));
    }
    void FadeOut() override {
        if (!isInvokingBreakAction)
            BubbleObject::FadeOut();  // else nobody sees it, and it goes when its item has acted
    }
    void Release() override;

protected:
    void AwakeAction() override;
    void Init() override;
    void PlayBreakEffect() override;
    void PlayBreakSE() override { shell.PlayBreakSE(); }
    void BreakAction() override;

private:
    void InitParam();
    Routine BreakOpen(Shared<const Damage> damage);

    Shared<const Net::PuzzleItem> puzzleItem;
    ItemShell shell;
    bool isInvokingBreakAction = false;

    REFLECT(BubbleItem, BubbleObject)
};

}
