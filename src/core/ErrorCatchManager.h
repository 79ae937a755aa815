#pragma once
#include <set>
#include "core/Game.h"

namespace Orbwell {

// Knows from which places in the program errors have come, each once.
class ErrorCatchManager : public Behaviour {
public:
    int Count() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void HandleLog(const std::string& text);

    mutable std::mutex mutex;  // errors come from every thread
    std::set<std::size_t> sendStackTraceSet;
    int listener = 0;

    REFLECT(ErrorCatchManager, Behaviour)
};

}
