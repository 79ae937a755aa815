#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "engine/flow/Event.h"
#include "engine/flow/Guard.h"
#include "net/List.h"
#include "town/street/slot/StreetSlotObject.h"

namespace Orbwell {

// A row of slots beside the road. The player puts things from his stock there and takes them back, and moves one by
// changing its place with another's: at first only on the screen, until he has it saved.
class StreetSlotRow : public Behaviour {
public:
    using Objects = std::vector<Ref<StreetSlotObject>>;

    // Along the world. Slots may also count to the left.
    float PlaceOf(int slot) const { return firstPlace + slotWidth * float(slot); }
    int SlotAt(float x) const { return int(std::floor((x - firstPlace) / slotWidth + 0.5f)); }
    int SlotBeside(int slot, int way) const { return slotWidth < 0 ? slot - way : slot + way; }  // -1 is to the left
    float MovedScale() const { return movedScale; }

    Ref<StreetSlotObject> GetObjectByPosition(int slot) const;
    const Objects& AllObjects() const { return objects; }
    void Add(StreetSlotObject& object) { objects.push_back(object); }
    void Remove(StreetSlotObject& object) { std::erase(objects, Ref<StreetSlotObject>(object)); }
    void SetObjectsColliderEnabled(bool enabled, bool ignoreMoveEnableObjects = false);

    // Each of these records goes to the one that it is about.
    template<class T, class Record>
    void Renew(const Zelkor::Net::List<Record>& records, void (T::*take)(Shared<Record>)) {
        for (std::size_t i = 0; i < records.size(); ++i)
            for (const auto& object : objects)
                if (object->RecordId() == records[i].Id) (static_cast<T&>(*object).*take)(records.Share(i));
    }

    // Once a frame.
    void Update();

    // ---- The stock. When the server refuses, all stays as it is.

    Routine ToStock(Ref<StreetSlotObject> object);
    Routine Pick(std::uint64_t recordId, Ref<StreetSlotObject> replaced);

    // ---- Moving one of them

    void MoveStart(StreetSlotObject& object);
    void Change(StreetSlotObject& with, bool resetCamera);
    Routine MoveSave();
    void MoveEnd();  // without saving, all is as before
    bool IsMove() const { return bool(moved); }
    bool IsDragModeOn() const { return isDragModeOn; }
    Ref<StreetSlotObject> Moved() const { return moved; }
    Ref<StreetSlotObject> Target() const { return target; }  // with which it has changed places

    void OnTouch(StreetSlotObject& object);  // the one that is being moved follows the finger at once

    // ---- For those who show what happens here

    Event<Ref<StreetSlotObject>> onSelect;      // the player wants to know more of what is his
    Event<Ref<StreetSlotObject>> onSelectLand;  // or to put something there
    Event<Ref<StreetSlotObject>> onGradeUp;     // the better one appears
    Event<bool> onMove;                         // begins, or ends: the other rows rest meanwhile

protected:
    // With these, and plots where none stands. Ends when all are there.
    Routine Fill(std::vector<std::uint64_t> recordIds, int slots);

    // None, while it is in stock.
    template<class Cache>
    static auto FindRecord(const Cache& known, std::uint64_t recordId) {
        const auto stands = [=](const auto& record) { return record.Id == recordId && record.Location >= 0; };
        int index = 0;
        while (index < known.Count() && !stands(known[std::size_t(index)])) ++index;
        return known.GetByIndex(index);
    }

    template<class Cache>
    static bool StandsIn(const Cache& known, int slot) {
        return std::any_of(known.begin(), known.end(), [=](const auto& record) { return record.Location == slot; });
    }

    // By the records, also where what stands there can't be shown: whoever built on it would lose that.
    virtual bool IsTaken(int slot) const = 0;
    virtual StreetSlotObject& CreateLandSign(int slot) = 0;  // where nothing stands

    // Tells the server, and keeps what it answers.
    virtual Ask<> RequestPlace(std::uint64_t recordId, int location) = 0;
    virtual Ask<Ref<StreetSlotObject>> Create(std::uint64_t recordId) = 0;

    // Where a finger can take it.
    virtual Vec2 DragModePosLimits() const = 0;
    virtual float MovePositionZ() const = 0;

private:
    Routine Bring(std::uint64_t recordId);
    void TakeBack();
    void ResetCameraPosition();
    void SetDragMode(bool on);
    void DragModeUpdate();
    void ScrollAtEdges(float fingerX);
    void DragTo(Vec2 finger);
    void DragEnd();

    float firstPlace = 0;  // of slot 0
    float slotWidth = 3;
    float movedScale = 1;  // from which those grow that have changed places

    Objects objects;
    Ref<StreetSlotObject> moved, target;
    Guard taken;  // while it is being moved
    bool isDragModeOn = false;

    REFLECT(StreetSlotRow, Behaviour, firstPlace, slotWidth, movedScale)
};

}
