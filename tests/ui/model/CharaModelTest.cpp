#include "engine/animation/Animator.h"
#include "engine/draw/Model.h"
#include "ui/model/CharaModelFaceControl.h"
#include "ui/model/CharaModelShadowControl.h"
#include "ui/model/CharaSpriteFaces.h"
#include "ui/model/UIModelCreater.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;

namespace {

class EmptyHandedCreater : public UIModelCreaterBase {
    Routine Load(Action<Ref<GameObject>>) override { co_await NextFrame(); }
    REFLECT(EmptyHandedCreater, UIModelCreaterBase)
};

class CharaModelTest : public WidgetWorld {
protected:
    static constexpr int SUN = 3;

    std::vector<Ref<GameObject>> Create(int charaId, UIModelCreaterBase& maker) {
        std::vector<Ref<GameObject>> made;
        maker.StartRoutine(maker.Create([&](Ref<GameObject> model) { made.push_back(model); }, charaId));
        Frames(30);
        return made;
    }

    UICharaModelCreater& creater = scene.AddComponent<UICharaModelCreater>();
};

TEST_F(CharaModelTest, AModelComesInactiveWithItsMotionsOrNotAtAll) {
    creater.modelQuality = Net::Chara::ModelQuality::Low;
    const auto made = Create(SUN, creater);
    ASSERT_TRUE(made.size() == 1 && made[0]);
    EXPECT_EQ(made[0]->name, "chara_low_sun");
    EXPECT_FALSE(made[0]->IsActive());
    EXPECT_EQ(made[0]->FindComponents<Animator>(Inactive::Include).size(), 1u);
    EXPECT_TRUE(made[0]->GetComponent<Animator>()->HasState("IdleB"));

    const auto none = Create(SUN, scene.AddComponent<EmptyHandedCreater>());
    EXPECT_TRUE(none.size() == 1 && !none[0]);
}

TEST_F(CharaModelTest, AFaceIsOneModelsOwnAndCanBeHeldAgainstMotions) {
    const Ref<GameObject> model = Create(SUN, creater).at(0);
    const auto face = model->GetComponent<CharaModelFaceControl>();
    const auto skin = model->FindComponent<SkinnedMeshRenderer>(Inactive::Include);
    face->ChangeFace(CharaModelFaceType::Glad);
    EXPECT_EQ(TakeError(), "[CharaModelFaceControl] Not initialized face material.");

    face->SetUp(false);
    face->ChangeFace(CharaModelFaceType::Sleep);
    model->Call("ChangeFaceByMotion", 3);
    EXPECT_EQ(skin->OwnMaterial().textureOffset, Vec2(0.5f, 0));
    face->EnableFaceAnimation = true;
    model->Call("ChangeFaceByMotion", 3);
    EXPECT_EQ(skin->OwnMaterial().textureOffset, Vec2(0, 0.5f));
    EXPECT_EQ(skin->sharedMaterials[0]->textureOffset, Vec2(0));
}

TEST_F(CharaModelTest, AShadowStaysOnTheGroundAndShrinksWithHeight) {
    GameObject& model = scene.AddChild("model");
    Transform& bone = model.AddChild("Spine1Bottom").Transform();
    auto& shadow = model.AddChild("shadow").AddComponent<SpriteRenderer>();
    model.AddComponent<CharaModelShadowControl>().SetShadowRenderer(shadow);
    for (const auto [height, share] : {std::pair{0.1f, 1 / 6.f}, {-1.f, 1.f}}) {
        bone.position = {2, height, 3};
        Frames(1);
        EXPECT_EQ(shadow.Object().Transform().position, Vec3(2, 0, 3));
        EXPECT_FLOAT_EQ(shadow.Object().Transform().scale.x, share);
        EXPECT_FLOAT_EQ(shadow.color.a, share);
    }
}

TEST_F(CharaModelTest, FlatFacesShowWhatWasLoaded) {
    auto& faces = Instantiate<CharaImageFaceControl>(scene);
    const auto image = faces.Object().GetComponent<Image>();
    faces.StartRoutine(faces.Load(SUN, Net::Chara::SpriteQuality::Middle, false));
    Frames(30);
    EXPECT_EQ(image->sprite->name, "chara_sprite_mid_sun");
    faces.ChangeFace(CharaSpriteFaceType::Glad);
    EXPECT_EQ(image->sprite->name, "chara_sprite_mid_sun_glad");
    faces.ChangeFace(CharaSpriteFaceType::Unique);
    EXPECT_FALSE(image->sprite);
}

}
