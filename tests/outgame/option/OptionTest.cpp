/*
 * Walks through the menu and the settings as a player does, pressing what is written on the
 * screen, and checks what the device has saved and what the server has stored. The fixture logs in
 * and opens the menu, so each test begins there, and those that need the bare hub press back
 * first. Settings with two states are read and flipped through the button group of their row.
 * Refused requests, slow downloads and missing files are set up beforehand to see that the dialogs
 * recover from them.
 */
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/ConfigSaveData.h"
#include "engine/device/Files.h"
#include "engine/http/Http.h"
#include "engine/http/Latency.h"
#include "engine/ui/control/Slider.h"
#include "net/ServerSettings.h"
#include "outgame/account/PasswordInputDialog.h"
#include "outgame/account/UIAdvancedRegisterWindow.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/menu/AppReviewDialog.h"
#include "outgame/menu/MenuDialog.h"
#include "outgame/menu/UIUserOpinionWindow.h"
#include "outgame/option/UIFamilyPeaceSettingDialog.h"
#include "outgame/option/UIOptionDialog.h"
#include "outgame/option/UISoundSettingDialog.h"
#include "outgame/option/UserSettingRequest.h"
#include "outgame/web/UrlUtil.h"
#include "scenes/PlayerWorld.h"
#include "ui/loading/UIShield.h"
#include "ui/select/UISelectButtonBase.h"
#include "ui/select/UISelectButtonGroup.h"

using namespace Orbwell;

namespace {

class OptionTest : public PlayerWorld {
protected:
    OptionTest() {
        LogIn();
        Frames(120);
        OutGameUI::I()->Header()->OnClickMenu();
        Frames(MOTION);
    }

    Ref<UISelectButtonGroup> Row(const std::string& name) {
        return Seen(name)->Object().FindComponentAbove<UISelectButtonGroup>();
    }
    // The first button of a row means on and the second means off.
    bool IsOn(const std::string& name) { return Row(name)->CurrentSelectIndex() == 0; }

    void Switch(const std::string& name) {
        // The bool serves as the index of the other button: a row that is on gives 1 and presses
        // off, one that is off gives 0 and presses on.
        Row(name)->GroupButtons[IsOn(name)]->Object().GetComponent<Button>()->Click();
        Frames(MOTION);
    }

    // Each call reads the save data anew, so the checks see what was really stored and not just a
    // value held by a dialog.
    static ConfigSaveData Saved() { return SaveData::GetData<ConfigSaveData>(SaveData::Key::Config); }
};

TEST_F(OptionTest, EveryEntryLeadsBackToWhereItWasOpened) {
    for (const char* entry : {"公告", "帮助", "意见箱"}) {
        Press(entry);
        EXPECT_FALSE(Find<MenuDialog>()->IsOpen()) << entry;
        PressBack();
        EXPECT_TRUE(Find<MenuDialog>()->IsOpened()) << entry;
    }
    Press("设置");
    for (const char* entry : {"声音", "关卡操作", "通知", "账号继承", "检查资源", "清除缓存"}) {
        Press(entry);
        EXPECT_FALSE(Find<UIOptionDialog>()->IsOpen()) << entry;
        PressBack();
        EXPECT_TRUE(Find<UIOptionDialog>()->IsOpened()) << entry;
    }
    // The notification settings were opened and closed in the loop without a change, so nothing
    // may have been sent.
    EXPECT_EQ(Asked("/api/user-setting/update-notification"), 0);
    PressBack();
    Press("返回标题");
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::Opening));
}

TEST_F(OptionTest, TheDevicesSettingsActAtOnceAndAreSaved) {
    Press("设置");
    Switch("省电模式");
    EXPECT_TRUE(Saved().IsPowerSaving());

    Press("声音");
    const auto sliders = Find<UISoundSettingDialog>()->Object().FindComponents<Slider>();
    // The music is muted before the sliders move. It must stay silent at 0 although its slider
    // stands at 0.5, and both facts are saved separately, so that unmuting can bring the old
    // volume back.
    Switch("音乐");
    for (const auto& slider : sliders) slider->SetValue(0.5f);
    EXPECT_EQ(SoundManager::I()->SystemBGMVolume(), 0);
    EXPECT_EQ(SoundManager::I()->SystemSEVolume(), 0.5f);
    PressBack();
    EXPECT_EQ(std::tuple(Saved().IsBGMMute(), Saved().BGMVolume, Saved().IsSEMute()), std::tuple(true, 0.5f, false));

    Press("关卡操作");
    Press("右");
    EXPECT_FALSE(Saved().IsSkillButtonLeft());
}

TEST_F(OptionTest, NotificationsAreSentOnClosingUntilTheServerHasThem) {
    Press("设置");
    Press("通知");
    Switch("好友的委托");
    Switch("游戏通知");
    Switch("收到门票");  // greyed out by now
    // The refusal meets the first sending only. After it the dialog stays open and the server
    // keeps the old values; the second press of back sends the changes again, and only then does
    // the dialog close.
    refusals["/api/user-setting/update-notification"] = {};
    PressBack();
    Press("确定");
    EXPECT_TRUE(StoredUserSetting().NotificationSetting->IsAllowNotification);
    PressBack();
    const Net::UserNotificationSetting now = *StoredUserSetting().NotificationSetting;
    EXPECT_FALSE(now.IsAllowNotification || now.IsAllowFriendCharaQuest);
    // The ticket switch was pressed after game notifications as a whole had been turned off, so it
    // must have kept its value.
    EXPECT_TRUE(now.IsAllowTicketRequestAccepted && now.IsAllowKoloNotification);
    EXPECT_TRUE(Find<UIOptionDialog>()->IsOpened());
    EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());
}

TEST_F(OptionTest, ParentsSetAPasswordAndAWarning) {
    Press("设置");
    Switch("家长密码");
    // Backing out before a password has been set must leave the switch off.
    PressBack();
    EXPECT_FALSE(IsOn("家长密码"));

    Switch("家长密码");
    // 12 and 13 differ and bring the notice that they are not the same; 12 and 12 agree but break
    // the rule on length. The dialog stays open after each notice, so the next pair is typed
    // without switching again.
    for (const auto& [second, notice] :
         {std::pair("13", Message::INPUT_WARRING_PASSWORD_NOT_SAME), {"12", Message::INPUT_WARRING_PASSWORD_LIMIT}}) {
        Type<UIFamilyPeaceSettingDialog>({"12", second});
        Press("设置");
        EXPECT_TRUE(Says(notice));
        Press("确定");
    }
    Type<UIFamilyPeaceSettingDialog>({"1234", "1234"});
    Press("设置");
    EXPECT_TRUE(IsOn("家长密码"));

    Switch("家长密码");
    // Nothing has been typed yet, and an empty password must not lift the lock. Only the 1234 set
    // above does.
    Press("解除");
    EXPECT_TRUE(Says("密码不正确"));
    Press("确定");
    Type<UIFamilyPeaceSettingDialog>({"1234"});
    Press("解除");
    EXPECT_FALSE(StoredUserSetting().IsParentPassword);

    Switch("购买提醒");
    EXPECT_TRUE(Says("50,000元"));
    EXPECT_TRUE(StoredUserSetting().IsStopper);
}

TEST_F(OptionTest, WhatTheDeviceLacksIsDownloadedAtOnceAndCanBeThrownAway) {
    Press("设置");
    Press("检查资源");
    EXPECT_TRUE(WaitsFor(TextOf(Message::CHECK_RES_COM_NO_UPDATE)));
    PressBack();

    // Both the record of local files and the cached movie have to go, or the check would find
    // nothing to download.
    Zelkor::AssetBundles::BundleCache::I().localStreamingAssetCPKDic.clear();
    Files::Delete(CPKRequestInfo::CachePath("op170630"));
    Press("检查资源");
    EXPECT_TRUE(Says("资源可以更新"));  // the movie
    Press("下载");
    EXPECT_TRUE(WaitsFor(TextOf(Message::CHECK_RES_COM_NO_UPDATE)));
    EXPECT_TRUE(AssetBundleLoader::I()->IsCachedCPK("op170630"));
    PressBack();

    // A value other than 0 is saved first, so that the 0 read at the end proves the save was
    // cleared along with the cache.
    SaveData::SetInt(SaveData::Key::Opening, {}, 1);
    Press("清除缓存");
    Press("清除");
    ASSERT_TRUE(Reaches(SceneType::Opening));
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::Opening), 0);
}

TEST_F(OptionTest, WhoHasClosedADownloadIsNotLedAwayWhenItFails) {
    Press("设置");
    Zelkor::AssetBundles::BundleCache::I().localStreamingAssetCPKDic.clear();
    Files::Delete(CPKRequestInfo::CachePath("op170630"));
    // The delay keeps the download under way long enough for the dialog to be closed before the
    // failure arrives.
    Latency::I().frames = 60;
    for (const bool isClosed : {true, false}) {
        Press("检查资源");
        Http::I().SetServer(Net::ServerSettings().AssetBaseUri, [](auto&) { return HttpAnswer{.status = 404}; });
        Press("下载");
        if (isClosed) PressBack();
        Frames(600);
        // The two must differ: whoever closed the dialog sees no notice, whoever still waits is
        // told of the return to the title.
        EXPECT_NE(Says("将返回标题画面"), isClosed);
    }
    // The exchange empties the list while counting it. Two errors show that the closed download
    // failed as well, only quietly.
    EXPECT_EQ(std::exchange(errors, {}).size(), 2u);  // both have failed
}

TEST_F(OptionTest, ThePromptForAReviewTakesAnOpinionInstead) {
    PressBack();
    GlobalDataManager::I()->IsShowAppReview = true;
    CommonUIManager::I()->OpenAppReview();
    Frames(MOTION);
    EXPECT_FALSE(GlobalDataManager::I()->IsShowAppReview);
    Press("提意见");
    // An empty opinion is turned down with a notice, and the window stays open for the text typed
    // next.
    Press("提交");
    EXPECT_TRUE(Says(Message::USER_ADVISEBOX_INPUT));
    Press("确定");

    Type<UIUserOpinionWindow>({"好玩"});
    // The first submission is cancelled at the question that follows, the second is confirmed, and
    // the last press closes the message after it. One post in total shows that cancelling sent
    // nothing.
    for (const char* button : {"提交", "取消", "提交", "确定", "确定"}) Press(button);
    EXPECT_EQ(Asked("/api/opinion/post"), 1);
    EXPECT_EQ(Asked("/api/remind-review/finish"), 1);
    EXPECT_FALSE(Find<UIUserOpinionWindow>()->IsOpen() || Find<MenuDialog>()->IsOpen());
}

TEST_F(OptionTest, ALinkLeadsToTheAccountAndFromThereToTheSettings) {
    PressBack();
    UrlUtil::DoUrlAction("goto:accountSetting");
    Frames(MOTION);
    EXPECT_TRUE(Find<UIAdvancedRegisterWindow>()->IsOpened());
    // The settings were never opened in this test, so back must lead to them because of where the
    // account belongs and not because of the way taken.
    PressBack();
    EXPECT_TRUE(Find<UIOptionDialog>()->IsOpened());
}

TEST_F(OptionTest, ThePromptForThePasswordTellsWhatWasTypedAndForgetsIt) {
    PasswordInputDialog& prompt = Instantiate<PasswordInputDialog>(OutGameUI::I()->Object());
    std::vector<std::string> heard;
    prompt.onTapOkAction = [&](std::string text) { heard.push_back(text); };
    // The second round types nothing and must report an empty text. Had the prompt kept its input,
    // 1234 would be heard twice.
    for (const bool types : {true, false}) {
        prompt.OpenDialog();
        Frames(MOTION);
        if (types) Type<PasswordInputDialog>({"1234"});
        Press("确定");
    }
    EXPECT_EQ(heard, (std::vector<std::string>{"1234", ""}));
}

}
