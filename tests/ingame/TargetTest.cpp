/*
 * Checks which points a SelectArea holds after it has been made from a text. Each row gives the
 * text, a point and the expected answer, and some texts are malformed on purpose to show what they
 * fall back to.
 */
#include <gtest/gtest.h>
#include "ingame/target/SelectArea.h"

using namespace Orbwell;

namespace {

TEST(SelectAreaTest, HoldsWhatItsTextSays) {
    const struct {
        const char* text;
        Vec2 place;
        bool isInside;
    } cases[] = {
        {"1,c,2", {1.99f, 0}, true},
        {"1,c,2", {2, 0}, false},  // its rim is outside
        {"1,a,3,90,0", {0, 3}, true},
        {"1,a,3,90,0", {2, 1}, false},
        {"1,a,3,90,90", {-2, 0}, true},  // opens to the left
        {"1,a,3,180,0", {1, 0.1f}, true},
        {"1,a,3,180,0", {1, -0.1f}, false},
        {"1,a,3,270,0", {1, -0.9f}, true},  // past one edge is enough
        {"2,b,1.5,5,true", {0, 9.9f}, true},
        {"2,b,1.5,5,true", {0, -0.1f}, false},
        {"3,b,1,5,true,45", {-3, 3}, true},
        {"3,b,1,5,true,45", {3, 3}, false},
        {"2,b,1,2", {0, 1.9f}, false},  // what can't be read is a circle of 1.3
        {"9,c,5", {0, 1.29f}, true},
        {"1,c,abc", {0, 1.31f}, false},
        {"", {0, 1.29f}, true},
    };
    for (const auto& [text, place, isInside] : cases) {
        SelectArea area = SelectArea::CreateSelectArea(text);
        // With the centre at the origin a place is also its offset: "1,a,3,180,0" holds y = 0.1
        // and leaves out y = -0.1.
        area.UpdateCenterPosition({0, 0});
        EXPECT_EQ(area.ContainsInRange(place), isInside) << text << " " << place.x << " " << place.y;
    }
}

}
