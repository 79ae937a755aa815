/*
 * Brings a pomm into the street on foot and takes him out again. Entering, he is put down in front
 * of the cell nearest the entrance, reserves it, hurries there, and goes on to LEAVE or
 * QUEST_WALK. Leaving, he first walks over the grid to the exit column; from there no cells are
 * left, so he is steered straight at a target, back and then to the left, until the owner is told
 * that he leaves. In both states an Update that finds no walk under way searches for a cell again.
 */
#include "town/pomm/state/TownPommState.h"

namespace Orbwell {

constexpr float HURRY = 4;
constexpr StreetField::Point ENTRANCE{3, 0};
constexpr Vec3 BEFORE_STREET{0, 0, -18};
constexpr int EXIT_COLUMN = 2;
constexpr Vec3 BEHIND_STREET{0, 0, 13};
constexpr Vec3 ROUND_THE_CORNER{-2, 0, 0};

// Comes in from the front.
class TownPommStateEnter : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override { Find(); }

    Shared<IState> Update() override {
        if (!Controller().IsMove()) Find();
        else if (Controller().MoveUpdate()) {
            // HURRY was only for coming in. Left as it is, it would carry over into the next
            // state.
            Owner().speed = TownPomm::DefaultMoveSpeed;
            return Create(Owner().ReservLeave ? TownPommState::LEAVE : TownPommState::QUEST_WALK, Owner());
        }
        return TownPommStateBase::Update();
    }

private:
    // Where all is taken he waits outside.
    void Find() {
        const Point place = Manager().Grid().NearFree(ENTRANCE, true, true);
        // Set before the reservation, so he has a place to stand even if he gets no cell this
        // time. One called by the menu gets no offset and appears on the cell itself, others start
        // 18 units in front of it.
        Owner().Object().Transform().position =
            Manager().Field().PointToPosition(place) + (Owner().IsCalledByMenu ? Vec3(0) : BEFORE_STREET);
        if (!Manager().Grid().Reserve(place)) return;
        // MoveToCurrentPoint is told no cell, so the new one must be stored as his point first.
        Owner().UpdatePoint(place);
        Owner().speed = HURRY;
        Controller().MoveToCurrentPoint(true);
    }
};

// Leaves behind the houses.
class TownPommStateLeave : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().HideEmotion();
        Find();
    }

    Shared<IState> Update() override {
        const Vec3 place = Owner().Object().Transform().position;
        switch (sequence) {
            case Sequence::Move:
                if (!Controller().IsMove()) Find();
                else if (Controller().MoveUpdate()) {
                    sequence = Sequence::MoveUp;
                    target = Manager().Field().PointToPosition(ExitPoint()) + BEHIND_STREET;
                    Owner().speed = HURRY;
                }
                break;
            case Sequence::MoveUp:
                Go();
                // The position was read before this frame's step, so he turns one frame after he
                // has crossed the line.
                if (place.z < target.z) break;
                sequence = Sequence::MoveLeft;
                // Counted from where he stands, not from a cell: at x 5 he walks until x is 3 or
                // less.
                target = place + ROUND_THE_CORNER;
                Owner().speed = TownPomm::DefaultMoveSpeed;
                break;
            case Sequence::MoveLeft:
                Go();
                if (place.x <= target.x) Owner().Leave();
        }
        return TownPommStateBase::Update();
    }

private:
    enum class Sequence { Move, MoveUp, MoveLeft };

    Point ExitPoint() const { return {EXIT_COLUMN, Manager().Grid().MaxY()}; }

    void Find() {
        const Point place = Manager().Grid().NearFree(ExitPoint(), true, true);
        // The walk starts only once the cell is his. Otherwise IsMove stays false and the next
        // Update looks again.
        if (Manager().Grid().Reserve(place)) Controller().MoveToPoint(place, false);
    }

    void Go() {
        Controller().RotationToPosition(target);
        Controller().MoveToFront();
    }

    Sequence sequence = Sequence::Move;
    Vec3 target{0};
};

static const TownPommStateBase::Entry<TownPommStateEnter> ENTER_STATE(TownPommState::ENTER);
static const TownPommStateBase::Entry<TownPommStateLeave> LEAVE_STATE(TownPommState::LEAVE);

}
