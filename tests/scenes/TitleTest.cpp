/*
 * Plays the start of the game from loading Common over the title to the first out-game scene, with
 * its questions, downloads, login and failures. Tests prepare the server with StandIn and refusals
 * before loading, because the first requests go out without a tap. A restart is recognised by the
 * old SceneManager: a Ref to it turns false once it is destroyed. Account stands for what the
 * server knows, SaveData and StoredToken() for what the device keeps, and several checks compare
 * the two.
 */
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/save/ConfigSaveData.h"
#include "engine/app/Options.h"
#include "engine/device/Preferences.h"
#include "model/account/GameProvision.h"
#include "model/account/TutorialDataSave.h"
#include "model/account/UserCheckToken.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "net/NetworkManager.h"
#include "outgame/shop/order/OpenOrders.h"
#include "outgame/web/UIWebView.h"
#include "scenes/PlayerWorld.h"
#include "scenes/opening/UIOpeningCautionText.h"
#include "scenes/opening/UIOpeningTitle.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/LocalTutorials.h"

using namespace Orbwell;

namespace {

class TitleTest : public PlayerWorld {
protected:
    void Start() {
        world.LoadScene("Common");
        ASSERT_TRUE(Reaches(SceneType::Opening));
    }

    void Tap() { Find<UIOpeningTitle>()->OnClickTapArea(); }

    bool StartsAnew() {
        // Call this with no frames run since the restart was asked for: once the old manager is
        // gone, I() would give the new one and the wait of up to 200 frames would fail.
        const Ref<SceneManager> old = SceneManager::I();
        for (int i = 0; i < 200 && old; ++i) Frames(1);
        return !old;
    }

    void WantConfirmed(std::vector<Net::ForceConfirmDialog> documents, bool haveTermsChanged = false) {
        // Captured by copy, as the answer is given after this function has returned. Without the
        // hash the game would take the answer for an unreadable one.
        StandIn::I().On<Net::GameProvisionApi>([=](auto&, auto& response) {
            response.Hash = AssetBundleLoader::I()->OwnManifestHash();
            response.IsTermsUpdated = haveTermsChanged;
            for (const auto& document : documents) response.ForceConfirmDialogs.Add(document);
        });
    }
};

TEST_F(TitleTest, ANewPlayerAgreesChoosesANameAndIsKnownTheNextTime) {
    Start();
    ASSERT_TRUE(WaitsFor("隐私政策。"));
    PressBack();  // is no answer
    Press("同意");
    EXPECT_TRUE(SaveData::GetAgreementState());
    ASSERT_TRUE(Reaches(SceneType::PrepareOpening));

    ASSERT_TRUE(WaitsFor("你叫什么名字"));
    Find<InputField>()->SetText("小泡泡");
    Press("就叫这个");
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(GlobalDataManager::I()->User().Name, "小泡泡");
    EXPECT_EQ(Net::NetworkManager::I()->UserAuth().StoredToken(), Account::I().Token);
    EXPECT_EQ(Asked("/api/push-notification/register"), 1);

    SceneManager::I()->BackToTitleForce();
    ASSERT_TRUE(StartsAnew());
    // Cleared after the old scenes are gone, so the list below holds the requests of the second
    // start.
    requests.clear();
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(GlobalDataManager::I()->User().Name, "小泡泡");
    // Just the opening order matters here. A start with fewer than seven requests would be filled
    // up with empty strings and fail the comparison.
    requests.resize(7);
    EXPECT_EQ(requests, (std::vector<std::string>{"/api/game/provision", "/api/game/initial-assets",
                                                  "/api/user/check-token", "/api/tutorial-data/restore",
                                                  "/api/advice/list", "/api/user/top", "/api/yb-share/init"}));
}

TEST_F(TitleTest, WhatTheServerNamesIsDownloadedBeforeAnyQuestion) {
    Zelkor::AssetBundles::BundleCache::I().localStreamingAssetCPKDic.clear();
    StandIn::I().On<Net::GameInitialAssetsApi>([](auto&, auto& response) { response.CpkFileNames = {"op170630.cpk"}; });
    Start();
    ASSERT_TRUE(WaitsFor("隐私政策。"));
    // The question is on the screen and not yet answered, so the download cannot have waited for
    // consent.
    EXPECT_TRUE(AssetBundleLoader::I()->IsCachedCPK("op170630"));
}

TEST_F(TitleTest, WhoDoesNotAgreeLeaves) {
    Start();
    ASSERT_TRUE(WaitsFor("隐私政策。"));
    Press("不同意");
    EXPECT_TRUE(Device::I().isClosing);
    EXPECT_EQ(Asked("/api/user/check-token"), 0);
}

TEST_F(TitleTest, TheSaveOfAnotherAccountIsWipedButNotWhatIsTheDevices) {
    KnowPlayer();
    // Replaces the token after KnowPlayer, so the login brings an account other than the one the
    // device remembers.
    Account::I().Token = "another";
    SaveData::SetInt(SaveData::Key::ParadeCount, {}, 3);
    ConfigSaveData{.BGMVolume = 0.5f}.Save();
    Preferences::I().SetInt("LastReleaseLocalAbListInBgIndex", 7);
    OpenOrders orders{.all = {{.product = "continue_6", .id = "1", .isPaid = true, .userId = 5}}};
    orders.Save();
    Start();
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(TakeError(), "another account has logged in");
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::ParadeCount), 0);
    EXPECT_EQ(GlobalDataManager::I()->ConfigSaveData->BGMVolume, 0.5f);
    EXPECT_EQ(Preferences::I().GetInt("LastReleaseLocalAbListInBgIndex"), 7);
    // The order outlives the wipe but is hidden, because Of() leaves out orders whose userId is
    // not that of the present user.
    EXPECT_TRUE(OpenOrders::Of("continue_6").empty());
    GlobalDataManager::I()->User().Id = 5;  // who has paid comes back
    EXPECT_EQ(OpenOrders::Of("continue_6").size(), 1u);
    EXPECT_EQ(Net::NetworkManager::I()->UserAuth().StoredToken(), "another");
}

TEST_F(TitleTest, WhatOnlyThisPhoneKnowsOfAnAccountWaitsForItWhileAnotherPlays) {
    KnowPlayer();
    int learntElsewhere = 0;  // is all that it has a copy of
    StandIn::I().On<Net::TutorialDataRestoreApi>([&](auto&, auto& response) {
        response.List.Add(Net::TutorialFlag{.Name = "tutorial_3", .Value = learntElsewhere});
    });
    Start();
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    Data<UntoldNews>().ParadeRewards = {Net::Item()};
    Untold::Keep();
    LocalTutorials::SaveInstructionFlag("event_league_point_1");
    EventTutorial::SetFlag(10011, "outgame_top_tips", true);

    const std::string own = Account::I().Token;
    // own.c_str() gives the list one element type. Two strangers come in between, so what is put
    // aside has to outlast more than one change of account.
    for (const std::string token : {"another", "a third", own.c_str()}) {
        Account::I().Token = token;
        // 1 << 7 is 128, a single bit in tutorial_3. The server sends it for the own account
        // alone, and outgame_pomm_support is read from it.
        learntElsewhere = token == own ? 1 << 7 : 0;
        SceneManager::I()->BackToTitleForce();
        ASSERT_TRUE(StartsAnew());
        ASSERT_TRUE(Reaches(SceneType::OutGame));
        // Reported for the own token too, since the account before it was "a third".
        EXPECT_EQ(TakeError(), "another account has logged in");
        EXPECT_EQ(LocalTutorials::CheckSaveData("outgame_pomm_support"), token == own);
        // This news and the two flags below are not in the server's answer; they can come back
        // just from the device.
        EXPECT_EQ(Data<UntoldNews>().ParadeRewards.size(), token == own ? 1u : 0u);
        EXPECT_EQ(LocalTutorials::CheckSaveData("event_league_point_1"), token == own);
        EXPECT_EQ(EventTutorial::GetFlag(10011, "outgame_top_tips"), token == own);
    }
}

TEST_F(TitleTest, ALoginThatIsCancelledFailsOrIsRefusedCanBeTriedAgain) {
    KnowPlayer();
    // Set before the start, because the login is tried once without a tap.
    Phone::I().choices[Phone::Topic::Login] = Phone::NO;
    Start();
    Frames(150);
    EXPECT_FALSE(Says("清除缓存"));

    Phone::I().choices[Phone::Topic::Login] = Phone::FAILURE;
    Tap();
    Frames(150);
    Press("确定");
    EXPECT_EQ(Asked("/api/user/check-token"), 0);

    // With no choice set the login goes through, so the next obstacle is the refusal of
    // /api/user/top.
    Phone::I().choices.clear();
    refusals["/api/user/top"] = {.message = "维护中"};
    Tap();
    ASSERT_TRUE(WaitsFor("维护中"));
    Press("确定");
    EXPECT_TRUE(TakeError().starts_with("/api/user/top"));

    Tap();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(TitleTest, ATokenIsGoodWithALineBreakBehindItButNotWithin) {
    KnowPlayer();
    const std::string token = Account::I().Token;
    std::string sent = token + "\n";
    // sent is captured by reference, so the assignment further down changes the answer for the
    // second start.
    StandIn::I().On<Net::UserCheckTokenApi>([&](auto&, auto& response) {
        response.Code = Net::UserCheckTokenResponse::ACCEPTED;
        response.GameToken = sent;
    });
    Start();
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(Net::NetworkManager::I()->UserAuth().StoredToken(), token);

    // A break within is not cut out: the token is turned down and the stored one stays.
    sent = "to\nken";
    SceneManager::I()->BackToTitleForce();
    EXPECT_TRUE(WaitsFor("验证不通过，请联系客服！"));
    EXPECT_EQ(Net::NetworkManager::I()->UserAuth().StoredToken(), token);
}

TEST_F(TitleTest, ATokenThatIsNotAcceptedLeadsBackToTheTitle) {
    KnowPlayer();
    refusals["/api/user/check-token"] = {.message = "维护中"};
    StandIn::I().On<Net::UserCheckTokenApi>([](auto&, auto& response) { response.Code = 4001; });
    Start();
    ASSERT_TRUE(WaitsFor("维护中"));
    EXPECT_EQ(TakeError().find("维护中"), std::string::npos) << "it might quote the token";
    Press("确定");

    // The refused request ends in the first text. Its 确定 starts the game anew, and the new start,
    // with the refusal used up, gets code 4001 and the second text.
    for (const char* text : {"网络连接失败！", "验证不通过，请联系客服！"}) {
        ASSERT_TRUE(WaitsFor(text));
        const Ref<SceneManager> old = SceneManager::I();
        Press("确定");
        Frames(60);
        EXPECT_FALSE(old);
    }
    EXPECT_EQ(Asked("/api/user/top"), 0);
}

TEST_F(TitleTest, TheStartGoesOnAfterANoticeAndAfterTheAdviceToUpdate) {
    refusals["/api/game/provision"] = {.message = "维护中"};
    StandIn::I().On<Net::GameProvisionApi>([](auto&, auto& response) {
        response.Hash = AssetBundleLoader::I()->OwnManifestHash();
        response.RecommendVersionUpdate = true;
    });
    world.LoadScene("Common");
    ASSERT_TRUE(WaitsFor("维护中"));
    Press("确定");
    ASSERT_TRUE(WaitsFor(TextOf(Message::NETWORK_DIALOG_RECOMMEND_VERSIONUP)));
    Tap();  // too early
    Frames(120);
    // The tap must not slip past the open advice: the start goes on with 确定 alone.
    EXPECT_EQ(Asked("/api/game/initial-assets"), 0);
    EXPECT_FALSE(Says("隐私政策。"));
    Press("确定");
    EXPECT_TRUE(WaitsFor("隐私政策。"));
}

TEST_F(TitleTest, AnEmptyProvisionIsAnUnreadableAnswer) {
    int answers = 0;
    StandIn::I().On<Net::GameProvisionApi>([&](auto&, auto& response) {
        // The first answer stays without a hash; the request repeated after 确定 gets one.
        if (++answers > 1) response.Hash = AssetBundleLoader::I()->OwnManifestHash();
    });
    world.LoadScene("Common");
    ASSERT_TRUE(WaitsFor(TextOf(Message::DIALOG_NETWORK_ERROR)));
    EXPECT_EQ(TakeError(), "the answer of /api/game/provision: GameProvisionResponse has no hash");
    Press("确定");
    EXPECT_TRUE(WaitsFor("隐私政策。"));
}

TEST_F(TitleTest, ChangedTermsAndEachConfirmationComeBeforeTheStart) {
    KnowPlayer();
    std::string opened;
    Device::I().openAddress = [&](std::string address) { opened = address; };
    // <br> in the body becomes a line break on the screen. The first document opens inside the
    // game, the second goes out through Device.
    WantConfirmed({{.Id = 4, .Body = "甲<br>乙", .ButtonText = "甲", .Uri = "/web/tos/terms", .IsOpenWebView = true},
                   {.Id = 5, .Body = "丙丙", .ButtonText = "丙", .Uri = "https://law.example/"}},
                  true);
    Start();
    ASSERT_TRUE(WaitsFor("协议更新"));
    PressBack();
    EXPECT_TRUE(Says("同意用户协议后"));
    Press("确定");
    // An empty refusal: the first 同意 fails with a dialog, 确定 closes it, and the second 同意 gets
    // through.
    refusals["/api/user/agree-terms"] = {};
    Press("同意");
    Press("确定");
    Press("同意");

    ASSERT_TRUE(WaitsFor("甲\n乙"));
    Press("同意");
    EXPECT_TRUE(Says("请先阅读《甲》"));
    Press("阅读《甲》");
    EXPECT_TRUE(CommonUIManager::I()->IsOpenWebView());
    Press("关闭");
    Press("同意");

    ASSERT_TRUE(WaitsFor("丙丙"));
    // A tap on the title behind the dialog must not start the login; the count of token checks
    // below stays 0.
    Tap();
    Press("阅读《丙》");
    EXPECT_EQ(opened, "https://law.example/");
    EXPECT_EQ(Asked("/api/user/check-token"), 0);
    Press("同意");
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(std::vector(Account::I().AcceptedConfirmations.begin(), Account::I().AcceptedConfirmations.end()),
              (std::vector{4, 5}));
}

TEST_F(TitleTest, AConfirmationThatHasChangedMeanwhileStartsTheGameAnew) {
    WantConfirmed({{.Id = 4, .Body = "甲甲", .ButtonText = "甲"}});
    // Leaves the response at its defaults, which the game takes for documents that have changed.
    StandIn::I().On<Net::GameAcceptForceConfirmApi>([](auto&, auto&) {});
    Start();
    ASSERT_TRUE(WaitsFor("甲甲"));
    Press("阅读《甲》");
    Press("同意");
    EXPECT_TRUE(Says(Message::RECONSENT_MSG_DATA_UPDATED));
    const Ref<SceneManager> old = SceneManager::I();
    Press("确定");
    Frames(60);
    EXPECT_FALSE(old);
}

TEST_F(TitleTest, AStartInAnotherSceneHasAPlayerWithoutAnyQuestion) {
    // Skips the title, so there is neither a question of consent nor a login to answer, and still
    // a user with an id has to come out.
    Options::I().scene = "OutGame";
    world.LoadScene("Common");
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_NE(GlobalDataManager::I()->User().Id, 0);
    EXPECT_TRUE(Phone::I().asked.empty());
}

TEST_F(TitleTest, TheWordsOfCautionGoByThemselvesOrWithATap) {
    ASSERT_TRUE(Boot());
    for (const bool isTapped : {false, true}) {
        Find<UIOpeningTitle>()->PlayCautionTextFadeIn();
        Frames(60);
        // Tapped after 60 frames, the words are gone at 120; left alone, they still stand at 120
        // and are gone by 360.
        if (isTapped) Find<UIOpeningCautionText>()->OnTap();
        Frames(60);
        EXPECT_EQ(Says("健康游戏忠告"), !isTapped);
        Frames(240);
        EXPECT_FALSE(Says("健康游戏忠告"));
        EXPECT_TRUE(Says("和噗噗一起"));
    }
}

}
