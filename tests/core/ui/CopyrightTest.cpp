/*
 * Writes a mark of 5 by 1 pixels on a dark screen of 9 by 3 and reads the screen back as text,
 * where the first row in memory is the lower edge.
 */
#include <gtest/gtest.h>
#include "core/ui/CopyrightWriter.h"
#include "engine/draw/Picture.h"

using namespace Orbwell;

namespace {

TEST(CopyrightTest, LiesInTheMiddleOfTheLowerEdge) {
    const auto picture = [](int width, int height, std::uint8_t value) {
        return Picture{width, height, std::vector<std::uint8_t>(std::size_t(width * height * 4), value)};
    };
    Picture screen = picture(9, 3, 0);
    CopyrightWriter::Write(screen, picture(5, 1, 255));
    std::string row;
    for (int i = 0; i < 27; ++i) row += screen.pixels[std::size_t(i) * 4] ? '#' : '.';
    EXPECT_EQ(row, "..####..." + std::string(18, '.'));
}

}
