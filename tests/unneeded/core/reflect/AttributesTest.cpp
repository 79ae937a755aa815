/*
 * Marks two classes and a member with attributes, then looks these up through the subclass, and
 * finds classes by name. The marks are set while the program's statics are initialized, before any
 * test runs.
 */
#include <gtest/gtest.h>
#include "unneeded/core/reflect/Attributes.h"

using namespace Orbwell;

namespace {

class Vehicle : public Referable {
    REFLECT(Vehicle, Referable)
};
class Tram : public Vehicle {
    REFLECT(Tram, Vehicle)
};

struct Label : Attribute {
    explicit Label(std::string text) : text(std::move(text)) {}
    std::string text;
};
// Also a Label, so a search for Label finds it too.
struct Warning : Label {
    using Label::Label;
};

// Joined by &&, so one mark that failed would skip those after it and leave ARE_MARKED false.
const bool ARE_MARKED = Mark<Vehicle>(Warning("moves")) && Mark<Tram>(Label("rings")) &&
                        Mark<Tram>(Label("on rails")) && Mark<Vehicle>(Label("slowly"), "Stop");

TEST(AttributesTest, AClassHasThoseOfItsBasesToo) {
    ASSERT_TRUE(ARE_MARKED);
    std::string texts;
    for (const auto& label : GetAttributes<Label>(Tram::StaticClass())) texts += label->text + ", ";
    // The class's own come first, in the order of marking, then those of its base. "slowly" is
    // missing because it belongs to the member "Stop".
    EXPECT_EQ(texts, "rings, on rails, moves, ");
    EXPECT_EQ(GetAttribute<Warning>(Tram::StaticClass())->text, "moves");
    EXPECT_EQ(GetAttribute<Label>(Tram::StaticClass(), "Stop")->text, "slowly");
    EXPECT_FALSE(GetAttribute<Warning>(Tram::StaticClass(), "Stop"));
}

TEST(AttributesTest, AllClassesAreKnown) {
    EXPECT_TRUE(std::ranges::count(TypeHelper::GetAllTypes(), &Tram::StaticClass()));
    EXPECT_EQ(TypeHelper::GetType("Tram"), &Tram::StaticClass());
    for (const char* name : {"", "Ghost"}) {
        // An unknown name gives null, and throws only when the second argument is true.
        EXPECT_FALSE(TypeHelper::GetType(name));
        EXPECT_ANY_THROW(TypeHelper::GetType(name, true));
    }
}

}
