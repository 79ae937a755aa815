/*
 * Runs widgets in a scene and compares what they show, read back through Seen as one string of
 * label texts and sprite names. A widget is instantiated, its setup coroutine is started on the
 * widget itself, and frames are run before the check, since pictures arrive only after some of
 * them. The item list test builds its view by hand from keyed parts, which the list then fills.
 * The bubble test has no setup at all and just follows a height over many frames.
 */
#include "assets/binding/AssetBundleContext.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "ui/widget/CastleTitleIconWidget.h"
#include "ui/widget/CharaIcons.h"
#include "ui/widget/MyPommIcon.h"
#include "ui/widget/UIBackgroundBubble.h"
#include "ui/widget/UIItemInfoList.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;

namespace {

using WidgetTest = WidgetWorld;

TEST_F(WidgetTest, APommOfALevel) {
    auto& icon = Instantiate<UserCharaIconWidget>(scene);
    icon.StartRoutine(icon.SetupAsync(3, 12));
    Frames(8);
    // The space that Seen puts after each name is part of the search, so a longer name such as
    // "chara_sprite_sunny" would not match.
    EXPECT_NE(Seen(icon.Object()).find("chara_sprite_sun "), std::string::npos);
    // The label holds rich text: the tag that ends the colour of "Lv" stands between it and the
    // number.
    EXPECT_NE(Seen(icon.Object()).find("Lv</color> 12 "), std::string::npos);

    auto& mini = Instantiate<MiniCharaIcon>(scene);
    mini.StartRoutine(mini.SetupAsync(0));
    Frames(8);
    // WidgetWorld saves only pomm 3, so number 0 leaves the icon empty and reports an error, which
    // has to be taken here.
    EXPECT_EQ(Seen(mini.Object()), "");
    EXPECT_EQ(TakeError(), "the icon of pomm 0 could not be loaded");
}

TEST_F(WidgetTest, ThePlayersPommChangesInAllPlaces) {
    // The template must be described before Instantiate: it gives the widget a child "Face" and
    // links the field iconImage to it.
    world.templates.Describe("MyPommIcon",
                             R"({"MyPommIcon": {"iconImage": "Face"}, "children": [{"name": "Face", "Image": {}}]})");
    auto& icon = Instantiate<MyPommIcon>(scene);
    EXPECT_EQ(Seen(icon.Object()), "");
    // The sprite is cached first, because no frame runs between the event and the check. The event
    // alone has to change the picture.
    resources.CharaSpriteHolder.LoadAndCache(3);
    Frames(8);
    data.User().CharaId = 3;
    commonUI.InvokeUpdateMyPommIconEvent();
    EXPECT_EQ(Seen(icon.Object()), "chara_sprite_sun ");
}

TEST_F(WidgetTest, ATitleWithoutAPictureHasNoBadge) {
    auto& badge = Instantiate<CastleTitleIconWidget>(scene);
    const auto title = std::make_shared<Net::ScoreAttackTitle>();
    title->IconText = "Sky";
    badge.StartRoutine(badge.SetupAsync(title));
    Frames(2);
    // A text alone shows nothing. Only once IconBackgroundAssetName is set do the picture and
    // "Sky" appear.
    EXPECT_EQ(Seen(badge.Object()), "");
    title->IconBackgroundAssetName = "itemiconsprite_19_1";
    title->IconTextTopColor = title->IconTextBottomColor = title->IconTextOutlineColor = "#ff0000";
    badge.StartRoutine(badge.SetupAsync(title));
    Frames(8);
    EXPECT_EQ(Seen(badge.Object()), "itemiconsprite_19_1 Sky ");
}

// A view with an icon, a name, a mark, two pictures and a text.
class ItemInfoTest : public WidgetTest {
protected:
    ItemInfoTest() {
        Part<Transform>("ItemIcon");
        Part<Label>("ItemName", "{0} x{1}");
        Part<Label>("Complete").text = "done";
        Part<Image>("BundleImage1");
        Part<Image>("BundleImage2");
        Part<Label>("Text");
        // The view comes from no layout, so the list of binders is filled through reflection. This
        // must follow the parts, as FindComponents collects only the binders that exist by then.
        Engine::FieldsOf(view.AddComponent<AssetBundleContext>())
            .Get("binders")
            .As<std::vector<Ref<AssetBundleBinder>>>() = view.FindComponents<AssetBundleBinder>();
    }

    template<class T>
    T& Part(const std::string& key, const std::string& format = {}) {
        GameObject& object = view.AddChild(key);
        // A component that the object already has is used again instead of being added twice.
        const Ref<T> present = object.GetComponent<T>();
        T& part = present ? *present : object.AddComponent<T>();
        auto& binder = object.AddComponent<AssetBundleBinder>();
        Engine::FieldsOf(binder).Get("key").template As<std::string>() = key;
        Engine::FieldsOf(binder).Get("parameters").template As<std::vector<AssetBundleBinder::AssetBundleParam>>() = {
            {"format", format, 0}};
        return part;
    }

    // As a member it is built before the constructor's body runs, so Part can already add children
    // to it.
    GameObject& view = scene.AddChild("view");
};

TEST_F(ItemInfoTest, FillsAViewByItsKeys) {
    auto& list = UIItemInfoList::Create(view, scene);
    Net::Item item;
    item.Type = Net::ItemType::Coin;
    item.Name = "Coins";
    item.Amount = 5;
    list.Set(item, false, {"itemiconsprite_12", "itemiconsprite_12"}, {"hello"});
    // The second call replaces the first: one picture remains of the two, and true brings up
    // "done".
    list.Set(item, true, {"itemiconsprite_8"}, {"hello"});  // only these pictures are shown
    Frames(8);
    EXPECT_EQ(Seen(list.Object()), "coin ×5 Coins x5 done itemiconsprite_8 hello ");
    // With the item alone, the mark, the picture and the text go away again, without a frame in
    // between.
    list.Set(item);
    EXPECT_EQ(Seen(list.Object()), "coin ×5 Coins x5 ");
}

TEST_F(WidgetTest, ABubbleRisesAgainAndAgain) {
    auto& bubble = scene.AddChild("bubble").AddComponent<UIBackgroundBubble>();
    // Lower than any height allowed below, so the first frame never counts as a fall.
    float last = -1000;
    int falls = 0;
    for (int i = 0; i < 60 * 60; ++i) {
        Frames(1);
        const float height = bubble.Object().Transform().LocalPosition().y;
        // A height below that of the frame before means that the bubble has started again from the
        // bottom. The comparison adds 1 or 0.
        falls += height < last;
        EXPECT_LE(std::abs(height), 700);
        last = height;
    }
    EXPECT_GE(falls, 2);
    EXPECT_LE(falls, 6);
}

}
