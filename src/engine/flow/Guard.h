#pragma once
#include "engine/base/Log.h"
#include "engine/flow/Action.h"

namespace Engine {

// Holds something and gives it back when it goes out of scope, whichever way that happens.
class [[nodiscard]] Guard {
public:
    Guard() = default;
    Guard(Action<> giveBack) : giveBack(std::move(giveBack)) {}
    Guard(Guard&& other) noexcept : giveBack(std::exchange(other.giveBack, {})) {}
    Guard& operator=(Guard&& other) noexcept {
        GiveBack();
        giveBack = std::exchange(other.giveBack, {});
        return *this;
    }
    ~Guard() { GiveBack(); }

    void GiveBack() noexcept { Protect("a guard", std::exchange(giveBack, {})); }

private:
    Action<> giveBack;
};

}
