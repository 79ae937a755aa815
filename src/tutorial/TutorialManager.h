#pragma once
#include <deque>
#include "core/ui/Lessons.h"
#include "engine/flow/Guard.h"
#include "engine/flow/Routine.h"

namespace Engine {
class Camera;
class Transform;
}

namespace Orbwell {

namespace Net {
struct TutorialCharaQuest;
struct TutorialCollectionRoom;
}

struct Instructions;
struct TutorialException;

// Plays the lessons, and knows how far the player has come in them. A lesson is a script in a bundle of its own, which
// says one instruction after the other (tutorial/instruction/).
class TutorialManager : public Singleton<TutorialManager, Lessons> {
public:
    // ---- One lesson at a time: while one plays or loads, no other starts
    //
    // Whoever waits for one gives a Reply. Where the lesson is refused, or ended by force, he hears that it is
    // abandoned.

    // `whileLoading` is given back when the script begins.
    void StartAssetInstruction(const std::string& path, Action<> onComplete = {}, Action<> onLoaded = {},
                               Guard whileLoading = {});

    static std::string TutorialAssetBundleFormat(const std::string& path);  // the script's bundle
    static Routine LoadAllAssetInInstruction(std::string path);  // ahead, with what it shows and may go on with

    Routine WaitTutorialEnd(Action<> onComplete = {});
    void SetWaitTutorialEndAction(Action<> onComplete);

    // ---- What more is to be played

    void AddChainInstruction(const std::string& path);  // as a part of this lesson, at its end
    bool IsLoadedChainInstruction() const;
    void InterruptChainInstruction(const std::string& path,
                                   Action<> onInserted = {});  // behind the present instruction

    // ---- The end, if not by itself

    // At once: also what still loads, and the instruction that calls this, which goes on to its next wait.
    void ForceFinishInstruction();
    void TutorialForceGoTitle();  // the same, with an excuse, if a lesson plays
    Event<> onForceFinish;        // for what still shows something of it

    // Whatever a lesson takes from the player comes back with its end, or earlier by its name, the latest first.
    void Hold(const std::string& name, Guard guard);
    void GiveBack(const std::string& name);

    // Watched for after each instruction.
    void SetTutorialException(const TutorialException& exception);
    void UnsetTutorialException();

    // ---- What more the player has learnt

    // The street's and the rooms' lessons, which the server remembers. Null before it has told.
    Shared<Net::TutorialCharaQuest> TutorialCharaQuestParam;
    Shared<Net::TutorialCollectionRoom> TutorialCollectionRoom;

    int lastClearedStage = 0;      // in this run: some lessons follow a certain one
    bool isStreetRefused = false;  // and so is the way there: no lesson may leave the player only that

    bool CheckEventTutorial() const;  // one is due on the map, before any event

    // ---- What costs nothing while a lesson shows it

    bool IsTutorialFreeLottery = false;  // to open a treasure bubble
    bool IsFreeClearFriendQuest = false;
    bool IsTutorialFreeClearFriendQuest() const { return IsTutorialPlaying && IsFreeClearFriendQuest; }

    bool IsTutorialGacha() const { return tutorialGachaFlag; }
    void SetTutorialGachaFlag(bool isTutorialGacha) { tutorialGachaFlag = isTutorialGacha; }
    bool IsTutorialGachaFreeLottery() const {
        return IsTutorialPlaying && isTutorialGachaFreeLottery && tutorialGachaFlag;
    }
    void SetTutorialGachaFreeLottery(bool isFree) { isTutorialGachaFreeLottery = isFree; }

    // ---- In a stage. These two outlast the script that has set them, up to the end of the lesson after it

    bool isLockingLaunchPad = false;
    bool isLockingBenchChara = false;
    bool IsTutorialLockingLaunchPad() const { return isLockingLaunchPad && IsTutorialPlaying; }
    bool IsTutorialLockingBenchChara() const { return isLockingBenchChara && IsTutorialPlaying; }

    RoutineHandle checkIngameRoutine;  // ends the lesson with the stage
    bool nowSkillAvailablePlaying = false;

    // What the cursor and the light follow, and the front-most camera that sees it.
    Ref<Transform> pickUp;
    Ref<Camera> PickUpCamera() const;

    // ---- The server's copy of which tutorials were seen

    static std::span<const std::string_view> GetDomainKeyList();  // where it is kept, a bit for each tutorial
    void TutorialDataSave();
    void UpdateTutorialDateSave();  // the same, unless that was done in the last hours
    void TutorialDataRestore();     // takes over what this device knows nothing of
    bool isRestoreDue = false;      // it was refused: till then nothing of ours may replace that copy
    bool addsRestored = false;      // to what this device knows: the account has been away, and may have learnt more

    // ---- Only other editions call these

    void EnqueueTutorialStepPath(const std::string& path);  // a lesson after this one
    void InterruptTutorial(const std::string& path);        // in place of this one
    void StartInstruction(Instructions script, Action<> onComplete = {});

private:
    struct Lesson;

    void LoadScript(const std::string& path, Action<Instructions&> onLoaded);
    void Begin(Instructions& script);
    Routine Play(Shared<Lesson> mine);
    Routine FreeWhoeverIsLockedIn(std::weak_ptr<Lesson> mine);
    void End();
    void Abandon();

    Shared<Lesson> lesson;  // that plays or loads
    RoutineHandle run;
    std::deque<std::string> TutorialStepPathQueue;

    bool tutorialGachaFlag = false;
    bool isTutorialGachaFreeLottery = false;

    REFLECT(TutorialManager, Lessons)
};

}
