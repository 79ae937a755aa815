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

// The park, or the road of its stages, by a window that the player has opened there. What follows would lock him into
// it.
static bool IsCovered(const MapManager& map) {
    const auto common = CommonUIManager::I();
    return map.State() <= MapState::STAGE_TOP &&
           (OutGameShield::IsFilled() || common->ResistedUICount() > common->CanNotificationUICount());
}

// A window that has closed may lead on to another one, or to another place. What leads on by the footer ends where the
// player has gone on to a place without it, and comes again on the map.
struct WaitPerformanceInstruction : TutorialInstruction {
    static constexpr float SECONDS_BEHIND_WINDOW = 0.5f;
    bool needsFooter = false;

    Routine Wait() override {
        float secondsLeft = 0;
        for (bool wasOnMap = false;; wasOnMap = true, co_await NextFrame()) {
            const auto map = OutGameUI::ShownMap();
            const bool hasGoneOn = map ? map->State() == MapState::STAGE_SELECT : wasOnMap;
            if (needsFooter && hasGoneOn) co_return TutorialManager::I()->ForceFinishInstruction();
            if (!map) co_return;
            secondsLeft = IsCovered(*map) ? SECONDS_BEHIND_WINDOW : secondsLeft - World::I().clock.UnscaledStep();
            if (secondsLeft <= 0 && !map->IsPlayingMapSceneDirection()) co_return;
        }
    }
    REFLECT(WaitPerformanceInstruction, TutorialInstruction, needsFooter)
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

struct WaitOpenMyPommMenu : WaitingInstruction {
    bool IsOver() override { return !OutGameUI::IsValid() || OutGameUI::I()->DeckOrganize()->IsOpened(); }
    REFLECT(WaitOpenMyPommMenu, WaitingInstruction)
};

struct WaitOpenFriwndWindowInstruction : WaitingInstruction {
    bool IsOver() override { return HasOpened<UIFriendWindow>(); }
    REFLECT(WaitOpenFriwndWindowInstruction, WaitingInstruction)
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
