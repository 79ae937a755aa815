/*
 * Opens the pause menu in a loaded stage and follows what its buttons lead to: settings, retry,
 * giving up and going back. Dialogs and fades take time, so each click is followed by some frames
 * before the next one or a check. Other tests take pictures away, by a wrong name or by removing a
 * bundle, to see that the stage copes or fetches them. What is prepared for loading has to be set
 * before Play().
 */
#include "LoadedStageWorld.h"
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/ConfigSaveData.h"
#include "engine/device/Input.h"
#include "engine/ui/control/Slider.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/dialog/UIFailDialog.h"
#include "ingame/dialog/UIPause.h"
#include "ingame/dialog/UIPauseConfirm.h"
#include "ingame/player/BenchChara.h"
#include "ingame/player/LaunchSite.h"
#include "ingame/player/PlayerManager.h"
#include "model/stage/AttractionFailed.h"

using namespace Orbwell;

namespace {

class PauseTest : public LoadedStageWorld {
protected:
    // The menu belongs to the stage, so the reference is good until a retry or a return replaces
    // the scene.
    UIPause& Pause() {
        UIManager::I()->OnClickPause();
        Frames(40);
        return *UIManager::I()->Pause();
    }

    // Takes two clicks, since the menu's button just opens a dialog that asks again. The frames
    // between let that dialog open.
    void GiveUp(UIPause& menu) {
        menu.OnClickBackOutGame();
        Frames(30);
        menu.ConfirmDialog()->OnClickBackOutGame();
        Frames(30);
    }
};

TEST_F(PauseTest, TheMenuOpensWithoutItsLogoAndKeepsSettingsOverARetry) {
    Stage().PauseAssetSuffix = "missing";
    Play();
    UIPause& menu = Pause();
    ASSERT_TRUE(menu.IsOpened());
    EXPECT_TRUE(HasMissed("map_attraction_name_missing"));
    GameObject& music = *menu.Object().Find("Box/Music");
    music.FindComponent<Slider>()->SetValue(0.7f);
    // The button switches between silence and the slider's 0.7. Three clicks end in silence, which
    // the retry then has to preserve.
    for (const float volume : {0.f, 0.7f, 0.f}) {
        music.FindComponent<Button>()->Click();
        EXPECT_EQ(SoundManager::I()->SystemBGMVolume(), volume);
    }
    const Ref<GameManager> first = Game();
    menu.OnClickRetry();
    // The old manager must be gone first, or the stage being left would pass for the new one.
    EXPECT_TRUE(PlayUntil([&] { return !first && Game() && Game()->IsPlayingMode(); }));
    EXPECT_TRUE(GlobalDataManager::I()->ConfigSaveData->IsBGMMute());
    // Muting is stored apart from the volume, so the chosen 0.7 survives it.
    EXPECT_EQ(GlobalDataManager::I()->ConfigSaveData->BGMVolume, 0.7f);
}

TEST_F(PauseTest, ItsPicturesAreDownloadedBeforeTheStageBegins) {
    const std::string frame = "outgame_frame_pausewindow.ab";
    // Makes the picture's bundle count as not yet on the device. The assertion below confirms
    // this, for otherwise the test would pass without a download.
    Zelkor::AssetBundles::BundleCache::I().localStreamingAssetDic.erase(frame);
    ASSERT_FALSE(AssetBundleLoader::I()->IsCached(frame));
    Play();
    EXPECT_TRUE(AssetBundleLoader::I()->IsCached(frame));
}

TEST_F(PauseTest, TheSkillsButtonChangesSidesWithTheBenchAndItsPomm) {
    Play();
    const float middle = PlayerManager::I()->Site()->Object().Transform().WorldPosition().x;
    // Multiplying by side lets one comparison serve both directions. The button must lie more than
    // 2 to the chosen side of the launch site, and the bench more than 2 to the other.
    for (const auto& [choice, side] : {std::pair("Right", 1.f), {"Left", -1.f}}) {
        UIPause& menu = Pause();
        menu.Object().Find("Box/SkillPlace")->Find(choice)->GetComponent<Button>()->Click();
        menu.OnClickBack();
        Frames(60);
        const float seat = PlayerManager::I()->Site()->Bench()->SeatPosition().x;
        EXPECT_GT((UIManager::I()->SkillTransform->WorldPosition().x - middle) * side, 2);
        EXPECT_LT((seat - middle) * side, -2);
        EXPECT_NEAR(PlayerManager::I()->NextWaitBubbleChara()->CachedTransform().WorldPosition().x, seat, 0.01f);
    }
}

TEST_F(PauseTest, ARetireThatTheServerRefusesLeadsBackToTheMenu) {
    // The first request is refused and the second goes through, so the same menu can be used for
    // both attempts.
    int refusals = 1;
    StandIn::I().On<Net::AttractionRetireApi>([&](const auto& request, auto&) {
        EXPECT_TRUE(request.PlayLog);
        if (refusals-- > 0) throw StandIn::Refusal{.message = "busy"};
    });
    Play();
    UIPause& menu = Pause();
    GiveUp(menu);
    // The refusal is reported in a dialog, which has to be confirmed before the menu can be used
    // again.
    for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
        if (dialog->IsOpen()) dialog->OnClickOk();
    Frames(60);
    EXPECT_TRUE(menu.IsOpened());
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
    EXPECT_TRUE(Game()->IsPauseMode());
    GiveUp(menu);
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(PauseTest, AFailureShowsItsHintAlsoWithoutThePicture) {
    Play();
    const auto failed = std::make_shared<Net::AttractionFailed>();
    failed->ImagePath = "missing";
    failed->IconPath = "chara_sprite_sun";
    failed->HintText = "连在一起的噗噗越多，\n得分就越高!";
    // The handle shows whether the performance is still waiting. It may not end by itself, but
    // only after the click on OK.
    const RoutineHandle shown = UIManager::I()->StartRoutine(UIManager::I()->ShowFailedPerformance(failed));
    Frames(200);
    const auto dialog = UIManager::I()->Object().FindComponent<UIFailDialog>();
    // Without its picture the frame is hidden, while the icon, which exists, still appears.
    EXPECT_FALSE(dialog->Object().Find("Box/Frame")->IsActive());
    EXPECT_TRUE(dialog->Object().Find("Box/Hint/Icon")->IsActive());
    EXPECT_TRUE(HasMissed("missing"));
    EXPECT_TRUE(shown.IsRunning());
    dialog->OnClickOK();
    Frames(30);
    EXPECT_FALSE(shown.IsRunning());
}

}
