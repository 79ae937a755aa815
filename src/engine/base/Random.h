#pragma once
#include <array>
#include <cstdint>

namespace Engine {

// Random numbers whose state can be kept and set again.
class Random {
public:
    using State = std::array<std::uint32_t, 4>;

    explicit Random(std::int32_t seed = 0) { Seed(seed); }
    void Seed(std::int32_t seed);

    float Value();                      // from 0 to 1, both possible
    float Range(float min, float max);  // both possible
    int Range(int min, int end);        // without the end; `min` when there is nothing between
    std::uint32_t Next();

    State GetState() const { return state; }
    void SetState(const State& newState) { state = newState; }

private:
    State state;
};

// The one that the game shares.
Random& GameRandom();

}
