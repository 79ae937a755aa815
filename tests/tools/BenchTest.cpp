#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

namespace {

// Nobody starts them for months, and then they are needed at once.
TEST(BenchTest, EachBenchmarkStillRuns) {
    const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    EXPECT_EQ(std::system(("'" + folder.string() + "/bench' --benchmark_min_time=0 >/dev/null").c_str()), 0);
}

}
