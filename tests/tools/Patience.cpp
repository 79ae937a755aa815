#include <cstdlib>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

// Ends the program at a test that hangs, where PATIENCE says after how many seconds: ./test names it and runs the
// others.
class Patience : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { alarm(unsigned(std::atoi(std::getenv("PATIENCE")))); }
    void OnTestEnd(const testing::TestInfo&) override { alarm(0); }
};

const bool isWatched =
    std::getenv("PATIENCE") && (testing::UnitTest::GetInstance()->listeners().Append(new Patience), true);

}
