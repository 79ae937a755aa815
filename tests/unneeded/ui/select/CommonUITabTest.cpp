/*
 * Checks a row of three tabs: which one is lit, and what a listener hears of it. The test compares
 * both in one text, the lit tabs' names followed by every index heard so far, so "A20" means that
 * A is lit after 2 and 0 were told.
 */
#include "TestWorld.h"
#include "engine/template/Templates.h"
#include "engine/ui/control/Selectable.h"
#include "unneeded/ui/select/CommonUITab.h"

using namespace Orbwell;

namespace {

class CommonUITabTest : public TestWorld {};

TEST_F(CommonUITabTest, ATapShowsItsTabAndTellsWhoeverStillListens) {
    world.templates.Describe("Tabs", R"({"CommonUITab": {}, "children": [
        {"name": "A", "template": "CommonUITabParts"}, {"name": "B", "template": "CommonUITabParts"},
        {"name": "C", "template": "CommonUITabParts"}]})");
    CommonUITab& tabs = *Instantiate("Tabs", scene).GetComponent<CommonUITab>();
    std::string heard;
    const auto listener = tabs.OnChangeTabIndexEvent.Add([&](int index) { heard += std::to_string(index); });
    // Names each lit tab, so two lit at once would give two letters.
    const auto shown = [&] {
        std::string names;
        for (const char* name : {"A", "B", "C"})
            if (tabs.Object().Find(std::string(name) + "/activeImage")->GetComponent<Image>()->IsEnabled())
                names += name;
        return names;
    };

    tabs.Object().Find("C/tabButton")->GetComponent<Button>()->Click();
    EXPECT_EQ(shown() + heard, "C2");
    tabs.SelectTab(0);
    EXPECT_EQ(shown() + heard, "A20");
    tabs.SelectTab(5);  // the last one, but by the index that was asked for
    EXPECT_EQ(shown() + heard, "C205");
    tabs.OnChangeTabIndexEvent.Remove(listener);
    tabs.SelectTab(1);
    // B is lit, but the indices are as before, since the listener is gone.
    EXPECT_EQ(shown() + heard, "B205");
}

}
