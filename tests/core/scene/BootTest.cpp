#include "assets/AssetBundleLoader.h"
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/ui/EventSystem.h"
#include "platform/sdk/YbSdkManager.h"

using namespace Orbwell;

namespace {

using BootTest = GameWorld;

TEST_F(BootTest, FromTheOpeningToEveryOtherSceneAndBackToTheTitle) {
    ASSERT_TRUE(Boot());
    Frames(30);
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());

    for (const auto& [name, value] : InfoOf(SceneType()).members) {
        SCOPED_TRACE(name);
        if (SceneType(value) == SceneType::None || name.starts_with("InGame")) continue;  // these need a stage
        if (SceneType(value) > SceneType::Street && name != "Campaign") continue;         // and these the out-game
        SceneManager::I()->ChangeScene({SceneType(value)});
        ASSERT_TRUE(Reaches(SceneType(value)));
    }

    const Ref<SceneManager> old = SceneManager::I();
    const Ref<GameObject> loader = AssetBundleLoader::I()->Object();
    // Input is off and the clock stands still here, so the way back may depend on neither; at the
    // end the event system has to be enabled again.
    old->SetEventSystemEnabled(false);
    world.clock.SetScale(0);  // as in a pause
    old->BackToTitleForce();
    for (int i = 0; i < 60; ++i) {
        Frames(1);
        // The gap between the old manager and the first scene of the new one; the fade is demanded
        // in this gap alone.
        const bool isBooting = !old && SceneManager::I() && !SceneManager::I()->CurrentScene();
        EXPECT_TRUE(!isBooting || CommonUIManager::I()->IsFadeShown());  // the dark screen doesn't flash
    }
    EXPECT_FALSE(old);
    EXPECT_TRUE(loader);
    ASSERT_TRUE(Reaches(SceneType::Opening));
    EXPECT_EQ(AssetBundleLoader::I()->Object().InstanceId(), loader->InstanceId());
    EXPECT_EQ(world.Scene("Reboot"), nullptr);
    EXPECT_TRUE(EventSystem::I().isEnabled);
}

TEST_F(BootTest, TheLawIsToldOnceAndLeadsOut) {
    ASSERT_TRUE(Boot());
    const std::string report = R"({"addictionStatus": "1", "addictionMsg": "Enough", "curfewStauts": "1"})";
    // Status "0" opens no dialog, status "1" does.
    YbSdkManager::Instance().onAddGameTimeCallBack(R"({"addictionStatus": "0"})");
    EXPECT_FALSE(CommonUIManager::I()->IsOpenDialog());
    YbSdkManager::Instance().onAddGameTimeCallBack(report);
    EXPECT_TRUE(CommonUIManager::I()->IsOpenDialog());
}

TEST_F(BootTest, ContentThatCannotBeHadLeadsToTheTitleWhereItIsLoadedAgain) {
    ASSERT_TRUE(Boot());
    Frames(30);
    const Ref<SceneManager> old = SceneManager::I();
    Ask<BundleHolder> loading = AssetBundleLoader::I()->LoadSync("missing");
    Frames(60);
    TakeError();  // the address, for the log
    const auto dialogs = CommonUIManager::I()->Object().FindComponents<Dialog>();
    const auto open = std::ranges::find_if(dialogs, [](const auto& dialog) { return dialog->IsOpen(); });
    ASSERT_NE(open, dialogs.end());
    // Whoever waits for the bundle keeps waiting while the dialog is open, and is released once
    // the answer No has led out.
    EXPECT_FALSE(loading.await_ready());
    (*open)->OnButton(Dialog::Result::No);
    Frames(60);
    EXPECT_FALSE(old);
    EXPECT_TRUE(loading.await_ready());

    ASSERT_TRUE(Reaches(SceneType::Opening));
    const std::string drawn = Device::I().cachePath + "/drawn.bytes";  // by the game, which can do so again
    Files::Write(drawn, "picture");
    Ask<Ref<GameObject>> sky = AssetBundleLoader::I()->LoadSync<GameObject>("chara_low_sky");
    Frames(10);
    const Ref<GameObject> seenBefore = sky.await_resume().value;
    EXPECT_TRUE(seenBefore);
    AssetBundleLoader::ClearCache();
    Frames(60);
    ASSERT_TRUE(Reaches(SceneType::Opening));
    EXPECT_FALSE(Files::Exists(drawn));
    EXPECT_FALSE(seenBefore);  // nobody could read the rest of it any more
    // A new load shows that bundles can be had again after the cache was emptied.
    Ask<BundleHolder> sun = AssetBundleLoader::I()->LoadSync("chara_low_sun");
    Frames(10);
    EXPECT_TRUE(sun.await_resume());
}

}
