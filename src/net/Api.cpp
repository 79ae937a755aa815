/*
 * Hands a record to its listeners, one after another.
 */
#include "net/Api.h"
#include "engine/base/Log.h"

namespace Zelkor::Net {

void RecordListeners::operator()(void* record) const {
    // Goes through a copy, so a listener may add others meanwhile; those wait for the next record.
    for (const auto& call : std::vector(calls)) Engine::Protect("an answer", [&] { call(record); });
}

}
