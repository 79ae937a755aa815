#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "edition/treasures/TreasureDialog.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/gacha/show/GachaDirectionController.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "outgame/treasure/TreasureRewardGetDialog.h"
#include "social/friends/UIFriendWindow.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/WayOut.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "ui/loading/OutGameShield.h"

// What waits for a screen of the out-game. Where there is no out-game, nothing waits for it.
namespace Orbwell {

static Ref<UIOutGameDialog> Hub() { return OutGameUI::IsValid() ? OutGameUI::I()->OutgameDialog() : nullptr; }
// One of the hub's.
template<class T>
static bool HasOpened() {
    const auto dialog = Hub() ? Hub()->Find<T>() : nullptr;
    return !Hub() || (dialog && dialog->IsOpened());
}
static bool IsBoxOpen() { return CommonUIManager::I()->IsOpenDialog(); }

struct NoneInstruction : TutorialInstruction {
    REFLECT(NoneInstruction, TutorialInstruction)
};

struct WaitSecondsInstraction : TutorialInstruction {
    float time = 0;
    Routine Wait() override { co_await Seconds(time); }
    REFLECT(WaitSecondsInstraction, TutorialInstruction, time)
};

// ---- Scenes

struct WaitSceneChangeInstraction : WaitingInstruction {
    SceneType sceneType{};
    bool IsOver() override {
        const auto scenes = SceneManager::I();
        return scenes->IsLoaded() && !scenes->IsSubSceneChangeWorking() && scenes->IsSceneLoaded(sceneType);
    }
    REFLECT(WaitSceneChangeInstraction, WaitingInstruction, sceneType)
};

struct WaitMapStateInstraction : WaitingInstruction {
    MapState state{};
    bool IsOver() override {
        const auto map = OutGameUI::ShownMap();
        return map && map->State() == state;
    }
    REFLECT(WaitMapStateInstraction, WaitingInstruction, state)
};

static bool IsPlayingMapDirection() {
    const auto map = OutGameUI::ShownMap();
    return map && map->IsPlayingMapSceneDirection();
}

// By a window that the player has opened in the park, or on the way to its stages.
static bool IsMapCovered() {
    const auto map = OutGameUI::ShownMap();
    return map && map->State() <= MapState::STAGE_TOP &&
           (OutGameShield::IsFilled() || CommonUIManager::I()->HasWindowOpen());
}

static bool HasFooterOfMap() { return OutGameUI::ShownMap() && OutGameUI::ShownMap()->HasFooter(); }

// A script that locks all behind it also waits for his windows, or he would be locked into one. Whoever goes somewhere
// else out of one has left the lesson. Others may be told over windows: some begin on the shelf, and speak of that.
struct WaitPerformanceInstruction : TutorialInstruction {
    static constexpr float SECONDS_BEHIND_WINDOW = 0.5f;  // which may lead on to another one

    bool alsoForWindows = false;
    Routine Wait() override {
        const bool beginsHere = alsoForWindows && HasFooterOfMap();
        for (float pause = 0; !beginsHere || HasFooterOfMap(); co_await NextFrame()) {
            pause = alsoForWindows && IsMapCovered() ? SECONDS_BEHIND_WINDOW : pause - World::I().clock.UnscaledStep();
            if (pause <= 0 && !IsPlayingMapDirection()) co_return;
        }
        TutorialManager::I()->ForceFinishInstruction();
    }
    REFLECT(WaitPerformanceInstruction, TutorialInstruction, alsoForWindows)
};

struct WaitMaskFadeInstructions : WaitingInstruction {
    bool IsOver() override { return !OutGameUI::IsValid() || !OutGameUI::I()->IsFading(); }
    REFLECT(WaitMaskFadeInstructions, WaitingInstruction)
};

// ---- Dialogs

struct WaitOpenOverlayDialog : WaitingInstruction {
    bool IsOver() override { return IsBoxOpen(); }
    REFLECT(WaitOpenOverlayDialog, WaitingInstruction)
};

struct WaitCloseOverlayDialog : WaitingInstruction {
    bool IsOver() override { return !IsBoxOpen(); }
    REFLECT(WaitCloseOverlayDialog, WaitingInstruction)
};

static bool IsShowingMissionItem() { return IsBoxOpen() || (Hub() && Hub()->IsItemGetDialogOpened()); }

struct WaitMissionItemReceivedDialogOpen : WaitingInstruction {
    bool IsOver() override { return IsShowingMissionItem(); }
    REFLECT(WaitMissionItemReceivedDialogOpen, WaitingInstruction)
};

struct WaitMissionItemReceiveDialogClose : WaitingInstruction {
    bool IsOver() override { return !IsShowingMissionItem(); }
    REFLECT(WaitMissionItemReceiveDialogClose, WaitingInstruction)
};

struct WaitOpenMissionDialogInstruction : WaitingInstruction {
    bool IsOver() override { return Hub() && Hub()->IsOpenedMissionDialog(); }
    REFLECT(WaitOpenMissionDialogInstruction, WaitingInstruction)
};

// ---- Windows

// The player has tapped on its key, and can touch nothing while it comes. Should the server refuse it, the lesson would
// keep gifts and all others waiting.
struct WaitForWindow : WaitingInstruction {
    static constexpr float MOST_SECONDS_IDLE = 3;

    Routine Wait() override {
        for (float idle = 0; !IsOver(); co_await NextFrame()) {
            idle = OutGameShield::IsFilled() || IsWayComing() ? 0 : idle + World::I().clock.UnscaledStep();
            if (idle > MOST_SECONDS_IDLE) co_return TutorialManager::I()->ForceFinishInstruction();
        }
    }
    REFLECT(WaitForWindow, WaitingInstruction)
};

struct WaitOpenMyPommMenu : WaitForWindow {
    bool IsOver() override { return !OutGameUI::IsValid() || OutGameUI::I()->DeckOrganize()->IsOpened(); }
    REFLECT(WaitOpenMyPommMenu, WaitForWindow)
};

struct WaitOpenFriwndWindowInstruction : WaitForWindow {
    bool IsOver() override { return HasOpened<UIFriendWindow>(); }
    REFLECT(WaitOpenFriwndWindowInstruction, WaitForWindow)
};

// ---- The week's treasures

struct WaitOpenWeekTreasureDialog : WaitingInstruction {
    bool IsOver() override { return HasOpened<TreasureDialog>(); }
    REFLECT(WaitOpenWeekTreasureDialog, WaitingInstruction)
};

struct WaitOpenWeekTreasureRewardDialog : WaitingInstruction {
    bool IsOver() override { return HasOpened<TreasureRewardGetDialog>(); }
    REFLECT(WaitOpenWeekTreasureRewardDialog, WaitingInstruction)
};

// ---- Draws

struct WaitChangeStateGachaDirection : TutorialInstruction {
    UIState UIState{};
    Routine Wait() override {
        const auto show = OutGameUI::IsValid() ? OutGameUI::I()->GachaDirection() : nullptr;
        const Ref<UIGachaDirection> screen = show ? show->CurrentUIGachaDirection() : nullptr;
        while (screen && !screen->IsState(UIState)) co_await NextFrame();
    }
    REFLECT(WaitChangeStateGachaDirection, TutorialInstruction, UIState)
};

struct WaitTreasureLotteryInstruction : WaitingInstruction {
    bool IsOver() override { return !TutorialManager::I()->IsTutorialFreeLottery; }
    REFLECT(WaitTreasureLotteryInstruction, WaitingInstruction)
};

struct TreasureLotteryInstruction : TutorialInstruction {
    void Execute() override { TutorialManager::I()->IsTutorialFreeLottery = true; }
    REFLECT(TreasureLotteryInstruction, TutorialInstruction)
};

}
