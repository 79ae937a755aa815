/*
 * Sends each error text to one replaceable sink and then to the listeners, in the order in which
 * they were added. A throw passes through the __cxa_throw below, which leaves its stack in a
 * variable of the thread, where LogException finds it. Listeners run with the mutex held, so they
 * must not log, add or remove listeners themselves.
 */
#include "engine/base/Log.h"
#include <cstdio>
#include <cstdlib>
#include <dlfcn.h>
#include <exception>
#include <execinfo.h>
#include <map>
#include <mutex>
#include <utility>
#include "engine/base/CallStack.h"
#include "engine/base/ErrorListeners.h"

namespace {

Engine::ErrorSink errorSink = [](const std::string& text) { std::fprintf(stderr, "error: %s\n", text.c_str()); };

// An exception does not know where it comes from, so every throw leaves its stack here.
thread_local struct {
    void* frames[24];
    int depth;
} lastThrow;

}

extern "C" void __cxa_throw(void* exception, std::type_info* type, void (*destroy)(void*)) {
    // The next definition behind this one is the runtime's own. It is looked up once and then
    // kept.
    static const auto original = reinterpret_cast<decltype(&__cxa_throw)>(dlsym(RTLD_NEXT, "__cxa_throw"));
    lastThrow.depth = backtrace(lastThrow.frames, std::size(lastThrow.frames));
    original(exception, type, destroy);
    std::abort();
}

namespace Engine {

ErrorSink SetErrorSink(ErrorSink sink) { return std::exchange(errorSink, std::move(sink)); }

static std::mutex listenersMutex;
static std::map<int, ErrorListener> listeners;
static int lastListener = 0;

int AddErrorListener(ErrorListener listener) {
    const std::lock_guard lock(listenersMutex);
    listeners.emplace(++lastListener, std::move(listener));
    return lastListener;
}

void RemoveErrorListener(int token) {
    const std::lock_guard lock(listenersMutex);
    listeners.erase(token);
}

void LogError(std::string_view text) {
    const std::string whole(text);
    errorSink(whole);
    const std::lock_guard lock(listenersMutex);
    for (const auto& [token, listener] : listeners) listener(whole);
}

// Call it only while an exception is being handled, as the bare throw ends the program otherwise.
// Rethrowing doesn't pass through __cxa_throw, so the stack is still that of the thread's last
// throw.
void LogException(std::string_view where) {
    std::string text = "unknown exception";
    try {
        throw;
    } catch (const std::exception& exception) {
        text = exception.what();
    } catch (...) {
    }
    // Frame 0 is __cxa_throw itself.
    for (int i = 1; i < lastThrow.depth; ++i) text += "\n    " + FunctionAt(lastThrow.frames[i]);
    LogError(std::string(where) + ": " + text);
}

}
