/*
 * Searches the grid for a way to the goal and returns just the first step of it. Init sets the two
 * ends; each GetPath takes the search up where the last one stopped, as openList and parents stay
 * between calls. While IsContinue() is true, the result is only the start. Once the goal has been
 * reached, another search needs Init again.
 */
#include "town/field/TownPathFinding.h"

namespace Orbwell {

constexpr int MAX_TRY = 20;  // cells in one frame

static std::pair<int, int> KeyOf(StreetField::Point point) { return {point.x, point.y}; }

void TownPathFinding::Init(Point newStart, Point newGoal) {
    start = newStart;
    goal = newGoal;
    isContinue = false;
    // The start is entered at once, so that it isn't opened again. None as its parent ends the
    // trail back.
    parents = {{KeyOf(start), Point::None}};
    openList = {{.point = start}};
}

TownPathFinding::Point TownPathFinding::GetPath(const TownGrid& grid) {
    isContinue = false;
    Cell cell;
    for (int tries = 0; TakeBest(cell); ++tries) {
        // Somebody may have stepped in the way since the cells were opened, so the first step is
        // checked again.
        if (cell.point == goal) return grid.IsMovable(FirstStep()) ? FirstStep() : start;
        // After 20 cells the next one goes back unused. At the front it wins over others of equal
        // score and cost, so the next call begins with it.
        if (tries == MAX_TRY) {
            openList.insert(openList.begin(), cell);
            isContinue = true;
            break;
        }
        for (int x = -1; x <= 1; ++x)
            for (int y = -1; y <= 1; ++y) OpenCell(grid, cell.point + Point{x, y}, cell);
    }
    return start;
}

void TownPathFinding::OpenCell(const TownGrid& grid, Point point, const Cell& parent) {
    if (grid.IsOutRange(point) || (point != goal && !grid.IsMovable(point))) return;
    // The first parent stays, and later ways to the same cell are ignored. This also drops the
    // middle one of the nine cells, the parent itself.
    if (!parents.try_emplace(KeyOf(point), parent.point).second) return;
    const int cost = parent.cost + 1;
    const Point way = goal - point;
    // With cost 1 at (2, 1) and the goal at (5, 3), the score is 1 + 3 + 2 = 6.
    openList.push_back({point, cost, cost + std::abs(way.x) + std::abs(way.y)});
}

// The lowest score, and of the same score the lowest cost.
bool TownPathFinding::TakeBest(Cell& best) {
    const auto lowest =
        std::ranges::min_element(openList, {}, [](const Cell& cell) { return std::pair(cell.score, cell.cost); });
    if (lowest == openList.end()) return false;
    best = *lowest;
    openList.erase(lowest);
    return true;
}

// Follows the parents back from the goal to the cell just after the start. Where both ends are the
// same, that is the goal itself.
TownPathFinding::Point TownPathFinding::FirstStep() const {
    Point step = goal;
    for (Point before = parents.at(KeyOf(step)); before != Point::None && before != start;
         before = parents.at(KeyOf(step)))
        step = before;
    return step;
}

}
