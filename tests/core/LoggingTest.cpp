/*
 * Collects what reaches the engine's error sink: the formatted errors, without the warning. A
 * placeholder without an argument stays as written.
 */
#include <gtest/gtest.h>
#include "core/log/Debug.h"
#include "engine/base/Log.h"

namespace Debug = Orbwell::Debug;

namespace {

TEST(LoggingTest, OnlyErrorsReachTheEnginesLogInEachBuild) {
    std::vector<std::string> written;
    const Engine::ErrorSink before = Engine::SetErrorSink([&](const std::string& text) { written.push_back(text); });
    Debug::LogWarning("low on {0}", "space");
    Debug::LogError("no {0} left: {1:D3}", "space", 7);
    Debug::LogError("{0}");
    // The sink refers to the local vector, so it mustn't outlive it.
    Engine::SetErrorSink(before);
    EXPECT_EQ(written, std::vector<std::string>({"no space left: 007", "{0}"}));
}

}
