/*
 * Checks that a character model on an event screen can be swapped while its place in the scene
 * stays. The fixture puts a controller on a placeholder object, and a change hands the controller
 * that now counts to a callback. Tests must carry on with that one, because the earlier reference
 * can go dead.
 */
#include "engine/draw/Renderer.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/kit/EventPommEquipmentController.h"
#include "ui/model/CharaModelShadowControl.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;

namespace {

constexpr int SUN = 3, OTHER = 1;
constexpr const char* JOINT = "Spine1Bottom";

class PommTest : public WidgetWorld {
protected:
    PommTest() {
        GameObject& body = place.AddChild("Placeholder");
        body.AddComponent<Animator>();
        pomm = body.AddComponent<EventPommController>();
    }

    void SetUp() override {
        WidgetWorld::SetUp();
        data.Data.Chara.Save(std::make_shared<Net::Chara>(Net::Chara{.Id = OTHER, .AssetSuffix = "coral"}));
    }

    void Become(int charaId) {
        bool isTold = false;
        // Without taking over the new controller here, pomm would still point at the one the
        // change replaced.
        pomm->ChangeChara(charaId, [&](EventPommController& now) { isTold = true, pomm = now; });
        Frames(30);
        EXPECT_TRUE(isTold);
    }

    GameObject& place = scene.AddChild("Place");
    Ref<EventPommController> pomm;
};

TEST_F(PommTest, WhoeverIsWantedLastStandsInItsPlace) {
    std::vector<int> told;
    const auto tell = [&](EventPommController& now) { told.push_back((pomm = now)->CharaID()); };
    const Ref<EventPommController> first = pomm;
    first->ChangeChara(SUN, tell);
    // Asked for before the first model has come, this request wins: both callbacks are told OTHER
    // and a single child remains.
    first->ChangeChara(OTHER, tell);
    Frames(60);
    EXPECT_EQ(told, std::vector({OTHER, OTHER}));
    EXPECT_FALSE(first);
    EXPECT_EQ(place.Children().size(), 1u);
    EXPECT_TRUE(pomm->CharaMovePoint());

    Become(-1);
    // With -1 nobody is wanted, so the place itself is switched off until a character is asked for
    // again.
    EXPECT_FALSE(place.IsActive());
    Become(SUN);
    EXPECT_TRUE(place.IsActive() && pomm->CharaID() == SUN);
}

TEST_F(PommTest, WhatItWearsGoesAlongToTheNextModel) {
    Become(SUN);
    GameObject& hat = scene.AddChild("Hat");
    auto& wardrobe = pomm->Object().AddComponent<EventPommEquipmentController>();
    wardrobe.ChangeToCustomEquipment(
        {{.EquipmentRootPath = pomm->CharaMovePoint()->Parent() == &pomm->Object() ? JOINT : "",
          .LocalPositionOffset = {0, 1, 0},
          .equipmentObject = hat}});
    Become(OTHER);
    EXPECT_EQ(hat.Transform().position, Vec3(0, 1, 0));
    EXPECT_TRUE(hat.IsActiveInHierarchy());
    EXPECT_TRUE(hat.FindComponentAbove<EventPommController>() == pomm);

    const Ref<GameObject> worn = hat;
    EXPECT_EQ(pomm->EventPommEquipment()->CurrentPommEquipmentIndex(), 0);
    // With one set, index 5 matches nothing and leaves the hat alone, while -1 destroys it and
    // empties the sets.
    pomm->Object().Call("ChangePommEquipmentByMotion", 5);
    EXPECT_TRUE(worn);
    pomm->Object().Call("ChangePommEquipmentByMotion", -1);
    EXPECT_FALSE(worn);
    EXPECT_TRUE(pomm->EventPommEquipment()->PommEquipmentSets().empty());
}

}
