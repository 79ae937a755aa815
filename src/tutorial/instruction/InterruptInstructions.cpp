/*
 * Tests one condition of the game's state at the moment the script reaches the instruction, and
 * hands the script at its path to TutorialManager if the test succeeds. The base class keeps the
 * protocol: Execute asks IsDue once, and the manager's callback runs OnInserted and then marks the
 * instruction complete. A condition that fails completes the instruction at once, so the running
 * script goes on. Derived types supply the test, and the two on outings between friends also use
 * OnInserted to note what has been put in line.
 */
#include "core/scene/SceneManager.h"
#include "data/GlobalDataManager.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/stage/Stage.h"
#include "model/town/ResponseCharaQuest.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "social/friends/UIFriendWindow.h"
#include "tutorial/InterruptFlags.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "ui/screen/OutGamePanel.h"

// Branches: each puts another script behind itself if its condition holds.
namespace Orbwell {

class InterruptInstruction : public WaitingInstruction {
public:
    void Execute() override {
        // The condition is read once, here. A change that comes while the insertion is pending
        // neither starts nor cancels the branch.
        isComplete = !IsDue();
        if (isComplete) return;
        // isComplete stays false until the callback runs, so IsOver holds the running script back
        // while the other one is being put in.
        TutorialManager::I()->InterruptChainInstruction(path, {this, [this] {
                                                                   // Runs before the flag, so that whatever a derived
                                                                   // type records is in place when the instruction
                                                                   // counts as over.
                                                                   OnInserted();
                                                                   isComplete = true;
                                                               }});
    }
    bool IsOver() override { return isComplete; }
    // The path that is inserted also names the bundle, so the two can't drift apart.
    std::string AssetBundleName() const override { return path; }

private:
    virtual bool IsDue() = 0;
    virtual void OnInserted() {}

    // Scripts know this field as FullPath. The default is a mere beginning that names no script
    // yet.
    std::string path = "tutorial/";
    bool isComplete = false;

    REFLECT(InterruptInstruction, WaitingInstruction, Named("FullPath", path))
};

struct InterruptInstructionsInstruction : InterruptInstruction {
    bool IsDue() override { return true; }
    REFLECT(InterruptInstructionsInstruction, InterruptInstruction)
};

// ---- Where the player is

struct CheckSceneInterruptInstruction : InterruptInstruction {
    SceneType sceneType{};
    bool isTail = false;
    // Either the main scene or the sub scene may match. isTail is passed on to GetSubSceneType and
    // has no bearing on the main scene, which may be absent.
    bool IsDue() override {
        const auto scenes = SceneManager::I();
        return (scenes->CurrentScene() && scenes->CurrentScene()->Type() == sceneType) ||
               scenes->GetSubSceneType(isTail) == sceneType;
    }
    REFLECT(CheckSceneInterruptInstruction, InterruptInstruction, sceneType, isTail)
};

struct CheckMapStateInterruptInstruction : InterruptInstruction {
    MapState state{};
    bool IsDue() override {
        const auto map = OutGameUI::ShownMap();
        return map && map->State() == state;
    }
    REFLECT(CheckMapStateInterruptInstruction, InterruptInstruction, state)
};

struct CheckOpenTreasureWindowInterrupt : InterruptInstruction {
    bool isOpened = true;
    bool IsDue() override {
        // Without the hub or its window the branch is not due, even if isOpened is false: closed
        // means a window that exists and isn't open.
        const auto window = OutGameUI::IsValid() ? OutGameUI::I()->TreasureWindow() : nullptr;
        return window && window->IsOpened() == isOpened;
    }
    REFLECT(CheckOpenTreasureWindowInterrupt, InterruptInstruction, Named("isTreasureWindowOpened", isOpened))
};

struct CheckOutGameUIPanelInterrupt : InterruptInstruction {
    OutGamePanelType PanelType{};
    bool isMatch = true;
    bool IsDue() override {
        // With isMatch false the branch is due on a panel other than PanelType, since false ==
        // false. Without the hub neither setting makes it due.
        return OutGameUI::IsValid() && (OutGameUI::I()->CurrentPanelType() == PanelType) == isMatch;
    }
    REFLECT(CheckOutGameUIPanelInterrupt, InterruptInstruction, PanelType, isMatch)
};

struct WaitCloseFriendWindowInterrupt : InterruptInstruction {
    bool WindowIsOpen = false;
    bool IsDue() override {
        if (!OutGameUI::IsValid()) return false;
        const auto window = OutGameUI::I()->OutgameDialog()->Find<UIFriendWindow>();  // none before its first opening
        // A window that doesn't exist yet counts as closed here, so the default WindowIsOpen =
        // false is due before the first opening too.
        return (window && window->IsOpen()) == WindowIsOpen;
    }
    REFLECT(WaitCloseFriendWindowInterrupt, InterruptInstruction, WindowIsOpen)
};

// ---- What he has

struct CheckMyPommInterrupt : InterruptInstruction {
    // Due if the player's own character is not among those standing by for the selected stage. A
    // closed stage selection, or none selected, means not due.
    bool IsDue() override {
        const auto map = OutGameUI::ShownMap();
        const auto stage = map && map->MapStageSelect()->IsOpen() ? map->MapStageSelect()->NowStage() : nullptr;
        return stage && std::ranges::count(stage->StandbyCharas, GlobalDataManager::I()->User().CharaId) == 0;
    }
    REFLECT(CheckMyPommInterrupt, InterruptInstruction)
};

struct CheckMyPommIsTytorial : InterruptInstruction {
    // Due when the player's character differs from the tutorial's, the reverse of what the name
    // suggests.
    bool IsDue() override {
        return GlobalDataManager::I()->User().CharaId != GlobalDataManager::I()->Tutorial_Chara_ID();
    }
    REFLECT(CheckMyPommIsTytorial, InterruptInstruction)
};

// Odd, but scripts count on it: where the badge is not as they say.
struct CheckFriendBadgeInterrupt : InterruptInstruction {
    bool isBadging = false;
    // The comparison with 0 binds first. Three requests and isBadging = false give true != false,
    // so the branch is due; with isBadging = true it isn't.
    bool IsDue() override { return Badges().FriendRequestCount > 0 != isBadging; }
    REFLECT(CheckFriendBadgeInterrupt, InterruptInstruction, isBadging)
};

struct CheckTicketCountInterrupt : InterruptInstruction {
    int NeedTicketCount = 0;
    // The bound is inclusive: with NeedTicketCount = 3, three tickets are enough. The default 0 is
    // met by an empty purse.
    bool IsDue() override { return GlobalDataManager::I()->TicketCount() >= NeedTicketCount; }
    REFLECT(CheckTicketCountInterrupt, InterruptInstruction, NeedTicketCount)
};

struct CheckWeekTreasureInterrupt : InterruptInstruction {
    int state = 0;
    bool IsDue() override {
        const auto icon = GlobalDataManager::I()->WeekTreasureIcon;
        return icon && icon->State == state;
    }
    // The whole label is the name given to the field, so its text can't be changed or translated
    // without regard to the scripts.
    REFLECT(CheckWeekTreasureInterrupt, InterruptInstruction, Named("State 0: 普通 1: 宝箱 2: 预告界面", state))
};

// ---- What he has learnt

struct CheckTutorialTreasureInterrupt : InterruptInstruction {
    bool IsDue() override { return TutorialManager::I()->IsTutorialTreasure(); }
    REFLECT(CheckTutorialTreasureInterrupt, InterruptInstruction)
};

struct InterruputMissionReceive : InterruptInstruction {
    Net::TutorialMissionStatus MissionStatus{};
    // Asks for exactly this step. A player who is already past it doesn't get the branch.
    bool IsDue() override { return TutorialManager::I()->MissionTutorialStep() == MissionStatus; }
    REFLECT(InterruputMissionReceive, InterruptInstruction, MissionStatus)
};

struct CheckPrefsInterrupt : InterruptInstruction {
    std::string InstructionName = "outgame_";
    // Due as long as CheckSaveData answers false for this name.
    bool IsDue() override { return !LocalTutorials::CheckSaveData(InstructionName); }
    REFLECT(CheckPrefsInterrupt, InterruptInstruction, InstructionName)
};

struct CheckInterruptFlagInstruction : InterruptInstruction {
    TutorialFlagType flagType{};
    bool flagResult = false;
    bool IsDue() override { return InterruptFlag(flagType) == flagResult; }
    REFLECT(CheckInterruptFlagInstruction, InterruptInstruction, flagType, flagResult)
};

struct CheckUniqueIdInterruptFlagInstruction : CheckInterruptFlagInstruction {
    int uniqueId = 0;
    bool IsDue() override {
        // A flag without an id counts as meant for whatever id the script gives. With flagResult =
        // true and uniqueId = 7, a raised flag is due with id 7 or none, but not with 8.
        const bool isMeant = InterruptFlagId(flagType).value_or(uniqueId) == uniqueId;
        return CheckInterruptFlagInstruction::IsDue() && isMeant == flagResult;
    }
    REFLECT(CheckUniqueIdInterruptFlagInstruction, CheckInterruptFlagInstruction, uniqueId)
};

struct CheckPrefsInterruptFlagInstruction : CheckInterruptFlagInstruction {
    std::string InstructionName = "outgame_";
    bool IsDue() override {
        // The flag and the saved data must both agree; the saved data isn't asked if the flag
        // already fails.
        return CheckInterruptFlagInstruction::IsDue() && !LocalTutorials::CheckSaveData(InstructionName);
    }
    REFLECT(CheckPrefsInterruptFlagInstruction, CheckInterruptFlagInstruction, InstructionName)
};

// ---- Pomms on their way between friends

static Net::TutorialCharaQuest* OutingLessons() { return TutorialManager::I()->TutorialCharaQuestParam.get(); }

struct FriendGoInterrupt : InterruptInstruction {
    bool IsDue() override {
        return OutingLessons() && !OutingLessons()->IsTutorialOrderToFriend && StreetTutorials::CanSendPomm();
    }
    // Raised on insertion, not at the end of the lesson, so the next IsDue fails even if the
    // inserted script is broken off. The pointer was tested in IsDue.
    void OnInserted() override { OutingLessons()->IsTutorialOrderToFriend = true; }
    REFLECT(FriendGoInterrupt, InterruptInstruction)
};

struct FriendOrderQuestInterrupt : InterruptInstruction {
    bool IsDue() override { return StreetTutorials::CanPlayFriendOrderTutorial(); }
    // Noted in the same shared parameter as the outing's flag, and left alone if the branch isn't
    // due.
    void OnInserted() override { OutingLessons()->IsTutorialFriendOrder = true; }
    REFLECT(FriendOrderQuestInterrupt, InterruptInstruction)
};

}
