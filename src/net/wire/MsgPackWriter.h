#pragma once
#include <concepts>
#include <span>
#include <string_view>
#include <vector>
#include "engine/base/DateTime.h"
#include "engine/base/Math.h"

namespace Zelkor::Net {

using Engine::DateTime;

// Writes MessagePack as the game server gets it from every client: whole numbers of signed types in signed forms, and
// texts, lists and maps leave their shortest forms one early (15 entries are no longer "fixed").
class MsgPackWriter {
public:
    // Dates are written by so much earlier than they are.
    explicit MsgPackWriter(std::vector<std::uint8_t>& bytes, Engine::TimeSpan datesAhead = {})
        : bytes(bytes), datesAhead(datesAhead) {}

    template<std::integral T>
    void Write(T value) {
        if constexpr (std::is_same_v<T, bool>) bytes.push_back(value ? 0xc3 : 0xc2);
        else if constexpr (std::is_signed_v<T>) WriteSigned(value);
        else WriteUnsigned(value);
    }
    void Write(float value);
    void Write(double value);
    void Write(std::string_view text);
    void Write(const char* text) { Write(std::string_view(text)); }
    void Write(std::span<const std::uint8_t> binary);
    void Write(DateTime date);  // seconds since 1970 with their fraction
    void Write(Engine::Vec2 vector);
    void Write(Engine::Vec3 vector);
    void Write(Engine::Color color);
    void WriteFixed(float value, int q);  // as a whole number of 2^-q

    // The items, or keys and values, follow.
    void WriteArraySize(std::size_t count) { WriteLength(count, 15, 0x90, 0xdc, 0xdd); }
    void WriteMapSize(std::size_t pairs) { WriteLength(pairs, 15, 0x80, 0xde, 0xdf); }

    // ---- Only other editions call these

    void WriteNil() { bytes.push_back(0xc0); }

private:
    void WriteSigned(std::int64_t value);
    void WriteUnsigned(std::uint64_t value);
    void WriteLength(std::size_t length, std::size_t fixThreshold, int fix, int with16Bits, int with32Bits);
    void WriteBytes(int head, std::uint64_t value, int count);

    std::vector<std::uint8_t>& bytes;
    const Engine::TimeSpan datesAhead;
};

}
