/*
 * Closes windows, moves between screens, opens pages and keeps touches away, so that the next step
 * of a lesson finds the hub in the state it expects. Steps with an instant effect do their work in
 * Execute; those that take time are either polled through IsOver after Execute or run a Wait
 * routine of their own. The shield and the black screen are held by TutorialManager under a fixed
 * name, so the step that takes one and the step that gives it back share nothing but that name.
 */
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/tween/Tween.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/gacha/UIGachaListItem.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/inbox/UIPresentWindow.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/menu/MenuDialog.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/WayOut.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "ui/loading/UIShield.h"

// What brings the out-game into the state in which a lesson goes on.
namespace Orbwell {

// ---- Closing what is in the way

struct CloseScreenInstruction : WaitingInstruction {
    // Only a screen that is found open gets closed. Without the hub or such a screen nothing is
    // left to wait for, and IsOver is true at once.
    void Execute() final {
        if (!OutGameUI::IsValid()) return;
        screen = FindScreen();
        if (screen && screen->IsOpen()) screen->Close();
    }
    // Closing may take some frames, so the lesson goes on only when the reference is empty or its
    // screen no longer reports itself open.
    bool IsOver() final { return !screen || !screen->IsOpen(); }
    // Asked once, from Execute and after the hub has been tested, so implementations may use
    // OutGameUI::I() directly. Null means that there is nothing to close.
    virtual Ref<UI_Base> FindScreen() const = 0;

private:
    Ref<UI_Base> screen;
    REFLECT(CloseScreenInstruction, WaitingInstruction)
};

struct ClosePresentWindow : CloseScreenInstruction {
    Ref<UI_Base> FindScreen() const override { return OutGameUI::I()->OutgameDialog()->Find<UIPresentWindow>(); }
    REFLECT(ClosePresentWindow, CloseScreenInstruction)
};

struct CloseOutgameMenu : CloseScreenInstruction {
    Ref<UI_Base> FindScreen() const override { return OutGameUI::I()->Menu(); }
    REFLECT(CloseOutgameMenu, CloseScreenInstruction)
};

// ---- Out of events

struct ChangeSceneEventTopToMap : TutorialInstruction {
    void Execute() override {
        // The hub is needed for its bars and the scene manager for the message. If either is
        // missing, neither part is done.
        if (!SceneManager::IsValid() || !OutGameUI::IsValid()) return;
        OutGameUI::I()->Header()->Show();
        OutGameUI::I()->Footer()->Show();
        OutGameUI::I()->Footer()->ShowAllButton();
        // The message is sent and not waited for, so a step that needs the map has to wait for it
        // itself.
        SceneManager::I()->Dispatch(SceneType::EventTop, "ForceBackMap");
    }
    REFLECT(ChangeSceneEventTopToMap, TutorialInstruction)
};

// From the stages of an event on the map back to all attractions, screen by screen.
struct CloseEventAttractionTop : TutorialInstruction {
    // Counted from the last progress and not from the start, so a long chain of screens may take
    // longer in all. If the last one was closed at 10.0, a pass at 13.0 still waits and one at
    // 13.1 gives up.
    static constexpr double MOST_SECONDS_BETWEEN_SCREENS = 3;

    Routine Wait() override {
        // A footer on show counts as being back already.
        if (OutGameUI::IsValid() && OutGameUI::I()->Footer()->IsShow()) co_return;
        const auto map = OutGameUI::ShownMap();
        double closed = World::I().clock.Time();
        // Asked again each frame, since the map may go away during the wait. Reaching
        // ATTRACTION_TOP is the regular end.
        while (map && map->EventTopResponse() && map->State() != MapState::ATTRACTION_TOP) {
            const double now = World::I().clock.Time();
            // At most one screen is pressed per frame. A press or a way that is coming restarts
            // the count; if neither happens for too long, the lesson goes to the title instead of
            // hanging here.
            if (CloseOne(*map) || IsWayComing()) closed = now;
            else if (now - closed > MOST_SECONDS_BETWEEN_SCREENS)
                co_return TutorialManager::I()->TutorialForceGoTitle();
            co_await NextFrame();
        }
    }

private:
    static bool Press(const Ref<UI_Base>& screen) {
        // A screen still on its way in or out isn't pressed. The caller gets false and tries again
        // in the next frame while the time runs on.
        if (!screen->IsOpened()) return false;
        screen->EscapeClose();
        return true;
    }
    static bool CloseOne(MapManager& map) {
        // The order matters: a dialog that isn't closed yet ends the search even if it can't be
        // pressed at the moment, so the screens tested below stay untouched until it is gone.
        if (const auto choice = map.attractionSelectDialog(); choice && !choice->IsClosed()) return Press(choice);
        if (map.State() == MapState::STAGE_SELECT && !map.MapStageSelect()->IsClosed())
            return Press(map.MapStageSelect());
        const auto stages = map.MapStage();
        // The stages are closed only at rest: opened, loaded, prepared for the event and with the
        // background model in. At other moments the answer is false, and the next frame asks
        // again.
        if (map.State() != MapState::STAGE_TOP || !stages->IsOpened() || stages->IsLoading() ||
            !map.IsEventStagePrepared() || map.IsEventBgModelLoading())
            return false;
        stages->OnClickClose();
        return true;
    }

    REFLECT(CloseEventAttractionTop, TutorialInstruction)
};

// ---- Into others

struct OpenTreasureWindowInstruction : TutorialInstruction {
    void Execute() override {
        if (OutGameUI::IsValid()) OutGameUI::I()->ToTreasure(OutGameUI::Panel::Treasure);
    }
    REFLECT(OpenTreasureWindowInstruction, TutorialInstruction)
};

struct ShowPommPageMyPommWindow : TutorialInstruction {
    // Not looked at if TutorialChara is set; the id then comes from GlobalDataManager when the
    // step runs.
    int CharaId = 0;
    bool TutorialChara = false;
    void Execute() override {
        // The window isn't opened here. Unless it is open already, the step passes without effect.
        const auto window = OutGameUI::IsValid() ? OutGameUI::I()->DeckOrganize() : nullptr;
        if (window && window->IsOpen())
            window->ShowPommPage(TutorialChara ? GlobalDataManager::I()->Tutorial_Chara_ID() : CharaId);
    }
    REFLECT(ShowPommPageMyPommWindow, TutorialInstruction, CharaId, TutorialChara)
};

// Its draw costs nothing, while the lesson says so.
struct SetFreeLotteryGachaMarker : TutorialInstruction {
    MarkerName FreeLotButtonMarkerName{};
    bool isFree = false;
    void Execute() override {
        for (const Ref<Marker>& marker : CommonUIManager::I()->GetMarkers(FreeLotButtonMarkerName))
            if (const auto draw = Ref<GachaLotteryMarker>::From(marker))
                isFree ? draw->UnLockFreeLottery() : draw->LockFreeLottery();
        // Set even if no marker was found above, so the manager's state doesn't depend on the
        // button being there.
        TutorialManager::I()->SetTutorialGachaFreeLottery(isFree);
    }
    REFLECT(SetFreeLotteryGachaMarker, TutorialInstruction, FreeLotButtonMarkerName, isFree)
};

// ---- What keeps touches away

constexpr const char* HUB_SHIELD = "the hub's shield";
// Like the name above, a key for TutorialManager: the step that holds and the step that gives back
// must use the same one.
constexpr const char* BLACK_SCREEN = "the black screen";

struct OutGameOpenShieldInstruction : TutorialInstruction {
    bool isOverlay = false;
    void Execute() override {
        // The hold outlives this step. It rests with the manager until
        // OutGameCloseShieldInstruction gives it back.
        if (OutGameUI::IsValid())
            TutorialManager::I()->Hold(HUB_SHIELD, OutGameUI::I()->Shield()->Hold(false, isOverlay));
    }
    REFLECT(OutGameOpenShieldInstruction, TutorialInstruction, isOverlay)
};

struct OutGameCloseShieldInstruction : TutorialInstruction {
    void Execute() override { TutorialManager::I()->GiveBack(HUB_SHIELD); }
    REFLECT(OutGameCloseShieldInstruction, TutorialInstruction)
};

struct BlackScreenInstruction : TutorialInstruction {
    // Needs a valid OutGameUI, which both callers test first. The alpha jumps to its start value
    // before the tween, so Fade(0, 1) begins clear whatever an earlier fade has left.
    static Tween Fade(float from, float to) {
        CanvasGroup& group = *OutGameUI::I()->HidePlane()->Object().GetComponent<CanvasGroup>();
        group.alpha = from;
        return TweenField(group, group.alpha, to, 0.3f);
    }
    REFLECT(BlackScreenInstruction, TutorialInstruction)
};

struct ShowBlackScreen : BlackScreenInstruction {
    Routine Wait() override {
        if (!OutGameUI::IsValid()) co_return;
        // Held before the fade, so that the plane is already taken while it darkens.
        TutorialManager::I()->Hold(BLACK_SCREEN, OutGameUI::I()->HidePlane()->Hold(true));
        co_await Fade(0, 1);
    }
    REFLECT(ShowBlackScreen, BlackScreenInstruction)
};

struct HideBlackScreen : BlackScreenInstruction {
    Routine Wait() override {
        if (!OutGameUI::IsValid()) co_return;
        // The reverse order of ShowBlackScreen: giving the hold back first would let go of the
        // plane while it is still black.
        co_await Fade(1, 0);
        TutorialManager::I()->GiveBack(BLACK_SCREEN);
    }
    REFLECT(HideBlackScreen, BlackScreenInstruction)
};

}
