/*
 * Tests how records turn into MsgPack, query strings and log text, and how they are read back from
 * bytes. The members listed in SERIALIZER are what is sent, read, shown and updated; Tree gathers
 * the kinds of member that behave differently, and Full fills most of them. The tests also fix how
 * absent values differ from empty ones and that broken input ends in a FormatError.
 */
#include <gtest/gtest.h>
#include "net/Model.h"
#include "net/wire/MsgPackReader.h"
#include "net/wire/MsgPackWriter.h"

namespace Orbwell::Net {

using Bytes = std::vector<std::uint8_t>;
using Zelkor::Net::FormatError;
using Zelkor::Net::MsgPackWriter;

ENUM(Fruit, int, Apple = 1, Pear)

struct Leaf : Model<Leaf> {
    int Size = 0;
    std::optional<std::string> Name;
};
SERIALIZER(Leaf, Size, Name)

struct Nothing : Model<Nothing> {};
SERIALIZER(Nothing)

struct Tree : Model<Tree> {
    std::int16_t Age = 0;
    std::uint64_t Id = 0;
    bool IsOld = false;
    float Height = 0;
    Net::Fruit Fruit{};
    DateTime PlantedAt;
    std::optional<DateTime> CutAt;
    std::optional<std::string> Token;
    Shared<Leaf> Top;
    Shared<Leaf> Lowest;
    Shared<Nothing> Hole;
    List<Leaf> Leaves;
    List<int> Rings;
    List<std::string> Names;
    Shared<Tree> Child;
    int visits = 0;  // ours alone
};
// Keys are the member names with a small first letter unless Named gives another. Secret hides the
// value in ToJson but not in BuildQuery, and NilIsNull makes a nil read as null instead of an
// empty record.
SERIALIZER(Tree, Age, Id, IsOld, Height, Fruit, PlantedAt, CutAt, Secret(Token), Top, NilIsNull(Lowest), Hole, Leaves,
           Rings, Named(Names, "allNames"), Child)

static Tree Full() {
    Tree tree;
    tree.Age = -5;
    tree.Id = ~0ull;
    tree.IsOld = true;
    tree.Height = 2.5;
    tree.Fruit = Fruit::Pear;
    tree.PlantedAt = DateTime::FromUnixSeconds(1'600'000'000).ToLocal();
    tree.CutAt = DateTime::FromUnixSeconds(1'700'000'000).ToLocal();
    tree.Token = "abc";
    tree.Top = std::make_shared<Leaf>(Leaf{.Size = 1});
    tree.Hole = std::make_shared<Nothing>();
    tree.Leaves = {Leaf{.Size = 2, .Name = "a b"}, Leaf{.Size = 3}};
    tree.Rings = {3, 4};
    tree.Names = {"x"};
    return tree;
}

template<class T>
static T Unpacked(const Bytes& bytes) {
    T record;
    record.Unpack(bytes);
    return record;
}

TEST(ModelTest, ComesBackAsItWasSent) {
    const Tree tree = Full();
    const Tree back = Unpacked<Tree>(tree.Pack());
    EXPECT_EQ(back.Pack(), tree.Pack());
    EXPECT_EQ(back.Age, -5);
    EXPECT_EQ(back.Id, ~0ull);
    EXPECT_EQ(back.CutAt, tree.CutAt);
    EXPECT_EQ(back.Top->Size, 1);
    EXPECT_EQ(back.Lowest, nullptr);
    EXPECT_NE(back.Hole, nullptr);
    EXPECT_EQ(back.Leaves[0].Name, "a b");
    EXPECT_EQ(back.Leaves[1].Name, std::nullopt);
    EXPECT_EQ(back.Names[0], "x");
    EXPECT_EQ(back.Child, nullptr);
}

TEST(ModelTest, SendsOnlyWhatIsThere) {
    // 0x81 is a map of one pair: a number goes out even when it is 0, an unset optional doesn't.
    EXPECT_EQ(Leaf().Pack(), Bytes({0x81, 0xa4, 's', 'i', 'z', 'e', 0}));
    // On its own a record without members is no bytes at all, but inside another it is an empty
    // map, the 0x80 checked last.
    EXPECT_EQ(Nothing().Pack(), Bytes());
    EXPECT_NO_THROW(Unpacked<Nothing>({}));
    Tree tree;
    tree.Hole = std::make_shared<Nothing>();
    const Bytes bytes = tree.Pack();
    // Seven pairs: Age, Id, IsOld, Height, Fruit, PlantedAt and Hole. Null records, null lists and
    // unset optionals are left out.
    EXPECT_EQ(bytes.front(), 0x87);
    EXPECT_EQ(bytes.back(), 0x80);
}

TEST(ModelTest, NilMissingAndEmptyStayApart) {
    const auto read = [](std::string_view key, std::initializer_list<std::uint8_t> value) {
        Bytes bytes{0x81};
        MsgPackWriter(bytes).Write(key);
        bytes.insert(bytes.end(), value);
        return Unpacked<Tree>(bytes);
    };
    // The raw values are 0xc0 for nil, 0x80 for an empty map, 0x90 for an empty list and 0xa0 for
    // an empty string. A plain Shared member becomes a default record even on nil.
    EXPECT_TRUE(read("top", {0xc0}).Top);
    EXPECT_TRUE(read("top", {0x90}).Top);
    EXPECT_EQ(read("id", {0xc0}).Id, 0u);
    EXPECT_FALSE(read("lowest", {0xc0}).Lowest);
    EXPECT_TRUE(read("lowest", {0x80}).Lowest);
    EXPECT_FALSE(read("leaves", {0xc0}).Leaves);
    EXPECT_TRUE(read("leaves", {0x90}).Leaves);
    EXPECT_TRUE(read("leaves", {0x80}).Leaves);
    EXPECT_FALSE(read("rings", {0xc0}).Rings);
    EXPECT_TRUE(read("rings", {0x90}).Rings);
    EXPECT_EQ(read("token", {0xc0}).Token, std::nullopt);
    EXPECT_EQ(read("token", {0xa0}).Token, "");
    EXPECT_EQ(read("cutAt", {0xc0}).CutAt, std::nullopt);
    // A number the enum has no name for is kept as it is.
    EXPECT_EQ(read("fruit", {77}).Fruit, Fruit(77));
    EXPECT_EQ(read("Age", {5}).Age, 0);  // another key
    for (const std::uint8_t empty : {0x80, 0x90, 0xc0}) EXPECT_EQ(Unpacked<Tree>({empty}).Age, 0);

    // Twice in any order, with keys of which nobody has heard: the last value wins.
    const Bytes bytes{0x84, 0xa4, 'n', 'a', 'm', 'e', 0xa1, 'a',  0xa1, 'x', 0x91, 0x81, 1,
                      2,    0xa4, 's', 'i', 'z', 'e', 1,    0xa4, 's',  'i', 'z',  'e',  2};
    // The four pairs are name a, x with a list holding the map 1: 2, size 1 and size 2. x must be
    // skipped with all it holds, or its insides would be taken for the next keys.
    const Leaf leaf = Unpacked<Leaf>(bytes);
    EXPECT_EQ(leaf.Name, "a");
    EXPECT_EQ(leaf.Size, 2);
}

TEST(ModelTest, ReadingWhatIsMissingThrows) {
    const auto error = [](const auto& read) -> std::string {
        try {
            read();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "none";
    };
    Tree tree;
    // Using a null Shared throws an error naming the type, and a null list counts as one of 0
    // items.
    EXPECT_EQ(error([&] { tree.Top->Size = 1; }), "there is no Orbwell::Net::Leaf");
    EXPECT_EQ(error([&] { Leaf copy = *tree.Top; }), "there is no Orbwell::Net::Leaf");
    EXPECT_EQ(error([&] { tree.Leaves[0].Size = 1; }), "asked for item 0 of a list of 0");
    EXPECT_EQ(error([&] { tree.Rings[0] = 1; }), "asked for item 0 of a list of 0");
    tree = Full();
    EXPECT_EQ(error([&] { tree.Leaves.Share(2); }), "asked for item 2 of a list of 2");
    // The index wraps to the largest size_t, whose digits depend on the platform, so only the
    // start of the text is compared.
    EXPECT_EQ(error([&] { tree.Rings[std::size_t(-1)] = 1; }).substr(0, 12), "asked for it");
    EXPECT_EQ(error([&] { tree.Top->Size = 1; }), "none");
}

TEST(ModelTest, DoesNotBelieveWhatItReads) {
    const auto error = [](const Bytes& bytes) -> std::string {
        // Only FormatError is caught, so another exception fails the test even where the returned
        // text isn't looked at.
        try {
            Unpacked<Tree>(bytes);
        } catch (const FormatError& error) {
            return error.what();
        }
        return "none";
    };
    EXPECT_EQ(error({}), "Unexpected end of stream at map size");
    EXPECT_EQ(error({0x81}), "Unexpected end of stream at map key string");
    EXPECT_EQ(error({0x81, 0xa3, 'a', 'g', 'e'}), "Unexpected end of stream at age");
    // Nil is refused for age, though id reads it as 0.
    EXPECT_EQ(error({0x81, 0xa3, 'a', 'g', 'e', 0xc0}), "type:Nil");
    EXPECT_EQ(error({0xa1, 'a'}), "type:FixString");
    // The list claims 2147483647 items but brings one; reading must end where the bytes do.
    EXPECT_EQ(error({0x81, 0xa5, 'r', 'i', 'n', 'g', 's', 0xdd, 0x7f, 0xff, 0xff, 0xff, 1}),
              "Unexpected end of stream at rings");
    EXPECT_EQ(error({0x81, 0xa6, 'l', 'e', 'a', 'v', 'e', 's', 0xdd, 0x7f, 0xff, 0xff, 0xff, 1}),
              "Unexpected end of stream at leaves");

    Bytes deep;
    // Each round opens one more child inside the last. The reader has to give up before it reaches
    // the end of the bytes, which would be a different error.
    for (int i = 0; i < 1000; ++i) deep.insert(deep.end(), {0x81, 0xa5, 'c', 'h', 'i', 'l', 'd'});
    EXPECT_EQ(error(deep), "too much in one value");
    Bytes many{0x81, 0xa6, 'l', 'e', 'a', 'v', 'e', 's', 0xdd, 0, 0x0f, 0, 0};  // nearly a million
    // 0x0f0000 = 983040 leaves of one nil byte each: little to send, but each would become a whole
    // Leaf in memory.
    many.resize(many.size() + 0x0f0000, 0xc0);
    EXPECT_EQ(error(many), "too much in one value");

    // Every cut and every changed byte of an honest answer ends in a record or an error.
    const Bytes honest = Full().Pack();
    for (std::size_t i = 0; i < honest.size(); ++i) {
        error(Bytes(honest.begin(), honest.begin() + long(i)));
        for (const int change : {1, 0x10, 0x80, 0xff}) {
            Bytes changed = honest;
            changed[i] ^= std::uint8_t(change);
            error(changed);
        }
    }
}

TEST(ModelTest, BuildsQueries) {
    EXPECT_EQ(Nothing().BuildQuery(), "");
    EXPECT_EQ((Leaf{.Size = 5, .Name = "a/ü"}.BuildQuery()), "?size=5&name=a%2F%C3%BC");
    // Enums go out as numbers and dates as Unix seconds, while null members and the empty Hole
    // leave no trace. Brackets in keys are escaped as %5B and %5D.
    EXPECT_EQ(Full().BuildQuery(),
              "?age=-5&id=18446744073709551615&isOld=True&height=2.5&fruit=2&plantedAt=1600000000&cutAt=1700000000"
              "&token=abc&top%5Bsize%5D=1&leaves%5B0%5D%5Bsize%5D=2&leaves%5B0%5D%5Bname%5D=a%20b"
              "&leaves%5B1%5D%5Bsize%5D=3&rings%5B0%5D=3&rings%5B1%5D=4&allNames%5B0%5D=x");
}

TEST(ModelTest, ShowsItselfInLogsButNoSecrets) {
    Tree tree = Full();
    tree.PlantedAt = DateTime(2020, 9, 13, 12, 26, 40);
    tree.CutAt.reset();
    // Unlike in queries, enums show their names and absent members stay visible: empty for
    // optionals, null for records.
    EXPECT_EQ(tree.ToJson(),
              "{\"age\":-5,\"id\":18446744073709551615,\"isOld\":True,\"height\":2.5,\"fruit\":Pear,\"plantedAt\":" +
                  tree.PlantedAt.ToText() +
                  ",\"cutAt\":,\"token\":\"***\",\"top\":{\"size\":1,\"name\":\"\"},\"lowest\":null,\"hole\":{},"
                  "\"leaves\":[{\"size\":2,\"name\":\"a b\"},{\"size\":3,\"name\":\"\"}],\"rings\":[3,4],"
                  "\"allNames\":[\"x\"],\"child\":null}");
    EXPECT_EQ(Leaf().ToJson(true), "{\n   \"size\":0,\n   \"name\":\"\"\n}");
    EXPECT_EQ(Nothing().ToJson(true), "{}");
}

TEST(ModelTest, UpdatesShareWhatIsNested) {
    const Tree tree = Full();
    Tree other;
    other.visits = 3;
    // visits isn't in the serializer's list, so it keeps its 3.
    other.Update(tree);
    EXPECT_EQ(other.Pack(), tree.Pack());
    EXPECT_EQ(other.visits, 3);
    // Update shares the lists themselves, so a changed leaf, an added ring and a removed leaf all
    // show in tree, const as it is.
    other.Leaves[0].Size = 50;
    other.Rings.Add(5);
    EXPECT_EQ(tree.Leaves[0].Size, 50);
    EXPECT_EQ(tree.Rings.size(), 3u);

    // This share keeps the leaf alive after it has left the list.
    const Shared<Leaf> kept = other.Leaves.Share(0);
    other.Leaves.RemoveIf([](const Leaf& leaf) { return leaf.Size == 50; });
    EXPECT_EQ(tree.Leaves.size(), 1u);
    EXPECT_EQ(kept->Name, "a b");
}

}
