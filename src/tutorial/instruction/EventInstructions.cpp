/*
 * Plays the unlocking of a difficulty on the stage screen of a guide event, as steps of a lesson.
 * Wait finds that screen, blocks touches and hands over to Show; the steps with a sound go one
 * layer further, load it and then call ShowHard. The innermost override only picks the animation,
 * so that the guards around it hold until it has ended.
 */
#include "core/sound/SoundManager.h"
#include "engine/flow/Answer.h"
#include "model/map/Attraction.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "ui/loading/UIShield.h"

// How a guide event shows a difficulty that the player has just opened. Outside the map there is nothing to show.
namespace Orbwell {

using Net::AttractionDifficulty;

struct UnlockInstruction : TutorialInstruction {
    static Ref<EventAttractionStageTop> EventTop() {
        const auto map = OutGameUI::ShownMap();
        return map ? map->EventStageTopUI() : nullptr;
    }
    Routine Wait() final {
        const auto top = EventTop();
        if (!top) co_return;
        // Kept across the co_await, so that touches stay blocked until Show has run to its end.
        const Guard touches = OutGameUI::I()->Shield()->Hold();
        co_await Show(top);
    }
    virtual Routine Show(Ref<EventAttractionStageTop> top) = 0;
    REFLECT(UnlockInstruction, TutorialInstruction)
};

// With a sound of its own, or in silence where that can't be had.
struct HardUnlockInstruction : UnlockInstruction {
    int seId = 0;
    Routine Show(Ref<EventAttractionStageTop> top) final {
        const auto id = std::uint32_t(seId);
        // Made before the load is asked for, so that leaving at any point after this unloads the
        // sound. It keeps the id by value and asks for the manager anew, which may be gone by
        // then.
        const Guard sound([id] {
            if (const auto sounds = SoundManager::I()) sounds->UnloadSE(id);
        });
        // The answer is waited for but not looked at, so a sound that fails to load doesn't hold
        // up the animation.
        co_await Ask<bool>([id](Reply<bool> loaded) { SoundManager::I()->LoadSE(id, loaded); });
        co_await ShowHard(top);
    }
    virtual Routine ShowHard(Ref<EventAttractionStageTop> top) = 0;
    REFLECT(HardUnlockInstruction, UnlockInstruction, seId)
};

struct GuideEventHardUnlockInstruction : HardUnlockInstruction {
    Routine ShowHard(Ref<EventAttractionStageTop> top) override { return top->UnlockAnimation(); }
    REFLECT(GuideEventHardUnlockInstruction, HardUnlockInstruction)
};

struct GuideEventHardUnlock2Instruction : HardUnlockInstruction {
    void Execute() override {
        // Play calls Execute before Wait, so the screen is told of the coming unlock before
        // touches are blocked and the sound loads.
        if (const auto top = EventTop()) top->SetUnlockTutorial(AttractionDifficulty::Hard);
    }
    Routine ShowHard(Ref<EventAttractionStageTop> top) override {
        const auto choice = top->AttractionSelectDialog();
        // The animation needs a dialog that has finished opening. The wait also ends if there is
        // none or it is no longer open, or else the lesson would hang here.
        if (choice) choice->Open();
        while (choice && choice->IsOpen() && !choice->IsOpened()) co_await NextFrame();
        co_await top->UnlockTutorial(AttractionDifficulty::Hard);
    }
    REFLECT(GuideEventHardUnlock2Instruction, HardUnlockInstruction)
};

struct GuideEventDifficultyUnlockInstruction : UnlockInstruction {
    AttractionDifficulty unlockDifficulty{};
    Routine Show(Ref<EventAttractionStageTop> top) override { return top->UnlockDifficultyDirection(unlockDifficulty); }
    REFLECT(GuideEventDifficultyUnlockInstruction, UnlockInstruction, unlockDifficulty)
};

}
