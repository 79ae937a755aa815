/*
 * Checks the MessagePack writer and reader against exact bytes and against each other. Written
 * turns values into bytes, and Head opens a reader on bytes and steps it onto the first value. A
 * reader works in two steps: Read moves to the next value and tells whether there was one, then a
 * typed method converts that value or throws a FormatError.
 */
#include <gtest/gtest.h>
#include "net/wire/MsgPackReader.h"
#include "net/wire/MsgPackWriter.h"

using namespace Zelkor::Net;
using Bytes = std::vector<std::uint8_t>;

template<class... Values>
static Bytes Written(const Values&... values) {
    Bytes bytes;
    MsgPackWriter writer(bytes);
    (writer.Write(values), ...);
    return bytes;
}

static MsgPackReader Head(const Bytes& bytes) {
    MsgPackReader reader(bytes);
    EXPECT_TRUE(reader.Read());
    return reader;
}

TEST(MsgPackTest, WritesNumbersInTheFormOfTheirType) {
    // The signedness of the C++ type picks the family and the size of the number picks the width:
    // 128 as an int needs an int16 because int8 ends at 127, while 128u fits a uint8. Likewise
    // 40'000 is past 32'767 and takes an int32.
    EXPECT_EQ(Written(127), Bytes({0x7f}));
    EXPECT_EQ(Written(128), Bytes({0xd1, 0, 0x80}));
    EXPECT_EQ(Written(-32), Bytes({0xe0}));
    EXPECT_EQ(Written(-33), Bytes({0xd0, 0xdf}));
    EXPECT_EQ(Written(40'000), Bytes({0xd2, 0, 0, 0x9c, 0x40}));
    EXPECT_EQ(Written(-2'147'483'648L), Bytes({0xd2, 0x80, 0, 0, 0}));
    EXPECT_EQ(Written(2'147'483'648L), Bytes({0xd3, 0, 0, 0, 0, 0x80, 0, 0, 0}));
    EXPECT_EQ(Written(128u), Bytes({0xcc, 0x80}));
    EXPECT_EQ(Written(65'536u), Bytes({0xce, 0, 1, 0, 0}));
    EXPECT_EQ(Written(true, 0.5f), Bytes({0xc3, 0xca, 0x3f, 0, 0, 0}));
    // A date is written as a float64 of seconds since 1970, here 1.5.
    EXPECT_EQ(Written(DateTime::FromUnixSeconds(1) + Engine::TimeSpan::FromSeconds(0.5)),
              Bytes({0xcb, 0x3f, 0xf8, 0, 0, 0, 0, 0, 0}));
    Bytes bytes;
    MsgPackWriter(bytes).WriteFixed(0.625f, 2);  // 2.5
    EXPECT_EQ(bytes, Bytes({2}));
}

TEST(MsgPackTest, LeavesTheShortFormsOneEarly) {
    // The one-byte head could hold a length of 31, yet 30 is the last to use it (0xa0 + 30 =
    // 0xbe). From 31 on the 16-bit form follows directly, with no 8-bit one between, and binary
    // data takes the 16-bit form even when empty.
    EXPECT_EQ(Written(std::string(30, 'a'))[0], 0xbe);
    const Bytes text = Written(std::string(31, 'a'));
    EXPECT_EQ(Bytes(text.begin(), text.begin() + 3), Bytes({0xda, 0, 31}));
    EXPECT_EQ(Written(std::span<const std::uint8_t>()), Bytes({0xc5, 0, 0}));
    Bytes bytes;
    MsgPackWriter writer(bytes);
    writer.WriteArraySize(14);
    writer.WriteArraySize(15);
    writer.WriteMapSize(15);
    EXPECT_EQ(bytes, Bytes({0x9e, 0xdc, 0, 15, 0xde, 0, 15}));
}

TEST(MsgPackTest, ReadsNumbersOfEveryKind) {
    for (const std::int64_t number :
         {0L, 127L, 128L, -1L, -32L, -33L, -129L, 40'000L, -40'000L, 5'000'000'000L, -5'000'000'000L}) {
        const MsgPackReader reader = Head(Written(number));
        EXPECT_EQ(reader.ReadI64(), number);
        EXPECT_EQ(reader.ReadDouble(), double(number));
    }
    EXPECT_EQ(Head({0xd0, 0xff}).ReadI32(), -1);
    // The same byte read as unsigned stays 255; it is not widened with its sign.
    EXPECT_EQ(Head({0xd0, 0xff}).ReadU64(), 255u);
    EXPECT_EQ(Head(Written(~0ull)).ReadU64(), ~0ull);
    EXPECT_EQ(Head(Written(0.25)).ReadFloat(), 0.25f);
    EXPECT_EQ(Head(Written(7)).ReadFloat(), 7);
    // 10 with two binary places is 10 / 4.
    EXPECT_EQ(Head(Written(10)).ReadFixed(2), 2.5f);
    // Nil counts as zero for a float and as the default date, though ReadI32 refuses it in the
    // next test.
    EXPECT_EQ(Head({0xc0}).ReadFloat(), 0);
    EXPECT_EQ(Head({0xc0}).ReadDatetime(), DateTime());

    const DateTime date = DateTime::FromUnixSeconds(1'600'000'000);
    EXPECT_EQ(Head(Written(date)).ReadDatetime().ToUtc(), date);
    EXPECT_EQ(Head(Written(1'600'000'000)).ReadDatetime().ToUtc(), date);
}

TEST(MsgPackTest, RefusesWhatIsOfAnotherKind) {
    const auto error = [](const Bytes& bytes, auto read) -> std::string {
        try {
            MsgPackReader reader(bytes);
            if (!reader.Read()) return "end";
            read(reader);
        } catch (const FormatError& error) {
            return error.what();
        }
        return "none";
    };
    const auto asNumber = [](MsgPackReader& reader) { reader.ReadI32(); };
    const auto asText = [](MsgPackReader& reader) { reader.ReadString(); };
    EXPECT_EQ(error({0xc0}, asNumber), "type:Nil");
    EXPECT_EQ(error(Written(0.5), asNumber), "type:Float64");
    EXPECT_EQ(error({0xc7, 0}, asNumber), "FormatType:Extra8");
    EXPECT_EQ(error({}, asNumber), "end");
    EXPECT_EQ(error({0xd2, 0, 0}, asNumber), "end");
    EXPECT_EQ(error({5}, asText), "type:PositiveInt");
    // The head alone is enough for Read, so the claimed length of 4'294'967'295 only fails in
    // ReadString.
    EXPECT_EQ(error({0xdb, 0xff, 0xff, 0xff, 0xff, 'a'}, asText), "stream end.");
    EXPECT_EQ(error({5}, [](MsgPackReader& reader) { reader.ReadBoolean(); }), "type:PositiveInt");
    EXPECT_EQ(error({0x91, 1}, [](MsgPackReader& reader) { reader.ReadVector2(); }), "Invalid Vector2! Length: 1 != 2");
    EXPECT_EQ(error(Written(1e300), [](MsgPackReader& reader) { reader.ReadDatetime(); }),
              "a span of too many seconds");
}

TEST(MsgPackTest, SkipsAnythingHoweverDeep) {
    // {"a": [1, "bc"], "d": {}}, 5
    Bytes bytes{0x82, 0xa1, 'a', 0x92, 1, 0xa2, 'b', 'c', 0xa1, 'd', 0x80, 5};
    MsgPackReader reader = Head(bytes);
    // Read has taken only the head of the map, so SkipValue must pass two keys and two values to
    // land before the 5.
    reader.SkipValue();
    EXPECT_TRUE(reader.Read());
    EXPECT_EQ(reader.ReadI32(), 5);
    EXPECT_FALSE(reader.Read());

    // Ten million arrays, each inside the one before, would overflow the stack if skipping
    // recursed once per level.
    bytes.assign(10'000'000, 0x91);
    MsgPackReader deep = Head(bytes);
    EXPECT_THROW(deep.SkipValue(), FormatError);
}

TEST(MsgPackTest, ReadsVectorsAndColors) {
    EXPECT_EQ(Head(Written(Engine::Vec2(1, 2))).ReadVector2(), Engine::Vec2(1, 2));
    EXPECT_EQ(Head(Written(Engine::Vec3(1, 2, 3))).ReadVector3(), Engine::Vec3(1, 2, 3));
    EXPECT_EQ(Head(Written(Engine::Color(1, 0, 0.5, 1))).ReadColor(), Engine::Color(1, 0, 0.5, 1));
    // Without a fourth part the alpha is 0, not 1.
    EXPECT_EQ(Head({0x93, 1, 0, 1}).ReadColor(), Engine::Color(1, 0, 1, 0));
}

TEST(MsgPackTest, ReadsTextsInABinaryForm) {
    for (const Bytes& head : {Bytes{0xc4, 2}, {0xc5, 0, 2}, {0xc6, 0, 0, 0, 2}}) {
        Bytes bytes = head;
        bytes.insert(bytes.end(), {'a', 'b', 'c'});
        EXPECT_EQ(Head(bytes).ReadString(), "ab");
    }
}
