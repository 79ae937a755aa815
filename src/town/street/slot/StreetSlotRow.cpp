/*
 * Keeps the objects of a row, asks the server before one is put in or taken to stock, and lets the
 * player exchange two of them. In a move, moved and target hold the state: Change swaps their
 * positions on the screen, and MoveEnd undoes whatever hasn't been saved. Dragging is a mode
 * within a move: OnTouch starts it, Update drives it every frame, and DragEnd settles the object
 * in a slot. MoveStart must come before Change, which dereferences moved.
 */
#include "town/street/slot/StreetSlotRow.h"
#include "core/sound/PlaySE.h"
#include "engine/draw/Camera.h"
#include "engine/object/World.h"
#include "model/town/StreetBuild.h"
#include "town/SE_ID.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/view/TownCameraManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float FOCUS_TIME = 0.2f;
constexpr float DragAreaSize = 0.3f;  // of the screen, on each side
constexpr float SCROLL_SPEED = 9;     // units a second, with the finger at the very edge
constexpr float SNAP_DISTANCE = 0.45f;

Ref<StreetSlotObject> StreetSlotRow::GetObjectByPosition(int slot) const {
    const auto found = std::ranges::find_if(objects, [=](const auto& object) { return object->position == slot; });
    return found == objects.end() ? nullptr : *found;
}

void StreetSlotRow::SetObjectsColliderEnabled(bool enabled, bool ignoreMoveEnableObjects) {
    for (const auto& object : objects)
        if (!ignoreMoveEnableObjects || !object->IsMoveObject()) object->SetColliderEnabled(enabled);
}

void StreetSlotRow::Update() {
    // The loop runs over a copy of the list, because an OnExecute that adds or removes an object
    // would otherwise invalidate the iteration.
    for (const auto& object : Objects(objects)) object->OnExecute();
    if (isDragModeOn) DragModeUpdate();
}

// ---- What stands there

Routine StreetSlotRow::Bring(std::uint64_t recordId) { co_await Create(recordId); }

Routine StreetSlotRow::Fill(std::vector<std::uint64_t> recordIds, int slots) {
    std::vector<RoutineHandle> loads;
    // All loads are started before the first is awaited, so they run side by side. The land signs
    // wait for the last one, since until then a slot may only look empty.
    for (const std::uint64_t recordId : recordIds) loads.push_back(StartRoutine(Bring(recordId)));
    for (const RoutineHandle& load : loads) co_await load;
    for (int slot = 1; slot <= slots; ++slot)
        if (!GetObjectByPosition(slot) && !IsTaken(slot)) CreateLandSign(slot);
}

// ---- The stock

static Ask<> IsAway(StreetSlotObject& object) {
    // Turns the callback of PutAway into something a routine can await.
    return Ask<>([&](auto reply) { object.PutAway([reply] { reply(); }); });
}

Routine StreetSlotRow::ToStock(Ref<StreetSlotObject> object) {
    // The slot is noted before anything is awaited, because the sign needs it after the object has
    // left the row.
    const int slot = object->position;
    if (!co_await RequestPlace(object->RecordId(), Net::IN_STOCK)) co_return;
    const Guard covered = Waiting::Covered();
    PlaySE(SE_ID::PUT_AWAY_TOWN_SHOP);
    co_await IsAway(*object);
    CreateLandSign(slot).BuildCut();
}

Routine StreetSlotRow::Pick(std::uint64_t recordId, Ref<StreetSlotObject> replaced) {
    const int slot = replaced->position;
    if (!co_await RequestPlace(recordId, slot)) co_return;
    const Guard covered = Waiting::Covered();
    co_await IsAway(*replaced);
    // The old object has left the slot by now, so the new one doesn't share it. If Create yields
    // nothing, a sign is put there only when the slot isn't taken.
    const auto built = co_await Create(recordId);
    if (built.value) built.value->BuildCut();
    else if (!IsTaken(slot)) CreateLandSign(slot);
}

// ---- Moving

void StreetSlotRow::MoveStart(StreetSlotObject& object) {
    moved = object;
    // The guard is kept in a member so that the changed view outlasts this call, until MoveEnd
    // gives it back.
    taken = StreetView{.sharp = moved->Object(), .blur = false, .touch = true}.TakeOver();
    // Objects that can change places stay tappable, as they are the possible partners; the others
    // are switched off.
    SetObjectsColliderEnabled(false, true);
    moved->SetHighlight(true);
    onMove(true);
}

// The other one always stands in the slot that the moved one comes from: whoever picks it there takes the change back.
void StreetSlotRow::Change(StreetSlotObject& with, bool resetCamera) {
    // Choosing the moved one itself changes no slots and only puts it back in its place, for
    // instance after a drag.
    if (moved != Ref<StreetSlotObject>(with)) {
        // The slot must be read before TakeBack changes it. Say A from slot 2 has swapped with B
        // from slot 5. Choosing C in slot 7 first returns A to 2 and B to 5, then puts A in 7 and
        // C in 2. Choosing B, which now stands in 2, finds A back in 2 after TakeBack, so no new
        // swap follows.
        const int slot = with.position;
        TakeBack();
        if (slot != moved->position) {
            target = with;
            std::swap(moved->position, target->position);
            target->CalcLocalPosition();
            target->SetAsMoveTarget(true);
        }
    }
    moved->CalcLocalPosition();
    if (resetCamera) ResetCameraPosition();
}

void StreetSlotRow::TakeBack() {
    // Target is emptied at once, so a second call finds nothing to swap and returns.
    const auto other = std::exchange(target, nullptr);
    if (!other) return;
    std::swap(moved->position, other->position);
    other->CalcLocalPosition();
    other->SetAsMoveTarget(false);
}

void StreetSlotRow::ResetCameraPosition() {
    StreetPlayer& player = *StreetManager::I()->Player();
    player.Move(moved->Object().Transform().WorldPosition().x, player.FirstViewDepth(), FOCUS_TIME);
}

// After a refusal the player can try again, or leave it.
Routine StreetSlotRow::MoveSave() {
    // Change has already swapped the positions, so moved->position is the new slot. Without a
    // partner there is nothing to save and the move goes on.
    if (!target || !co_await RequestPlace(moved->RecordId(), moved->position)) co_return;
    // Taking target out here makes the swap last: MoveEnd calls TakeBack, which would otherwise
    // reverse it.
    for (const auto& object : {moved, std::exchange(target, nullptr)}) {
        object->CalcLocalPosition();
        object->MoveCut();
    }
    MoveEnd();
}

void StreetSlotRow::MoveEnd() {
    // A call without a move returns here, so onMove doesn't announce an end twice.
    if (!moved) return;
    SetDragMode(false);
    TakeBack();
    moved->CalcLocalPosition();
    moved->SetHighlight(false);
    moved = nullptr;
    SetObjectsColliderEnabled(true);
    taken.GiveBack();
    // Listeners are told last, when IsMove() is already false and the colliders are on again.
    onMove(false);
}

// ---- By a finger

void StreetSlotRow::OnTouch(StreetSlotObject& object) {
    if (moved && moved == Ref<StreetSlotObject>(object)) SetDragMode(true);
}

void StreetSlotRow::SetDragMode(bool on) {
    // MoveEnable is touched only when the mode really changes, so ending a move without a drag
    // leaves it alone.
    if (std::exchange(isDragModeOn, on) == on) return;
    StreetManager::I()->Player()->MoveEnable = !on;
}

void StreetSlotRow::DragModeUpdate() {
    const TownInputManager& input = *StreetManager::I()->Input();
    if (!input.IsTouching()) return DragEnd();
    ScrollAtEdges(input.GetTouchPosition().x);
    DragTo(input.GetTouchPosition());
}

void StreetSlotRow::ScrollAtEdges(float fingerX) {
    StreetPlayer& player = *StreetManager::I()->Player();
    const float width = StreetManager::I()->Camera()->Main()->PixelSize().x;
    const float area = width * DragAreaSize;
    // Dividing by the area makes the speed grow towards the edge. On a screen 1000 wide the area
    // is 300: a finger at 0 scrolls at the full 9 units a second, one at 150 at half that.
    const float step = SCROLL_SPEED * World::I().clock.Step() / area;
    const Vec2 limits = DragModePosLimits();
    if (fingerX < area && player.Position >= limits.x) player.MoveDelta((fingerX - area) * step);
    else if (fingerX > width - area && player.Position <= limits.y) player.MoveDelta((fingerX - width + area) * step);
}

// It follows freely between the slots, and falls into place near the middle of one.
void StreetSlotRow::DragTo(Vec2 finger) {
    const Camera& camera = *StreetManager::I()->Camera()->Main();
    Transform& transform = moved->Object().Transform();
    const Vec3 place = transform.WorldPosition();
    // ScreenToWorld needs a depth, so the distance from the camera to the plane of the drag is
    // measured first.
    const float distance = camera.WorldToScreen({place.x, place.y, MovePositionZ()}).z;
    const float x = camera.ScreenToWorld({finger, distance}).x;
    const Vec2 limits = DragModePosLimits();
    const float inside = std::clamp(x, limits.x, limits.y);
    const auto there = GetObjectByPosition(SlotAt(x));
    // With slots 3 wide and the first place at 0, slot 1 lies at 3: an x of 3.4 snaps to it, while
    // 3.5 is too far and follows the finger. The camera isn't reset here, as ScrollAtEdges moves
    // it during a drag.
    if (there && there->IsMoveObject() && std::abs(inside - PlaceOf(SlotAt(inside))) < SNAP_DISTANCE)
        return Change(*there, false);
    transform.SetWorldPosition({inside, 0, MovePositionZ()});
}

void StreetSlotRow::DragEnd() {
    // On release the nearest slot counts, however far away its middle is. If nothing there can
    // change places, the object returns to the slot it holds at the moment.
    const auto there = GetObjectByPosition(SlotAt(moved->Object().Transform().WorldPosition().x));
    if (there && there->IsMoveObject()) Change(*there, true);
    else moved->CalcLocalPosition();
    // The mode must be off before OnTapLeave, which does nothing during a drag and would leave the
    // object swollen.
    SetDragMode(false);
    moved->OnTapLeave();
}

}
