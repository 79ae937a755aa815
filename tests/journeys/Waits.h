#pragma once
#include <fmt/os.h>
#include <optional>
#include "engine/base/Math.h"

class Stranger;

// For people who look for long ways: WAITS=file makes any journey write there how long each tap has left the player
// without anything to press, from the tap to the first key.
class Waits {
public:
    Waits();
    void BeginAt(Engine::Vec2 tapped, const Stranger& player);
    void Look(const Stranger& player);

private:
    std::optional<fmt::ostream> file;
    std::string from;  // empty: for no tap
    double since = 0;
    bool isWaiting = false;
};
