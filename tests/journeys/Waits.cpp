/*
 * Measures how long a tap leaves the player without keys: BeginAt notes where and when he tapped,
 * and repeated calls of Look write the line once keys are back.
 */
#include "journeys/Waits.h"
#include "engine/object/World.h"
#include "journeys/Stranger.h"

constexpr double IDLE = 1.5;  // seconds in which a tap takes the keys away, or leads nowhere

static double Now() { return Engine::World::I().clock.RealTime(); }

Waits::Waits() {
    if (const char* path = std::getenv("WAITS")) file.emplace(fmt::output_file(path));
}

void Waits::BeginAt(Engine::Vec2 tapped, const Stranger& player) {
    // A tap made during a wait is ignored, so the time runs from the first.
    if (!file || isWaiting) return;
    from = player.Scene();
    for (const Stranger::Key& key : player.Keys())
        if (key.place == tapped) from += " " + (key.caption.empty() ? key.name : key.caption);
    since = Now();
}

void Waits::Look(const Stranger& player) {
    if (from.empty()) return;
    const auto keys = player.Keys();
    const double seconds = Now() - since;
    if (!keys.empty() && isWaiting)
        file->print("{:.2f} s from {} to {} {}\n", seconds, from, player.Scene(), keys.front().name);
    // Keys still there after 0.5 seconds may yet vanish, so the tap is dropped only after IDLE.
    if (!keys.empty() && (isWaiting || seconds > IDLE)) from.clear();
    isWaiting = keys.empty();
}
