/*
 * Encodes values as MessagePack at the end of a vector that belongs to the caller. Each Write
 * picks a head byte by the type and size of its value and hands it to WriteBytes, which adds the
 * number behind it. Vectors and colours become arrays of floats. After an array or map size the
 * caller must write exactly as many items or pairs, as nothing here counts them.
 */
#include "net/wire/MsgPackWriter.h"
#include <bit>

namespace Zelkor::Net {

void MsgPackWriter::WriteBytes(int head, std::uint64_t value, int count) {
    // The count lowest bytes of value follow, the highest of them first: 300 in two bytes gives
    // 0x01 0x2c. A count of 0 leaves the head alone.
    bytes.push_back(std::uint8_t(head));
    while (count-- > 0) bytes.push_back(std::uint8_t(value >> 8 * count));
}

void MsgPackWriter::WriteSigned(std::int64_t value) {
    // These fit into the head itself: 5 is 0x05 and -1 is 0xff. The mask takes away the sign bits
    // above the byte.
    if (value >= -32 && value < 128) WriteBytes(int(value) & 0xff, 0, 0);
    else if (value == std::int8_t(value)) WriteBytes(0xd0, std::uint64_t(value), 1);
    else if (value == std::int16_t(value)) WriteBytes(0xd1, std::uint64_t(value), 2);
    else if (value == std::int32_t(value)) WriteBytes(0xd2, std::uint64_t(value), 4);
    else WriteBytes(0xd3, std::uint64_t(value), 8);
}

void MsgPackWriter::WriteUnsigned(std::uint64_t value) {
    if (value < 128) WriteBytes(int(value), 0, 0);
    else if (value == std::uint8_t(value)) WriteBytes(0xcc, value, 1);
    else if (value == std::uint16_t(value)) WriteBytes(0xcd, value, 2);
    else if (value == std::uint32_t(value)) WriteBytes(0xce, value, 4);
    else WriteBytes(0xcf, value, 8);
}

void MsgPackWriter::Write(float value) { WriteBytes(0xca, std::bit_cast<std::uint32_t>(value), 4); }
void MsgPackWriter::Write(double value) { WriteBytes(0xcb, std::bit_cast<std::uint64_t>(value), 8); }

void MsgPackWriter::WriteLength(std::size_t length, std::size_t fixThreshold, int fix, int with16Bits, int with32Bits) {
    if (length < fixThreshold) WriteBytes(fix | int(length), 0, 0);
    else if (length < 65536) WriteBytes(with16Bits, length, 2);
    else WriteBytes(with32Bits, length, 4);
}

void MsgPackWriter::Write(std::string_view text) {
    // A text of 30 bytes still has its length in the head, one of 31 takes 0xda and two bytes of
    // length.
    WriteLength(text.size(), 31, 0xa0, 0xda, 0xdb);
    bytes.insert(bytes.end(), text.begin(), text.end());
}

void MsgPackWriter::Write(std::span<const std::uint8_t> binary) {
    // A threshold of 0 rules out the fixed form, which binaries don't have.
    WriteLength(binary.size(), 0, 0xc4, 0xc5, 0xc6);
    bytes.insert(bytes.end(), binary.begin(), binary.end());
}

void MsgPackWriter::Write(DateTime date) {
    // These two stand for no real moment and are written unshifted, so that a reader can still
    // recognise them.
    const bool isNever = date == DateTime::MIN || date == DateTime::MAX;
    const DateTime utc = date.ToUtc();  // first: the local time may be another one that much earlier
    Write(((isNever ? utc : utc - datesAhead) - DateTime::UNIX_EPOCH).TotalSeconds());
}

void MsgPackWriter::Write(Engine::Vec2 vector) {
    WriteArraySize(2);
    for (int i = 0; i < 2; ++i) Write(vector[i]);
}

void MsgPackWriter::Write(Engine::Vec3 vector) {
    WriteArraySize(3);
    for (int i = 0; i < 3; ++i) Write(vector[i]);
}

void MsgPackWriter::Write(Engine::Color color) {
    WriteArraySize(4);
    for (int i = 0; i < 4; ++i) Write(color[i]);
}

// Halves go to the even number.
void MsgPackWriter::WriteFixed(float value, int q) {
    // The product is formed as a double, so the scaling itself loses nothing: 1.5 with q = 8
    // becomes 384.
    Write(std::int32_t(std::nearbyint(std::ldexp(double(value), q & 31))));
}

}
