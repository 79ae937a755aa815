/*
 * Listens for errors while enabled and keeps one hash for each different one, which Count adds up
 * under the same lock.
 */
#include "core/ErrorCatchManager.h"
#include "engine/base/ErrorListeners.h"
#include "net/NetworkManager.h"

namespace Orbwell {

void ErrorCatchManager::OnEnable() {
    listener = AddErrorListener([this](const std::string& text) { HandleLog(text); });
}

void ErrorCatchManager::OnDisable() { RemoveErrorListener(listener); }

void ErrorCatchManager::HandleLog(const std::string& text) {
    const auto stack = text.find('\n');
    const bool isException = stack != text.npos;
    if (Net::ServerSettings::IsProduction && !isException) return;
    const std::lock_guard lock(mutex);
    // From the first line break on, so one stack with two different messages counts once.
    sendStackTraceSet.insert(std::hash<std::string>()(isException ? text.substr(stack) : text));
}

int ErrorCatchManager::Count() const {
    const std::lock_guard lock(mutex);
    return int(sendStackTraceSet.size());
}

}
