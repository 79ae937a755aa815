/*
 * Watches a stage for the moment a lesson waits for, picks out a bubble to point at, and pauses
 * the stage or locks parts of its input. The waiting steps poll the stage's managers through
 * IsOver and count as over when a manager they need is gone, so that a lesson doesn't hang on a
 * stage that was left. A picked bubble goes into TutorialManager's pickUp, where other steps can
 * find it. The pause is held by that manager too, until the resuming step gives it back.
 */
#include "engine/base/Text.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/stage/GameManager.h"
#include "model/puzzle/PuzzleItem.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"

// Lessons while a stage is played. Outside one there is nothing to wait for.
namespace Orbwell {

// ---- What is to happen

struct WaitModeChange : WaitingInstruction {
    GameManager::Mode Mode{};
    // Over at once if the stage is in that mode already.
    bool IsOver() override { return !GameManager::IsValid() || GameManager::I()->CurrentMode() == Mode; }
    REFLECT(WaitModeChange, WaitingInstruction, Mode)
};

struct WaitCompleteShowStartSignal : WaitingInstruction {
    bool IsOver() override { return !UIManager::IsValid() || UIManager::I()->GameActive()->CompleteShowSignal(); }
    REFLECT(WaitCompleteShowStartSignal, WaitingInstruction)
};

// Only what is waited for while it is being played.
struct PlayWaitingInstruction : WaitingInstruction {
    // Decided once, when the step starts. If the stage isn't being played then, the step is over
    // at once, even if play begins later.
    void Execute() final { isMeant = GameManager::IsValid() && GameManager::I()->IsPlayingMode(); }
    // Execute has to run first, since isMeant starts out false. The managers are tested before
    // HasCome, so implementations may use GameManager::I() and SkillManager::I() directly.
    bool IsOver() final { return !isMeant || !GameManager::IsValid() || !SkillManager::IsValid() || HasCome(); }
    virtual bool HasCome() = 0;

private:
    bool isMeant = false;
    REFLECT(PlayWaitingInstruction, WaitingInstruction)
};

struct WaitCombo : PlayWaitingInstruction {
    int ComboNum = 0;
    // At least and not exactly, as the count may pass the number between two looks. With ComboNum
    // 5, a combo of 4 waits on and one of 6 is enough.
    bool HasCome() override { return GameManager::I()->CurrentCombo() >= ComboNum; }
    REFLECT(WaitCombo, PlayWaitingInstruction, ComboNum)
};

struct WaitSkillGaugeMax : PlayWaitingInstruction {
    bool HasCome() override { return SkillManager::I()->IsAvailableSkill(); }
    REFLECT(WaitSkillGaugeMax, PlayWaitingInstruction)
};

struct WaitUseSkill : PlayWaitingInstruction {
    bool HasCome() override { return SkillManager::I()->IsPlaying(); }
    REFLECT(WaitUseSkill, PlayWaitingInstruction)
};

struct WaitPlayingSkill : PlayWaitingInstruction {
    // Over at once if no skill is playing. To wait for one from its start to its end, WaitUseSkill
    // has to come before.
    bool HasCome() override { return !SkillManager::I()->IsPlaying(); }
    REFLECT(WaitPlayingSkill, PlayWaitingInstruction)
};

// ---- Items in the field: each is waited for, and picked up so that something can point at it

// What isn't a number counts as 0.
static std::vector<int> SplitStringToIdList(std::string_view text, std::string_view splitChars) {
    std::vector<int> ids;
    // Runs up to and including start == size, so what follows the last separator counts too:
    // "12,7" gives 12 and 7, and "0," gives 0 twice, the second from the empty rest.
    for (std::size_t start = 0; start <= text.size();) {
        // Each character of splitChars separates on its own. If none follows, the piece reaches to
        // the end of the text.
        const std::size_t end = std::min(text.find_first_of(splitChars, start), text.size());
        ids.push_back(ReadNumber<int>(text.substr(start, end - start)).value_or(0));
        start = end + 1;
    }
    return ids;
}

struct ItemInstruction : WaitingInstruction {
    virtual bool IsMeant(const BubbleItem& item) const = 0;
    // Gives the first match in the field's order. Bubbles that aren't items drop out at the cast,
    // before IsMeant sees them. Needs a valid FieldManager, which IsOver and PickUp test before
    // they call.
    Ref<BubbleItem> FindItem() const {
        for (const Ref<BubbleObject>& bubble : FieldManager::I()->BubbleObjectList())
            if (const auto item = Ref<BubbleItem>::From(bubble); item && IsMeant(*item)) return item;
        return nullptr;
    }
    bool IsOver() override { return !FieldManager::IsValid() || FindItem(); }

    REFLECT(ItemInstruction, WaitingInstruction)
};

struct WaitAppearItemBubble : ItemInstruction {
    Net::PuzzleEffectType BubbleType{};
    bool IsMeant(const BubbleItem& item) const override { return item.EffectType() == BubbleType; }
    REFLECT(WaitAppearItemBubble, ItemInstruction, BubbleType)
};

struct WaitAppearItemBubbleForId : ItemInstruction {
    std::string ItemIds = "0,", SplitChar = ",";
    bool IsMeant(const BubbleItem& item) const override {
        return std::ranges::count(SplitStringToIdList(ItemIds, SplitChar), item.ItemId()) > 0;
    }
    REFLECT(WaitAppearItemBubbleForId, ItemInstruction, ItemIds, SplitChar)
};

template<class Wait>
static void PickUp(const Wait& instruction) {
    // Without a match pickUp stays as it was, so it may still hold what an earlier step has
    // picked.
    if (const auto item = FieldManager::IsValid() ? instruction.FindItem() : nullptr)
        TutorialManager::I()->pickUp = item->Object().Transform();
}

struct PickUpBubble : WaitAppearItemBubble {
    // Shares the kind and the search with the wait it derives from, but looks only once. If the
    // item may not be there yet, WaitAppearItemBubble has to go before.
    void Execute() override { PickUp(*this); }
    bool IsOver() override { return true; }
    REFLECT(PickUpBubble, WaitAppearItemBubble)
};

struct PickUpBubbleForId : WaitAppearItemBubbleForId {
    void Execute() override { PickUp(*this); }
    bool IsOver() override { return true; }
    REFLECT(PickUpBubbleForId, WaitAppearItemBubbleForId)
};

struct PickUpBubbleByIndex : TutorialInstruction {
    // Counts through all bubbles of the field, items or not, from 0. With three of them 0 to 2 are
    // valid; any other number leaves pickUp alone.
    int Index = 0;
    void Execute() override {
        if (!FieldManager::IsValid()) return;
        const auto& bubbles = FieldManager::I()->BubbleObjectList();
        if (Index >= 0 && Index < int(bubbles.size()))
            TutorialManager::I()->pickUp = bubbles[std::size_t(Index)]->Object().Transform();
    }
    REFLECT(PickUpBubbleByIndex, TutorialInstruction, Index)
};

// ---- What the player can't do meanwhile

constexpr const char* STAGE_PAUSE = "the stage's pause";

struct PauseInstruction : TutorialInstruction {
    void Execute() override {
        // If the stage is paused already, no hold is taken, so a pause that came from elsewhere
        // isn't ended by ResumeInstruction.
        if (!PauseManager::IsValid() || PauseManager::I()->IsPaused()) return;
        PauseManager::I()->Pause();
        // The guard carries the call of Resume, which is made when the hold is given back.
        TutorialManager::I()->Hold(STAGE_PAUSE, Guard({PauseManager::I().Get(), &PauseManager::Resume}));
    }
    REFLECT(PauseInstruction, TutorialInstruction)
};

struct ResumeInstruction : TutorialInstruction {
    void Execute() override { TutorialManager::I()->GiveBack(STAGE_PAUSE); }
    REFLECT(ResumeInstruction, TutorialInstruction)
};

struct SetLimitationIngameInput : TutorialInstruction {
    bool isLockingLaunchPad = false, isLockingBenchChara = false;
    void Execute() override {
        // Both are written each time, so a step that locks one frees the other unless it sets that
        // too.
        TutorialManager::I()->isLockingLaunchPad = isLockingLaunchPad;
        TutorialManager::I()->isLockingBenchChara = isLockingBenchChara;
    }
    REFLECT(SetLimitationIngameInput, TutorialInstruction, isLockingLaunchPad, isLockingBenchChara)
};

}
