/*
 * Checks that reflected fields survive the way to JSON text or packed bytes and back, and that
 * input which doesn't fit is refused with an exception. Numbers covers plain values, while Script
 * holds a list of records whose label picks the class to create. That choice runs through
 * TestStep::ClassFor, which turns the enum value into class information.
 */
#include <gtest/gtest.h>
#include "engine/base/Math.h"
#include "engine/reflect/FieldText.h"
#include "engine/reflect/OneOf.h"

using namespace Engine;

namespace {

ENUM(StepType, int, None, Wait, Say, Lost)

class TestStep : public Referable {
public:
    static constexpr std::string_view LABEL = "type";
    // Null means that the value has no class, and reading such a record throws, as Lost shows.
    // None gives the base class itself.
    static const ClassInfo* ClassFor(StepType type);

private:
    REFLECT(TestStep, Referable)
};

class TestWaitStep : public TestStep {
public:
    float time = 1;

private:
    REFLECT(TestWaitStep, TestStep, time)
};

class TestSayStep : public TestStep {
public:
    std::string text;
    Vec2 offset{0};

private:
    // The key contains a comma, brackets and a colon, which also divide field lists and JSON, so
    // it shows that a name is kept whole.
    REFLECT(TestSayStep, TestStep, Named("Text (a, b):", text), offset)
};

const ClassInfo* TestStep::ClassFor(StepType type) {
    switch (type) {
        case StepType::None: return &TestStep::StaticClass();
        case StepType::Wait: return &TestWaitStep::StaticClass();
        case StepType::Say: return &TestSayStep::StaticClass();
        default: return nullptr;
    }
}

struct Script {
    std::vector<OneOf<TestStep>> steps;
    FIELDS(steps)
};

struct Numbers {
    std::int64_t large = 0;
    std::int16_t small = 0;
    std::vector<int> list;
    StepType type = StepType::Say;
    bool flag = false;
    FIELDS(large, small, list, type, flag)
};

TEST(FieldText, ComesBackAsTextAndAsBytes) {
    // 2^62 + 1 can't be held exactly by a double, so a detour through floating point would change
    // its last digits. StepType(9) has no name and is written as its number.
    Numbers numbers{(std::int64_t(1) << 62) + 1, -3, {1, -32, 70000}, StepType(9), true};
    const std::string text = WriteFields(numbers);
    EXPECT_EQ(text, R"({"large":4611686018427387905,"small":-3,"list":[1,-32,70000],"type":"9","flag":true})");
    Numbers fromText, fromBytes;
    ReadFields(text, fromText);
    UnpackFields(PackFields(numbers), fromBytes);
    // Numbers has no comparison of its own, so equal text stands for equal fields.
    EXPECT_EQ(WriteFields(fromText), text);
    EXPECT_EQ(WriteFields(fromBytes), text);
}

TEST(FieldText, TakesNumbersOfAnyKind) {
    Numbers numbers;
    // 2.5 loses its fraction, true counts as 1, and an unknown name becomes None. Null and a field
    // that doesn't exist are let pass.
    ReadFields(R"({"list": [1, 2.5, "3", true], "type": "Unheard", "flag": 1, "small": null, "other": {}})", numbers);
    EXPECT_EQ(numbers.list, (std::vector{1, 2, 3, 1}));
    EXPECT_EQ(numbers.type, StepType::None);
    EXPECT_TRUE(numbers.flag);
    // 70000 is above the 32767 of a 16-bit field and 1e30 is beyond 64 bits; the rest have the
    // wrong shape.
    for (const char* wrong :
         {R"({"small": 70000})", R"({"large": 1e30})", R"({"list": ["x"]})", R"({"list": 1})", "[]"})
        EXPECT_ANY_THROW(ReadFields(wrong, numbers)) << wrong;
}

TEST(FieldText, ARecordTellsTheClassOfItsObject) {
    Script script;
    // The label may follow other fields and may be a number. Case counts, so "wait" ends as None
    // just like a record without a label, and its time is dropped. The third value of offset is
    // ignored, but a single one is too few, as the last check shows.
    ReadFields(R"=({"steps": [
        {"time": 2.5, "type": "Wait"}, {"type": 1}, {"type": 2, "Text (a, b):": "Hi", "offset": [1, 2, 3]},
        {"type": "wait", "time": 2}, {"time": 2}
    ]})=",
               script);
    EXPECT_EQ(WriteFields(script),
              R"({"steps":[{"type":"Wait","time":2.5},{"type":"Wait","time":1.0},)"
              R"({"type":"Say","Text (a, b):":"Hi","offset":[1.0,2.0]},{"type":"None"},{"type":"None"}]})");
    EXPECT_EQ(static_cast<TestWaitStep&>(*script.steps[0].Get()).time, 2.5f);
    EXPECT_ANY_THROW(ReadFields(R"({"steps": [{"type": "Lost"}]})", script));
    EXPECT_ANY_THROW(ReadFields(R"({"steps": [{"type": "Say", "offset": [1]}]})", script));
}

TEST(FieldText, BytesThatAreWrongAreRefused) {
    Script script;
    const std::vector<std::uint8_t> nested(1'000'000, 0x91);
    // The empty input must throw as well, rather than pass for an empty Script.
    for (const std::vector<std::uint8_t>& wrong :
         {nested, {}, {0xc1}, {0xda, 0x00}, {0x81, 0x01, 0x01}, {0xdd, 0xff, 0xff, 0xff, 0xff}})
        EXPECT_ANY_THROW(UnpackFields(wrong, script));
}
}
