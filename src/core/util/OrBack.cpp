/*
 * Awaits way; if that throws, the exception is logged, not passed on, and leadBack runs.
 */
#include "core/util/OrBack.h"
#include "engine/base/Log.h"

namespace Orbwell {

Engine::Routine OrBack(Engine::Routine way, Engine::Action<> leadBack) {
    try {
        co_await std::move(way);
        co_return;
    } catch (...) {
        Engine::LogException("what opens a page");
    }
    leadBack();
}

}
