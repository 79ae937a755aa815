/*
 * Checks the faces and shadows of characters, both as models and as flat pictures. Models and
 * pictures are loaded by routines, so frames have to pass before they can be used. Face changes
 * are read from the texture offset of the material or from the sprite's name, shadows from their
 * transform and colour.
 */
#include "core/util/OutGameUtil.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/draw/Model.h"
#include "ui/model/CharaModelFaceControl.h"
#include "ui/model/CharaModelShadowControl.h"
#include "ui/model/CharaSpriteFaces.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;

namespace {

class CharaModelTest : public WidgetWorld {
protected:
    static constexpr int SUN = 3;

    Ref<GameObject> Model() {
        Ref<GameObject> model;
        data.StartRoutine(OutGameUtil::LoadMiddleCharacter(
            SUN, [&](GameObject& loaded) { model = Utility::InstantiateSceneObject(loaded, scene, false); }));
        // Loading has to end within these frames: the callback writes into the local variable,
        // which is gone after the return. If nothing has arrived, the result is null.
        Frames(30);
        return model;
    }
};

TEST_F(CharaModelTest, AFaceIsOneModelsOwnAndCanBeHeldAgainstMotions) {
    const Ref<GameObject> model = Model();
    ASSERT_TRUE(model);
    const auto face = AddComponentIfNotExists<CharaModelFaceControl>(model);
    const auto skin = model->FindComponent<SkinnedMeshRenderer>(Inactive::Include);
    // Before SetUp there is no material to change, so the call reports an error.
    face->ChangeFace(CharaModelFaceType::Glad);
    EXPECT_EQ(TakeError(), "[CharaModelFaceControl] Not initialized face material.");

    face->SetUp(false);
    face->ChangeFace(CharaModelFaceType::Sleep);
    // Called by name, as a motion does it. While face animation is off, the face set by hand
    // stays.
    model->Call("ChangeFaceByMotion", 3);
    EXPECT_EQ(skin->OwnMaterial().textureOffset, Vec2(0.5f, 0));
    face->EnableFaceAnimation = true;
    model->Call("ChangeFaceByMotion", 3);
    EXPECT_EQ(skin->OwnMaterial().textureOffset, Vec2(0, 0.5f));
    // The change went to the model's own material; the shared one is untouched, and so are other
    // models that use it.
    EXPECT_EQ(skin->sharedMaterials[0]->textureOffset, Vec2(0));
}

TEST_F(CharaModelTest, AShadowStaysOnTheGroundAndShrinksWithHeight) {
    GameObject& model = scene.AddChild("model");
    // The shadow control is not handed this bone and has to find it under the model.
    Transform& bone = model.AddChild("Spine1Bottom").Transform();
    auto& shadow = model.AddChild("shadow").AddComponent<SpriteRenderer>();
    model.AddComponent<CharaModelShadowControl>().SetShadowRenderer(shadow);
    // The same share scales the shadow and sets its alpha. A bone below the ground gives 1, so the
    // shadow grows no larger than its full size.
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
    // A face without a loaded picture clears the image instead of leaving the last one.
    EXPECT_FALSE(image->sprite);
}

}
