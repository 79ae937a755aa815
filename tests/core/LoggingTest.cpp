#include <gtest/gtest.h>
#include "core/log/Debug.h"
#include "core/log/LogContext.h"
#include "engine/base/Log.h"

using namespace Zelkor::Logging;
namespace Debug = Orbwell::Debug;

namespace {

class LoggingTest : public testing::Test {
protected:
    LoggingTest() {
        for (const auto& context : {root, child})
            context->AddHandler(std::make_shared<LogHandler>(LogHandler{
                PlainTextLogFormatter(), [this](LogLevel, const std::string& text) { written.push_back(text); }}));
    }

    const std::shared_ptr<LogContext> root =
        std::make_shared<LogContext>(nullptr, "", LogLevel::Debug, LogForwardMode::Mixed);
    const std::shared_ptr<LogContext> child = root->CreateContext("libs");
    std::vector<std::string> written;
};

TEST_F(LoggingTest, TheModeTellsHowFarARecordGoes) {
    using enum LogForwardMode;
    const std::tuple<LogForwardMode, LogLevel, std::size_t> cases[] = {{Single, LogLevel::All, 1},
                                                                       {Single, LogLevel::Error, 0},
                                                                       {Mixed, LogLevel::All, 2},
                                                                       {Mixed, LogLevel::Error, 0},
                                                                       {All, LogLevel::Error, 1}};
    for (const auto& [mode, level, count] : cases) {
        child->ForwardMode = mode;
        child->Level = level;
        child->ProcessLog(LogLevel::Warning, "disk low");
        EXPECT_EQ(std::exchange(written, {}), std::vector<std::string>(count, "[Warning:libs] disk low"))
            << Engine::NameOf(mode);
    }
}

TEST_F(LoggingTest, AHandlerSeesTheParametersFromItsOwnContextUp) {
    root->Parameters = {{"a", "far"}, {"b", "2"}};
    child->Parameters = {{"a", "near"}};
    const Engine::FormatValue values[] = {7};
    child->ProcessLog(LogLevel::Info, "{0:D2}", values);
    EXPECT_EQ(written,
              std::vector<std::string>({"[Info:libs] 07\na = near\nb = 2\n", "[Info:libs] 07\na = far\nb = 2\n"}));
}

TEST_F(LoggingTest, NothingIsWrittenWithoutASwitch) {
    root->Fatal("{0}", 1);
    EXPECT_TRUE(written.empty());
}

TEST_F(LoggingTest, OnlyErrorsReachTheEnginesLogInEachBuild) {
    const Engine::ErrorSink before = Engine::SetErrorSink([this](const std::string& text) { written.push_back(text); });
    Debug::LogWarning("low on {0}", "space");
    Debug::LogError("no {0} left: {1:D3}", "space", 7);
    Debug::LogError("{0}");
    Engine::SetErrorSink(before);
    EXPECT_EQ(written, std::vector<std::string>({"no space left: 007", "{0}"}));
}

}
