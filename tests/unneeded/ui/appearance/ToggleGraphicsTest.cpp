/*
 * Checks that an additional graphic fades along with a toggle. The private links between the two
 * are filled through reflection, as a template would do it.
 */
#include "TestWorld.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Toggle.h"
#include "unneeded/ui/appearance/UIToggleExtendGraphics.h"

using namespace Orbwell;

namespace {

using ToggleGraphicsTest = TestWorld;

TEST_F(ToggleGraphicsTest, MoreGraphicsFollowAToggle) {
    GameObject& object = scene.AddChild("toggle");
    // Keeps the object asleep until both fields are filled, so that the component starts with them
    // in place.
    object.SetActive(false);
    auto& toggle = object.AddComponent<Toggle>();
    auto& glow = scene.AddChild("glow").AddComponent<Image>();
    auto& extend = object.AddComponent<UIToggleExtendGraphics>();
    FieldsOf(extend).Get("toggle").As<Ref<Toggle>>() = toggle;
    FieldsOf(extend).Get("graphics").As<std::vector<Ref<Graphic>>>() = {glow};
    object.SetActive(true);
    Frames(10);
    EXPECT_EQ(glow.rendererAlpha, 0);
    toggle.SetIsOn(true);
    // The change is a fade over some frames, so nothing is seen at once.
    EXPECT_EQ(glow.rendererAlpha, 0);
    Frames(10);
    EXPECT_EQ(glow.rendererAlpha, 1);
}

}
