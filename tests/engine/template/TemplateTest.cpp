/*
 * Builds object trees from JSON templates and from reflected classes, and compares them as text or
 * field by field. A test describes templates by name, instantiates one by name or by class, and
 * then looks at the tree, its references and the logged errors. Where a class has no template, the
 * engine makes a plain list out of its fields and methods, and several tests fix what goes into
 * it. The classes here exist to offer kinds of fields: owned, optional, repeated, abstract or
 * unknown.
 */
#include "TestWorld.h"
#include "engine/template/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Controls.h"

using namespace Engine;

namespace {

class Row : public Behaviour {
public:
    Ref<Label> label;
    REFLECT(Row, Behaviour, label)
};

class Panel : public Behaviour {
public:
    // Last shares its value with Everyone, and NameOf has to answer with the name Everyone.
    MEMBER_ENUM(Tab, std::uint8_t, Friends = 1, Everyone, Last = Everyone)

    struct TabView {
        Tab tab = Tab::Friends;
        Ref<Image> icon;
        FIELDS(tab, icon)
    };

    int closed = 0;
    void OnClickClose() { ++closed; }
    void OnClickTab(Tab clicked) { tab = clicked; }

    Tab tab = Tab::Friends;
    std::int64_t score = 7;
    float speed = 1;
    std::vector<TabView> tabs;
    std::array<Ref<Button>, 2> arrows;
    Ref<Canvas> canvas;
    Ref<GameObject> window;
    Ref<Label> hint;
    Template<Row> rowTemplate;

private:
    Ref<Button> closeButton;

    // Own puts the component on the panel's own object, which is why a Canvas appears that no
    // template mentions. An Optional reference may stay empty, so nothing is made for hint.
    REFLECT(Panel, Behaviour, tab, score, speed, tabs, arrows, Own(canvas), window, Optional(hint), rowTemplate,
            closeButton)
    METHODS(OnClickClose, OnClickTab)
};

using TemplateTest = TestWorld;

// As text, so that a test can compare whole trees: name{components}(children). Places and sizes are left out.
std::string Describe(GameObject& object) {
    // Gives, for example, "Window{Image Button } (Hint{Label })": each component is followed by a
    // space and children are nested by recursion. LinearLayout is kept, since only names that
    // begin with Layout are skipped.
    std::string text = object.name + "{";
    for (const auto& component : object.Components())
        if (const auto name = component->Class().name; !name.ends_with("Transform") && !name.starts_with("Layout"))
            text += std::string(component->Class().name) + " ";
    text += "}";
    for (const auto& child : object.Children()) text += " (" + Describe(*child) + ")";
    return text;
}

TEST_F(TemplateTest, ReadsEveryKindOfField) {
    // An empty path means the object itself. The Label stands after the Row that refers to it, so
    // references can be filled only once all components are there.
    world.templates.Describe("Small", R"({"Row": {"label": ""}, "Label": {"text": "small"}})");
    // An enum may be given by name or by number, and score needs more than 32 bits. Paths start at
    // the root of the template, not at the object that holds them, so the empty target of Window's
    // button is the panel.
    world.templates.Describe("Panel", R"({
        "Panel": {
            "tab": "Everyone", "score": -5000000000, "speed": 0.5, "hint": "Window/Hint", "window": "Window",
            "tabs": [{"tab": 2, "icon": "Window"}, {"icon": "Window/Hint"}],
            "arrows": ["Window", "Window/Hint"], "closeButton": "Window", "rowTemplate": "Small"
        },
        "children": [{
            "name": "Window", "active": false, "Image": {}, "Button": {"onClick": [
                {"target": "", "method": "OnClickTab", "argument": 1}
            ]},
            "children": [{"name": "Hint", "Button": {}, "Image": {}, "Label": {"text": "Hello"}}]
        }]
    })");
    Panel& panel = Instantiate<Panel>(scene);
    EXPECT_EQ(Describe(panel.Object()), "Panel{Panel Canvas } (Window{Image Button } (Hint{Button Image Label }))");
    EXPECT_EQ(NameOf(panel.tab), "Everyone");
    EXPECT_EQ(panel.score, -5000000000);
    EXPECT_EQ(panel.speed, 0.5f);
    EXPECT_EQ(panel.hint->text, "Hello");
    EXPECT_FALSE(panel.window->IsActive());
    EXPECT_EQ(panel.tabs.at(0).tab, Panel::Tab::Everyone);
    EXPECT_EQ(panel.tabs.at(1).icon->Object().name, "Hint");
    EXPECT_EQ(panel.rowTemplate.Instantiate(scene).label->text, "small");
    // The button sits on the inactive Window and still passes on its argument 1, which is Friends.
    panel.arrows[0]->Click();
    EXPECT_EQ(panel.tab, Panel::Tab::Friends);
}

TEST_F(TemplateTest, ContainsOtherTemplatesWithChanges) {
    world.templates.Describe("Frame", R"({"Image": {}, "layer": 3, "Canvas": {}, "children": [
        {"name": "Text", "Label": {"text": "plain", "fontSize": 9}}, {"name": "Icon", "Image": {}}
    ]})");
    // A child whose name exists in the contained template changes that child, and any other, such
    // as Icon2, is added. Both Text entries under Inner reach the same child, and the second,
    // which says nothing, leaves it inactive.
    world.templates.Describe("Window", R"({"template": "Frame", "Row": {"label": "Text"}, "children": [
        {"name": "Text", "Label": {"text": "changed"}},
        {"name": "Inner", "template": "Frame", "children": [{"name": "Text", "active": false}, {"name": "Text"}]},
        {"name": "Icon2"}
    ]})");
    GameObject& window = Instantiate("Window", scene);
    EXPECT_EQ(Describe(window),
              "Window{Image Canvas Row } (Text{Label }) (Icon{Image }) "
              "(Inner{Image Canvas } (Text{Label }) (Icon{Image })) (Icon2{})");
    EXPECT_EQ(window.layer, 3);
    const Ref<Label> label = window.GetComponent<Row>()->label;
    EXPECT_EQ(label->text, "changed");
    // The font size wasn't mentioned in the change, so it comes from Frame.
    EXPECT_EQ(label->fontSize, 9);
    EXPECT_FALSE(window.Find("Inner/Text")->IsActive());
    // A name may also be a path into a nested template.
    world.templates.Describe("Outer", R"({"template": "Window", "children": [{"name": "Inner/Icon", "tag": "deep"}]})");
    EXPECT_EQ(Instantiate("Outer", scene).Find("Inner/Icon")->tag, "deep");
    // Changes made by Window must not leak into the Frame template.
    EXPECT_EQ(Instantiate("Frame", scene).Find("Text")->GetComponent<Label>()->text, "plain");
}

TEST_F(TemplateTest, PlacesRectanglesByTheirAnchors) {
    world.templates.Describe("Screen", R"({"size": [200, 100], "children": [
        {"name": "Corner", "anchor": "TopRight", "at": [-10, -20], "size": [30, 40]},
        {"name": "Bar", "anchor": "FillBottom", "at": [0, 5], "size": [-20, 10]}
    ]})");
    GameObject& screen = Instantiate("Screen", scene);
    const auto cornersOf = [&](const char* name) {
        // Corners 0 and 2 are the lower left and the upper right.
        const auto corners = RectOf(*screen.Find(name)).WorldCorners();
        return Rect{Vec2(corners[0]), Vec2(corners[2])};
    };
    // The screen spans -100 to 100 by -50 to 50. From its upper right corner (100, 50) the offset
    // leads to (90, 30), and the size of 30 by 40 reaches back to (60, -10).
    EXPECT_EQ(cornersOf("Corner"), (Rect{{60, -10}, {90, 30}}));
    // A filling anchor adds the size to the parent's width: 200 - 20 = 180, so -90 to 90. The
    // height of 10 starts 5 above the lower edge, at -45.
    EXPECT_EQ(cornersOf("Bar"), (Rect{{-90, -45}, {90, -35}}));
}

TEST_F(TemplateTest, CopiesPointIntoThemselvesAndOtherwiseWhereTheOriginalDoes) {
    Panel& original = Instantiate<Panel>(scene);
    GameObject& outside = scene.AddChild("outside");
    original.window = outside;
    original.score = 99;
    // A child that is already being destroyed must not turn up in the copy.
    original.Object().AddChild("leaving").Destroy();
    Panel& copy = *Copy(original.Object(), scene).GetComponent<Panel>();
    EXPECT_EQ(copy.score, 99);
    EXPECT_FALSE(copy.Object().Find("leaving"));
    EXPECT_EQ(copy.window, &outside);
    EXPECT_EQ(copy.canvas, copy.Object().GetComponent<Canvas>());
    // References to something inside the original lead to its counterpart in the copy, while
    // window keeps pointing outside.
    EXPECT_EQ(copy.arrows[1], copy.Object().FindComponents<Button>().at(1));
    // The buttons come in field order, arrows1, arrows2, closeButton, so the third one closes. The
    // click has to reach the copy's method and not the original's.
    copy.Object().FindComponents<Button>().at(2)->Click();
    EXPECT_EQ(copy.closed, 1);
    EXPECT_EQ(original.closed, 0);
}

TEST_F(TemplateTest, MakesWhatNobodyHasDrawn) {
    world.templates.Describe("Button", R"({"Button": {}, "children": [{"name": "Text", "Label": {}}]})");
    GameObject& panel = Instantiate<Panel>(scene).Object();
    // Each button is made from the Button template. OnClickClose gets none of its own because
    // closeButton serves it, whereas OnClickTab has no matching field and gets one. Numbers, the
    // empty tabs and the row template add nothing.
    EXPECT_EQ(Describe(panel),
              "Panel{Panel Canvas } (Window{Image Mask ScrollView } (Content{LinearLayout ContentFitter } "
              "(arrows1{Button } (Text{Label })) (arrows2{Button } (Text{Label })) (window{}) "
              "(closeButton{Button } (Text{Label })) (OnClickTab{Button } (Text{Label }))))");
    std::string captions;
    for (const auto& label : panel.FindComponents<Label>()) captions += label->text + " ";
    // Captions come from the names: "closeButton" becomes Close and "OnClickTab" becomes Tab.
    EXPECT_EQ(captions, "Arrows1 Arrows2 Close Tab ");
}

TEST_F(TemplateTest, PlayersSeeNothingThatNobodyHasDrawn) {
    world.templates.wantsLayouts = true;
    world.templates.Describe("Drawn", R"({"Panel": {}, "children": [{"name": "Own", "Row": {}}]})");
    Instantiate("Drawn", scene);
    world.templates.Get("Panel");
    // Neither a drawn template with empty references nor merely getting the Panel template logs
    // anything. The message comes when the undrawn Panel is instantiated.
    EXPECT_TRUE(errors.empty());
    Instantiate<Panel>(scene);
    EXPECT_EQ(TakeError(), "nobody has drawn Panel: the player sees a list of its fields");
}

class SoundButton : public Button {
    REFLECT(SoundButton, Button)
};
class Sticker : public Behaviour {
public:
    Ref<SoundButton> button;
    REFLECT(Sticker, Behaviour, Own(button))
};

TEST_F(TemplateTest, DressesADerivedClassAsItsBase) {
    world.templates.Describe("Button", R"({"Button": {}, "children": [{"name": "Text", "Label": {}}]})");
    // There is no template called SoundButton, so the one of its base class is used, with
    // SoundButton in place of Button. For an owned field the same happens on the owner's object.
    EXPECT_EQ(Describe(Instantiate<SoundButton>(scene).Object()), "SoundButton{SoundButton } (Text{Label })");
    EXPECT_EQ(Describe(Instantiate<Sticker>(scene).Object()), "Sticker{Sticker SoundButton } (Text{Label })");
}

// Stays a mere declaration, so there is no class information for a reference to it.
class NotBuiltYet;
class Abstract : public Behaviour {
    virtual void Draw() = 0;
    REFLECT(Abstract, Behaviour)
};

class Unfinished : public Behaviour {
public:
    Ref<NotBuiltYet> missing;
    Ref<Abstract> abstract;
    Ref<Label> label;
    REFLECT(Unfinished, Behaviour, missing, abstract, label)
};

TEST_F(TemplateTest, LeavesOutWhatCannotBeMade) {
    // The label comes last among the fields and is still made, after two that fail.
    EXPECT_TRUE(Instantiate<Unfinished>(scene).label);
    EXPECT_EQ(TakeError(), "Unfinished.missing: refers to a class that the program does not know");
    // The abstract class is reported twice, first for the component and then for the field that
    // wanted it.
    EXPECT_EQ(TakeError(), "Abstract: there can't be a component of class Abstract");
    EXPECT_EQ(TakeError(), "Unfinished.abstract: can't be made");
}

class Concrete : public Abstract {
public:
    void Draw() override {}
    Ref<Abstract> other;
    REFLECT(Concrete, Abstract, other)
};

TEST_F(TemplateTest, AReferenceToAnAbstractClassIsNoFaultWhereTheFileFillsIt) {
    world.templates.Describe("Pair", R"({"Concrete": {"other": ""}})");
    // The empty path finds the Concrete on the same object, since it is an Abstract too. As the
    // file fills the reference, no attempt is made to create one.
    EXPECT_TRUE(Instantiate("Pair", scene).GetComponent<Concrete>()->other);
}

TEST_F(TemplateTest, SaysWhatIsWrongWithAFileAndUsesTheRest) {
    // 200,000 nested lists have to end in a message rather than exhaust the stack. The string is a
    // variable of its own because CASES only holds a view of it.
    const std::string deep = R"({"Panel": {"tabs": )" + std::string(200'000, '[') + std::string(200'000, ']') + "}}";
    const struct {
        std::string_view json;
        const char* error;
    } CASES[] = {
        {deep, "Bad: nested too deeply"},
        {R"({"Row": {"label": "Nowhere"}})", "Bad: Bad.Row.label: there is nothing at Nowhere"},
        {R"({"Row": {"label": ""}})", "Bad: Bad.Row.label: Bad has no Label"},
        {R"({"Row": {"colour": 1}})", "Bad: Bad.Row.colour: there is no such field"},
        {R"({"Panel": {"tab": "Nobody"}})", "Bad: Bad.Panel.tab: Tab has no member Nobody"},
        {R"({"Panel": {"arrows": []}})", "Bad: Bad.Panel.arrows: needs 2 values"},
        {R"({"Panel": {"score": "high"}})", "Bad: Bad.Panel.score: [json.exception.type_error.302]"},
        {R"({"Ghost": {}})", "Bad: Bad.Ghost: there is no such class"},
        {R"({"template": "Bad"})", "Bad: Bad: contains itself through Bad"},
        {R"({"anchor": "Middle"})", "Bad: Bad.anchor: there is no such anchor"},
        {R"({"name": )", "Bad: [json.exception.parse_error.101]"},
    };
    for (const auto& [json, error] : CASES) {
        // Each round replaces the description of Bad from the round before.
        world.templates.Describe("Bad", std::string(json));
        // Whatever is wrong, an object with the template's name is still made.
        EXPECT_EQ(Instantiate("Bad", scene).name, "Bad");
        // Only the beginning is compared, as the JSON library goes on with details of its own.
        EXPECT_TRUE(TakeError().starts_with(error)) << error;
    }
    Instantiate("Missing", scene);
    EXPECT_EQ(TakeError(), "there is neither a template nor a class Missing");
}

}
