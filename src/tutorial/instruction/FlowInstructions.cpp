/*
 * Lets a script act on the lesson that plays it: fetch more steps, set or lift an exception, lock
 * and unlock elements, and save progress. These steps do their work in Execute, through
 * TutorialManager, CommonUIManager or LocalTutorials. Only the one that chains another script goes
 * on waiting, until that has come.
 */
#include "core/ui/CommonUIManager.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialException.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "ui/marker/LockableMarker.h"

// What steers the lesson itself, locks elements, and notes what has been learnt.
namespace Orbwell {

static TutorialManager& Lessons() { return *TutorialManager::I(); }

// ---- The lesson

struct AddChainInstructionInstruction : WaitingInstruction {
    std::string path = "tutorial/";
    // The new steps are put aside and come after all that is left of the present script, not right
    // after this one. If the script can't be had, LoadScript ends the whole lesson, and this wait
    // with it.
    void Execute() override { Lessons().AddChainInstruction(path); }
    // True as soon as any chained steps lie ready. Of two chaining steps in one script, the first
    // waits for its own; the second finds those still there and is over at once, and Play then
    // waits until the count of loading scripts is 0.
    bool IsOver() override { return Lessons().IsLoadedChainInstruction(); }
    // Lets LoadAllAssetInInstruction fetch the chained script ahead. It is the bare path, to which
    // the version is added there.
    std::string AssetBundleName() const override { return path; }
    REFLECT(AddChainInstructionInstruction, WaitingInstruction, Named("FullPath", path))
};

struct SetTutorialException : TutorialInstruction {
    TutorialExceptionType ExceptionType{};
    DealTutorialExceptionType DealExceptionType{};
    // It stays with the lesson until it is lifted. Play hands it to ExceptionHandle after each
    // finished step, and this very step is the first of them.
    void Execute() override { Lessons().SetTutorialException({ExceptionType, DealExceptionType}); }
    REFLECT(SetTutorialException, TutorialInstruction, ExceptionType, DealExceptionType)
};

struct UnsetTutorialException : TutorialInstruction {
    void Execute() override { Lessons().UnsetTutorialException(); }
    REFLECT(UnsetTutorialException, TutorialInstruction)
};

// ---- Locks

struct LockUIInstruction : TutorialInstruction {
    MarkerName lockName{};
    void Execute() override { Lessons().AddLockList(lockName); }
    REFLECT(LockUIInstruction, TutorialInstruction, lockName)
};

struct UnLockUIInstruction : TutorialInstruction {
    MarkerName unLockName{};
    void Execute() override { Lessons().RemoveLockList(unLockName); }
    REFLECT(UnLockUIInstruction, TutorialInstruction, unLockName)
};

struct AllLockUIInstruction : TutorialInstruction {
    // Something must be made tappable again by a later step: FreeWhoeverIsLockedIn ends the lesson
    // after 8 taps in vain, once 15 counted seconds have passed.
    void Execute() override { Lessons().AddAllLockList(); }
    REFLECT(AllLockUIInstruction, TutorialInstruction)
};

struct UnLockAllUIInstruction : TutorialInstruction {
    void Execute() override { Lessons().RemoveAllLockList(); }
    REFLECT(UnLockAllUIInstruction, TutorialInstruction)
};

struct UniqueUnLockUIInstruction : TutorialInstruction {
    MarkerName lockName{};
    int uniqueId = 0;
    void Execute() override {
        const auto common = CommonUIManager::I();
        // Frees one element by its id, where UnLockUIInstruction goes by the name alone. If it
        // isn't there or can't be locked, the step does nothing.
        if (const auto marker = Ref<LockableMarker>::From(common->GetMarker(lockName, uniqueId)))
            common->UnLock(*marker);
    }
    REFLECT(UniqueUnLockUIInstruction, TutorialInstruction, lockName, uniqueId)
};

struct ResetMarkerClickInstruction : TutorialInstruction {
    // A click that nobody has asked for is kept and would count for the next wait, so this belongs
    // before a step that needs a new tap.
    void Execute() override { CommonUIManager::I()->ResetMarkersClick(); }
    REFLECT(ResetMarkerClickInstruction, TutorialInstruction)
};

// ---- What has been learnt

struct SaveInstructionFlag : TutorialInstruction {
    std::string instructionName;
    // Noted when this step is reached, not when the lesson ends: one that is broken off earlier
    // leaves no mark, one broken off later does.
    void Execute() override { LocalTutorials::SaveInstructionFlag(instructionName); }
    REFLECT(SaveInstructionFlag, TutorialInstruction, Named("InstructionName", instructionName))
};

struct SetMissionTutorialStepInstruction : TutorialInstruction {
    Net::TutorialMissionStatus status{};
    void Execute() override { Lessons().SetMissionTutorialStep(status); }
    REFLECT(SetMissionTutorialStepInstruction, TutorialInstruction, Named("SetMissionTutorialStatus", status))
};

struct SetTutorialGachaFlagInstruction : TutorialInstruction {
    bool GachaFlag = false;
    void Execute() override { Lessons().SetTutorialGachaFlag(GachaFlag); }
    REFLECT(SetTutorialGachaFlagInstruction, TutorialInstruction, GachaFlag)
};

}
