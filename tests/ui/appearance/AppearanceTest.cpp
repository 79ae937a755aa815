/*
 * Calls effects on the mesh of a text directly, without drawing, and checks the vertices, colors
 * and components that come out. Modified hands an effect one square the size of a character, and
 * Add puts the effect on an object inside a parent of 100 by 100. The last test needs none of this
 * and takes colors to HSV and back.
 */
#include "TestWorld.h"
#include "ui/appearance/Appearance.h"
#include "ui/appearance/ColorHSV.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/appearance/ParentRectClip.h"
#include "ui/appearance/TextGradient.h"

using namespace Orbwell;

namespace {

class AppearanceTest : public TestWorld {
protected:
    template<class Effect>
    Effect& Add() {
        return object.AddComponent<Effect>();
    }
    // The corners run from the top left clockwise, so vertices 0 and 1 are at the top and 2 and 3
    // at the bottom. The color is a half transparent red, which shows whether an effect replaces
    // it or keeps it.
    UiMesh Modified(const MeshModifier& effect) {
        UiMesh mesh;
        for (const Vec2 corner : {Vec2(0, 10), Vec2(10, 10), Vec2(10, 0), Vec2(0, 0)})
            mesh.vertices.push_back({{corner, 0}, {}, {1, 0, 0, 0.5f}});
        effect.Modify(mesh);
        return mesh;
    }

    GameObject& parent = scene.AddChild("parent");
    // The comma gives the parent its size before the child is added. This member has to stay below
    // parent, because members are initialized in the order of their declaration.
    GameObject& object = (RectOf(parent).sizeDelta = {100, 100}, parent.AddChild("text"));
};

TEST_F(AppearanceTest, OutlinesLieBelowTheTextAndShadowsBelowThem) {
    OutlineAndShadow& effect = Add<OutlineAndShadow>();
    effect.OutlineColor = {0, 1, 0, 1};
    effect.ShadowColor = {0, 0, 1, 1};
    // Eight copies for the outline and the text itself, with 4 vertices each.
    EXPECT_EQ(Modified(effect).vertices.size(), 9 * 4u);
    effect.UseShadow = true;
    const auto vertices = Modified(effect).vertices;
    ASSERT_EQ(vertices.size(), 17 * 4u);
    EXPECT_EQ(vertices.front().color, effect.ShadowColor);
    // What comes later in the mesh is drawn on top: vertices 0 to 31 are the shadow, 32 to 63 the
    // outline, and the last 4 the text in its own color.
    EXPECT_EQ(vertices[8 * 4].color, effect.OutlineColor);
    EXPECT_EQ(vertices.back().color, Color(1, 0, 0, 0.5f));
    effect.SetFromOutlineSettingAsset(nullptr);
    EXPECT_EQ(Modified(effect).vertices.size(), 4u);
}

TEST_F(AppearanceTest, AGradientRunsFromTheTopOfEachCharacterToItsBottom) {
    TextGradient& effect = Add<TextGradient>();
    effect.BottomColor = {0, 0, 0, 1};
    effect.Offset = 0.5f;
    const auto vertices = Modified(effect).vertices;
    EXPECT_EQ(vertices[1].color, WHITE);
    // With an Offset of 0.5 the bottom gets halfway from white to black. The red of the mesh is
    // gone, so the gradient replaces colors and doesn't tint them.
    EXPECT_EQ(vertices[2].color, Color(0.5f, 0.5f, 0.5f, 1));
}

TEST_F(AppearanceTest, FadesAwayBesideTheRectangleAroundIt) {
    ParentRectClip& effect = Add<ParentRectClip>();
    RectOf(object).SetLocalPosition({65, 0, 0});  // from 15 to 25 beyond the edge, at 50
    const auto vertices = Modified(effect).vertices;
    // Both values fit 1 - distance / 50: 15 beyond the edge gives 0.7, and 25 gives 0.5.
    EXPECT_FLOAT_EQ(vertices[0].color.a, 0.7f);
    EXPECT_FLOAT_EQ(vertices[1].color.a, 0.5f);
}

TEST_F(AppearanceTest, AConfigGivesATextItsEffectsAndTakesThemAway) {
    Label& label = Add<Label>();
    TextConfig config;
    config.outlineEnable = config.kerningEnable = true;
    config.spacing = 10;
    // Applied twice, since a second time must reuse the effect that is there and not add another.
    for (int i = 0; i < 2; ++i) config.Apply(label);
    EXPECT_EQ(object.FindComponents<GradientOutline>().size(), 1u);
    EXPECT_EQ(label.characterSpacing, 10);
    TextConfig().Apply(label);
    EXPECT_TRUE(object.FindComponents<GradientOutline>().empty());
    EXPECT_EQ(label.characterSpacing, 0);
}

TEST(ColorHSVTest, ThereAndBack) {
    // The largest channel is red, green and blue in turn. In the fourth color blue exceeds green
    // under the largest red, where the hue comes out negative before it is wrapped; grey and black
    // have no hue at all.
    for (const Color color : {Color(1, 0, 0, 1), Color(0.2f, 0.8f, 0.4f, 1), Color(0.1f, 0.3f, 0.9f, 1),
                              Color(0.7f, 0.2f, 0.6f, 1), Color(0.5f, 0.5f, 0.5f, 1), Color(0, 0, 0, 1)}) {
        const Color back = HSV2RGB(RGB2HSV(color));
        for (int i = 0; i < 4; ++i) EXPECT_NEAR(back[i], color[i], 1e-5f);
    }
    EXPECT_NEAR(RGB2HSV({0, 1, 1, 1}).H, 0.5f, 1e-6f);
}

}
