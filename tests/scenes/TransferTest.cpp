/*
 * Covers the ways an account gets from one device to another: a number with a password, the game
 * services, KOLO and Siwa, plus the copy of the tutorials that travels with it. The fixture boots
 * the game for a known player, and the dialogs are then mostly opened on that scene directly,
 * without the menus that lead to them. Tests of the linked services flip isLinked to decide
 * whether the server finds an account, and isIn turns true when the welcome dialog has let the
 * player through.
 */
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "model/social/ExternalAccount.h"
#include "net/NetworkManager.h"
#include "outgame/account/UIAdvancedRegisterInputDialog.h"
#include "outgame/account/UIAdvancedRegisterWindow.h"
#include "outgame/scene/SceneOutGame.h"
#include "platform/kolo/KoloManager.h"
#include "scenes/PlayerWorld.h"
#include "scenes/opening/UIOpeningTitle.h"
#include "scenes/transfer/UIAdvancedLoginInputDialog.h"
#include "scenes/transfer/UIContactInputDialog.h"
#include "scenes/transfer/UIOpeningAdvancedLoginDialog.h"
#include "scenes/transfer/UIOpeningWelcomeDialog.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialSaveData.h"

using namespace Orbwell;

namespace {

// As in an edition that has the messaging service.
class WorkingKolo : public KoloManager {
public:
    // Answers inside the call, so the game's callback runs before Login returns. The chained
    // assignment sets both flags and passes their value on: true here, and the negated false in
    // Logout, which also reports success.
    void Login(Action<bool, std::string> onAnswer) override { onAnswer(IsLoggedIn = IsAssociate = true, "id"); }
    void Logout(Action<bool> onAnswer) override { onAnswer(!(IsLoggedIn = IsAssociate = false)); }
    void GetGameFriendIds(Action<bool, std::vector<std::string>> onAnswer) override { onAnswer(true, {"friend"}); }

    REFLECT(WorkingKolo, KoloManager)
};

class TransferTest : public PlayerWorld {
protected:
    TransferTest() {
        KnowPlayer();
        Boot();
        Frames(MOTION);
    }

    void Welcome() {
        Instantiate<UIOpeningWelcomeDialog>(scene).OpenDialog([this] { isIn = true; });
        Frames(MOTION);
    }

    void OpenAccountWindow() {
        Instantiate<UIAdvancedRegisterWindow>(scene).OpenDialog();
        Frames(MOTION);
    }

    void UseKolo() {
        KoloManager::Release();
        KoloManager& kolo = scene.AddComponent<WorkingKolo>();
        kolo.IsAvaiable = true;
        kolo.IsAssociate = false;
        // isLinked is read when the request comes, so a test can link the account halfway through.
        StandIn::I().On<Net::ExternalAccountLoginApi>([this](auto&, auto& response) { response.ExistUser = isLinked; });
        StandIn::I().On<Net::ExternalAccountSyncFriendListApi>([](auto&, auto&) {});
    }

    bool isIn = false;
    bool isLinked = false;
};

TEST_F(TransferTest, ANumberAndItsPasswordBringTheAccountAndItsTutorialsToAnotherDevice) {
    SaveData::SetInt(SaveData::Key::Tutorial, "tutorial_2", 7);
    SaveData::SetInt(SaveData::Key::Tutorial, "tutorial_3", 6);
    SaveData::SetString(SaveData::Key::EventTutorial, {}, "[9]");
    SaveData::SetString(SaveData::Key::EventTutorial, "9", R"({"a":true,"b":false})");
    OpenAccountWindow();
    Press("获取继承编号");
    // Seven characters are held back on the device, eight are sent.
    Type<UIAdvancedRegisterInputDialog>({"1234567", "1234567"});
    Press("确定");
    EXPECT_EQ(Asked("/api/advanced-account/create-migration-number"), 0);
    Type<UIAdvancedRegisterInputDialog>({"12345678", "12345678"});
    Press("确定");
    // Filled up with zeros to twelve digits and cut in threes: 1234567 would be shown as 000 001
    // 234 567. Without the zeros the cuts would fall in the wrong places.
    const std::string digits = fmt::format("{:012}", Account::I().MigrationNumber);
    const std::string parts[] = {digits.substr(0, 3), digits.substr(3, 3), digits.substr(6, 3), digits.substr(9)};
    const std::string shown = parts[0] + " " + parts[1] + " " + parts[2] + " " + parts[3];
    EXPECT_TRUE(Says(shown));
    Press("记好了");
    Press("获取继承编号");  // the same one, at once
    EXPECT_TRUE(Says(shown));
    PressBack();
    PressBack();

    // Turns this device into another one: an empty save, a foreign token and a tutorial of its
    // own.
    SaveData::DeleteAll();
    SaveData::SetInt(SaveData::Key::Tutorial, "tutorial_3", 1);
    Net::NetworkManager::I()->SetAuthToken("somebody else's");
    Welcome();
    Press("继承账号");
    Press("输入继承编号");
    Press("继承");
    EXPECT_TRUE(Says(Message::INPUT_WARRING_ADVANCEDLOGIN_LIMIT));
    Press("确定");
    for (const char* password : {"wrong", "12345678"}) {
        // Checked at the head of each round, so the second time it shows that the wrong password
        // has let nobody in.
        EXPECT_FALSE(isIn);
        Type<UIAdvancedLoginInputDialog>({parts[0], parts[1], parts[2], parts[3], password});
        Press("继承");
        Frames(MOTION);
        Press("确定");
    }
    EXPECT_TRUE(isIn);
    EXPECT_EQ(Net::NetworkManager::I()->UserAuth().StoredToken(), Account::I().Token);
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::MigrationUser), 1);
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::Tutorial, "tutorial_2"), 7);
    // The device's own 1 is kept over the 6 of the old one; tutorial_2 was missing here and is
    // filled in.
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::Tutorial, "tutorial_3"), 1);
    // Flags that are false do not travel.
    EXPECT_EQ(SaveData::GetString(SaveData::Key::EventTutorial, "9"), R"({"a":true})");
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
}

TEST_F(TransferTest, TheTutorialsAreUploadedOnceInTwelveHours) {
    for (int i = 0; i < 2; ++i) TutorialManager::I()->UpdateTutorialDateSave();
    Frames(10);
    EXPECT_EQ(Asked("/api/tutorial-data/save"), 1);

    // The last upload now lies thirty days in the future. That must not block the next one, yet
    // its time has to be noted anew, as the second call still sends nothing.
    GlobalDataManager::I()->Time.SetServerTime(GlobalDataManager::I()->Now().AddDays(-30));  // the clock was ahead
    for (int i = 0; i < 2; ++i) TutorialManager::I()->UpdateTutorialDateSave();
    Frames(10);
    EXPECT_EQ(Asked("/api/tutorial-data/save"), 2);
}

TEST_F(TransferTest, ARefusedCopyOfTheTutorialsIsAskedForAgainAndNotReplacedMeanwhile) {
    SaveData::SetInt(SaveData::Key::Tutorial, "tutorial_2", 7);
    TutorialManager::I()->TutorialDataSave();
    Frames(10);
    // With the 0 here, an upload before the restore has succeeded would overwrite the 7 on the
    // server; hence the count of one save at the end.
    SaveData::SetInt(SaveData::Key::Tutorial, "tutorial_2", 0);
    refusals["/api/tutorial-data/restore"] = {.message = "no"};
    TutorialManager::I()->TutorialDataRestore();
    Frames(MOTION);
    Press("确定");
    TutorialManager::I()->UpdateTutorialDateSave();
    SceneOutGame::RequestAttractionTop(1);
    Frames(10);
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::Tutorial, "tutorial_2"), 7);
    EXPECT_EQ(Asked("/api/tutorial-data/save"), 1);
}

TEST_F(TransferTest, TheGameServicesAreWaitedForAndThenGivenUp) {
    const std::string service = TextOf(Message::ADVANCEDLOGIN_BTN_ACCOUNT_ANDROID);
    OpenAccountWindow();
    Press(service);
    // Back during the wait must not close the window under the pending answer.
    PressBack();
    EXPECT_TRUE(Find<UIAdvancedRegisterWindow>()->IsOpened());
    ASSERT_TRUE(WaitsFor(TextOf(Message::ADVANCEDLOGIN_FAILED_ANDROID)));
    Press("确定");
    EXPECT_TRUE(Find<UIAdvancedRegisterWindow>()->IsOpened());
    PressBack();

    Welcome();
    Press("继承账号");
    Press(service);
    ASSERT_TRUE(WaitsFor(TextOf(Message::ADVANCEDLOGIN_FAILED_ANDROID)));
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
}

TEST_F(TransferTest, TheMailSaysWhatThePlayerRemembers) {
    std::string mail;
    Device::I().openAddress = [&](std::string address) { mail = address; };
    Welcome();
    Press("继承账号");
    Press("遇到问题？联系我们");
    Press("写邮件");
    EXPECT_TRUE(Says(Message::CONTACT_CHECK_ERROR));
    Press("确定");
    Type<UIContactInputDialog>({"a+b &c", "sun"});
    Press("写邮件");
    EXPECT_TRUE(mail.starts_with("mailto:support@orbwell.example?subject=%"));
    // + becomes %2B, the blank %20 and & becomes %26. A bare & would end the field of the address
    // and cut the text off.
    EXPECT_NE(mail.find("a%2Bb%20%26c"), std::string::npos);
}

TEST_F(TransferTest, WithoutTheMessagingServiceANewPlayerIsAskedForHisNameAtOnce) {
    Welcome();
    Press("开始新的旅程");
    // Nothing is typed: the dialog has to accept the name it opens with.
    Press("就叫这个");
    EXPECT_TRUE(isIn);
    EXPECT_FALSE(Find<UIOpeningWelcomeDialog>()->IsOpen());
}

TEST_F(TransferTest, TheMessagingServiceFindsAnAccountOrNone) {
    UseKolo();
    Welcome();
    Press("继承账号");
    refusals["/api/external-account/login"] = {};
    // The refusal has no text to look for, so its button stands for the dialog. The second login
    // is answered, but with no account, as isLinked is still false.
    for (const char* answer : {"确定", "没有找到账号"}) {
        Press("用KOLO登录");
        ASSERT_TRUE(WaitsFor(answer));
        Press("确定");
        EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
    }
    PressBack();

    isLinked = true;
    Press("开始新的旅程");
    Press("用KOLO登录");
    ASSERT_TRUE(WaitsFor("欢迎回来"));
    EXPECT_FALSE(isIn);
    Press("确定");
    EXPECT_TRUE(isIn);
}

TEST_F(TransferTest, ATokenOfTheSecondServiceLinksAnAccountAndBringsItOver) {
    StandIn::I().On<Net::ExternalAccountRegisterApi>([this](auto& request, auto&) {
        // The login further down finds an account just when the right service and token have
        // arrived here.
        isLinked = request.ExternalServiceType == Net::ExternalServiceType::Siwa && request.ExternalServiceToken == "t";
    });
    StandIn::I().On<Net::ExternalAccountLoginApi>([this](auto&, auto& response) { response.ExistUser = isLinked; });
    OpenAccountWindow();
    // Enters where a successful login of the service hands over its token.
    Find<UIAdvancedRegisterWindow>()->OnSuccessSiwaLogin("t");
    ASSERT_TRUE(WaitsFor(TextOf(Message::SIWA_LOGIN_SUCCEED)));
    Press("确定");
    PressBack();

    Welcome();
    Press("继承账号");
    Find<UIOpeningAdvancedLoginDialog>()->OnSuccessSiwaLogin("t");
    ASSERT_TRUE(WaitsFor(TextOf(Message::SIWA_LOGIN_SUCCEED)));
    PressBack();  // counts as OK
    EXPECT_TRUE(isIn);
    EXPECT_TRUE(SaveData::GetData<TutorialSaveData>(SaveData::Key::Tutorial).isAdvanceLogin);
}

TEST_F(TransferTest, TheAccountIsLinkedToTheMessagingServiceAndLeavesIt) {
    UseKolo();
    OpenAccountWindow();
    Press("登录KOLO");
    ASSERT_TRUE(WaitsFor(TextOf(Message::EX_G_TITLE_LOGIN_SUCCESS)));
    Press("确定");
    for (const auto& [button, success] :
         {std::pair("同步好友", Message::EX_G_SYNC_FRIEND_SUCCESS), {"退出KOLO", Message::EX_G_LOGOUT_SUCCESS}}) {
        Press(button);
        Press("确定");
        EXPECT_TRUE(Says(success));
        Press("确定");
    }
    // One comes from the button; the other is sent without being asked for.
    EXPECT_EQ(Asked("/api/external-account/sync-friend-list"), 2);
    EXPECT_TRUE(Says("登录KOLO"));
}

TEST_F(TransferTest, TheTitleOffersAServiceThatNeverAnswersAndGoesOn) {
    // The plain manager is marked as available but, unlike WorkingKolo, gives no answer; the login
    // is given up after a wait.
    KoloManager::I()->IsAvaiable = true;
    KoloManager::I()->IsAssociate = false;
    Find<UIOpeningTitle>()->OnClickTapArea();
    Frames(MOTION);
    Press("用KOLO登录");
    ASSERT_TRUE(WaitsFor(TextOf(Message::EX_G_TITLE_LOGIN_FAILED)));
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

}
