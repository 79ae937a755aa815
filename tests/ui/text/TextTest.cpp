/*
 * Tests how labels get their text: from a message key, from a template, from values put into
 * placeholders, or cut to fit a box. The fixture sets up a canvas and a message manager with a
 * table of two messages, which the lookups go through. The other tests write to one shared label
 * and read the result back without running a frame.
 */
#include "TestWorld.h"
#include "core/text/MessageData.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Canvas.h"
#include "ui/text/ReplaceText.h"
#include "ui/text/TextValueInjector.h"
#include "ui/text/UITextOmitter.h"

using namespace Orbwell;

namespace {

class TextTest : public TestWorld {
protected:
    TextTest() {
        scene.AddComponent<Canvas>();
        // Assets takes over the table, and the reference it returns is used from then on.
        auto& table = Assets::I().Keep(std::make_unique<MessageData>());
        table.messages = {{"BTN_OK", "OK"}, {"BTN_NO", "No"}};
        scene.AddComponent<MessageManager>().messageData = table;
    }

    Label& label = scene.AddChild("Label").AddComponent<Label>();
};

TEST_F(TextTest, ALabelShowsTheMessageItNames) {
    // A key may also be the number of a message, written as text.
    const std::string number = std::to_string(int(Message::BTN_NO));
    // An empty key is no error and just leaves the label empty. The last key has a zero in place
    // of the letter O, so it matches no message and is reported.
    const struct {
        std::string key;
        const char* text;
        const char* error;
    } CASES[] = {{"BTN_OK", "OK", "no error"},
                 {number, "No", "no error"},
                 {"", "", "no error"},
                 {"BTN_0K", "", "there is no message BTN_0K"}};
    for (const auto& c : CASES) {
        // A template name of its own for each key keeps the cases apart.
        const std::string name = "Text" + c.key;
        world.templates.Describe(
            name, R"({"Label": {"text": "?"}, "ReplaceText": {"_text": "", "keyString": ")" + c.key + R"("}})");
        const GameObject& shown = Instantiate(name, scene);
        EXPECT_EQ(shown.GetComponent<Label>()->text, c.text) << c.key;
        EXPECT_EQ(TakeError(), c.error);
        // Setting a message from code works even after the key has failed.
        shown.GetComponent<ReplaceText>()->SetString(Message::BTN_NO);
        EXPECT_EQ(shown.GetComponent<Label>()->text, "No");
    }
}

TEST_F(TextTest, ATemplateNamesTheMessageOfALabel) {
    world.templates.Describe("Close", R"({"Label": {"text": "@BTN_NO"}})");
    EXPECT_EQ(Instantiate("Close", scene).GetComponent<Label>()->text, "No");
}

TEST_F(TextTest, ATextIsCutToItsBox) {
    label.text = "mmmmmmm";
    // All letters are the same, so a seventh of the text's width is one letter, whatever the font.
    const float letter = label.PreferredWidth() / 7;
    label.Rectangle().sizeDelta.x = 7.1f * letter;
    UITextOmitter::Omit(label);
    EXPECT_EQ(label.text, "mmmmmmm");
    // Three letters leave 1.5 letter widths for the dots, four would leave just half of one.
    label.Rectangle().sizeDelta.x = 4.5f * letter;
    UITextOmitter::Omit(label);
    EXPECT_EQ(label.text, "mmm...");
}

TEST_F(TextTest, ValuesFillTheLabelsOwnText) {
    label.text = "{0}/{1}";
    auto& injector = label.Object().AddComponent<TextValueInjector>();
    injector.Inject(3, 10);
    EXPECT_EQ(label.text, "3/10");
    // One value for two placeholders changes nothing: the label keeps its earlier text.
    injector.Inject(4);
    EXPECT_EQ(label.text, "3/10");
}

}
