/*
 * Lets a pomm wander cell by cell inside the range his controller gives him. Update alternates
 * between two phases: while he walks it waits for the arrival, while he rests it waits for endTime
 * and then tries a step. Arriving leads back to Wait, which first puts right where he stands and
 * only then lets him rest. The quest variant shows his wish on top of the same walk.
 */
#include "engine/base/Random.h"
#include "town/pomm/state/TownPommState.h"

namespace Orbwell {

// One of the eight neighbours is drawn with equal chance, so six steps in eight change the column
// and only two go straight up or down.
constexpr StreetField::Point DIRECTIONS[] = {{1, 0}, {-1, 0}, {1, 1}, {-1, 1}, {-1, -1}, {1, -1}, {0, 1}, {0, -1}};
constexpr float SHORTEST_REST = 2, LONGEST_REST = 3;
constexpr double NEXT_TRY = 0.2;

// Strolls about among the cells that are his, with a rest after each.
class TownPommStateRandomWalk : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override { Wait(); }

    Shared<IState> Update() override {
        if (isWalking) {
            if (Controller().MoveUpdate()) Wait();
        } else if (Time::Now() >= endTime) Walk();
        return TownPommStateBase::Update();
    }

    void OnTap() override { Owner().OnStrollTap(); }

private:
    void Wait() {
        const Point place = Owner().point();
        // Order matters: first back onto the cell he is said to be on, then into his range, and
        // only then a rest. Each of these walks ends in Wait again, so the checks are repeated on
        // arrival.
        if (!Controller().IsMatchPositionPoint()) return Go(place, true);
        if (!Controller().range.Has(place)) return Go(FreeCell(), false);
        isWalking = false;
        Model().RandomPlayIdle();
        endTime = Time::Now() + GameRandom().Range(SHORTEST_REST, LONGEST_REST);
    }

    void Walk() {
        // One draw for each try. At {3, 2} the direction {-1, 1} gives {2, 3}.
        const Point next = Owner().point() + DIRECTIONS[GameRandom().Range(0, int(std::size(DIRECTIONS)))];
        if (Controller().range.Has(next) && Manager().Grid().IsFree(next)) return Go(next, false);
        // A cell outside his range or already taken costs him only a fifth of a second, not
        // another full rest.
        endTime = Time::Now() + NEXT_TRY;
    }

    Point FreeCell() const { return Manager().Grid().NearFree(Controller().range.Random(), true, true); }

    // Where there is no cell for him he tries again.
    void Go(Point cell, bool isBack) {
        // Reserve stands first, so no walk begins towards a cell he was not given. On failure
        // isWalking is false, and Update goes on with Walk.
        isWalking = Manager().Grid().Reserve(cell) &&
                    (isBack ? Controller().MoveToCurrentPoint(true) : Controller().MoveToPoint(cell, true));
        // Matters only if the walk did not start; after one that did, Wait sets the time anew.
        endTime = Time::Now() + NEXT_TRY;
    }

    bool isWalking = false;
    double endTime = 0;
};

// The same, and tells what he wants.
class TownPommStateQuestWalk : public TownPommStateRandomWalk {
public:
    using TownPommStateRandomWalk::TownPommStateRandomWalk;

    Shared<IState> Update() override {
        // Asked each frame, so a wish that changes during the walk shows at once.
        const TownPommWish wish = Owner().Wish();
        if (wish != TownPommWish::NONE) Emotion().ShowEmotion(wish, true);
        return TownPommStateRandomWalk::Update();
    }
};

static const TownPommStateBase::Entry<TownPommStateRandomWalk> RANDOM_WALK_STATE(TownPommState::RANDOM_WALK);
static const TownPommStateBase::Entry<TownPommStateQuestWalk> QUEST_WALK_STATE(TownPommState::QUEST_WALK);

}
