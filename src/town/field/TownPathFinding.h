#pragma once
#include <map>
#include "town/field/TownGrid.h"

namespace Orbwell {

// Finds a way round those who stand about. It looks at a few cells in a frame, so that many can search at once, and
// goes on in the next one.
class TownPathFinding {
public:
    using Point = StreetField::Point;

    // A new search. Whoever stands on its two ends is in nobody's way.
    void Init(Point start, Point goal);

    // The first step, or the start where there is none to take now.
    Point GetPath(const TownGrid& grid);

    bool IsContinue() const { return isContinue; }  // the search isn't over
    void Stop() { isContinue = false; }

private:
    struct Cell {
        Point point;
        int cost = 0;  // steps from the start
        int score = 0;
    };

    void OpenCell(const TownGrid& grid, Point point, const Cell& parent);
    bool TakeBest(Cell& best);
    Point FirstStep() const;

    Point start, goal;
    std::vector<Cell> openList;                    // in the order in which they were opened
    std::map<std::pair<int, int>, Point> parents;  // of all that have ever been opened
    bool isContinue = false;
};

}
