/*
 * A xorshift generator of four 32-bit words. Floats and whole numbers all come from Next, so the
 * same state gives the same sequence.
 */
#include "engine/base/Random.h"

namespace Engine {

void Random::Seed(std::int32_t seed) {
    state[0] = std::uint32_t(seed);
    // The 1 keeps the words from all being zero, even for seed 0; from such a state Next would
    // give nothing but zeros.
    for (int i = 1; i < 4; ++i) state[i] = state[i - 1] * 1812433253u + 1;
}

std::uint32_t Random::Next() {
    const std::uint32_t mixed = state[0] ^ state[0] << 11;
    state = {state[1], state[2], state[3], state[3] ^ state[3] >> 19 ^ mixed ^ mixed >> 8};
    return state[3];
}

float Random::Value() { return float(Next() & 0x7fffff) / 0x7fffff; }
float Random::Range(float min, float max) { return min + (max - min) * Value(); }

int Random::Range(int min, int end) {
    if (end <= min) return min;
    // In 64 bits even the widest range can't overflow. Range(-3, 5) has a width of 8, so a draw of
    // 13 gives -3 + 5 = 2.
    return int(std::int64_t(min) + std::int64_t(Next() % (std::uint64_t(end) - std::uint64_t(min))));
}

Random& GameRandom() {
    static Random random;
    return random;
}

}
