#pragma once
#include <cstdint>
#include <initializer_list>

// Who meets whom in the field. The layers that the whole game knows are in core/Constant.h.
namespace Orbwell {

constexpr int LAYER_CONTACT_RANGE = 10;
constexpr int LAYER_GIMMICK_PLAYER = 14;  // for what the aiming guide must see, though it is no part of the field

constexpr std::uint32_t LayersOf(std::initializer_list<int> layers) {
    std::uint32_t bits = 0;
    for (const int layer : layers) bits |= 1u << layer;
    return bits;
}

void SetMeetingLayers();

}
