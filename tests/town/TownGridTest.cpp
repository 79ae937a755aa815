/*
 * Checks how the town's cells are taken, promised and walked round. The tests share a fixture
 * whose field gets its width before the grid is built from it. They mark cells one by one or
 * through a drawing, and then ask the grid or the path search about them.
 */
#include "TestWorld.h"
#include "town/field/TownPathFinding.h"

using namespace Orbwell;
using Point = StreetField::Point;

namespace Orbwell {
void PrintTo(StreetField::Point point, std::ostream* out) { *out << '(' << point.x << ", " << point.y << ')'; }
}

namespace {

// A field of 13 by 6 cells, drawn from the far end to the near one: # stands there, ? is promised.
class TownGridTest : public TestWorld {
protected:
    TownGridTest() {
        field.CalcGridWidth(2);
        grid.Build(field);
    }
    void Draw(std::vector<std::string> rows) {
        for (int y = 0; y < int(rows.size()); ++y)
            for (int x = 0; x < int(rows[0].size()); ++x) {
                // The first string is the far row: of six rows, row 0 becomes y = 5 and row 5
                // becomes y = 0.
                const Point point{x, int(rows.size()) - 1 - y};
                if (rows[std::size_t(y)][std::size_t(x)] == '#') grid.SetPomm(&scene, point);
                if (rows[std::size_t(y)][std::size_t(x)] == '?') grid.Reserve(point);
            }
    }

    StreetField field;
    TownGrid grid;
    TownPathFinding way;
};

TEST_F(TownGridTest, CellsLieAlongTheRoad) {
    EXPECT_EQ(grid.MaxX(), 12);
    EXPECT_EQ(grid.MaxY(), 5);
    EXPECT_EQ(field.PointToPosition({3, 0}), Vec3(0, 0, -2.2f));
    EXPECT_LT(field.PointToPosition(Point::None).z, -100);
    EXPECT_EQ(field.PositionToPoint({2.49f, 0, 0}, 0), (Point{2, 0}));
    EXPECT_EQ(field.PositionToPoint({-9, 0, 9}, 3), (Point{0, 3}));
}

TEST_F(TownGridTest, TheNearestFreeCellIsFoundInTheColumnFirst) {
    Draw({"..#..", "..?..", "..#..", "..#..", ".##..", "..#.."});
    EXPECT_EQ(grid.NearFree({0, 0}, false, false), (Point{0, 0}));
    EXPECT_EQ(grid.NearFree({2, 1}, false, false), Point::None);
    // Column 2 is full, so the search has to leave it. These two calls differ only in the first
    // flag: one goes left to (1, 2), as (1, 1) is taken, the other right to (3, 1).
    EXPECT_EQ(grid.NearFree({2, 1}, true, true), (Point{1, 2}));
    EXPECT_EQ(grid.NearFree({2, 1}, false, true), (Point{3, 1}));
    EXPECT_TRUE(grid.IsMovable({2, 4}));  // it is only promised
    EXPECT_FALSE(grid.Reserve({2, 4}));
}

TEST_F(TownGridTest, WhoMovesClearsOnlyHisOwnCell) {
    GameObject& other = scene.AddChild("other");
    grid.SetPomm(&scene, {1, 1});
    grid.MovePomm(&scene, {1, 1}, {1, 1});
    EXPECT_TRUE(grid.PommAt({1, 1}));
    // The old cell given here belongs to scene, so clearing it without comparing would wipe out
    // scene.
    grid.MovePomm(&other, {1, 1}, {2, 1});
    EXPECT_TRUE(grid.PommAt({1, 1}) == RefBase(&scene));
    other.Destroy();
    EXPECT_TRUE(grid.IsMovable({2, 1}));  // he has left the town
}

TEST_F(TownGridTest, AWayLeadsRoundThoseWhoStandThere) {
    Draw({".....", ".....", ".....", ".###.", "...#.", "####."});
    // Cells (1, 1) and (2, 1) are a dead end before (3, 1), so the first step must lead up to (0,
    // 2).
    way.Init({0, 1}, {4, 1});
    EXPECT_EQ(way.GetPath(grid), (Point{0, 2}));
    EXPECT_FALSE(way.IsContinue());

    way.Init({2, 1}, {2, 1});
    EXPECT_EQ(way.GetPath(grid), (Point{2, 1}));
}

TEST_F(TownGridTest, ALongSearchGoesOnInTheNextFrame) {
    Draw({"#########...", "........#...", "........#...", "........#...", "........#...", "#######.#..."});
    // The walls close in 8 * 4 + 1 = 33 cells. The first call gives back the start and wants to go
    // on, the second has finished.
    way.Init({0, 1}, {11, 1});  // there is no way
    int frames = 1;
    for (; way.GetPath(grid) == Point{0, 1} && way.IsContinue(); ++frames) {
    }
    EXPECT_EQ(frames, 2);
    EXPECT_FALSE(way.IsContinue());
}

}
