/*
 * Takes a tap on the title through consent and the publisher's login to CheckToken, which has the
 * game's server exchange the publisher's token for its own. If that token differs from the stored
 * one, the local save is cleared for the new account before the token is set. A player who is then
 * authenticated goes on to the out-game, another one to the scene where he registers. isLogining
 * holds off further taps meanwhile, and the ways out through failure release it.
 */
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/ConfigSaveData.h"
#include "data/save/SaveData.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/reflect/FieldText.h"
#include "model/account/UserCheckToken.h"
#include "model/player/User.h"
#include "net/Token.h"
#include "net/call/WaitForApi.h"
#include "outgame/shop/order/OpenOrders.h"
#include "platform/native/Native.h"
#include "platform/sdk/YbSdkManager.h"
#include "platform/share/ShareTools.h"
#include "scenes/agreement/AgreeDialog.h"
#include "scenes/opening/AccountsAway.h"
#include "scenes/opening/SceneOpening.h"
#include "scenes/opening/StartUp.h"
#include "scenes/opening/UIOpeningTitle.h"
#include "tutorial/TutorialManager.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

// From the tap on the title into the game: the consent, the publisher's login, and its check by the game's server.

// What belongs to the device, and so outlives the save of an account.
constexpr const char* DEVICE_PREFERENCES[] = {"IEReleaseLocalAbListInBg", "LastReleaseLocalAbListInBgIndex",
                                              "LastReleaseLocalAbListInBgCount"};

// ---- The consent

void SceneOpening::OnClickStart() {
    // The consent is saved once given, so later taps go straight to the login. Declining closes
    // the app.
    if (SaveData::GetAgreementState()) return OnClickStartInstance();
    const Action<> onOk(this, [this] {
        SaveData::SaveAgreementState(true);
        openingUI->ShowAgreement();
        OnClickStartInstance();
    });
    CommonUIManager::I()->OpenAgreeDialog(onOk, [] { Device::I().isClosing = true; });
}

// ---- The publisher

void SceneOpening::OnClickStartInstance() {
    // The old value decides: the first tap finds false and goes on, a second one finds true and
    // returns before another login view opens.
    if (std::exchange(isLogining, true)) return;
    YbSdkManager::Instance().ShowLoginView({this, [this](const std::string& json) { StartRoutine(CheckToken(json)); }},
                                           {this, [this](const std::string&) { TakeTapsAgain(); }},
                                           {this, &SceneOpening::OnLoginFailed});
}

void SceneOpening::OnLoginFailed(const std::string& message) {
    MessageBox::Tell(message.empty() ? "登录失败！" : message, {.sound = 0});
    TakeTapsAgain();
}

void SceneOpening::TakeTapsAgain() {
    // The button and the flag are restored together; with the flag still set, the button would
    // show but do nothing.
    openingUI->PlayStartButtonTween(true);
    isLogining = false;
}

// ---- The game's server

static void ForgetOtherAccount(const std::string& newToken) {
    Preferences& preferences = Preferences::I();
    std::map<std::string, int> kept;
    // What has to outlast the wipe is read into memory first, down to the accounts set aside, and
    // written back after DeleteAll.
    for (const char* key : DEVICE_PREFERENCES) kept[key] = preferences.GetInt(key);
    ConfigSaveData config = SaveData::GetData<ConfigSaveData>(SaveData::Key::Config);
    OpenOrders orders = OpenOrders::OfKnownPlayers();
    AccountsAway accounts = AccountsAway::Load();
    // The stored token is still the old account's here, because CheckToken sets the new one after
    // this function. The old values are filed under it.
    accounts.PutAside(Net::NetworkManager::I()->UserAuth().StoredToken());
    SaveData::DeleteAll();
    // This comes after the wipe, which would delete the returned values, and before accounts.Save,
    // so that the stored copy no longer holds them.
    accounts.BringBack(newToken);
    TutorialManager::I()->addsRestored = true;
    accounts.Save();
    config.Save();
    orders.Save();
    // The data in memory still belongs to the old account until it's loaded again from the new
    // save.
    GlobalDataManager::I()->LoadSaveData();
    preferences.SetInt("ObrwellFirstInstallApk", 1);
    for (const auto& [key, value] : kept) preferences.SetInt(key, value);
    LogError("another account has logged in");
}

Routine SceneOpening::CheckToken(std::string loginJson) {
    YbSdkManager::LoginData login;
    try {
        ReadFields(loginJson, login);
    } catch (const std::exception&) {  // what it says may quote the token
        // The empty message makes OnLoginFailed show its general text, and the exception's own
        // text isn't logged.
        co_return OnLoginFailed({});
    }
    Native::SetUserFromAttributeData(login.channel, login.userid, login.token);

    Net::UserCheckTokenApi api;
    api.Param.Token = login.token;
    api.Param.UserId = login.userid;
    api.Param.Device = NetworkNative::getUniqueDeviceType();
    api.onError.Add([](Net::Error& error) { LogError("the check of the token: " + error.ToJson()); });
    const auto answer = co_await Net::WaitForApi(api);
    // No answer and a refusal get different texts, as the first is a matter of the connection and
    // the second of the account.
    if (!answer) co_return Refuse("网络连接失败！");
    if (answer.value.Code != Net::UserCheckTokenResponse::ACCEPTED) co_return Refuse("验证不通过，请联系客服！");

    // A missing token is handled as an empty one, and what SendableToken turns down ends the login
    // before the save is touched.
    const auto token = Net::SendableToken(answer.value.GameToken.value_or(""));
    if (!token) co_return Refuse("验证不通过，请联系客服！");

    const Ref<Net::NetworkManager> network = Net::NetworkManager::I();
    // The same player logging in again keeps his save. If the stored token is empty, the save is
    // wiped as well, but PutAside files nothing.
    if (*token != network->UserAuth().StoredToken()) ForgetOtherAccount(*token);
    network->SetAuthToken(*token);
    isLogining = false;

    if (network->IsAuthenticated()) co_await PrepareToStart();
    else SceneManager::I()->ChangeScene({SceneType::PrepareOpening});
}

void SceneOpening::Refuse(const std::string& text) {
    // The flag is released when the message is closed, not when it opens, so no new login starts
    // behind it. The switch of accounts follows, so that the player can try with another one.
    MessageBox::Tell(text, {.sound = 0, .onClosed = {this, [this] {
                                                         isLogining = false;
                                                         YbSdkManager::Instance().SwitchAccount();
                                                     }}});
}

// ---- A player whom it knows

Routine SceneOpening::PrepareToStart() {
    TutorialManager::I()->TutorialDataRestore();
    co_await StartUp::FetchAdvices();
    co_await StartUp::LoadAdvicePictures();
    TutorialManager::I()->ForceFinishInstruction();
    const Ref<GlobalDataManager> all = GlobalDataManager::I();
    // The save is loaded before the user's id is looked at below.
    all->LoadSaveData();
    while (SceneManager::I()->IsSceneChangeWorking()) co_await NextFrame();
    // A user who is already loaded needs no further request. With an id of 0 his data is requested
    // first, and if that fails the title takes taps again.
    if (all->User().Id != 0) co_return SceneManager::I()->ChangeScene({SceneType::OutGame, true});

    StartUp::RequestUserTop({this, &SceneOpening::TakeTapsAgain});
    ShareTools::AskForSharesLeft();
}

}
