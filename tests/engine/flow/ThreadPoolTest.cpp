#include "TestWorld.h"
#include "engine/flow/ThreadPool.h"

using namespace Engine;

class ThreadPoolTest : public TestWorld {};

TEST_F(ThreadPoolTest, GivesResultsAndErrorsOfAllWork) {
    std::vector<std::future<int>> results;
    for (int i = 0; i < 100; ++i)
        results.push_back(ThreadPool::I().Run([i] { return i == 50 ? throw std::runtime_error("fifty") : i; }));
    for (int i = 0; i < 100; ++i) {
        if (i == 50) EXPECT_THROW(results[50].get(), std::runtime_error);
        else EXPECT_EQ(results[std::size_t(i)].get(), i);
    }
}
