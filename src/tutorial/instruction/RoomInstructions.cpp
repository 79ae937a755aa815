/*
 * Makes scripts wait until a room exists and can be touched, holds its scrolling, lends its camera
 * to the cursor and leads the player to whoever has a reward. A script first waits for creation,
 * then for input, and only then stops movement or points. Behaviour sits in base types that ask
 * Room() where to look, and IN_ROOM fills in the scene. Stopping and restarting movement meet
 * through one named hold in TutorialManager. Two of the waits end the whole lesson if the player
 * goes elsewhere.
 */
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/draw/Camera.h"
#include "town/decoviewer/DecoViewerCameraControl.h"
#include "town/parade/ParadeBubbleManager.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownPommManager.h"
#include "town/street/StreetVisit.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "town/view/TownPlayer.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "tutorial/marker/TownMarkers.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

// The rooms of the town, which are made of the same parts as the street. Outside them nothing happens.
namespace Orbwell {

// The key under which KeepStill stores its hold and by which it is released. The rooms and the
// viewer share it, so whichever enabling instruction runs gives back the hold that is there.
constexpr const char* ROOM_SCROLLING = "the room's scrolling";

template<class Part>
static Ref<Part> InRoom(SceneType room) {
    // Looks the scene up afresh on each call, so nothing outlives a change of room. Callers get
    // null if the scene isn't there.
    const auto scene = SceneManager::I()->GetScene(room);
    return scene ? scene->Object().FindComponent<Part>() : nullptr;
}

struct RoomInstruction : WaitingInstruction {
    virtual SceneType Room() const = 0;
    // Nothing is left to poll once the work is done: derived types act in Execute or do their
    // waiting in Wait.
    bool IsOver() override { return true; }
    REFLECT(RoomInstruction, WaitingInstruction)
};

// ---- Ready to be looked at, and to be touched

// Whoever goes somewhere else has left the lesson.
struct WaitRoomInstruction : RoomInstruction {
    Routine Wait() final {
        const auto scenes = SceneManager::I();
        // Remembered so that not having left yet can be told from having arrived somewhere else.
        const SceneType before = scenes->GetSubSceneType();
        while (scenes->IsSubSceneChangeWorking() || !scenes->GetScene(Room())) {
            // Starting in the street and waiting for the collection room, a finished change to the
            // medal room ends the lesson, while still being in the street goes on waiting. During
            // a change nothing is decided yet.
            if (!scenes->IsSubSceneChangeWorking() && scenes->GetSubSceneType() != before)
                co_return TutorialManager::I()->ForceFinishInstruction();
            co_await TutorialCommonUIManager::UntilTownIsSeen();
            // Gives up the frame in each round, even if the town is already seen and the wait
            // above returns at once.
            co_await NextFrame();
        }
    }
    REFLECT(WaitRoomInstruction, RoomInstruction)
};

// A window that the player has opened would be locked with all else, and couldn't be closed. One that leads to another
// leaves the place uncovered for a moment, in which a hasty finger must not do what the lesson is about to show.
// Whoever leaves the place instead has left the lesson.
struct WaitRoomInputInstruction : RoomInstruction {
    static constexpr int FRAMES_BETWEEN_WINDOWS = 10;

    Routine Wait() final {
        // Found once. If the room isn't there, the loop isn't entered and the lesson ends.
        const auto input = InRoom<SceneInputManager>(Room());
        Guard untouched;
        for (int free = 0; input; co_await NextFrame()) {
            // Its own block must go before the test, or IsInputBlock would report it and the count
            // would start again each frame.
            untouched.GiveBack();
            // Counts free frames in a row. A block or a visit that isn't free sets it back to 0,
            // and no block of its own is then added, so the player can close the window.
            free = input->IsInputBlock() || !StreetVisit::IsFree() ? 0 : free + 1;
            // The first free frame counts 1, so the eleventh makes 11 > 10 and ends the wait, with
            // the block already given back.
            if (free > FRAMES_BETWEEN_WINDOWS) co_return;
            // During the first ten free frames input is held until the next round looks again.
            if (free > 0) untouched = input->Block();
        }
        TutorialManager::I()->ForceFinishInstruction();
    }
    REFLECT(WaitRoomInputInstruction, RoomInstruction)
};

// Takes the switch as a pointer to member, so the same code serves a room's MoveEnable and the
// viewer's ControlEnabled.
template<class View>
static void KeepStill(const Ref<View>& view, bool View::* canMove) {
    if (!view) return;
    (*view).*canMove = false;
    // Giving back sets the switch to true, whatever it was before the hold. Without a view nothing
    // is held.
    TutorialManager::I()->Hold(ROOM_SCROLLING, Guard({view.Get(), [=] { (*view).*canMove = true; }}));
}

struct DisableRoomMoveInstruction : RoomInstruction {
    void Execute() final { KeepStill(InRoom<TownPlayer>(Room()), &TownPlayer::MoveEnable); }
    REFLECT(DisableRoomMoveInstruction, RoomInstruction)
};

struct EnableRoomMoveInstruction : TutorialInstruction {
    // Goes by the hold's name and looks up no room, so it needs no Room() of its own.
    void Execute() final { TutorialManager::I()->GiveBack(ROOM_SCROLLING); }
    REFLECT(EnableRoomMoveInstruction, TutorialInstruction)
};

struct CursorInRoomInstruction : RoomInstruction {
    void Execute() final {
        const auto cursor = TutorialCommonUIManager::I().Cursor();
        // The cursor has to exist already, and the room with its cameras too; otherwise the cursor
        // keeps its reference camera.
        if (const auto cameras = InRoom<TownCameraManager>(Room()); cursor && cameras)
            cursor->SetReferenceCamera(cameras->Main());
    }
    REFLECT(CursorInRoomInstruction, RoomInstruction)
};

// The generated type adds nothing but the scene and its reflected name. Where is a bare enumerator
// of SceneType.
#define IN_ROOM(Name, Base, Where)                                   \
    struct Name : Base {                                             \
        SceneType Room() const override { return SceneType::Where; } \
        REFLECT(Name, Base)                                          \
    };

IN_ROOM(WaitCreateCollectionRoomInstruction, WaitRoomInstruction, CollectionRoom)
IN_ROOM(WaitCreateMedalRoomInstruction, WaitRoomInstruction, MedalRoom)
IN_ROOM(WaitCreateDecoViewerInstruction, WaitRoomInstruction, DecoViewer)
IN_ROOM(WaitIsBlockerEnableInstruction, WaitRoomInputInstruction, Street)
IN_ROOM(WaitCollectionRoomInputEnableInstruction, WaitRoomInputInstruction, CollectionRoom)
IN_ROOM(WaitMedalRoomInputEnableInstruction, WaitRoomInputInstruction, MedalRoom)
IN_ROOM(DisableCollectionRoomCameraMoveInstruction, DisableRoomMoveInstruction, CollectionRoom)
IN_ROOM(DisableMedalRoomCameraMoveInstruction, DisableRoomMoveInstruction, MedalRoom)
IN_ROOM(SetCursorReferenceCameraCollectionRoomMain, CursorInRoomInstruction, CollectionRoom)
IN_ROOM(SetCursorReferenceCameraDecoViewerMain, CursorInRoomInstruction, DecoViewer)
IN_ROOM(SetCursorReferenceCameraParadeMain, CursorInRoomInstruction, Parade)

struct EnableCollectionRoomCameraMoveInstruction : EnableRoomMoveInstruction {
    REFLECT(EnableCollectionRoomCameraMoveInstruction, EnableRoomMoveInstruction)
};
// Does the same as its counterpart for the collection room; it is a type of its own for the sake
// of its name.
struct EnableMedalRoomCameraMoveInstruction : EnableRoomMoveInstruction {
    REFLECT(EnableMedalRoomCameraMoveInstruction, EnableRoomMoveInstruction)
};

// ---- The viewer of decorations, whose camera fingers move themselves

static Ref<DecoViewerCameraControl> ViewerControl() { return InRoom<DecoViewerCameraControl>(SceneType::DecoViewer); }

struct WaitDecoViewerInputEnableInstruction : WaitingInstruction {
    // Counts as over without the viewer, so a script can't hang on a place that has been left.
    bool IsOver() override { return !ViewerControl() || ViewerControl()->ControlEnabled; }
    REFLECT(WaitDecoViewerInputEnableInstruction, WaitingInstruction)
};

struct DisableDecoViewerCameraMoveInstruction : TutorialInstruction {
    // Switches off the very flag that the wait above reads, so a script has to wait first and
    // disable afterwards. Between disabling and enabling, that wait would not end.
    void Execute() override { KeepStill(ViewerControl(), &DecoViewerCameraControl::ControlEnabled); }
    REFLECT(DisableDecoViewerCameraMoveInstruction, TutorialInstruction)
};

struct EnableDecoViewerCameraMoveInstruction : EnableRoomMoveInstruction {
    REFLECT(EnableDecoViewerCameraMoveInstruction, EnableRoomMoveInstruction)
};

// ---- The parade

struct ParadeWaitExistBubbleAmount : WaitingInstruction {
    bool HasActiveBubble = false;
    bool IsOver() override {
        const auto bubbles = InRoom<ParadeBubbleManager>(SceneType::Parade);
        // With the default false it waits until no bubble is active, with true until there is one.
        // Outside the parade it is over at once.
        return !bubbles || bubbles->HasActiveBubble() == HasActiveBubble;
    }
    REFLECT(ParadeWaitExistBubbleAmount, WaitingInstruction, HasActiveBubble)
};

// ---- Whoever has a present in the collection room

static Ref<TownPomm> FindGiver() {
    // Of several givers the first is taken, and with none the result is null. The instructions
    // below each search again, so they mean the same one only while states and order stay as they
    // are.
    const auto pomms = InRoom<TownPommManager>(SceneType::CollectionRoom);
    const auto givers =
        pomms ? pomms->GetPommsByState(TownPommState::COLLECTION_ROOM_REWARD) : TownPommManager::Pomms();
    return givers.empty() ? nullptr : givers.front();
}

struct UnlockCollectionRoomRewardPommInstruction : TutorialInstruction {
    void Execute() override {
        const auto giver = FindGiver();
        const auto common = CommonUIManager::I();
        // Unlocks the balloon that belongs to the giver and leaves the others as they are. Without
        // a giver the loop changes nothing.
        for (const Ref<Marker>& marker : common->GetMarkers(MarkerName::StreetPommEmotion))
            if (const auto balloon = Ref<TownPommEmotionMarker>::From(marker);
                giver && balloon && balloon->Pomm() == giver)
                common->UnLock(*balloon);
    }
    REFLECT(UnlockCollectionRoomRewardPommInstruction, TutorialInstruction)
};

struct PointCollectionRoomRewardPommInstracton : TutorialInstruction {
    Vec2 offset{0};

    // He stands beside the door, and the player comes in farther on.
    void Execute() override {
        const auto giver = FindGiver();
        if (!giver) return;
        Transform& place = giver->Object().Transform();
        // The player is moved to the giver's x before the cursor points there. The room needs no
        // test, since the giver was found in it.
        InRoom<TownPlayer>(SceneType::CollectionRoom)->MoveTo(place.WorldPosition().x, false);
        TutorialCommonUIManager::I().PointAt(place, InRoom<TownCameraManager>(SceneType::CollectionRoom)->Main(),
                                             offset);
    }
    REFLECT(PointCollectionRoomRewardPommInstracton, TutorialInstruction, offset)
};

// His balloon goes with the tap.
struct WaitClickCollectionRoomRewardPommInstracton : WaitingInstruction {
    // Kept from the start, because a new search after the tap could find another giver or none.
    void Execute() override { giver = FindGiver(); }
    // Without a giver there is nothing to tap, and the script goes on at once.
    bool IsOver() override { return !giver || giver->PommEmotion().CurrentType() == TownPommWish::NONE; }

private:
    Ref<TownPomm> giver;
    REFLECT(WaitClickCollectionRoomRewardPommInstracton, WaitingInstruction)
};

}
