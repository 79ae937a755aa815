/*
 * Checks two helpers of the loading screens: the shield that several callers can keep filled at
 * once, and the choice of a piece of advice. The shield is asked through guards and through Fill,
 * and must look like the requests that remain. The advice is drawn many times for each hint, and
 * the set of ids that came up is compared.
 */
#include "TestWorld.h"
#include "engine/ui/Canvas.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/screen/AdviceChoice.h"

using namespace Orbwell;

namespace {

using LoadingTest = TestWorld;

TEST_F(LoadingTest, TheShieldLooksLikeWhatIsStillAskedOfIt) {
    UIShield& shield = Instantiate<UIShield>(scene);
    const Ref<Canvas> canvas = shield.Object().FindComponent<Canvas>(Inactive::Include);
    const Ref<Image> image = shield.Object().FindComponent<Image>(Inactive::Include);
    EXPECT_FALSE(shield.IsFilled());

    Guard first = shield.Hold(true, true);
    shield.Fill(false, false);
    // Kept in a variable to the end of the test, so this hold is still there when Empty has been
    // called twice.
    const Guard last = shield.Hold();
    first.GiveBack();  // not in the order in which they came
    EXPECT_TRUE(shield.IsFilled());
    EXPECT_EQ(image->color.a, 0);
    EXPECT_EQ(canvas->place, Canvas::Place::Camera);

    shield.Empty();
    shield.Empty();  // takes nothing from those that hold it
    EXPECT_TRUE(shield.IsFilled());
}

TEST(AdviceTest, FitsTheWayThatThePlayerTakes) {
    using namespace Net;
    const DateTime now(2026, 1, 1);
    // All have the same weight and end one day after now, so only scene, target and type decide
    // between them.
    const auto advice = [&](int id, AdviceSceneType scene, int target, AdviceType type = AdviceType::Normal) {
        Advice made;
        made.Id = id, made.SceneType = scene, made.SceneTargetId = target, made.Type = type, made.Weight = 1;
        made.EndAt = now.AddDays(1);
        return made;
    };
    Net::List<Advice> all{advice(1, AdviceSceneType::OnSuccess, 3), advice(2, AdviceSceneType::OnSuccess, 0),
                          advice(3, AdviceSceneType::Common, 0), advice(4, AdviceSceneType::Common, 7),
                          advice(5, AdviceSceneType::OnFail, 0, AdviceType::Chara)};
    const std::array<int, 2> here{3, 12}, elsewhere{4, 12}, seven{5, 7};

    // Advice for the very place beats advice with target 0: here contains 3, which leaves 1 alone,
    // while elsewhere falls back to 2. Without a place both can come. With 0 stars the advice of
    // type Chara drops out, and the common ones take over.
    const struct {
        AdviceHint hint;
        int stars;
        std::set<int> expected;
    } cases[] = {
        {{}, 1, {3, 4}},
        {{false, false, seven}, 1, {3, 4}},
        {{true, true, here}, 1, {1}},
        {{true, true, elsewhere}, 1, {2}},
        {{true, true, {}}, 1, {1, 2}},
        {{true, false, {}}, 1, {5}},
        {{true, false, {}}, 0, {3, 4}},  // none about pomms yet
        {{true, false, seven}, 0, {4}},
    };
    Random random;
    for (const auto& test : cases) {
        std::set<int> drawn;
        // With two equal candidates, 50 draws miss one of them about once in 2^49 runs.
        for (int i = 0; i < 50; ++i) drawn.insert(ChooseAdvice(all, test.hint, now, test.stars, random)->Id);
        EXPECT_EQ(drawn, test.expected);
    }
    // The end itself no longer counts: at exactly EndAt nothing is left to choose.
    EXPECT_FALSE(ChooseAdvice(all, {}, now.AddDays(1), 1, random));  // out of date
}

}
