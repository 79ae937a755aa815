/*
 * Checks that creating a character's model answers exactly once, with an inactive model or with
 * null. Create runs a creater's routine for thirty frames and gathers whatever its callback gets,
 * so that a missing or a second answer shows in the size.
 */
#include "engine/animation/Animator.h"
#include "ui/widget/WidgetWorld.h"
#include "unneeded/ui/model/UIModelCreater.h"

using namespace Orbwell;

namespace {

class EmptyHandedCreater : public UIModelCreaterBase {
    // Ends without calling the action, as a load that found nothing.
    Routine Load(Action<Ref<GameObject>>) override { co_await NextFrame(); }
    REFLECT(EmptyHandedCreater, UIModelCreaterBase)
};

class ModelCreaterTest : public WidgetWorld {
protected:
    static constexpr int SUN = 3;

    std::vector<Ref<GameObject>> Create(int charaId, UIModelCreaterBase& maker) {
        std::vector<Ref<GameObject>> made;
        maker.StartRoutine(maker.Create([&](Ref<GameObject> model) { made.push_back(model); }, charaId));
        // The frames pass before the return, while the callback can still write to the local
        // vector.
        Frames(30);
        return made;
    }

    UICharaModelCreater& creater = scene.AddComponent<UICharaModelCreater>();
};

TEST_F(ModelCreaterTest, AModelComesInactiveWithItsMotionsOrNotAtAll) {
    creater.modelQuality = Net::Chara::ModelQuality::Low;
    const auto made = Create(SUN, creater);
    // Has to stop the test on failure, since the lines below use the model.
    ASSERT_TRUE(made.size() == 1 && made[0]);
    EXPECT_EQ(made[0]->name, "chara_low_sun");
    EXPECT_FALSE(made[0]->IsActive());
    // The model is inactive, so the search has to include such objects.
    EXPECT_EQ(made[0]->FindComponents<Animator>(Inactive::Include).size(), 1u);
    EXPECT_TRUE(made[0]->GetComponent<Animator>()->HasState("IdleB"));

    const auto none = Create(SUN, scene.AddComponent<EmptyHandedCreater>());
    EXPECT_TRUE(none.size() == 1 && !none[0]);
}

}
