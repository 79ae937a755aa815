/*
 * Sends values through the JSON, XML, percent code and ForceJson forms and compares the texts, and
 * then keeps answers as files in a profile's folder. Basket has a field of each common kind and
 * serves both JSON and XML. Round trips read a text and write it again, so comparing texts is
 * enough and Basket needs no comparison of its own. Much of the rest is about loose or broken
 * input: what is accepted, what is reported and what throws.
 */
#include "TestFolder.h"
#include "TestWorld.h"
#include "engine/device/Files.h"
#include "model/account/TimeTopApi.h"
#include "model/player/ShareParam.h"
#include "unneeded/data/save/NumberBox.h"
#include "unneeded/local/LocalJsonOrbwellApi.h"
#include "unneeded/text/EscapeString.h"
#include "unneeded/text/JSONStreams.h"
#include "unneeded/text/XMLStreams.h"

using namespace Zelkor;
using namespace Engine;

namespace {

using TextStreamsTest = TestWorld;

// Pear is 2, but both forms write the name and not the number.
ENUM(Fruit, int, Apple = 1, Pear)

struct Basket {
    int count = 0;
    bool isFull = false;
    std::string name = "none";
    Fruit fruit = Fruit::Apple;
    Vec2 place{0};
    TextColor color;
    std::vector<sInt> weights;
    FIELDS(count, isFull, name, fruit, place, color, weights)
};

// 16777217 is the first whole number that a float cannot hold, so a count that passed through a
// float would come out changed.
const Basket BASKET{(1 << 24) + 1, true, "篮子", Fruit::Pear, {1, 2.5f}, {0, 0, 0, 1}, {{3}, {-4}}};

TEST_F(TextStreamsTest, AnObjectGoesToJsonAndBack) {
    const std::string text =
        R"({"count":16777217,"isFull":true,"name":"篮子","fruit":"Pear","place":[1,2.5],"color":[0,0,0,1],"weights":[{"n":3},{"n":-4}]})";
    EXPECT_EQ(JSONSerializer::Serialize(BASKET), text);
    EXPECT_EQ(JSONSerializer::Serialize(JSONSerializer::Deserialize<Basket>(text)), text);

    // Keys without quotes, single quotes and a last comma are accepted. Missing fields keep their
    // defaults, and a short list fills only the first numbers: [7] gives (7, 0).
    const auto sparse = JSONSerializer::Deserialize<Basket>("{place:[7],'col or':null,'other':1,}");
    EXPECT_EQ(std::tuple(sparse.name, sparse.place, sparse.color), std::tuple("none", Vec2(7, 0), TextColor()));
    // A number in place of a text does not throw: the name becomes empty and an error is reported.
    // The cases below do throw: an enum name in the wrong case, a number too many and a count in
    // quotes.
    EXPECT_EQ(JSONSerializer::Deserialize<Basket>("{name:5}").name, "");
    EXPECT_EQ(TakeError(), "Error in JSONInStream: key `name' is not string.");
    for (const char* wrong : {"{fruit:'pear'}", "{place:[1,2,3]}", "{count:'1'}"})
        EXPECT_ANY_THROW(JSONSerializer::Deserialize<Basket>(wrong)) << wrong;
}

TEST_F(TextStreamsTest, ATypeMayHaveAJsonFormOfItsOwn) {
    struct Half {
        float value = 0;
        // The written number is twice the value, and FromJSON halves it again: 2 is written as 4,
        // and 3 is read as 1.5.
        void ToJSON(JSONOutStream& stream) const { stream.Content("twice", value * 2); }
        static Half FromJSON(JSONInStream& stream) {
            float twice;
            stream.Content("twice", twice);
            return {twice / 2};
        }
        FIELDS(value)
    };
    struct Outer {
        Half half;
        FIELDS(half)
    };
    // Half has FIELDS as well, so this call is what makes the serializer use ToJSON and FromJSON.
    JSONSerializer::UseOwnForm<Half>();
    EXPECT_EQ(JSONSerializer::Serialize(Outer{{2}}), R"({"half":{"twice":4}})");
    EXPECT_EQ(JSONSerializer::Deserialize<Outer>("{half:{twice:3}}").half.value, 1.5f);
}

TEST_F(TextStreamsTest, TheJsonReaderIsRelaxedAndEndsOnAnything) {
    // The first letter is enough for true, false and null, a repeated key is kept twice in its
    // place, and what follows the closing brace is left alone.
    FlashCompatibleTextReader reader(R"( {'a':'x"\y', b : -1.5E-2, 'c':[tXYZ, fQRST ,nULL], 'a':12e3} rest)");
    EXPECT_EQ(JSONParser::Parse(reader)->Serialize(), R"({"a":"x"\y","b":-0.015,"c":[true,false,null],"a":12000})");
    // The last text opens 100,000 lists. It must end in the same exception as the others and not
    // use up the stack.
    for (const std::string& wrong : std::vector<std::string>{" ", "{a", "{a}", "{a:'b", "{a:[1", "{a:[?]}", "{a:1x}",
                                                             "{a:" + std::string(100'000, '[')})
        EXPECT_THROW(JSONInStream{wrong}, std::invalid_argument) << wrong.substr(0, 10);
    EXPECT_EQ(FlashCompatibleConvert::ToInt32("12.5"), 12);
    // A number below the range stops at the smallest int instead of wrapping round.
    EXPECT_EQ(FlashCompatibleConvert::ToInt32("-99999999999"), INT32_MIN);
}

TEST_F(TextStreamsTest, AnObjectGoesToXmlAndBack) {
    // Unlike in JSON, a bool is written as "True", the parts of vectors and colours become
    // attributes, and each entry of a list gets an item element.
    const std::string text =
        R"(<object><count>16777217</count><isFull>True</isFull><name>篮子</name><fruit>Pear</fruit><place x="1" y="2.5"></place>)"
        R"(<color r="0" g="0" b="0" a="1"></color><weights><item><n>3</n></item><item><n>-4</n></item></weights></object>)";
    EXPECT_EQ(XMLSerializer::Serialize(BASKET), text);
    EXPECT_EQ(XMLSerializer::Serialize(XMLSerializer::Deserialize<Basket>(text)), text);
    // The name of the root is not checked, and a vector may also stand as text in brackets.
    EXPECT_EQ(XMLSerializer::Deserialize<Basket>("<any><place>[3, 4]</place></any>").place, Vec2(3, 4));
    EXPECT_EQ(XMLOutStream().Start("a").Content("b", 5).End().Serialize(true), "<a>\n  <b>5\n  </b>\n</a>");
}

TEST_F(TextStreamsTest, TheXmlReaderSkipsPrologsAndSaysWhatIsWrong) {
    // Gives the tree as text or, when Parse returns null, the error, so an answer that begins with
    // "<" means success.
    const auto read = [&](std::string_view text) {
        FlashCompatibleTextReader reader(text);
        const auto root = XMLParser::Parse(reader);
        return root ? root->Serialize(false) : TakeError();
    };
    // Values without quotes are accepted, the text is trimmed and written after the children, and
    // a tag that closes itself comes out as a pair.
    EXPECT_EQ(read(R"(<?xml version="1.0"?><!-- <c> --><r k='v w' b=2>  hi  <s/></r>)"),
              R"(<r k="v w" b="2"><s></s>hi</r>)");
    EXPECT_EQ(read("<r><x></y></r>"), "Expected close tag for 'x' but got 'y'.");
    EXPECT_EQ(read("</r>"), "Got close tag 'r' without open tag.");
    EXPECT_EQ(read("<r a='1' b>"), "Invalid attribute for tag 'r'.");
    for (const char* cut : {"<r", "<r>", "<r a='>", "<!--"}) EXPECT_FALSE(read(cut).starts_with('<')) << cut;
}

TEST_F(TextStreamsTest, PercentCodes) {
    // Characters are escaped by their UTF-8 bytes, two for "é" and three for "€", while "噗" and
    // the tab stay as they are.
    EXPECT_EQ(EscapeString::Escape("a b'é€噗\t"), "a%20b%27%C3%A9%E2%82%AC噗\t");
    // Codes in small letters and the unfinished one at the end stay. Decoding runs only once:
    // "%2520" becomes "%20" and not a space.
    EXPECT_EQ(EscapeString::Unescape("%C3%A9%c3%a9%09%E2%80%99%2520%E2%"), "é%c3%a9 '%20%E2%");
}

TEST_F(TextStreamsTest, ARecordIsWrittenForPeopleAndReadInAnyCase) {
    namespace ForceJson = Orbwell::Serialization::ForceJson;
    const auto share = ForceJson::Deserialize<Orbwell::Net::ShareParam>(
        R"({"MESSAGE": "2020/01/02 é", "kolotimeline": {"Type": 1000}})");
    // Fields that were not given are still written, as "" or null, and "é" becomes an ASCII
    // escape.
    EXPECT_EQ(ForceJson::Serialize(share), R"({
  "Message": "2020/01/02 \u00e9",
  "FileName": "",
  "KoloTimeLine": {
    "Type": 1000,
    "TextParams": null
  }
})");
    // 86400 seconds is one day after the Unix epoch. The time must survive being written and read
    // again.
    const auto time = ForceJson::Deserialize<Orbwell::Net::TimeTopResponse>(R"({"time": 86400})");
    EXPECT_EQ(ForceJson::Deserialize<Orbwell::Net::TimeTopResponse>(ForceJson::Serialize(time)).Time.UnixSeconds(),
              86400);
    EXPECT_ANY_THROW(ForceJson::Deserialize<Orbwell::Net::TimeTopResponse>("[]"));
}

TEST_F(TextStreamsTest, ProfilesKeepAnswersByTheNamesOfTheirRecords) {
    using namespace Orbwell::Tool::LocalJsonOrbwellApi;
    using Time = Orbwell::Net::TimeTopResponse;
    const TestFolder folder;
    // The profile lies two folders down, so the repository has to search below the path it is
    // given.
    Files::Write(folder.path + "/a/b/profile.json", R"({"presetName": "late"})");
    const Profile profile = ProfileRepository(folder.path).GetProfiles(false).at(0);
    EXPECT_EQ(profile.PresetName, "late");

    ResponseRepository responses(profile);
    EXPECT_ANY_THROW(responses.Create<Time>());
    responses.Add(*Zelkor::Net::serializerOf<Time>);
    // A new repository of the same profile finds the answer, so Add has kept it in the folder and
    // not just in memory.
    EXPECT_NO_THROW(ResponseRepository(profile).Create<Time>());
    // The file's name belongs to no known record, and the constructor throws. This comes last
    // because the file stays in the folder.
    Files::Write(folder.path + "/a/b/Nonsense.json", "{}");
    EXPECT_ANY_THROW(ResponseRepository{profile});
}

}
