/*
 * Decodes MessagePack from a span of bytes without owning or copying them. Read() takes one head
 * and leaves its format, its length or its number in the reader; the getters then check the format
 * and convert what was left there. Texts, binaries and containers still have their contents ahead
 * of them after Read(), so the caller must take or skip these before the next value. Bytes that
 * don't fit end in a FormatError, or in a false from Read() when a head is cut short.
 */
#include "net/wire/MsgPackReader.h"
#include <bit>

namespace Zelkor::Net {

// The depth counts the Levels alive at the same time, while the records are counted over the whole
// life of a reader and never go down again.
constexpr int MAX_DEPTH = 64;
constexpr int MAX_RECORDS = 300'000;

using Format = MsgPackReader::Format;
using enum Format;

// For each first byte.
static constexpr std::array<Format, 256> TYPE_MAP = [] {
    // The ranges below cover all 256 bytes, so no entry is left at its initial value.
    std::array<Format, 256> map{};
    const auto fill = [&](int first, int last, Format format) {
        for (int i = first; i <= last; ++i) map[std::size_t(i)] = format;
    };
    fill(0x00, 0x7f, PositiveInt);
    fill(0x80, 0x8f, FixMap);
    fill(0x90, 0x9f, FixArray);
    fill(0xa0, 0xbf, FixString);
    // This relies on the order of Format: from Nil to Map32 its members must follow the bytes 0xc0
    // to 0xdf one by one. For example, 0xca is ten after 0xc0, and Float32 is ten after Nil.
    for (int i = 0xc0; i <= 0xdf; ++i) fill(i, i, Format(int(Nil) + i - 0xc0));
    fill(0xe0, 0xff, NegativeInt);
    return map;
}();

// ---- The head of a value

template<class T>
bool MsgPackReader::ReadBytes(T& value) {
    // Checked before the first byte is taken, so a number that is cut short leaves the position
    // just behind its head.
    if (BytesLeft() < sizeof(T)) return false;
    std::uint64_t bits = 0;
    // The highest byte comes first: 0x01 0x2c becomes 1 * 256 + 44 = 300 on any machine.
    for (std::size_t i = 0; i < sizeof(T); ++i) bits = bits << 8 | *at++;
    value = T(bits);
    return true;
}

// Both forms are kept, as the getter is chosen later. The unsigned one goes through the type's own
// width: -1 written in one byte gives 255, not 2^64 - 1.
template<class T>
bool MsgPackReader::ReadSigned() {
    T value = 0;
    if (!ReadBytes(value)) return false;
    signedValue = value;
    unsignedValue = std::make_unsigned_t<T>(value);
    return true;
}

template<class T>
bool MsgPackReader::ReadUnsigned() {
    T value = 0;
    if (!ReadBytes(value)) return false;
    unsignedValue = value;
    // From 2^63 on this turns negative, which is why ReadDouble and ReadNumber go by the format to
    // choose between the two forms.
    signedValue = std::int64_t(value);
    return true;
}

template<class T>
bool MsgPackReader::ReadLength() {
    T value = 0;
    if (!ReadBytes(value)) return false;
    length = value;
    return true;
}

bool MsgPackReader::Read() {
    if (at == end) return false;
    const std::uint8_t first = *at++;
    format = TYPE_MAP[first];
    // Values without a length must not show that of the value before. The number fields do keep
    // their old contents, so the getters have to look at the format first.
    length = 0;
    switch (format) {
        case PositiveInt: signedValue = first, unsignedValue = first; return true;
        // The byte is its own value in two's complement: 0xff is -1 and 0xe0 is -32.
        case NegativeInt: signedValue = std::int8_t(first), unsignedValue = first; return true;
        case FixMap:
        // The low bits of the head hold the length: 0x93 is an array of 3 items, and 0xa5, with
        // five bits for a text, is one of 5 bytes.
        case FixArray: length = first & 15; return true;
        case FixString: length = first & 31; return true;
        case Nil:
        case False:
        case True: return true;
        case Binary8:
        case String8: return ReadLength<std::uint8_t>();
        case Binary16:
        case String16:
        case Array16:
        case Map16: return ReadLength<std::uint16_t>();
        case Binary32:
        case String32:
        case Array32:
        case Map32: return ReadLength<std::uint32_t>();
        case Float32: {
            std::uint32_t bits = 0;
            if (!ReadBytes(bits)) return false;
            floatValue = std::bit_cast<float>(bits);
            return true;
        }
        case Float64: {
            std::uint64_t bits = 0;
            if (!ReadBytes(bits)) return false;
            doubleValue = std::bit_cast<double>(bits);
            return true;
        }
        case UnsignedInt8: return ReadUnsigned<std::uint8_t>();
        case UnsignedInt16: return ReadUnsigned<std::uint16_t>();
        case UnsignedInt32: return ReadUnsigned<std::uint32_t>();
        case UnsignedInt64: return ReadUnsigned<std::uint64_t>();
        case SignedInt8: return ReadSigned<std::int8_t>();
        case SignedInt16: return ReadSigned<std::int16_t>();
        case SignedInt32: return ReadSigned<std::int32_t>();
        case SignedInt64: return ReadSigned<std::int64_t>();
        // The extension types and the byte that the format leaves unused end up here, also when
        // SkipValue comes across them.
        default: throw FormatError("FormatType:" + Engine::NameOf(format));
    }
}

bool MsgPackReader::IsSigned() const {
    // The comparisons of ranges here and below need the widths of each kind to stay next to each
    // other in Format.
    return format == NegativeInt || (format >= SignedInt8 && format <= SignedInt64);
}
bool MsgPackReader::IsUnsigned() const {
    return format == PositiveInt || (format >= UnsignedInt8 && format <= UnsignedInt64);
}
bool MsgPackReader::IsString() const { return format == FixString || (format >= String8 && format <= String32); }
bool MsgPackReader::IsBinary() const { return format >= Binary8 && format <= Binary32; }
bool MsgPackReader::IsMap() const { return format == FixMap || format == Map16 || format == Map32; }
bool MsgPackReader::IsArray() const { return format == FixArray || format == Array16 || format == Array32; }

void MsgPackReader::ThrowFormat() const { throw FormatError("type:" + Engine::NameOf(format)); }

// ---- Numbers

std::int64_t MsgPackReader::ReadInteger() const {
    // Nil and fractions are refused here; the getters that allow nil test for it before they call
    // this.
    if (!IsSigned() && !IsUnsigned()) ThrowFormat();
    return signedValue;
}

std::uint64_t MsgPackReader::ReadU64() const {
    if (IsNil()) return 0;
    // Called for its check alone; the result comes from the other field.
    ReadInteger();
    return unsignedValue;
}

std::int64_t MsgPackReader::ReadI64() const { return IsNil() ? 0 : ReadInteger(); }

double MsgPackReader::ReadDouble() const {
    if (format == Float64) return doubleValue;
    if (format == Float32) return floatValue;
    if (IsNil()) return 0;
    ReadInteger();
    // A large unsigned number would come out negative by way of signedValue.
    return IsSigned() ? double(signedValue) : double(unsignedValue);
}

float MsgPackReader::ReadFloat() const { return format == Float32 ? floatValue : float(ReadDouble()); }

std::variant<std::uint64_t, std::int64_t, double, float> MsgPackReader::ReadNumber() const {
    if (format == Float64) return doubleValue;
    if (format == Float32) return floatValue;
    ReadInteger();
    if (IsSigned()) return signedValue;
    return unsignedValue;
}

// The mask keeps the shift between 0 and 31. With q = 8, a written 384 becomes 384 / 256 = 1.5.
float MsgPackReader::ReadFixed(int q) const { return float(std::ldexp(double(ReadInteger()), -(q & 31))); }

// A date that was packed comes as a fraction, one from the server as whole seconds.
DateTime MsgPackReader::ReadDatetime() const {
    if (IsNil()) return {};
    try {
        const DateTime written = DateTime::UNIX_EPOCH + Engine::TimeSpan::FromSeconds(ReadDouble());
        // The earliest date is left unshifted, as the writer leaves it, so it is still equal to
        // DateTime::MIN before it is made local.
        return (written == DateTime::MIN ? written : written + datesAhead).ToLocal();
    } catch (const std::out_of_range& error) {
        // A number of seconds beyond the range of dates is bad input like any other, so callers
        // need to catch one type only.
        throw FormatError(error.what());
    }
}

bool MsgPackReader::ReadBoolean() const {
    if (format != True && format != False) ThrowFormat();
    return format == True;
}

// ---- What follows the head

std::span<const std::uint8_t> MsgPackReader::ReadBuffer(std::size_t count) {
    // Compared with what is left before the pointer moves, so that it cannot pass the end however
    // large the count is.
    if (count > BytesLeft()) throw FormatError("stream end.");
    return {std::exchange(at, at + count), count};
}

// Some servers write texts in a binary form.
std::string_view MsgPackReader::ReadStringView() {
    if (!IsString() && !IsBinary()) ThrowFormat();
    const auto bytes = ReadBuffer(length);
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

std::optional<std::string> MsgPackReader::ReadString() {
    if (IsNil()) return std::nullopt;
    return std::string(ReadStringView());
}

float MsgPackReader::ReadFloatItem() {
    if (!Read()) throw FormatError("stream end.");
    return ReadFloat();
}

Engine::Vec2 MsgPackReader::ReadVector2() {
    if (!IsArray() || length != 2) throw FormatError(fmt::format("Invalid Vector2! Length: {} != 2", length));
    const float x = ReadFloatItem();
    return {x, ReadFloatItem()};
}

Engine::Vec3 MsgPackReader::ReadVector3() {
    if (!IsArray() || length != 3) throw FormatError(fmt::format("Invalid Vector3! Length: {}", length));
    const float x = ReadFloatItem(), y = ReadFloatItem();
    return {x, y, ReadFloatItem()};
}

// Three numbers leave the alpha at 0.
Engine::Color MsgPackReader::ReadColor() {
    // A text that is no colour falls through to the next check, which throws because it is no
    // array.
    if (IsString())
        if (const auto color = Engine::ReadColor(ReadStringView())) return *color;
    if (!IsArray() || length < 3) throw FormatError(fmt::format("Invalid Color! Length: {} != 4", length));
    // Each item read below overwrites length, so the count has to be kept apart.
    const std::uint32_t count = length;
    Engine::Color color(0);
    for (std::uint32_t i = 0; i < count; ++i) {
        const float part = ReadFloatItem();
        // Items after the fourth are read and dropped, which leaves the reader behind the whole
        // array.
        if (i < 4) color[int(i)] = part;
    }
    return color;
}

MsgPackReader::Level::Level(MsgPackReader& reader) : reader(reader) {
    // Thrown before anything is counted: the destructor of a Level that was not completed does not
    // run, so depth would stay too high.
    if (reader.depth == MAX_DEPTH || reader.recordCount == MAX_RECORDS) throw FormatError("too much in one value");
    ++reader.depth;
    ++reader.recordCount;
}

void MsgPackReader::SkipValue() {
    // Everything left to skip counts, however deep it lies: no recursion that could run out of stack.
    std::uint64_t left = 0;
    // left is the number of values still to be taken. For [1, "ab"] the array makes it 2, the
    // number brings it to 1, and the text, with its two bytes skipped, to 0, where the next test
    // returns. A false length ends in an exception at the end of the bytes, since every head takes
    // at least one.
    while (true) {
        // A map has two values for each pair, and twice a 32-bit length may need 33 bits.
        if (IsMap()) left += 2 * std::uint64_t(length);
        else if (IsArray()) left += length;
        else if (IsString() || IsBinary()) ReadBuffer(length);
        if (left-- == 0) return;
        if (!Read()) throw FormatError("stream end.");
    }
}

}
