/*
 * Sends log records from a tree of contexts to handlers. A record starts at one context and climbs
 * through the parents, and at each stop that context's level, its handlers' levels and its forward
 * mode decide who writes it and whether it goes on. Text and parameters are put together only for
 * a handler that takes the record. One recursive lock covers handler lists, parameters and the
 * whole climb, so a slow writer holds up the other threads that log.
 */
#include "unneeded/core/log/LogContext.h"
#include <iostream>
#include "engine/base/CallStack.h"
#include "engine/base/Log.h"

namespace Zelkor::Logging {

// One for all contexts. A handler may log, too.
static std::recursive_mutex mutex;

// ---- Handlers

std::string PlainTextLogFormatter::operator()(const LogRecord& record) const {
    std::string text = fmt::format("[{}{}{}] {}", Engine::NameOf(record.level), record.tag.empty() ? "" : ":",
                                   record.tag, record.text);
    // The parameters' lines each end in a newline, so such a text already ends in one before the
    // writer adds its own.
    if (!record.params.empty()) text += '\n';
    for (const auto& [key, value] : record.params) text += key + " = " + value + "\n";
    return includesCallStack ? fmt::format("{}\n----\n{}", text, fmt::join(Engine::CallStack(), "\n")) : text;
}

void EngineLogWriter(LogLevel level, const std::string& text) {
    // Smaller is more severe: Fatal (100) and Error (200) pass, Warning (300) goes to clog.
    if (level <= LogLevel::Error) Engine::LogError(text);
    else std::clog << text << '\n';
}

void SystemConsoleLogWriter(LogLevel, const std::string& text) { std::cout << text << '\n'; }

// ---- Contexts

std::shared_ptr<LogContext> LogContext::CreateContext(std::string tag, LogForwardMode mode) {
    // shared_from_this() throws unless a shared_ptr already owns this context. The child keeps its
    // parent alive, not the other way round.
    return std::make_shared<LogContext>(shared_from_this(), std::move(tag), LogLevel::All, mode);
}

void LogContext::AddHandler(std::shared_ptr<LogHandler> handler) {
    const std::lock_guard lock(mutex);
    m_LogHandlers.push_back(std::move(handler));
}

void LogContext::RemoveHandler(const std::shared_ptr<LogHandler>& handler) {
    const std::lock_guard lock(mutex);
    // Compares pointers and drops the first match only, so a handler added twice stays once.
    if (const auto found = std::ranges::find(m_LogHandlers, handler); found != m_LogHandlers.end())
        m_LogHandlers.erase(found);
}

void LogContext::ClearHandlers() {
    const std::lock_guard lock(mutex);
    m_LogHandlers.clear();
}

void LogContext::SetParam(Params& params, const std::string& key, std::optional<Engine::FormatValue> value) {
    if (!HAS_PARAMS) return;
    const std::lock_guard lock(mutex);
    // The old entry goes first, which keeps keys unique; without a value that is all that happens.
    std::erase_if(params, [&](const auto& param) { return param.first == key; });
    if (value) params.emplace_back(key, Engine::ToText(*value));
}

// The nearest of the same key holds.
Params LogContext::Capture() const {
    Params all;
    for (const LogContext* context = this; context; context = context->m_Parent.get())
        for (const Params* params : {&context->Parameters, &context->TempParams})
            for (const auto& param : *params)
                if (!std::ranges::count(all, param.first, &Params::value_type::first)) all.push_back(param);
    return all;
}

void LogContext::ProcessLog(LogLevel level, std::string_view format, std::span<const Engine::FormatValue> values) {
    const std::lock_guard lock(mutex);
    std::optional<std::string> text;  // only when somebody takes it
    for (const LogContext* context = this; context; context = context->m_Parent.get()) {
        const bool isTaken = level <= context->Level;
        // Goes over a copy, since a handler may add or remove handlers here while it runs.
        for (const auto& handler : std::vector(context->m_LogHandlers)) {
            if (!isTaken || level > handler->Level) continue;
            if (!text) text = Log::FormatLog(format, values);
            handler->writer(level, handler->formatter({m_Tag, level, *text, context->Capture()}));
        }
        // A Trace from "libs" (level All) is taken and forwarded, but stops at the root, where 600
        // > 500.
        if (context->ForwardMode == LogForwardMode::Single ||
            (context->ForwardMode == LogForwardMode::Mixed && !isTaken))
            break;
    }
    // Happens even when nobody took the record, and only for the context where it began.
    TempParams.clear();
}

// ---- Those that are always there

LogContext& Log::Root() {
    static const auto root = [] {
        const auto made = std::make_shared<LogContext>(nullptr, "", LogLevel::Debug, LogForwardMode::Mixed);
        made->AddHandler(std::make_shared<LogHandler>(LogHandler{PlainTextLogFormatter(), &EngineLogWriter}));
        return made;
    }();
    return *root;
}

LogContext& Log::LibraryLogs() {
    static const auto context = Root().CreateContext("libs");
    return *context;
}

LogContext& Log::SingletonLog() {
    static const auto context = LibraryLogs().CreateContext("singleton");
    return *context;
}

void Log::PutLog(std::string_view tag, LogLevel level, std::string_view text) {
    // Passed on as Info, so even a Fatal goes to clog; its real level shows only in the text.
    EngineLogWriter(LogLevel::Info, fmt::format("[{}:{}] {}", tag, Engine::NameOf(level), text));
}

std::string Log::FormatLog(std::string_view format, std::span<const Engine::FormatValue> values) {
    return values.empty() ? std::string(format) : Engine::Format(format, values);
}

}
