#pragma once
#include <mutex>
#include "engine/base/Format.h"
#include "engine/reflect/Enum.h"

// A log with levels, for whoever hunts a fault: contexts in a tree, each with its own tag, filter and handlers. It is
// switched off unless the build defines ZELKOR_LOG, or one of the finer switches below. The game's errors don't go
// through it, but straight to LogError.
namespace Zelkor::Logging {

// Something of a level takes what is at least as severe.
ENUM(LogLevel, int, None = 0, Fatal = 100, Error = 200, Warning = 300, Info = 400, Debug = 500, Trace = 600, All = 1000)

// What a context passes on to its parent: nothing, what it has taken itself, or all.
ENUM(LogForwardMode, int, Single, Mixed, All)

// Whether a build switch is defined: then its name stands for something else.
#define ZELKOR_TEXT(text) #text
#define ZELKOR_SWITCH(name) (std::string_view(#name) != ZELKOR_TEXT(name))

constexpr bool IsSwitchedOn(LogLevel level) {
    constexpr std::pair<bool, bool> ALONE_OR_WITH_HIGHER[] = {
        {ZELKOR_SWITCH(ZELKOR_LOG_FATAL), ZELKOR_SWITCH(ZELKOR_LOG_FATAL_OR_HIGHER)},
        {ZELKOR_SWITCH(ZELKOR_LOG_ERROR), ZELKOR_SWITCH(ZELKOR_LOG_ERROR_OR_HIGHER)},
        {ZELKOR_SWITCH(ZELKOR_LOG_WARNING), ZELKOR_SWITCH(ZELKOR_LOG_WARNING_OR_HIGHER)},
        {ZELKOR_SWITCH(ZELKOR_LOG_INFO), ZELKOR_SWITCH(ZELKOR_LOG_INFO_OR_HIGHER)},
        {ZELKOR_SWITCH(ZELKOR_LOG_DEBUG), ZELKOR_SWITCH(ZELKOR_LOG_DEBUG_OR_HIGHER)},
        {ZELKOR_SWITCH(ZELKOR_LOG_TRACE), ZELKOR_SWITCH(ZELKOR_LOG_TRACE_OR_HIGHER)}};
    const auto from = std::span(ALONE_OR_WITH_HIGHER).subspan(std::size_t(level) / 100 - 1);
    return ZELKOR_SWITCH(ZELKOR_LOG) || from[0].first || std::ranges::any_of(from, &std::pair<bool, bool>::second);
}

constexpr bool HAS_PARAMS = ZELKOR_SWITCH(ZELKOR_LOG) || ZELKOR_SWITCH(ZELKOR_LOG_PARAM);

// ---- Handlers

using Params = std::vector<std::pair<std::string, std::string>>;

struct LogRecord {
    std::string_view tag;  // of the context in which it began
    LogLevel level;
    std::string_view text;
    const Params& params;  // of the handler's context, and of those above it
};

using ILogFormatter = std::function<std::string(const LogRecord&)>;
using ILogWriter = std::function<void(LogLevel, const std::string&)>;

// "[Warning:tag] text", and a line for each parameter.
struct PlainTextLogFormatter {
    bool includesCallStack = false;
    std::string operator()(const LogRecord& record) const;
};

void EngineLogWriter(LogLevel level, const std::string& text);
void SystemConsoleLogWriter(LogLevel level, const std::string& text);

struct LogHandler {
    ILogFormatter formatter;
    ILogWriter writer;
    LogLevel Level = LogLevel::All;
};

// ---- Contexts. All of it may be called from any thread.

class LogContext : public std::enable_shared_from_this<LogContext> {
public:
    LogContext(std::shared_ptr<LogContext> parent, std::string tag, LogLevel level, LogForwardMode mode)
        : Level(level), ForwardMode(mode), m_Parent(std::move(parent)), m_Tag(std::move(tag)) {}
    std::shared_ptr<LogContext> CreateContext(std::string tag, LogForwardMode mode = LogForwardMode::Mixed);

    std::atomic<LogLevel> Level;
    std::atomic<LogForwardMode> ForwardMode;

    void Fatal(std::string_view format, const auto&... values) { Emit<LogLevel::Fatal>(format, values...); }
    void Error(std::string_view format, const auto&... values) { Emit<LogLevel::Error>(format, values...); }
    void Warning(std::string_view format, const auto&... values) { Emit<LogLevel::Warning>(format, values...); }
    void Info(std::string_view format, const auto&... values) { Emit<LogLevel::Info>(format, values...); }
    void Debug(std::string_view format, const auto&... values) { Emit<LogLevel::Debug>(format, values...); }
    void Trace(std::string_view format, const auto&... values) { Emit<LogLevel::Trace>(format, values...); }

    // Whatever the switches say. A text without values is taken as it stands.
    void ProcessLog(LogLevel level, std::string_view format, std::span<const Engine::FormatValue> values = {});

    // For all records, or for the next one that begins here.
    void AddParam(const std::string& key, const Engine::FormatValue& value) { SetParam(Parameters, key, value); }
    void AddParamOnce(const std::string& key, const Engine::FormatValue& value) { SetParam(TempParams, key, value); }
    void RemoveParam(const std::string& key) { SetParam(Parameters, key, std::nullopt); }
    Params Parameters, TempParams;

    void AddHandler(std::shared_ptr<LogHandler> handler);
    void RemoveHandler(const std::shared_ptr<LogHandler>& handler);
    void ClearHandlers();

private:
    template<LogLevel level, class... Values>
    void Emit(std::string_view format, const Values&... values) {
        if constexpr (IsSwitchedOn(level))
            ProcessLog(level, format, std::array<Engine::FormatValue, sizeof...(Values)>{values...});
    }
    static void SetParam(Params& params, const std::string& key, std::optional<Engine::FormatValue> value);
    Params Capture() const;

    const std::shared_ptr<LogContext> m_Parent;
    const std::string m_Tag;
    std::vector<std::shared_ptr<LogHandler>> m_LogHandlers;
};

namespace Log {

// Takes all but traces, and writes to the engine's log.
LogContext& Root();
LogContext& LibraryLogs();
LogContext& SingletonLog();

void PutLog(std::string_view tag, LogLevel level, std::string_view text);  // past all contexts
std::string FormatLog(std::string_view format, std::span<const Engine::FormatValue> values);

}

}
