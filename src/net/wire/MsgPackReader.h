#pragma once
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <variant>
#include "engine/base/DateTime.h"
#include "engine/base/Math.h"
#include "engine/reflect/Enum.h"

namespace Zelkor::Net {

using Engine::DateTime;

class FormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads MessagePack value by value: Read() takes the head of the next one, then the caller asks for it as the type that
// it expects. Numbers of any kind suit where a number is asked for, as long as a whole one is not to come from a
// fraction; anything else throws FormatError. The bytes may come from anybody.
class MsgPackReader {
public:
    // What the first byte of a value tells.
    MEMBER_ENUM(Format, int, PositiveInt, FixMap, FixArray, FixString, Nil, NeverUsed, False, True, Binary8, Binary16,
                Binary32, Extra8, Extra16, Extra32, Float32, Float64, UnsignedInt8, UnsignedInt16, UnsignedInt32,
                UnsignedInt64, SignedInt8, SignedInt16, SignedInt32, SignedInt64, FixExt1, FixExt2, FixExt4, FixExt8,
                FixExt16, String8, String16, String32, Array16, Array32, Map16, Map32, NegativeInt)

    // Dates are by so much later than they were written.
    explicit MsgPackReader(std::span<const std::uint8_t> bytes, Engine::TimeSpan datesAhead = {})
        : at(bytes.data()), end(bytes.data() + bytes.size()), datesAhead(datesAhead) {}

    // False at the end, or when the rest is too short for a head.
    bool Read();

    std::uint32_t ContainerLength() const { return length; }  // bytes, items, or pairs of a map
    std::size_t BytesLeft() const { return std::size_t(end - at); }

    bool IsNil() const { return format == Format::Nil; }
    bool IsSigned() const;
    bool IsUnsigned() const;
    bool IsString() const;
    bool IsBinary() const;
    bool IsMap() const;
    bool IsArray() const;

    std::int64_t ReadInteger() const;
    std::int32_t ReadI32() const { return std::int32_t(ReadInteger()); }

    // Nil is 0 to these.
    std::uint64_t ReadU64() const;  // a negative number as its bits, in the width in which it was written
    std::int64_t ReadI64() const;
    float ReadFloat() const;
    double ReadDouble() const;
    DateTime ReadDatetime() const;  // seconds since 1970, in local time

    std::variant<std::uint64_t, std::int64_t, double, float> ReadNumber() const;
    float ReadFixed(int q) const;  // a whole number of 2^-q
    bool ReadBoolean() const;

    // These take what follows the head.
    std::optional<std::string> ReadString();  // nothing for nil
    std::string_view ReadStringView();        // good as long as the bytes
    std::span<const std::uint8_t> ReadBuffer(std::size_t count);
    Engine::Vec2 ReadVector2();
    Engine::Vec3 ReadVector3();
    Engine::Color ReadColor();  // three or four numbers, or a text as "#ff8800"
    void SkipValue();           // with all that is in it

    [[noreturn]] void ThrowFormat() const;  // for a value of another kind than the caller expects

    // Held while one more record is read. Throws where nobody honest would go: too deep, or too many from one text.
    class Level {
    public:
        explicit Level(MsgPackReader& reader);
        ~Level() { --reader.depth; }

    private:
        MsgPackReader& reader;
    };

    // ---- Only other editions call these

    Format CurrentFormat() const { return format; }
    std::uint8_t ReadU8() const { return std::uint8_t(ReadInteger()); }
    std::uint16_t ReadU16() const { return std::uint16_t(ReadInteger()); }
    std::uint32_t ReadU32() const { return std::uint32_t(ReadInteger()); }
    std::int8_t ReadI8() const { return std::int8_t(ReadInteger()); }
    std::int16_t ReadI16() const { return std::int16_t(ReadInteger()); }

private:
    template<class T>
    bool ReadBytes(T& value);
    template<class T>
    bool ReadSigned();
    template<class T>
    bool ReadUnsigned();
    template<class T>
    bool ReadLength();
    float ReadFloatItem();

    const std::uint8_t* at;
    const std::uint8_t* const end;
    const Engine::TimeSpan datesAhead;
    Format format = Format::NeverUsed;
    std::uint32_t length = 0;
    std::int64_t signedValue = 0;
    std::uint64_t unsignedValue = 0;
    float floatValue = 0;
    double doubleValue = 0;
    int depth = 0;
    int recordCount = 0;
};

}
