/*
 * Checks how pictures get from the program's own bundles onto images: through the cache of
 * character faces, a screen's director, LoadingImage, LoadPicture and the binders of a view. The
 * fixture saves four characters whose suffix names their sprites, as "sun" of character 3 gives
 * "chara_sprite_sun". Loads are started first and judged after some frames; checks made before
 * those frames tell what is shown in the meantime. Where a picture can't be had, TakeError takes
 * the report away at the end.
 */
#include "assets/binding/AssetBundleContextUtil.h"
#include "assets/sprite/AssetBundleSpriteDirector.h"
#include "assets/sprite/LoadPicture.h"
#include "assets/sprite/LoadingImage.h"
#include "core/ContentWorld.h"
#include "core/resource/ResourceManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"

using namespace Orbwell;

namespace {

class SpriteTest : public ContentWorld {
protected:
    SpriteTest() {
        for (const auto& [id, suffix] :
             std::map<int, std::string>{{3, "sun"}, {4, "sky"}, {5, "mint"}, {6, "nobody"}}) {
            Net::Chara chara;
            chara.Id = id;
            chara.AssetSuffix = suffix;
            data.Data.Chara.Save(std::make_shared<Net::Chara>(chara));
        }
    }

    static std::string NameOf(Ref<Sprite> sprite) { return sprite ? sprite->name : "none"; }

    // Members are made before the constructor's body runs, so the characters can be saved into
    // this one there.
    GlobalDataManager& data = scene.AddComponent<GlobalDataManager>();
    CharaSpriteHolder& charas = scene.AddComponent<ResourceManager>().CharaSpriteHolder;
};

TEST_F(SpriteTest, FacesOfCharactersAreLoadedOnce) {
    std::string given;
    const auto give = [&](Ref<Sprite> sprite) { given += NameOf(sprite) + " "; };
    // Id 0 starts no load and doesn't call `give`, or "none" would stand first in the text
    // expected below.
    charas.LoadAndCache(0, give);
    EXPECT_FALSE(charas.IsLoading());
    charas.LoadAndCache_Yb(3, 2, give);
    EXPECT_TRUE(charas.IsLoading());
    Frames(10);
    EXPECT_FALSE(charas.IsLoading());
    // Variant 2 of a face doesn't count as the plain one, which has yet to be loaded.
    EXPECT_FALSE(charas.GetCharaSprite(3));
    charas.LoadAndCache(std::vector{3, 4, 5});
    Frames(10);
    charas.LoadAndCache(3, give);  // at once
    EXPECT_EQ(given, "chara_sprite_sun_glad chara_sprite_sun ");
    EXPECT_EQ(NameOf(charas.GetCharaSprite_Random(3, 2)), "chara_sprite_sun_glad");

    // Character 4 isn't among the ids and is dropped. The other two are then listed as in the
    // argument, 5 before 3.
    charas.UnloadExcludeIds({5, 3});
    std::string left;
    for (const auto& entry : charas.CharaSpriteList()) left += NameOf(entry.charaSpriteArr[0]) + " ";
    EXPECT_EQ(left, "chara_sprite_mint chara_sprite_sun ");
}

TEST_F(SpriteTest, ACharacterWithoutAPictureKeepsNobodyWaiting) {
    // What counts is that the wait ends although no picture comes; otherwise whoever awaits the
    // face would hang.
    Ask<Ref<Sprite>> face = charas.LoadAndCacheSync(6);
    Frames(40);
    EXPECT_TRUE(face.await_ready());
    EXPECT_FALSE(charas.IsLoading());
    TakeError();
}

TEST_F(SpriteTest, AScreenLoadsThePicturesThatItsTemplateNames) {
    // The inactive child asks a bundle for a sprite called "missing". LoadAll has to come to its
    // end all the same.
    world.templates.Describe("Board", R"({"AssetBundleSpriteDirector": {}, "children": [
        {"Image": {}, "ImageSpriteCacher": {"spriteName": "chara_sprite_sun", "packingName": "chara_sprite_sun"}},
        {"active": false, "children": [
            {"Image": {}, "ImageSpriteCacher": {"spriteName": "missing", "packingName": "chara_sprite_sky"}}]}]})");
    GameObject& board = Instantiate("Board", scene);
    const auto director = board.GetComponent<AssetBundleSpriteDirector>();
    const RoutineHandle loading = director->StartRoutine(director->LoadAll());
    Frames(10);
    EXPECT_FALSE(loading.IsRunning());
    EXPECT_EQ(NameOf(board.FindComponent<Image>()->sprite), "chara_sprite_sun");
    director->DetachAll();
    EXPECT_FALSE(board.FindComponent<Image>()->sprite);
}

TEST_F(SpriteTest, AnImageShowsTheLastPictureThatItWasAskedFor) {
    LoadingImage& image = scene.AddChild("Image").AddComponent<LoadingImage>();
    int calls = 0;
    // Asked for in one go, without a frame between them. Each of the three callbacks still runs,
    // also that of the picture that was replaced, so nobody waits in vain.
    for (const char* path : {"chara_sprite_sun", "chara_sprite_sky", "chara_sprite_sky"})
        image.Load(path, [&] { ++calls; }, {}, true, true);
    EXPECT_FALSE(image.IsEnabled());
    Frames(10);
    EXPECT_EQ(calls, 3);
    EXPECT_TRUE(image.IsEnabled());
    EXPECT_EQ(NameOf(image.sprite), "chara_sprite_sky");
    image.Load("");
    EXPECT_FALSE(image.IsEnabled());
}

TEST_F(SpriteTest, APictureThatComesLateDoesNotReplaceTheOneAskedForSince) {
    Image& image = scene.AddChild("Image").AddComponent<Image>();
    LoadPicture(image, "chara_sprite_sky");
    EXPECT_FALSE(image.IsEnabled());  // or a plain area would stand there
    Frames(10);
    LoadPicture(image, "chara_sprite_sun");
    // The picture from before stays visible while the next one loads.
    EXPECT_TRUE(image.IsEnabled());
    LoadPicture(image, "chara_sprite_sky");  // open already, and so the first to come
    Frames(10);
    EXPECT_EQ(NameOf(image.sprite), "chara_sprite_sky");

    LoadPicture(image, "chara_sprite_mint");
    // Withdraws the request just made: when "mint" arrives, it must not switch the image on again.
    LoadPicture(image, "");
    Frames(10);
    EXPECT_FALSE(image.IsEnabled());

    LoadPicture(image, "chara_sprite_mint");
    Frames(10);
    EXPECT_TRUE(image.IsEnabled());
    LoadPicture(image, "chara_sprite_nobody");  // which can't be had: the other one would be taken for it
    Frames(40);
    EXPECT_FALSE(image.IsEnabled());
    TakeError();
}

TEST_F(SpriteTest, ALoadOfNoBundlesIsDoneAtOnce) {
    bool isDone = false;
    // No frame passes before the check, so the callback has to run within Load itself.
    AssetBundleLoader::I()->Load(std::vector<std::string>(), [&](std::vector<BundleHolder>) { isDone = true; });
    EXPECT_TRUE(isDone);
}

TEST_F(SpriteTest, ViewsAreFilledThroughTheirBinders) {
    world.templates.Describe("View", R"({"AssetBundleContext": {"binders": ["A", "B", "C", "D"]}, "children": [
        {"name": "A", "Label": {}, "AssetBundleBinder": {"key": "Text1", "parameters": [{"key": "format", "stringValue": "{0} of {1}"}]}},
        {"name": "B", "Label": {}, "AssetBundleBinder": {"key": "Text2"}},
        {"name": "C", "layer": 5, "AssetBundleBinder": {"key": "CharaRoot1", "parameters": [{"key": "CharaId", "intValue": 3}]}},
        {"name": "D", "AssetBundleBinder": {"key": "CharaRoot2"}}]})");
    const auto view = Instantiate("View", scene).GetComponent<AssetBundleContext>();
    // GetComponents goes by the beginning of a key and finds Text1 and Text2, whereas GetComponent
    // wants the whole key.
    EXPECT_EQ(view->GetComponents<Label>("Text").Count(), 2);
    EXPECT_FALSE(view->GetComponent<Label>("Text").IsValid());

    const auto formatted = view->GetComponent<Label>("Text1");
    const auto plain = view->GetComponent<Label>("Text2");
    // Label A has a format, "{0} of {1}", which 3 and 10 fill. Label B has none, so its values are
    // simply joined: "x" and 10 give "x10".
    AssetBundleContextUtil::SetText(formatted, 3, 10);
    EXPECT_EQ(formatted.Component->text, "3 of 10");
    AssetBundleContextUtil::SetText(plain, "x", 10);
    EXPECT_EQ(plain.Component->text, "x10");
    AssetBundleContextUtil::SetText(plain, 10);
    EXPECT_EQ(plain.Component->text, "");

    std::vector<Ref<GameObject>> models;
    AssetBundleContextUtil::LoadChara(view, [&](auto loaded) { models = loaded; });
    Frames(10);
    // Of the two roots only C has a CharaId, so one model comes. It takes over the layer of its
    // root, 5.
    ASSERT_EQ(models.size(), 1u);
    EXPECT_EQ(models[0]->Parent()->name, "C");
    EXPECT_EQ(models[0]->layer, 5);
}

}
