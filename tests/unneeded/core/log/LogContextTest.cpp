/*
 * Sends records into a child context and checks which contexts write them and in what form. Both
 * contexts have a handler that adds to the same list, so the number of entries tells how far a
 * record went.
 */
#include <gtest/gtest.h>
#include "unneeded/core/log/LogContext.h"

using namespace Zelkor::Logging;

namespace {

class LogContextTest : public testing::Test {
protected:
    LogContextTest() {
        for (const auto& context : {root, child})
            context->AddHandler(std::make_shared<LogHandler>(LogHandler{
                PlainTextLogFormatter(), [this](LogLevel, const std::string& text) { written.push_back(text); }}));
    }

    // Root takes Debug and above, so the Warning below is stopped, if at all, by the child's level
    // or mode.
    const std::shared_ptr<LogContext> root =
        std::make_shared<LogContext>(nullptr, "", LogLevel::Debug, LogForwardMode::Mixed);
    const std::shared_ptr<LogContext> child = root->CreateContext("libs");
    std::vector<std::string> written;
};

TEST_F(LogContextTest, TheModeTellsHowFarARecordGoes) {
    using enum LogForwardMode;
    // Mode, the child's level and the number of texts expected for a Warning. Single stays in the
    // child and Mixed goes on to root, but only if the child's level lets the record through. With
    // All, root still writes what the child itself has turned down.
    const std::tuple<LogForwardMode, LogLevel, std::size_t> cases[] = {{Single, LogLevel::All, 1},
                                                                       {Single, LogLevel::Error, 0},
                                                                       {Mixed, LogLevel::All, 2},
                                                                       {Mixed, LogLevel::Error, 0},
                                                                       {All, LogLevel::Error, 1}};
    for (const auto& [mode, level, count] : cases) {
        child->ForwardMode = mode;
        child->Level = level;
        child->ProcessLog(LogLevel::Warning, "disk low");
        // Empties the list for the next case while comparing it.
        EXPECT_EQ(std::exchange(written, {}), std::vector<std::string>(count, "[Warning:libs] disk low"))
            << Engine::NameOf(mode);
    }
}

TEST_F(LogContextTest, AHandlerSeesTheParametersFromItsOwnContextUp) {
    root->Parameters = {{"a", "far"}, {"b", "2"}};
    child->Parameters = {{"a", "near"}};
    const Engine::FormatValue values[] = {7};
    child->ProcessLog(LogLevel::Info, "{0:D2}", values);
    // The child's handler sees its own "a" and takes "b" from root. Root's handler knows nothing
    // of the child's values and writes "far". D2 pads 7 to "07".
    EXPECT_EQ(written,
              std::vector<std::string>({"[Info:libs] 07\na = near\nb = 2\n", "[Info:libs] 07\na = far\nb = 2\n"}));
}

TEST_F(LogContextTest, NothingIsWrittenWithoutASwitch) {
    root->Fatal("{0}", 1);
    // Root's level and handler would take a Fatal, so it is the call itself that does nothing
    // here.
    EXPECT_TRUE(written.empty());
}

}
