/*
 * Leads the player around the street: waits for the arrival, moves the view to places and pomms,
 * points at them, hides or shows them, locks their balloons and waits for what they do. Steps
 * about one pomm find theirs through StreetPommInstruction, by type and id, and get nobody where
 * there is no street. Input, scrolling, background taps and hidden pomms are held by
 * TutorialManager under a name, by which a later step can give them back. A wait whose pomm has
 * gone ends, and in some steps the whole lesson ends with it.
 */
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "engine/draw/Camera.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/quest/UI_StreetPommQuest.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/StreetVisit.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/street/deco/StreetDecoManager.h"
#include "town/street/deco/StreetDecoModel.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "tutorial/marker/TownMarkers.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

// What shows the player around the street. Elsewhere all of it does nothing.
namespace Orbwell {

// What lessons take from the player there.
constexpr const char* STREET_INPUT = "the street's input";
constexpr const char* STREET_SCROLLING = "the street's scrolling";
constexpr const char* STREET_RIDE = "the ride beside a pomm";
// Shared by StreetHidePommInstruction, whose guard shows one pomm again, and HideOtherPomm, whose
// guard shows all.
constexpr const char* HIDDEN_POMMS = "the street's pomms";
constexpr const char* STREET_BACKGROUND = "those behind the street";

// Before it is taken: what an earlier step has taken comes back first.
static void HoldOnStreet(const char* what, Guard guard) {
    // Giving back runs what the earlier guard was to restore. A caller that switches something off
    // must therefore do so after this call, or the earlier guard undoes it.
    TutorialManager::I()->GiveBack(what);
    TutorialManager::I()->Hold(what, std::move(guard));
}
// Block() is evaluated as an argument, before the earlier hold is given back, so the new block is
// taken while the old one is still held.
static void BlockStreet() { HoldOnStreet(STREET_INPUT, StreetManager::I()->Input()->Block()); }

// ---- On arrival

// A street of which the server has told nothing has no plots or guests to speak of: the next visit tells of them.
struct WaitCreateTownPomm : WaitingInstruction {
    bool IsOver() override {
        const auto street = StreetManager::I();
        // A change of scene under way is waited for in any case, the pomms only if there is a
        // street for them.
        return !SceneManager::I()->IsSubSceneChangeWorking() && (!street || street->Pomm()->PommCount() > 0);
    }
    Routine Wait() override {
        co_await WaitingInstruction::Wait();
        // Fetched only after the wait, as the street may have come up in the meantime.
        const auto street = StreetManager::I();
        if (street && street->Top().LocationCount == 0) TutorialManager::I()->ForceFinishInstruction();
    }
    REFLECT(WaitCreateTownPomm, WaitingInstruction)
};

// ---- What the player can't do meanwhile

struct BlockerEnableInstruction : TutorialInstruction {
    void Execute() override {
        // Blocking again replaces the hold, so one BlockerDisableInstruction is enough after
        // several of these.
        if (StreetManager::I()) BlockStreet();
    }
    REFLECT(BlockerEnableInstruction, TutorialInstruction)
};

struct BlockerDisableInstruction : TutorialInstruction {
    void Execute() override { TutorialManager::I()->GiveBack(STREET_INPUT); }
    REFLECT(BlockerDisableInstruction, TutorialInstruction)
};

struct StreetCameraMoveStop : TutorialInstruction {
    void Execute() override {
        if (!StreetManager::I()) return;
        const auto view = StreetManager::I()->Player();
        // The hold comes first and the switch after it: giving back an earlier hold sets
        // MoveEnable to true, which would undo a false written before.
        HoldOnStreet(STREET_SCROLLING, Guard({view.Get(), [view] { view->MoveEnable = true; }}));
        view->MoveEnable = false;
    }
    REFLECT(StreetCameraMoveStop, TutorialInstruction)
};

struct StreetCameraMoveStart : TutorialInstruction {
    void Execute() override { TutorialManager::I()->GiveBack(STREET_SCROLLING); }
    REFLECT(StreetCameraMoveStart, TutorialInstruction)
};

struct SetStreetBackGroundCollider : TutorialInstruction {
    bool isEnabled = true;
    void Execute() override {
        // Done in every case. With isEnabled true this is all the step does, and with false the
        // earlier guard has made its taps possible again before they are switched off below.
        TutorialManager::I()->GiveBack(STREET_BACKGROUND);
        if (isEnabled || !StreetManager::I()) return;
        const auto background = StreetManager::I()->Background();
        // One function for both directions, so that what is switched off and what comes back can't
        // drift apart.
        const auto setTappable = [background](bool tappable) {
            background->SetHideTobbinTapEnable(tappable);
            background->SetBackgroundCharaTapEnable(tappable);
        };
        setTappable(false);
        TutorialManager::I()->Hold(STREET_BACKGROUND, Guard({background.Get(), [=] { setTappable(true); }}));
    }
    // The field is reflected under this other name, spelling included, and data that uses the name
    // depends on it staying as it is.
    REFLECT(SetStreetBackGroundCollider, TutorialInstruction, Named("ColldierEnable", isEnabled))
};

// ---- Who is meant: somebody of that kind, the first of them if there is no id. Not who is on his way out

static bool IsStaying(const TownPomm& pomm) {
    return !pomm.Controller().IsState(TownPommState::LEAVE) &&
           !pomm.Controller().IsState(TownPommState::FRIEND_POMM_TIME_OUT_LEAVE);
}

struct StreetPommInstruction : WaitingInstruction {
    TownPomm::PommType pommType = TownPomm::PommType::TownPomm;
    // Below 1 it means anybody of the type: 0 takes the first who is staying, while 12 takes only
    // a pomm whose CharaId is 12.
    int pommId = 0;

    // Steps that act once have nothing to wait for. Those that do wait override this or Wait.
    bool IsOver() override { return true; }
    TownPommManager::Pomms Pomms() const {
        // Empty without a street. FindPomm then gives null, so a step that has just found a pomm
        // may use StreetManager::I() without a test.
        return StreetManager::I() ? StreetManager::I()->Pomm()->GetPommsByType(pommType) : TownPommManager::Pomms();
    }
    Ref<TownPomm> FindPomm() const {
        for (const Ref<TownPomm>& pomm : Pomms())
            if ((pommId < 1 || pomm->CharaId() == pommId) && IsStaying(*pomm)) return pomm;
        return nullptr;
    }
    REFLECT(StreetPommInstruction, WaitingInstruction, pommType, pommId)
};

// ---- Looking somewhere

struct StreetViewInstruction : StreetPommInstruction {
    float panTime = 1;

    // True as long as no movement has begun, so a step that finds nothing to look at doesn't hold
    // up the lesson.
    bool IsOver() override { return !isMoved; }
    // Needs a street, which callers make sure of by a test or by having found a pomm. The view's
    // depth stays as it is.
    void PanTo(float place) {
        // Set before Move, so that an arrival reported from within that call isn't overwritten.
        isMoved = true;
        const auto view = StreetManager::I()->Player();
        view->Move(place, view->Depth, panTime, Arrived());
    }
    // Nothing else clears isMoved. A step that sets it must hand this to the view, or it never
    // ends.
    Action<> Arrived() {
        return {this, [this] { isMoved = false; }};
    }

protected:
    bool isMoved = false;

    REFLECT(StreetViewInstruction, StreetPommInstruction, panTime)
};

// Nobody touches the street afterwards, until BlockerDisable.
struct StreetMarkerFocus : StreetViewInstruction {
    MarkerName markerName{};
    // 0 unless a derived step asks for one certain marker of that name.
    virtual int UniqueId() const { return 0; }
    void Execute() override {
        if (!StreetManager::I()) return;
        const auto marker = CommonUIManager::I()->GetMarker(markerName, UniqueId());
        // Nothing to look at: the view stays, and a block left by an earlier focus is lifted so
        // that the player isn't shut out.
        if (!marker) return TutorialManager::I()->GiveBack(STREET_INPUT);
        PanTo(marker->GetWorldPosition().x);
        BlockStreet();
    }
    REFLECT(StreetMarkerFocus, StreetViewInstruction, markerName)
};

struct StreetUniqueMarkerFocus : StreetMarkerFocus {
    int id = 0;
    int UniqueId() const override { return id; }
    REFLECT(StreetUniqueMarkerFocus, StreetMarkerFocus, id)
};

struct StreetPommFocusInstraction : StreetViewInstruction {
    void Execute() override {
        // Unlike StreetMarkerFocus, this leaves the street's input as it is.
        if (const auto pomm = FindPomm()) PanTo(pomm->Object().Transform().WorldPosition().x);
    }
    REFLECT(StreetPommFocusInstraction, StreetViewInstruction)
};

struct StreetCameraTrackingPomm : StreetViewInstruction {
    static constexpr float WAY_BACK = 0.5f;  // seconds

    float tilt = 0;
    Vec3 cameraOffset{0, 1, -15};
    void Execute() override {
        const auto pomm = FindPomm();
        if (!pomm) return;
        isMoved = true;
        // Has to come before the new ride starts: the earlier guard calls GoBack, which would pull
        // the view off the pomm it has just begun to follow.
        TutorialManager::I()->GiveBack(STREET_RIDE);  // from the one before
        const auto view = StreetManager::I()->Player();
        // Shared, because the callback below captures by copy and must give back this very block.
        const auto blocked = std::make_shared<Guard>(StreetManager::I()->Input()->Block());
        // The step is over when the view reports its arrival. The ride itself goes on until its
        // hold is given back, as EndStreetCameraTrackingPomm does.
        view->StartTransformTrackingMove(pomm->Object().Transform(), FromEuler({tilt, 0, 0}), cameraOffset, panTime,
                                         Arrived());
        TutorialManager::I()->Hold(STREET_RIDE, Guard({view.Get(), [=] {
                                                           blocked->GiveBack();
                                                           view->GoBack(WAY_BACK, {});
                                                       }}));
    }
    REFLECT(StreetCameraTrackingPomm, StreetViewInstruction, tilt, cameraOffset)
};

struct EndStreetCameraTrackingPomm : TutorialInstruction {
    void Execute() override { TutorialManager::I()->GiveBack(STREET_RIDE); }
    REFLECT(EndStreetCameraTrackingPomm, TutorialInstruction)
};

// ---- Pointing at pomms

// Without him, who may have left while the lesson waited for the player, it has nothing to tell.
struct StreetPommPointInstracton : StreetPommInstruction {
    Vec2 offset{0};
    void Execute() override {
        // Tested before the search: without a street FindPomm gives null as well, and the lesson
        // would be ended where this step should merely pass.
        if (!StreetManager::I()) return;
        const auto pomm = FindPomm();
        if (!pomm) return TutorialManager::I()->ForceFinishInstruction();
        TutorialCommonUIManager::I().PointAt(pomm->Object().Transform(), StreetManager::I()->Camera()->Main(), offset);
    }
    REFLECT(StreetPommPointInstracton, StreetPommInstruction, offset)
};

struct StreetPommPointAllInstracton : StreetPommInstruction {
    Vec3 scale{1}, eulerAngle{0};
    Vec2 Offset{0.5f};
    void Execute() override {
        if (!StreetManager::I()) return;
        // Everybody of the type gets a cursor of his own; pommId plays no part here.
        const TownPommManager::Pomms pomms = Pomms();
        // A missing street has been ruled out above, so an empty list means that nobody of the
        // type is there to point at.
        if (pomms.empty()) return TutorialManager::I()->TutorialForceGoTitle();
        for (const Ref<TownPomm>& pomm : pomms) {
            UIAssistantCursor& cursor = TutorialCommonUIManager::I().CreateSubCursor(
                pomm->Object().Transform(), StreetManager::I()->Camera()->Main(), Offset);
            cursor.SetScale(scale);
            cursor.SetEulerAngle(eulerAngle);
        }
    }
    REFLECT(StreetPommPointAllInstracton, StreetPommInstruction, scale, eulerAngle, Offset)
};

struct SetCursorReferenceCameraStreetMain : TutorialInstruction {
    void Execute() override {
        const auto cursor = TutorialCommonUIManager::I().Cursor();
        // Only a cursor that exists already gets the camera; one made later isn't affected by this
        // step.
        if (cursor && StreetManager::I()) cursor->SetReferenceCamera(StreetManager::I()->Camera()->Main());
    }
    REFLECT(SetCursorReferenceCameraStreetMain, TutorialInstruction)
};

// ---- Who is seen. All are again at the end of the lesson

static void OnDecorations(const StreetManager& street, void (StreetDecoModel::*showOrHide)()) {
    // The member function passed in decides the direction and is called on the model of each
    // decoration.
    for (const auto& deco : street.Deco()->GetDecos()) (deco->DecoModel().*showOrHide)();
}

static void ShowAll(const StreetManager& street) {
    // The street's pomms and those of the decorations are reached through separate calls.
    // HideOtherPomm hides in both places, so both have to be undone here.
    street.Pomm()->SetPommShow();
    OnDecorations(street, &StreetDecoModel::ShowPomms);
}

struct StreetHidePommInstruction : StreetPommInstruction {
    void Execute() override {
        const auto pomm = FindPomm();
        if (!pomm) return;
        // Not through HoldOnStreet, which would first bring back whoever an earlier step has
        // hidden under this name.
        TutorialManager::I()->Hold(HIDDEN_POMMS, Guard({pomm.Get(), [pomm] { pomm->Show(); }}));
        pomm->Hide();
    }
    REFLECT(StreetHidePommInstruction, StreetPommInstruction)
};

struct StreetShowPommInstruction : StreetPommInstruction {
    void Execute() override {
        // The hold under HIDDEN_POMMS isn't given back here, so its guard still does its own
        // showing later.
        if (const auto pomm = FindPomm()) pomm->Show();
    }
    REFLECT(StreetShowPommInstruction, StreetPommInstruction)
};

struct HideOtherPomm : StreetPommInstruction {
    void Execute() override {
        const auto pomm = FindPomm();
        if (!pomm) return;
        const auto street = StreetManager::I();
        // Comes before the hiding, since giving back an earlier hold shows pomms again. The new
        // guard shows everybody, not just those hidden by this step.
        HoldOnStreet(HIDDEN_POMMS, Guard({street.Get(), [street] { ShowAll(*street); }}));
        street->Pomm()->SetPommHide(pomm);
        OnDecorations(*street, &StreetDecoModel::HidePomms);
    }
    REFLECT(HideOtherPomm, StreetPommInstruction)
};

struct StreetShowAllPommInstruction : TutorialInstruction {
    void Execute() override {
        if (StreetManager::I()) ShowAll(*StreetManager::I());
    }
    REFLECT(StreetShowAllPommInstruction, TutorialInstruction)
};

// ---- Their balloons

template<class Condition>
static void ForBalloons(void (CommonUIManager::*lockOrUnlock)(LockableMarker&), Condition isMeant) {
    const auto common = CommonUIManager::I();
    // Reaches the balloons that exist at this moment; one that comes up later is left as it is.
    for (const Ref<Marker>& marker : common->GetMarkers(MarkerName::StreetPommEmotion)) {
        const auto balloon = Ref<TownPommEmotionMarker>::From(marker);
        // A marker of another kind or without a pomm is skipped, so isMeant can rely on there
        // being an owner.
        if (balloon && balloon->Pomm() && isMeant(*balloon->Pomm())) ((*common).*lockOrUnlock)(*balloon);
    }
}

static void UnlockBalloonsOf(TownPomm::PommType type) {
    ForBalloons(&CommonUIManager::UnLock, [=](const TownPomm& owner) { return owner.pommType() == type; });
}

struct StreetPommMarkerLock : StreetPommInstruction {
    void Execute() override {
        const auto pomm = FindPomm();
        // If nobody was found, pomm.Get() is null and equals no owner's address, so no balloon is
        // locked.
        ForBalloons(&CommonUIManager::Lock, [=](const TownPomm& owner) { return pomm.Get() == &owner; });
    }
    REFLECT(StreetPommMarkerLock, StreetPommInstruction)
};

struct StreetPommMarkerUnLock : StreetPommInstruction {
    void Execute() override {
        const auto pomm = FindPomm();
        ForBalloons(&CommonUIManager::UnLock, [=](const TownPomm& owner) { return pomm.Get() == &owner; });
    }
    REFLECT(StreetPommMarkerUnLock, StreetPommInstruction)
};

struct StreetPommMarkerUnLockPommType : TutorialInstruction {
    TownPomm::PommType pommType = TownPomm::PommType::TownPomm;
    // Goes by type alone, so it also reaches pomms on their way out, whom FindPomm would pass
    // over.
    void Execute() override { UnlockBalloonsOf(pommType); }
    REFLECT(StreetPommMarkerUnLockPommType, TutorialInstruction, pommType)
};

// ---- What they do. Whoever isn't there isn't waited for

struct StreetPommWaitInstruction : StreetPommInstruction {
    // Chosen once, so the wait stays with this pomm even if another of his kind turns up.
    void Execute() final { pomm = Whom(); }
    // The reference is tested at each look. Once he is gone the wait is over, and HasCome is never
    // called without a pomm.
    bool IsOver() final { return !pomm || HasCome(*pomm); }
    virtual Ref<TownPomm> Whom() const { return FindPomm(); }
    virtual bool HasCome(const TownPomm& who) const = 0;

    // What points at him goes out of sight with the town, but he may come behind a window.
    Routine Wait() override {
        Guard aside;
        // wasSeen starts as true, so a town that is out of sight at the first look already puts
        // the pointers aside.
        for (bool wasSeen = true; !IsOver(); co_await NextFrame()) {
            const bool isSeen = StreetVisit::IsFree();
            // Acts only on a change. With seen, hidden, hidden, seen, the UI is put aside in the
            // second frame, left so in the third and let back in the fourth by the empty guard. If
            // the wait ends while the town is hidden, the guard goes with the routine.
            if (std::exchange(wasSeen, isSeen) != isSeen)
                aside = isSeen ? Guard() : TutorialCommonUIManager::DodgeAllUI();
        }
    }

private:
    Ref<TownPomm> pomm;
    REFLECT(StreetPommWaitInstruction, StreetPommInstruction)
};

struct StreetWaitPommQuestStateInstruction : StreetPommWaitInstruction {
    bool HasCome(const TownPomm& who) const override { return who.Controller().IsState(TownPommState::QUEST); }
    REFLECT(StreetWaitPommQuestStateInstruction, StreetPommWaitInstruction)
};

// He to whom the lesson has pointed. Who was away for long may find him gone, and all others are locked.
struct StreetWaitPommState : StreetPommWaitInstruction {
    TownPommState state{};
    Ref<TownPomm> Whom() const override {
        // The pomm comes from pickUp and not from type and id, so a step that picks him has to run
        // before. Without a pickUp the wait has nobody to watch and ends at once.
        const auto place = TutorialManager::I()->pickUp;
        return place ? place->Object().GetComponent<TownPomm>() : nullptr;
    }
    Routine Wait() override {
        co_await StreetPommWaitInstruction::Wait();
        // The wait also ends when he is gone, which looks just like success from here. An empty
        // pickUp tells the two apart.
        if (!TutorialManager::I()->pickUp) TutorialManager::I()->ForceFinishInstruction();
    }
    bool HasCome(const TownPomm& who) const override { return who.Controller().IsState(state); }
    REFLECT(StreetWaitPommState, StreetPommWaitInstruction, state)
};

struct StreetWaitPommStateChange : StreetPommWaitInstruction {
    TownPommState state{};
    // Over at once if he isn't in that state to begin with. He is found by type and id here, not
    // through pickUp.
    bool HasCome(const TownPomm& who) const override { return !who.Controller().IsState(state); }
    REFLECT(StreetWaitPommStateChange, StreetPommWaitInstruction, state)
};

// Any of them. Others may come in their place, and the lesson is over where nobody does.
struct StreetWaitChangeStatePommList : StreetPommInstruction {
    // Seconds between finding that the last one is gone and reading the street's list again.
    static constexpr float TIME_FOR_OTHERS = 2;

    TownPommState state{};
    Routine Wait() override {
        // The list is taken once and then only shrinks until nobody is left on it. If it is empty
        // from the start, the step passes and the lesson goes on.
        for (TownPommManager::Pomms pomms = Pomms(); !pomms.empty(); co_await NextFrame()) {
            // Has to come before the look at their states, since hasCome uses each reference
            // without a test. Whoever has become another type no longer counts.
            std::erase_if(pomms, [this](const Ref<TownPomm>& pomm) { return !pomm || pomm->pommType() != pommType; });
            const auto hasCome = [this](const Ref<TownPomm>& pomm) { return pomm->Controller().IsState(state); };
            if (std::ranges::any_of(pomms, hasCome)) co_return;
            // Waited for before the time for others starts, so that it doesn't run out while the
            // town is out of sight.
            co_await TutorialCommonUIManager::UntilTownIsSeen();
            // The street may have been left during that wait, and what follows needs one.
            if (!StreetManager::I()) co_return TutorialManager::I()->ForceFinishInstruction();
            // This still passes through NextFrame in the loop's head, so the next look comes a
            // frame later.
            if (!pomms.empty()) continue;
            co_await Seconds(TIME_FOR_OTHERS);
            pomms = Pomms();
            if (pomms.empty()) co_return TutorialManager::I()->ForceFinishInstruction();
            // An earlier unlocking has reached only the balloons of its own moment, not those of
            // pomms who came since.
            UnlockBalloonsOf(pommType);
        }
    }
    REFLECT(StreetWaitChangeStatePommList, StreetPommInstruction, state)
};

// The view goes with him.
struct WaitStreetPommShopping : StreetPommInstruction {
    Routine Wait() override {
        const auto pomm = FindPomm();
        while (pomm && !pomm->IsShopping()) co_await NextFrame();
        // The loop above also ends if he was never found or has left before he went shopping.
        if (!pomm) co_return;
        const auto street = StreetManager::I();
        // Belongs to the routine and isn't held under STREET_INPUT, so it ends with the routine
        // and leaves the hold of another step alone. Until he starts shopping the street isn't
        // blocked by this step.
        const Guard blocked = street->Input()->Block();
        // His place is read anew each frame, because he walks on while the view follows. If he
        // disappears, the loop and the block end together.
        for (; pomm && pomm->IsShopping(); co_await NextFrame())
            street->Player()->MoveTo(pomm->Object().Transform().WorldPosition().x, true);
    }
    REFLECT(WaitStreetPommShopping, StreetPommInstruction)
};

// Until one of those who are to visit friends has set out.
struct CheckStreetPommInStreet : WaitingInstruction {
    bool IsOver() override {
        const auto& outings = Data().UserRequestCharaQuest;
        const auto isHere = [](const Net::RequestCharaQuest& outing) {
            return bool(StreetManager::I()->Pomm()->GetPommByIdAndType(outing.CharaId, TownPomm::PommType::TownPomm));
        };
        // The order counts: isHere uses the street, so that is tested first. all_of is true for an
        // empty list, which without its own test would keep the lesson waiting though nobody is to
        // set out. Of two outings, one pomm missing from the street is enough.
        return !StreetManager::I() || outings.empty() || !std::ranges::all_of(outings, isHere);
    }
    REFLECT(CheckStreetPommInStreet, WaitingInstruction)
};

// ---- Their wishes

struct WaitStreetPommQuest : WaitingInstruction {
    bool IsOver() override {
        if (!StreetManager::I()) return true;
        const auto window = OutGameUI::I()->OutgameDialog()->Find<UI_StreetPommQuest>();
        // A window that isn't there yet is waited for; only a missing street ends the wait early.
        return window && window->IsExecurtableQuest();
    }
    REFLECT(WaitStreetPommQuest, WaitingInstruction)
};

struct StreetFreeClearFrinedQuestOn : TutorialInstruction {
    bool SetValue = false;
    void Execute() override { TutorialManager::I()->IsFreeClearFriendQuest = SetValue; }
    REFLECT(StreetFreeClearFrinedQuestOn, TutorialInstruction, SetValue)
};

// ---- The parade

struct WaitParadeStartButtonInteractiveInstruction : WaitingInstruction {
    // The states to be reached, not switches for what is looked at: with false the step waits
    // until the parade, or its button, isn't ready.
    bool ParadeAvailable = false, ParadeButtonAvailable = false;
    bool IsOver() override {
        const auto points = Data().UserParadePoint;
        // Missing points count as not ready. The data has to agree before the button is looked at,
        // and without the hub the data alone decides.
        if ((points && points->IsParadeReady()) != ParadeAvailable) return false;
        return !OutGameUI::IsValid() ||
               OutGameUI::I()->Header()->ParadePoint()->IsParadeButtonReady() == ParadeButtonAvailable;
    }
    REFLECT(WaitParadeStartButtonInteractiveInstruction, WaitingInstruction, ParadeAvailable, ParadeButtonAvailable)
};

}
