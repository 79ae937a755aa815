/*
 * Puts a UICharaModel on the hub's chara stage and checks what stands there: the names of the
 * active objects, the camera's switch and the angle of the turn. The fixture takes the stage
 * before each test, and the tests step frames so that loading and motion can end.
 */
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "model/player/UserChara.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/HubWorld.h"

using namespace Orbwell;
using Net::CharaCrown;

namespace {

class CharaViewTest : public HubWorld {
protected:
    void SetUp() override {
        HubWorld::SetUp();
        stage = Hub().CharaStage()->Take();
        viewer = Instantiate<UICharaModel>(Hub().OutgameDialog()->Object());
        viewer->Init({}, "pomm_base005");
    }

    // The names of what stands there.
    static std::string OnStage(const Transform& place) {
        // Direct children alone count, in their own order, so the expected strings also fix that
        // order.
        std::vector<std::string> names;
        for (const Ref<GameObject>& object : place.Object().Children())
            if (object->IsActive()) names.push_back(object->name);
        return fmt::to_string(fmt::join(names, " "));
    }

    Guard stage;
    Ref<UICharaModel> viewer;
};

TEST_F(CharaViewTest, ThePommThatWasAskedForLastStandsOnThePedestal) {
    // The callbacks add different amounts: 10 means that just the second one ran, while 1 or 11
    // would betray the overtaken request.
    int told = 0;
    viewer->CreateMyPommModel(1001, CharaCrown::GOLD, [&] { told += 1; });
    viewer->CreateMyPommModel(1002, CharaCrown::SILVER, [&] { told += 10; });
    Frames(60);
    EXPECT_EQ(told, 10);
    EXPECT_EQ(OnStage(*Hub().CharaModel()), "pomm_base001 chara_mid_sun");
    EXPECT_EQ(OnStage(*Hub().CharaRoot()), "Model CrownAuraSilver pomm_base005");
    EXPECT_TRUE(Hub().CharaCamera()->IsEnabled());

    viewer->DestroyPommModel();
    viewer->CreateMyPommModel(1001, CharaCrown::NONE);
    Frames(60);
    EXPECT_EQ(OnStage(*Hub().CharaModel()), "");
    EXPECT_EQ(OnStage(*Hub().CharaRoot()), "Model");
    EXPECT_FALSE(Hub().CharaCamera()->IsEnabled());
}

TEST_F(CharaViewTest, ASwipeTurnsItAndFadesAway) {
    viewer->CreateMyPommModel(1001, CharaCrown::NONE);
    Frames(30);
    const auto turn = [] { return Hub().CharaModel()->EulerAngles().y; };
    viewer->RotateModelRoot(-300);
    Frames(1);
    const float first = turn();
    // The first frame makes a tenth of the turn, 30 of 300, and later frames the rest.
    EXPECT_NEAR(first, 30 * 20 * STEP, 0.1f);
    Frames(200);
    EXPECT_NEAR(turn(), 300 * 20 * STEP, 1);
    const float last = turn();
    Frames(60);
    EXPECT_NEAR(turn(), last, 0.01f);
}

}
