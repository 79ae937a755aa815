/*
 * Counts the errors that ErrorCatchManager has seen, where a repeated place counts once and a
 * disabled manager counts nothing.
 */
#include <thread>
#include "TestWorld.h"
#include "core/ErrorCatchManager.h"

using namespace Orbwell;

namespace {

using ErrorCatchManagerTest = TestWorld;

TEST_F(ErrorCatchManagerTest, KnowsEachPlaceOnceWhicheverThreadItIsOn) {
    auto& manager = scene.AddComponent<ErrorCatchManager>();
    const auto fail = [](std::string_view where) { Protect(where, [] { throw std::runtime_error("x"); }); };
    for (int i = 0; i < 2; ++i) fail("here");
    EXPECT_EQ(manager.Count(), 1);
    // Joined before the count is read, so the other thread's error is in by then.
    std::thread([] { LogError("a plain one"); }).join();
    EXPECT_EQ(manager.Count(), 2);
    manager.SetEnabled(false);
    LogError("unheard");
    EXPECT_EQ(manager.Count(), 2);
    errors.clear();
}

}
