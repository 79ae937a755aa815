/*
 * Checks how objects become text or bytes and return from them, when a type has a form of its own
 * and when a field belongs to full writing only. Both settings are made per type before the first
 * writing.
 */
#include <gtest/gtest.h>
#include "unneeded/data/save/Serializer.h"

using namespace Orbwell;

namespace {

// Is kept as the list of its sides.
struct Box {
    int width = 0, height = 0;
    std::vector<int> Serialize() const { return {width, height}; }
    // Uses at() so that a list that is too short throws instead of being read past its end.
    void Deserialize(std::vector<int> sides) { width = sides.at(0), height = sides.at(1); }
    FIELDS(width, height)
};

struct Room {
    std::string name;
    std::vector<Box> boxes;
    int visits = 0;
    FIELDS(name, boxes, visits)
};

TEST(SerializerTest, KnowsFormsOfTheirOwnAndFieldsForAFullWriting) {
    // From here on a Box is written as [1,2] and not as an object with width and height.
    Serializer::UseOwnForm<Box>();
    Serializer::WriteOnlyInFull<Room>({"visits"});
    Room room{"attic", {{1, 2}, {3, 4}}, 5};
    EXPECT_EQ(Serializer::Serialize(room), R"({"name":"attic","boxes":[[1,2],[3,4]]})");
    const std::string full = R"({"name":"attic","boxes":[[1,2],[3,4]],"visits":5})";
    EXPECT_EQ(Serializer::Serialize(room, true), full);

    Room fromText, fromBytes;
    Serializer::Deserialize(full, fromText);
    Serializer::Unpack(Serializer::Pack(room, true), fromBytes);
    for (Room* read : {&fromText, &fromBytes}) EXPECT_EQ(Serializer::Serialize(*read, true), full);
    // The box has one side where two are needed, so the failure has to come through to the caller.
    EXPECT_ANY_THROW(Serializer::Deserialize(R"({"boxes": [[1]]})", room));
}

}
